import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { removePerson } from '../room/order'
import type { Room } from '../room/rooms'

/** As the room's own menu does it, but whoever asks hears when there is nobody to remove. */
export function removeByStaff(service: Service, room: Room, userId: string, by: SessionUser): void {
  if (!room.people.has(userId)) refuse('USER_LEFT', 'Bu kullanıcı artık odada değil.', 409)
  removePerson(service, room, userId, by, { message: 'REMOVED_BY_STAFF' })
}
