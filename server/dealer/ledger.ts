/*
 * Builds the paged histories of a dealer, one of coins sold and one of beans received. Both take
 * the same way: entries are narrowed by day and by name, one page is cut out, and the rows of that
 * page become records for the client. Totals are summed over all that matched before the cut, so
 * they stay the same from page to page.
 */
import type { CoinTransfer, IncomingBeans } from '@protocol/dealer'
import { clean } from '@protocol/rules/beans'
import { personOf } from '../agencies/members'
import { dateOf } from '../core/dateOf'
import type { Db } from '../core/db'
import { numberedPage } from '../core/pages'
import { sumOf } from '../wallet/diamondBook'
import { coinsSold, type Sale } from './sales'
import { withAvatar } from './sellers'

/** Beans that reached a dealer, and became coins. */
export type Arrival = {
  _id: string
  dealerId: string
  fromId: string
  beans: number
  coins: number
  coinDiscount: number
  at: number
}

declare module '../core/db' {
  interface Db {
    /** The newest first. */
    beanArrivals: Arrival[]
  }
}

type Asked = { page: string; limit: string; startDate?: string; endDate?: string; search?: string }

/** `otherOf`: who stands on the other side of an entry. */
function matching<Entry extends { at: number }>(
  db: Db,
  entries: readonly Entry[],
  { endDate = '', search = '', startDate = '' }: Asked,
  otherOf: (entry: Entry) => string,
): Entry[] {
  // An empty or unreadable day parses to NaN, and comparing with NaN gives false. That is why the
  // tests below are negated: `at >= start` would drop every entry instead.
  const [start, end] = [Date.parse(startDate), Date.parse(endDate)]
  const wanted = search.trim().toLocaleLowerCase('tr')
  // Days that can't be read limit nothing.
  const inRange = entries.filter(({ at }) => !(at < start) && !(at > end))
  if (!wanted) return inRange
  return inRange.filter((entry) => {
    const { playerId = '', username = '' } = personOf(db, otherOf(entry))
    return username.toLocaleLowerCase('tr').includes(wanted) || playerId.toLocaleLowerCase('tr').includes(wanted)
  })
}

/** One page of what was sold, and the sum of all pages, without what failed or went back. */
export function salesPage(db: Db, isMeant: (sale: Sale) => boolean, asked: Asked) {
  const found = matching(db, db.coinSales.filter(isMeant), asked, ({ buyerId }) => buyerId)
  const { pagination, rows } = numberedPage(found, asked)
  const transfers = rows.map(({ _id, at, buyerId, coins, notes, rollbackReason, sellerId, status }): CoinTransfer => {
    // Stays empty when no seller is noted on the sale or the seller isn't found; `metadata` is
    // then an empty object.
    const soldByUsername = sellerId && db.people.get(sellerId)?.username
    const told = {
      _id,
      amount: coins,
      status,
      notes,
      rollbackReason,
      metadata: soldByUsername ? { soldByUsername } : {},
    }
    return { ...told, to: personOf(db, buyerId), createdAt: dateOf(at) }
  })
  return { transfers, pagination, totalAmount: coinsSold(found) }
}

/**
 * `dealerId` is taken out so that it doesn't travel along; `_id`, `coins` and `coinDiscount` pass
 * through unchanged.
 */
export const arrivalRecord = (db: Db, { at, beans, dealerId: _, fromId, ...arrival }: Arrival): IncomingBeans => ({
  ...arrival,
  amount: beans,
  from: withAvatar(db, fromId),
  createdAt: dateOf(at),
})

/**
 * Filtering keeps the order, so these too run from the newest to the oldest.
 */
export const arrivalsOf = ({ beanArrivals }: Db, dealerId: string): Arrival[] =>
  beanArrivals.filter((arrival) => arrival.dealerId === dealerId)

export function arrivalsPage(db: Db, dealerId: string, asked: Asked) {
  const found = matching(db, arrivalsOf(db, dealerId), asked, ({ fromId }) => fromId)
  const { pagination, rows } = numberedPage(found, asked)
  return {
    transfers: rows.map((arrival) => arrivalRecord(db, arrival)),
    pagination,
    totalAmount: clean(sumOf(found, ({ beans }) => beans)),
    totalCoins: sumOf(found, ({ coins }) => coins),
  }
}
