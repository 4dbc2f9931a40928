/*
 * Puts a nickname, a picture, a room's cover or a room's name back to something neutral. Each
 * function changes the record first, then tells the apps that show it, and also tells the person
 * concerned what was done. They check no rights, so the caller has to.
 */
import type { SessionUser } from '@protocol/auth'
import { defaultPictures } from '../auth/defaultPictures'
import { noteNickname } from '../auth/nicknames'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { deleteFile } from '../files/saveFile'
import { tellOfDeed } from '../notifications/news'
import { tellOfLook } from '../room/looks/tellOfLook'
import { type Room, tellHomes } from '../room/rooms'
import { tellRoom } from '../room/tellRoom'

export function resetNickname(service: Service, user: SessionUser): void {
  // Lowered, so that 'User1234' also blocks 'user1234'.
  const taken = new Set([...service.db.people.values()].map(({ username }) => username?.toLowerCase()))
  // For player 1234 this is 'user1234'; if that is taken, 'user1234_', then 'user1234__', until
  // one is free.
  let name = `user${user.playerId}`
  // Somebody may call themselves like that on purpose.
  while (taken.has(name)) name += '_'
  // Called while user.username still holds the old name.
  noteNickname(service, user, name, 'reset')
  user.username = name
  tellOfLook(service, user)
  tellOfDeed(service, user._id, 'nickname', name)
}

export function resetPicture(service: Service, user: SessionUser): void {
  user.profilePicture = defaultPictures.general?.[0]?.url
  tellOfLook(service, user)
  tellOfDeed(service, user._id, 'picture')
}

/** The file goes too: its address may have been passed on. */
export async function resetCover(service: Service, room: Room): Promise<void> {
  // Kept before the field is cleared, as the file is deleted by this address at the end. A second
  // reset finds no cover and is refused.
  const before = room.coverImage ?? refuse('NO_COVER', 'Bu odanın kapağı yok.', 409)
  room.coverImage = undefined
  // null and not undefined, because JSON drops a key that is undefined and the apps would never
  // hear of the change.
  tellRoom(service, room, 'room:updated', { room: { coverImage: null } })
  tellHomes(service, { type: 'updated', roomId: room._id, coverImage: null })
  tellOfDeed(service, room.host._id, 'roomCover')
  await deleteFile(before)
}

export function resetRoomName(service: Service, room: Room): void {
  // Room 'a1b2c3d4e5' becomes 'Oda a1b2c3'.
  const roomName = `Oda ${room._id.slice(0, 6)}`
  room.roomName = roomName
  tellRoom(service, room, 'room:updated', { updates: { roomName } })
  tellHomes(service, { type: 'updated', roomId: room._id, roomName })
  tellOfDeed(service, room.host._id, 'roomName', roomName)
}
