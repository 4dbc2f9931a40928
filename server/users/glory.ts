/*
 * Works out which gifts somebody was given and which cars they have. gloryItems gives the full
 * list of one kind, gloryOf the first few of both; they share giftsOf and carsOf, so a profile and
 * its full lists agree in order.
 */
import type { GloryItem, GloryKind, PublicProfile } from '@protocol/users'
import type { Db } from '../core/db'
import { lookIn } from '../mall/holdings'
import { giftById } from '../mall/sampleGifts'

/** What a profile shows of each kind, before "See All". */
const SHOWN = { gifts: 8, cars: 3 }

/** The dearest first. */
function giftsOf({ earlierGifts, givenGifts }: Db, userId: string): GloryItem[] {
  // Keyed by gift, so one gift from both sources becomes one item: 3 earlier and 2 since give a
  // count of 5.
  const counts = new Map<string, number>()
  for (const { giftId, to, quantity } of [...earlierGifts, ...givenGifts]) {
    if (to === userId) counts.set(giftId, (counts.get(giftId) ?? 0) + quantity)
  }
  // A gift that giftById doesn't find sorts as if it cost 0 and is then left out.
  return [...counts]
    .flatMap(([giftId, count]) => ({ gift: giftById(giftId), count }))
    .toSorted((one, other) => (other.gift?.coinPrice ?? 0) - (one.gift?.coinPrice ?? 0))
    .flatMap(({ gift, count }) => (gift ? { giftId: gift._id, name: gift.name, imageUrl: gift.imageUrl, count } : []))
}

/** The one in use first. */
const carsOf = ({ inventory }: Db, userId: string): GloryItem[] =>
  (inventory.get(userId) ?? [])
    .filter(({ type }) => type === 'car')
    .toSorted((one, other) => Number(other.isEquipped) - Number(one.isEquipped))
    .map((copy) => ({ name: lookIn(copy).name, imageUrl: lookIn(copy).imageUrl, isEquipped: copy.isEquipped }))

/** What somebody was given, or has collected. */
export const gloryItems = (db: Db, userId: string, kind: GloryKind): GloryItem[] =>
  kind === 'gifts' ? giftsOf(db, userId) : carsOf(db, userId)

/** The best of it, for their profile. */
export function gloryOf(db: Db, userId: string): PublicProfile['glory'] {
  // The full lists are needed for their lengths: 9 gifts show 8 and set giftsHasMore, 8 gifts
  // don't.
  const [gifts, cars] = [giftsOf(db, userId), carsOf(db, userId)]
  return {
    gifts: gifts.slice(0, SHOWN.gifts),
    cars: cars.slice(0, SHOWN.cars),
    giftsHasMore: gifts.length > SHOWN.gifts,
    carsHasMore: cars.length > SHOWN.cars,
  }
}
