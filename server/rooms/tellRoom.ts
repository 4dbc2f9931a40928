import type { ServerEventName, ServerEvents } from '@protocol/events'
import type { Service } from '../core/service'
import type { Room } from './rooms'

/**
 * Tells everybody in a room, the one who made it happen included. `isQuiet` leaves no line on the wire:
 * simulated people would push everything else off it.
 */
export function tellRoom<Name extends ServerEventName>(
  { connections, push }: Service,
  room: Room,
  event: Name,
  data: ServerEvents[Name],
  isQuiet = false,
): void {
  const sockets = push.inRoom(room._id)
  if (sockets.length > 0) connections.send(`room ${room.roomName}`, sockets, event, [data], isQuiet)
}
