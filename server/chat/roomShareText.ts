import type { SessionUser } from '@protocol/auth'
import { originOf } from '../core/addresses'
import type { Service } from '../core/service'
import type { Room } from '../room/rooms'

/** An invitation, in the form that apps write and read. */
export function roomShareText({ _id, roomName }: Pick<Room, '_id' | 'roomName'>, cover?: string): string {
  const query = `name=${encodeURIComponent(roomName)}${cover ? `&cover=${encodeURIComponent(cover)}` : ''}`
  return `🎙️ Join me in "${roomName}"\n__ROOM__:${_id}?${query}`
}

/** The whole address, as the reader's app knows this server: inside a text nobody completes it. */
export function coverFor({ connections }: Service, { coverImage }: Room, reader: SessionUser): string | undefined {
  // Whoever is away will hardly come back by another address than the others.
  const socket = connections.of(reader._id)[0] ?? connections.all()[0]
  return socket && coverImage?.startsWith('/') ? originOf(socket.handshake.headers) + coverImage : coverImage
}
