/*
 * Holds the rules of the weekly star: which gifts take part, what each place wins, and how places
 * are counted. starPlaces ranks people for one gift, side and pool; the payout takes a rank and
 * the coins behind it to prizeFor, which finds the tier and its upgrade. The rising pool is the
 * same count, narrowed to people who signed up lately.
 */
import type { SessionUser } from '@protocol/auth'
import type { StarPool, StarSide, WeeklyStarTier } from '@protocol/rankings'
import type { Db } from '../core/db'
import type { Period } from '../core/periods'
import { sampleGifts } from '../mall/sampleGifts'
import { giftsIn, type Place, placesBy } from './places'
import { type Prize, tierAt } from './prizes'

declare module '../core/db' {
  interface Db {
    weeklyStar: { isOn: boolean; hasRising: boolean }
  }
}

const DAY_MS = 86_400_000
/** So long after signing up, people have a ranking of their own too. */
export const NEW_DAYS = 30

export const sides: StarSide[] = ['charm', 'rich']
export const pools: StarPool[] = ['super', 'rising']

/** From one star to five. */
const names = ['Rose', 'Coffee', 'Teddy', 'Cake', 'Unicorn']
/**
 * A name without a sample gift is left out, and the others keep their stars: without Coffee, Teddy
 * still has 3.
 */
export const contestGifts = names.flatMap((name, place) => {
  const gift = sampleGifts.get(name)
  return gift ? { giftId: gift._id, name, imageUrl: gift.imageUrl, coinPrice: gift.coinPrice, stars: place + 1 } : []
})

/** Who gets stars earns dollars, who gives them gets coins back. */
export const tiers: Record<StarSide, Record<StarPool, WeeklyStarTier[]>> = {
  charm: {
    super: [
      { from: 1, to: 1, usd: 20, vipLevel: 5, vipDays: 7, itemDays: 7, upgrades: [{ minValue: 500_000, usd: 50 }] },
      { from: 2, to: 2, usd: 10, vipLevel: 4, vipDays: 7, itemDays: 7 },
      { from: 3, to: 3, usd: 5, vipLevel: 3, vipDays: 7, itemDays: 7 },
      { from: 4, to: 10, coins: 2000, itemDays: 3 },
    ],
    rising: [
      { from: 1, to: 1, usd: 5, vipLevel: 2, vipDays: 7, itemDays: 7 },
      { from: 2, to: 3, coins: 3000, itemDays: 7 },
      { from: 4, to: 10, coins: 500 },
    ],
  },
  rich: {
    super: [
      {
        ...{ from: 1, to: 1, coins: 20_000, vipLevel: 5, vipDays: 7, itemDays: 7 },
        upgrades: [
          { minValue: 200_000, coins: 40_000 },
          { minValue: 1_000_000, coins: 120_000 },
        ],
      },
      { from: 2, to: 2, coins: 10_000, vipLevel: 4, vipDays: 7, itemDays: 7 },
      { from: 3, to: 3, coins: 5000, vipLevel: 3, vipDays: 7, itemDays: 7 },
      { from: 4, to: 10, coins: 1000, itemDays: 3 },
    ],
    rising: [
      { from: 1, to: 1, coins: 5000, vipLevel: 2, vipDays: 7, itemDays: 7 },
      { from: 2, to: 3, coins: 2000, itemDays: 7 },
      { from: 4, to: 10, coins: 500 },
    ],
  },
}

/** What each side's winners wear for a while. */
export const itemsFor = ({ storeItems }: Db, side: StarSide) =>
  storeItems.filter(({ name }) => name === (side === 'charm' ? 'Halo' : 'Phoenix'))

/** Each contest gift counts as one point. Those to oneself don't. */
export function starPlaces(db: Db, period: Period, giftId: string, side: StarSide, pool: StarPool): Place[] {
  // Counted back from the start of the period, not from now, so looking at a past week later
  // doesn't change who was new in it.
  const newSince = period.startsAt - NEW_DAYS * DAY_MS
  // The super pool takes everybody, even an id that has no person any more.
  const isIn = (user: SessionUser | undefined) => pool === 'super' || Date.parse(user?.createdAt ?? '') >= newSince
  return placesBy(
    giftsIn(db, period).filter((gift) => gift.giftId === giftId && gift.from !== gift.to),
    ({ from, to }) => {
      // Charm ranks those who get, rich those who give. Without an id, placesBy skips the gift.
      const id = side === 'charm' ? to : from
      return isIn(db.people.get(id)) ? id : undefined
    },
    ({ quantity }) => quantity,
  )
}

/** What a place wins, more of it from so many points on. */
export function prizeFor(list: WeeklyStarTier[], rank: number, coinsInGifts: number): Prize | undefined {
  const tier = tierAt(list, rank)
  // Takes the last upgrade reached, so a list must go from low to high. With 1,200,000 coins,
  // first place on the rich side passes both 200,000 and 1,000,000 and gets the latter.
  const reached = (tier?.upgrades ?? []).findLast(({ minValue }) => coinsInGifts >= minValue)
  // The upgrade replaces the fields it names and leaves the rest: 600,000 coins on the charm side
  // make 50 dollars instead of 20, still with VIP 5. A rank without a tier gives undefined, on
  // which the payout stops.
  return tier && { ...tier, ...reached }
}
