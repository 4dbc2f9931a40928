import { authEvents, socketLifecycleEvents } from '@/core/buses'
import { isLost } from '@/core/calls/requestKeys'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { keepAwake } from '@/platform/screen/keepAwake'
import { detachRoomEvents, roomSocket } from '../line/roomSocket'
import { leaveRoom } from '../roomsApi'
import { useRoomVisit } from '../roomVisit'
import { roomVoice } from '../roomVoice'
import { useRoom } from '../useRoom'
import { visit } from '../visit'

/** So long the server may take to answer. Whoever comes back waits no longer either. */
const PATIENCE_MS = 1500

/** Rooms that are being left, with the end of it. */
const departures = new Map<string, Promise<unknown>>()
/** Rooms whose server may not have heard that they were left: it still keeps place and seat. */
const unheard = new Set<string>()

/** What `registerLeaveHandler` gets: the page closes at once, the server hears of it in the background. */
export async function handleLeaveRoomInternal(roomId: string): Promise<void> {
  keepDeparture(roomId, tellServer(roomId))
  detachRoomEvents()
  keepAwake('room', false)
  roomVoice.disconnect()
  useRoom.empty()
}

async function tellServer(roomId: string): Promise<void> {
  const { ok } = await emitWithAck(roomSocket(), 'voice:leave_room', { roomId }, { timeoutMs: PATIENCE_MS })
  if (!ok) await leaveOverRest(roomId)
}

/** A join is never called off: the server may carry it out all the same, after everybody has gone. */
export function leaveAfterLateJoin(roomId: string): void {
  keepDeparture(roomId, leaveOverRest(roomId))
}

async function leaveOverRest(roomId: string): Promise<void> {
  const { activeRoomId, nextRoom } = useRoomVisit.getState()
  // It would throw them out of the room they see, or are about to.
  const isBack = nextRoom?.roomId === roomId || (!visit.signal.aborted && activeRoomId === roomId)
  if (isBack) return
  unheard.add(roomId)
  await leaveRoom(roomId).then(
    () => unheard.delete(roomId),
    // Refused, it has been heard: the room may be gone.
    (error) => isLost(error) || unheard.delete(roomId),
  )
}

// Or the room would see them on their seat until the service gives them up.
socketLifecycleEvents.on('SOCKET_RECONNECTED', () => unheard.forEach(leaveAfterLateJoin))
// The next person has a place of their own.
authEvents.on('AUTH_LOGIN', () => unheard.clear())

/** Before a new place is asked for: nobody finds themselves on the seat they had left. */
export async function leaveFirst(roomId: string): Promise<void> {
  if (unheard.delete(roomId)) await leaveRoom(roomId).catch(() => {})
}

function keepDeparture(roomId: string, departure: Promise<void>): void {
  const all = Promise.all([departures.get(roomId), departure]).finally(() => {
    if (departures.get(roomId) === all) departures.delete(roomId)
  })
  departures.set(roomId, all)
}

/** Before a room is entered again: the server must hear of the leave first. */
export async function departureFrom(roomId: string): Promise<void> {
  const departure = departures.get(roomId)
  if (departure) await Promise.race([departure, new Promise((resolve) => setTimeout(resolve, PATIENCE_MS))])
}
