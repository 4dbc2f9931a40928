import { roomRights } from '@protocol/rules/roomRights'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { newest } from '@/core/newest'
import { isOnline } from '@/features/visit/line/isOnline'
import { roomSocket } from '@/features/visit/line/roomSocket'
import { loadRoom } from '@/features/visit/loadRoom'
import * as seats from '@/features/visit/people/seats'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { type RoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { refusalOf } from '@/ui/sheets/failureText'
import { handleSocketPermissionError } from './permissionToast'

/** Changes the seat at once, and back when the server refuses, which is said. */
async function changeSeat(
  event: 'voice:kick_from_seat' | 'voice:toggle_seat_lock' | 'voice:toggle_seat_mute',
  payload: { seatNumber: number | null } & Record<string, unknown>,
  apply: (slots: RoomState['seats']) => RoomState['seats'],
): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (!roomId || !isOnline()) return
  const isNewest = newest(`${event} ${payload.seatNumber}`)
  const answered = emitWithAck(roomSocket(), event, { roomId, ...payload } as never)
  useRoom.setState((now) => ({ seats: apply(now.seats) }))
  const answer = await answered
  if (answer.ok || signal.aborted) return
  const isTold = handleSocketPermissionError(answer)
  await loadRoom()
  const { seats: now } = useRoom.getState()
  // Only the answer may have been lost. Or they have changed it back since.
  if (isTold || signal.aborted || !isNewest() || apply(now) === now) return
  await dialog.fail(refusalOf(answer), { title: i18n.t('liveRoom:room.error'), until: signal })
}

export async function handleKickFromSeat(userId: string): Promise<void> {
  const { room, me, seats: slots } = useRoom.getState()
  if (!roomRights(me.id, userId, room, me.isStaff).kickSeat) return
  const payload = { userId, targetUserId: userId, seatNumber: seats.seatOf(slots, userId) }
  await changeSeat('voice:kick_from_seat', payload, (now) => seats.vacateUser(now, userId))
}

export const handleLockSeat = (seatNumber: number, isLocked: boolean): Promise<void> =>
  changeSeat('voice:toggle_seat_lock', { seatNumber, isLocked }, (slots) => seats.lock(slots, seatNumber, isLocked))

export const handleSeatMute = (seatNumber: number, seatMuted: boolean): Promise<void> =>
  changeSeat('voice:toggle_seat_mute', { seatNumber, seatMuted }, (slots) => seats.mute(slots, seatNumber, seatMuted))

/** The seat somebody sits on by now: they may have moved since the press, and others sat down there. */
export async function handleMuteOnSeat(userId: string, seatMuted: boolean): Promise<void> {
  const seat = seats.seatOf(useRoom.getState().seats, userId)
  if (seat !== null) await handleSeatMute(seat, seatMuted)
}
