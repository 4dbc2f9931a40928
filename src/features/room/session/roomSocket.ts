import type { ClientEventName, ClientEvents } from '@protocol/events'
import type { SocketHandlers } from '@/core/useSocketEvents'

/**
 * Listens to events of the room, from the first join to the end of each visit.
 * For files ending in `.room.ts` or `.room.tsx`, which the room page finds by itself.
 */
export function addRoomEvents(_handlers: SocketHandlers): void {}

/** Sends while the connection stands, and tells whether it did. */
export function emitSocketEvent<Name extends ClientEventName>(
  _event: Name,
  _data: ClientEvents[Name]['data'],
): boolean {
  return false
}
