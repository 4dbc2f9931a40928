import type { ServerEventName, ServerEvents } from '@protocol/events'
import { createHook } from '../core/hook'
import type { Service } from '../core/service'
import type { Room } from './rooms'

const news = createHook<{ room: Room; event: ServerEventName }>()

/** For areas that follow what happens to seats and people, whoever did it. */
export const onRoomNews = news.on

/**
 * Tells everybody in a room, the one who made it happen included. `isQuiet` leaves no line on the wire:
 * simulated people would push everything else off it.
 */
export function tellRoom<Name extends ServerEventName>(
  service: Service,
  room: Room,
  event: Name,
  data: ServerEvents[Name],
  isQuiet = false,
): void {
  const sockets = service.push.inRoom(room._id)
  if (sockets.length > 0) service.connections.send(`room ${room.roomName}`, sockets, event, [data], isQuiet)
  news.tell(service, { room, event })
}
