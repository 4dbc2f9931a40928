import type { RoomMusicNews } from '@protocol/roomMedia'
import type { Db } from '../../core/db'
import type { Service } from '../../core/service'
import type { Room } from '../rooms'
import { seatNumberOf } from '../seats/seats'
import { tellRoom } from '../tellRoom'

/** What somebody plays into the room from their own device. */
type OwnMusic = { title: string; isPlaying: boolean }

declare module '../../core/db' {
  interface Db {
    /** By room, then by whoever plays; the latest change at the end. */
    music: Map<string, Map<string, OwnMusic>>
  }
}

export const musicOf = ({ music }: Db, { _id }: Room): Map<string, OwnMusic> => music.get(_id) ?? new Map()

/** Hosts and admins, from their seats. */
export const mayPlay = (room: Room, userId: string): boolean =>
  seatNumberOf(room, userId) > 0 &&
  (room.host._id === userId || room.admins.has(userId) || (room.coOwners?.has(userId) ?? false))

/** What the room hears now. Of two songs, the one that began last. */
export function musicNews(db: Db, room: Room): RoomMusicNews {
  const all = [...musicOf(db, room).values()]
  const latest = all.findLast(({ isPlaying }) => isPlaying) ?? all.at(-1)
  if (!latest) return { roomId: room._id, action: 'stop' }
  return { roomId: room._id, action: latest.isPlaying ? 'play' : 'pause', title: latest.title }
}

/** `music`: null when it has ended. Then the room reads what is left. */
export function changeMusic(service: Service, room: Room, userId: string, music: OwnMusic | null): void {
  const { db } = service
  const all = new Map(musicOf(db, room))
  all.delete(userId)
  if (music) all.set(userId, music)
  db.music.set(room._id, all)
  tellRoom(service, room, 'voice:music_updated', musicNews(db, room), db.crowd.has(userId))
}
