/*
 * Gives the operator controls that open, seek, stop and suggest videos in a room chosen by name,
 * and one that makes players fail. Rooms, titles and people are looked up first, and a lookup
 * without a result refuses before the video or the lists change. The changes then go through the
 * functions that people's own requests use, so the room is told in the same way.
 */
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { clips } from '../../media/clips'
import { anyStanding } from '../guests'
import { namedRooms } from '../namedRooms'
import type { Room } from '../rooms'
import { changeVideo, newWaiting, openVideo, ownerIn, tellQueue, videosOf } from './videos'

const GROUP = 'Videos'

declare module '../../core/db' {
  interface Db {
    /** Each window's player fails so many times with this code. A new `mark` starts the count anew. */
    clipFault: { mark: number; times: number; code: number }
  }
}

/** What the operator does to the videos of rooms. */
export const area: Area = (service) => {
  const { control, db, seed } = service
  const { find, names } = namedRooms(db)
  seed('clipFault', () => ({ mark: 0, times: 0, code: 0 }))

  const titles = clips.map(({ title }) => title)
  const vidOf = (wanted: string) =>
    clips.find(({ title }) => title === wanted)?.vid ?? refuse('NO_VIDEO', 'No such video.')
  // The host, or else an admin who is there: a video needs an owner who can end it.
  const someoneIn = (room: Room) => ownerIn(room) ?? refuse('ROOM_EMPTY', 'Its host has to be there.')

  control.add({
    area: GROUP,
    label: 'Open a video',
    fields: () => ({ room: names(), video: titles, second: 0 }),
    run({ room: name, video, second }) {
      const room = find(name)
      openVideo(service, room, vidOf(video), someoneIn(room), second)
    },
  })
  control.add({
    area: GROUP,
    label: 'Seek in the video',
    fields: () => ({ room: names(), second: 60 }),
    run({ room: name, second }) {
      const room = find(name)
      const open = videosOf(db, room).open ?? refuse('NO_VIDEO', 'No video is open.')
      // `at` has to change along with `second`, because the position is counted from there. The
      // play status is kept, so a paused video stays paused at its new second.
      changeVideo(service, room, { ...open, second, at: Date.now(), fromUid: '' })
    },
  })
  control.add({
    area: GROUP,
    label: 'Stop the video',
    fields: () => ({ room: names() }),
    run: ({ room }) => changeVideo(service, find(room), null),
  })
  control.add({
    area: GROUP,
    label: 'Suggest a video',
    fields: () => ({ room: names(), video: titles }),
    run({ room: name, video }) {
      const room = find(name)
      videosOf(db, room).pending.push(newWaiting(vidOf(video), anyStanding(service, room) ?? someoneIn(room)))
      tellQueue(service, room)
    },
  })
  control.add({
    area: GROUP,
    label: 'The player fails',
    // In each window, from the next video on. 150: its owner doesn't let it play elsewhere.
    fields: () => ({ times: 3, code: 150 }),
    run({ times, code }) {
      // The mark rises even if both numbers stay the same; otherwise a second run would not start
      // the count anew.
      Object.assign(db.clipFault, { mark: db.clipFault.mark + 1, times, code })
    },
  })
}
