import type { Area } from '../../core/service'
import { onNewId } from '../../mall/specialIds/specialIds'
import { onWear } from '../../mall/wear'
import { ownRoom } from '../rooms'
import { roomUser } from '../roomUser'
import { tellRoom } from '../tellRoom'
import { tellOfLook } from './tellOfLook'

/** What people wear is seen at once, and the ID of a host above the page of their room. */
export const area: Area = (service) => {
  onWear(service, (user) => tellOfLook(service, user))
  onNewId(service, (user) => {
    const room = ownRoom(service.db, user._id)
    if (room) tellRoom(service, room, 'room:updated', { room: { host: roomUser(user) } })
  })
}
