import type { RoomTheme } from '@protocol/room'
import type { Service } from '../../core/service'
import type { Room } from '../rooms'
import { tellRoom } from '../tellRoom'

/** Gives a room another look, or its usual one. `isOwn`: nothing from the shop, but a background that somebody uploaded. */
export function changeTheme(service: Service, room: Room, theme: RoomTheme | null, isOwn = false): void {
  room.theme = isOwn ? null : theme
  room.ownBackground = isOwn ? theme?.imageUrl : null
  tellRoom(service, room, 'room:theme_changed', { theme })
}
