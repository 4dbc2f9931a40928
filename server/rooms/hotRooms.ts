import type { Db } from '../core/db'
import { isListed, type Room } from './rooms'

const RANKED_EVERY_MS = 60_000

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

  return (): Room[] => {
    if (now() - rankedAt >= RANKED_EVERY_MS) {
      rankedAt = now()
      for (const [rank, room] of [...db.rooms.values()].sort(bestFirst).entries()) room.rank = rank
    }
    return [...db.rooms.values()]
      .filter(isListed)
      .sort((a, b) => Number(b.pinnedTop ?? false) - Number(a.pinnedTop ?? false) || a.rank - b.rank)
  }
}
