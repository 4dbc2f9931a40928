import type { SessionUser } from '@protocol/auth'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { findInside, type Room } from '../rooms'
import { onRoomNews } from '../tellRoom'
import { changeMusic, mayPlay, musicOf } from './music'
import { sampleMusic } from './sampleMusic'

/** A line that is back by then has only trembled. */
const GONE_MS = 3000

/** Songs that hosts and admins play into a room. They sound as part of their voices; here is only what people read. */
export const area: Area = (service) => {
  const { connections, db, onEvent, push, seed } = service
  seed('music', sampleMusic)

  const findStage = (user: SessionUser, roomId: string): Room => {
    const room = findInside(db, roomId, user)
    return mayPlay(room, user._id)
      ? room
      : refuse('ERROR_PERMISSION', 'Only hosts and admins on a seat play music.', 403)
  }
  const events = { 'music:start_stream': true, 'music:resume': true, 'music:pause': false } as const
  for (const event of Object.keys(events) as (keyof typeof events)[]) {
    onEvent(event, (user, { roomId, title }) => {
      const music = { title: typeof title === 'string' ? title : '', isPlaying: events[event] }
      changeMusic(service, findStage(user, roomId), user._id, music)
    })
  }
  const stop = (room: Room, userId: string) => {
    if (musicOf(db, room).has(userId)) changeMusic(service, room, userId, null)
  }
  onEvent('music:stop', (user, { roomId }) => stop(findInside(db, roomId, user), user._id))
  // Their voice will be back in a moment, and the music with it.
  onEvent('voice:host_reconnecting', () => undefined)

  onRoomNews(service, ({ room, event }) => {
    if (event === 'voice:music_updated') return
    if (event === 'room:closed') db.music.delete(room._id)
    for (const userId of musicOf(db, room).keys()) if (!mayPlay(room, userId)) stop(room, userId)
  })

  // Somebody has closed their tab or loaded it anew: the song has ended, though their seat is kept for a while. Apps
  // that come back tell anew.
  connections.io.on('connection', (socket) => {
    const { _id }: SessionUser = socket.data.user
    const stopIfGone = () => {
      for (const room of db.rooms.values()) if (!push.isInRoom(room._id, _id)) stop(room, _id)
    }
    socket.on('disconnect', () => setTimeout(stopIfGone, GONE_MS).unref())
  })
}
