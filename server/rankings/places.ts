import type { Db } from '../core/db'
import type { Period } from '../core/periods'
import type { GivenGift } from '../wallet/givenGifts'

declare module '../core/db' {
  interface Db {
    /** What was given before this server started, the oldest first. */
    formerGifts: GivenGift[]
  }
}

/** The one book that all rankings are sums over. */
export const giftsIn = ({ formerGifts, givenGifts }: Db, { startsAt, endsAt }: Period): GivenGift[] =>
  [...formerGifts, ...givenGifts]
    .filter(({ at }) => at >= startsAt && at < endsAt)
    .sort((one, other) => one.at - other.at)

export type Place = { key: string; value: number }

/** Sums by key, the highest first. Of equal ones, whoever was there first stays ahead. */
export function placesBy(
  gifts: readonly GivenGift[],
  keyOf: (gift: GivenGift) => string | undefined,
  worthOf = ({ coins }: GivenGift) => coins,
): Place[] {
  const sums = new Map<string, { value: number; reached: number }>()
  for (const [reached, gift] of gifts.entries()) {
    const key = keyOf(gift)
    if (key) sums.set(key, { value: (sums.get(key)?.value ?? 0) + worthOf(gift), reached })
  }
  return [...sums]
    .map(([key, sum]) => ({ key, ...sum }))
    .sort((one, other) => other.value - one.value || one.reached - other.reached)
}
