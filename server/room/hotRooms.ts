import type { Db } from '../core/db'
import { isListed, type Room } from './rooms'

const RANKED_EVERY_MS = 60_000
/** So long somebody's new room stays on top, for the friends they have told of it. */
const NEW_MS = 600_000

const bestFirst = (a: Room, b: Room) =>
  Number(b.pinnedTop ?? false) - Number(a.pinnedTop ?? false) ||
  Number(b.isOfficial ?? false) - Number(a.isOfficial ?? false) ||
  b.people.size - a.people.size

/**
 * The listed rooms in their order, which holds for a minute: were it new at each request,
 * moving counts would push rooms from one page to another.
 */
export function createHotRooms(db: Db, now: () => number) {
  let rankedAt = Number.NEGATIVE_INFINITY
  // Until it is ranked, a room goes by the time of its opening.
  const isNew = ({ isPassing, rank }: Room) => !isPassing && -rank > now() - NEW_MS

  return (): Room[] => {
    if (now() - rankedAt >= RANKED_EVERY_MS) {
      rankedAt = now()
      const old = [...db.rooms.values()].filter((room) => !isNew(room))
      for (const [rank, room] of old.sort(bestFirst).entries()) room.rank = rank
    }
    return [...db.rooms.values()]
      .filter(isListed)
      .sort((a, b) => Number(b.pinnedTop ?? false) - Number(a.pinnedTop ?? false) || a.rank - b.rank)
  }
}
