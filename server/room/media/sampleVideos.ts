import { YTState } from '@protocol/roomMedia'
import type { Db } from '../../core/db'
import { idOf } from '../../people/samplePeople'
import { newWaiting, type RoomVideos } from './videos'

/** One room is in the middle of a long video when the server starts, with three more to come. */
export function sampleVideos({ rooms }: Db): Map<string, RoomVideos> {
  const room = rooms.get(idOf('Sanat Atölyesi'))
  if (!room) return new Map()
  const openedBy = room.host._id
  const guests = [...room.people]
  const queue = ['yuvo-guitar', 'yuvo-dragon', 'yuvo-dancer'].map((vid, i) => ({
    ...newWaiting(vid, guests[i + 1] ?? openedBy),
    owner: openedBy,
  }))
  const open = { vid: 'yuvo-puppet', playStatus: YTState.PLAYING, second: 150, at: Date.now(), openedBy, fromUid: '' }
  return new Map([[room._id, { open, queue, pending: [] }]])
}
