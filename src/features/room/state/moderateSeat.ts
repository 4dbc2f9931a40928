import { roomRights } from '@protocol/rules/roomRights'
import { emitWithAck } from '@/core/emitWithAck'
import { loadRoom } from '../session/loadRoom'
import { roomSocket } from '../session/roomSocket'
import { useRoomVisit } from '../session/roomVisit'
import * as seats from '../session/seats'
import { type RoomState, useRoom } from '../session/useRoom'
import { visit } from '../session/visit'
import { isOnline } from './isOnline'
import { handleSocketPermissionError } from './permissionToast'

/** Shows the seat free at once; the room as the server has it follows. */
export async function handleKickFromSeat(userId: string): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { room, me, seats: slots } = useRoom.getState()
  const { kickSeat } = roomRights(me.id, userId, room, me.isStaff)
  if (!roomId || !kickSeat || !isOnline()) return
  const payload = { roomId, userId, targetUserId: userId, seatNumber: seats.seatOf(slots, userId) }
  const answer = await emitWithAck(roomSocket(), 'voice:kick_from_seat', payload)
  if (!answer.ok) handleSocketPermissionError(answer)
  useRoom.setState((now) => ({ seats: seats.vacateUser(now.seats, userId) }))
  visit.after(1000, () => loadRoom())
}

/** Changes the seat at once, and back when the server refuses. */
async function changeSeat(
  event: 'voice:toggle_seat_lock' | 'voice:toggle_seat_mute',
  payload: { seatNumber: number; isLocked?: boolean; seatMuted?: boolean },
  apply: (slots: RoomState['seats']) => RoomState['seats'],
): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (!roomId || !isOnline()) return
  const answered = emitWithAck(roomSocket(), event, { roomId, ...payload } as never)
  useRoom.setState((now) => ({ seats: apply(now.seats) }))
  const answer = await answered
  if (answer.ok || signal.aborted) return
  handleSocketPermissionError(answer)
  await loadRoom()
}

export const handleLockSeat = (seatNumber: number, isLocked: boolean): Promise<void> =>
  changeSeat('voice:toggle_seat_lock', { seatNumber, isLocked }, (slots) => seats.lock(slots, seatNumber, isLocked))

export const handleSeatMute = (seatNumber: number, seatMuted: boolean): Promise<void> =>
  changeSeat('voice:toggle_seat_mute', { seatNumber, seatMuted }, (slots) => seats.mute(slots, seatNumber, seatMuted))
