/*
 * Runs two recurring jobs over the rooms where a video is open. One moves on when a simulated
 * person's video has run out; the other picks a clip in the name of a simulated guest. It joins
 * the queue directly where the opener is simulated too, and otherwise waits among the suggestions.
 */
import type { Area } from '../../core/service'
import { clips, findClip } from '../../media/clips'
import { anyOf } from '../guests'
import type { Room } from '../rooms'
import { enqueue, newWaiting, playNext, secondOf, tellQueue, videosOf } from './videos'

const MOST_WAITING = 3

/** Simulated people suggest videos wherever one runs, and take care of those that they have opened themselves. */
export const area: Area = (service) => {
  const { bots, db } = service
  const watching = () => [...db.rooms.values()].filter((room) => db.videos.get(room._id)?.open)
  const isTheirs = (room: Room) => db.crowd.has(videosOf(db, room).open?.openedBy ?? '')

  bots.add(
    () => 1000,
    () => {
      for (const room of watching().filter(isTheirs)) {
        const { open } = videosOf(db, room)
        // A clip of 200 seconds that was opened at 150 gives way after 50. An unknown one counts
        // as 0 seconds long.
        if (open && secondOf(open) > (findClip(open.vid)?.seconds ?? 0)) playNext(service, room)
      }
    },
  )

  bots.add(
    () => 20_000 + 20_000 * Math.random(),
    () => {
      for (const room of watching()) {
        const guest = anyOf([...room.people].filter((id) => db.crowd.has(id) && id !== room.host._id))
        const clip = anyOf(clips)
        const { pending, queue, open } = videosOf(db, room)
        if (!guest || !clip || !open || pending.length >= MOST_WAITING) continue
        const idea = newWaiting(clip.vid, guest)
        if (!isTheirs(room)) {
          pending.push(idea)
          // Owned by the opener, not the guest, so that the next video is theirs as well.
          tellQueue(service, room, guest)
        } else if (queue.length < MOST_WAITING) enqueue(service, room, { ...idea, owner: open.openedBy })
      }
    },
  )
}
