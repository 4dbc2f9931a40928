/*
 * Writes down each gift in a room and works out the best givers from these records when asked. No
 * totals per person are stored, so a ranking can begin at any time.
 */
import type { Contribution } from '@protocol/roomOrder'
import type { Service } from '../core/service'
import type { Room } from './rooms'
import { roomUser } from './roomUser'

const LONGEST_RANKING = 100

declare module '../core/db' {
  interface Db {
    /** What was given in each room. */
    contributions: Map<string, { userId: string; diamonds: number; at: number }[]>
  }
}

/** Counts for the giver and for the room. */
export function countGift(
  { clock, db }: Service,
  room: Room,
  userId: string,
  diamonds: number,
  at = clock.now(),
): void {
  // This sum has no time limit, unlike a ranking, which goes by the records below.
  room.diamonds += diamonds
  db.contributions.set(room._id, [...(db.contributions.get(room._id) ?? []), { userId, diamonds, at }])
}

/** Who has given most since then. */
export function ranking({ db }: Service, room: Room, since: number): Contribution[] {
  const totals = new Map<string, number>()
  for (const { userId, diamonds, at } of db.contributions.get(room._id) ?? []) {
    // A gift made exactly at `since` still counts.
    if (at >= since) totals.set(userId, (totals.get(userId) ?? 0) + diamonds)
  }
  return [...totals]
    .sort(([, a], [, b]) => b - a)
    .slice(0, LONGEST_RANKING)
    .flatMap(([id, totalDiamonds]) => {
      // Ids without a person drop out after the cut to 100, so the list may be shorter and nobody
      // moves up.
      const user = db.people.get(id)
      return user ? { user: roomUser(user), totalDiamonds } : []
    })
}
