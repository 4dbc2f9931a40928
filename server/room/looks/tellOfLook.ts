import type { SessionUser } from '@protocol/auth'
import type { Service } from '../../core/service'
import { lookOf } from '../roomUser'
import { tellRoom } from '../tellRoom'

/** Where somebody is now, the others see their new name, picture or frame at once. */
export function tellOfLook(service: Service, user: SessionUser): void {
  const { crowd, rooms } = service.db
  for (const room of rooms.values()) {
    if (!room.people.has(user._id)) continue
    tellRoom(service, room, 'room:participant_updated', lookOf(user), crowd.has(user._id))
  }
}
