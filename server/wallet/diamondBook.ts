import type { Db } from '../core/db'
import type { GivenGift } from './givenGifts'
import type { HistoryRow } from './move'

/** Diamonds that became beans, or coins. */
export type Conversion = { at: number; diamonds: number; beans: number }

declare module '../core/db' {
  interface Db {
    /** By person, the oldest first. */
    conversions: Map<string, Conversion[]>
    /** What somebody had earned and converted before the books begin. Below zero it only lowers their level. */
    earlierDiamonds: Map<string, number>
  }
}

export const sumOf = <Row>(rows: readonly Row[], read: (row: Row) => number | undefined): number =>
  rows.reduce((sum, row) => sum + (read(row) ?? 0), 0)

/** What somebody was given, the oldest first. */
export const giftsTo = ({ formerGifts, givenGifts }: Db, userId: string): GivenGift[] =>
  [...formerGifts, ...givenGifts].filter(({ to }) => to === userId).sort((one, other) => one.at - other.at)

export const conversionsOf = ({ conversions }: Db, userId: string): Conversion[] => conversions.get(userId) ?? []

/** How a history tells of one: what went, and what came for it. */
export function conversionLines({
  diamonds,
  beans = 0,
  coins = 0,
}: {
  diamonds: number
  beans?: number
  coins?: number
}) {
  const type = 'diamond_convert'
  const gain: HistoryRow & { amount: number } = {
    ...{ type, from: null },
    amount: beans || coins,
    currency: beans ? 'usd' : 'coins',
  }
  return [{ type, to: null, amount: -diamonds, currency: 'diamonds' }, ...(gain.amount > 0 ? [gain] : [])]
}

/** The diamonds of a whole life. */
export function lifetimeOf(db: Db, userId: string) {
  const earlier = db.earlierDiamonds.get(userId) ?? 0
  const toThem = (gift: GivenGift) => (gift.to === userId ? gift.diamonds : 0)
  const given = sumOf(db.formerGifts, toThem) + sumOf(db.givenGifts, toThem)
  const converted = sumOf(conversionsOf(db, userId), ({ diamonds }) => diamonds)
  return {
    forLevel: given + earlier,
    earned: given + Math.max(0, earlier),
    converted: converted + Math.max(0, earlier),
    // Wherever they came from.
    unconverted: db.people.get(userId)?.wallets?.diamonds ?? 0,
  }
}
