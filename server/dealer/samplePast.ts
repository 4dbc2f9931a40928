/*
 * Makes up the history of one dealer at the start: coins sold, coins restocked and beans that
 * arrived. Each list is computed from the place of its entry, counting back from the one `now`
 * that all three share, so the newest comes first. The exceptions sit at fixed places, which gives
 * every status a page has to show. Arrivals also take in payouts from the career and agency data,
 * so those must be in the database before this runs.
 */
import type { Db } from '../core/db'
import { periodOf } from '../core/periods'
import { idOf } from '../people/samplePeople'
import { bundles, dealerCoins, dealerRate } from '../wallet/coinPrices'
import type { Arrival } from './ledger'
import { bundleOrder, type Restock } from './restocks'
import type { Sale } from './sales'
import { packageId } from './sampleDealers'

declare module '../core/db' {
  interface Db {
    /** What Burak had bought, sold and been sent at the start. It adds up to his balances. */
    dealerPast: { sales: Sale[]; restocks: Restock[]; arrivals: Arrival[] }
  }
}

const HOUR = 3_600_000
const DAY = 24 * HOUR
const burak = idOf('burak')

/**
 * Changing this, the amounts or the exceptions changes what was sold, and the dealer's balances
 * have to follow.
 */
const SALES = 45
/** Coins that Selin sold, by place. The newest sale is of today. */
const ofSelin: Record<number, number> = { 0: 250, 8: 900, 15: 500, 22: 1000, 30: 400, 38: 750 }
const amounts = [2000, 10_000, 500, 25_000, 40_000, 1000, 250_000]
/**
 * Spread last over a sale, so these replace its completed status. Sums of sold coins then leave
 * out places 4, 11 and 19.
 */
const odd: Record<number, Partial<Sale>> = {
  4: { status: 'pending' },
  11: { status: 'failed', notes: 'The line broke.' },
  19: { status: 'rolled_back', rollbackReason: 'Yanlış kişiye gönderildi.' },
}

/**
 * The newest sale is an hour old but never older than the start of today, even just after
 * midnight. The others count back from that start, the next one by 0.88 of a day, so none of them
 * uses up today's limit.
 */
function pastSales({ crowd }: Db, now: number): Sale[] {
  const { startsAt: today } = periodOf('day', now)
  const buyers = [idOf('ayse'), idOf('can'), ...[...crowd.keys()].slice(600, 620)]
  return Array.from({ length: SALES }, (_, i): Sale => {
    // A place in `ofSelin` goes first: place 8 gives 900, not the 10_000 that 8 % 7 = 1 would
    // pick.
    const coins = ofSelin[i] ?? amounts[i % amounts.length] ?? 0
    return {
      ...{ _id: idOf(`sale ${i}`), dealerId: burak, buyerId: buyers[(i * 5) % buyers.length] ?? '', coins },
      sellerId: ofSelin[i] ? idOf('selin') : undefined,
      // The first two packages.
      packageId: { 10000: packageId(burak, 0), 25000: packageId(burak, 1) }[coins],
      at: i === 0 ? Math.max(today, now - HOUR) : today - i * 0.88 * DAY,
      status: 'completed',
      ...odd[i],
    }
  })
}

const RESTOCKS = 25

function pastRestocks(now: number): Restock[] {
  return Array.from({ length: RESTOCKS }, (_, i): Restock => {
    const at = now - (2 + i * 36) * HOUR
    // The newest takes the third bundle; after it the second and the first take turns.
    const order = bundleOrder(bundles[i === 0 ? 2 : i % 2]?._id)
    const basics = { ...order, _id: idOf(`restock ${i}`), dealerId: burak, at }
    // Every third one was paid with beans, and asked nobody.
    if (i % 3 === 1) return { ...basics, status: 'approved' }
    const request = { ...basics, paymentReference: `UTR${48_210_000 + i * 7919}` }
    // Place 1 has returned above, so only 0 and 2 are pending.
    if (i < 3) return { ...request, status: 'pending', dealerNotes: 'Sent from my business account.' }
    const reviewed = { ...request, reviewedBy: idOf('emre'), reviewedAt: at + 5 * HOUR }
    if (i === 6) return { ...reviewed, status: 'rejected', rejectionReason: 'This payment never arrived.' }
    // Place 9 is an approved order without a snapshot, so pages meet that case too.
    const bundleSnapshot = i === 9 ? undefined : order.bundleSnapshot
    return { ...reviewed, bundleSnapshot, status: 'approved', adminNotes: i % 4 ? undefined : 'Thank you!' }
  })
}

const ARRIVALS = 25

/** Others have sent him beans too, a little each. */
function pastArrivals(db: Db, now: number): Arrival[] {
  // Payouts that went through this dealer keep their own IDs, so both histories tell of the same
  // event.
  const known = [...db.career.payouts, ...db.agencyPast.payouts]
    .filter(({ dealerId, status }) => dealerId === burak && ['approved', 'paid'].includes(status))
    .map(({ _id, at, beans, userId }) => ({ _id, at, beans, fromId: userId }))
  // Fills up to 25 in all: 4 known ones leave room for 21. Beans run from 0.5 to 2.5; at i = 1
  // they are 0.5 + 7 / 4 = 2.25.
  const others = [...db.crowd.keys()].slice(640, 640 + ARRIVALS - known.length).map((fromId, i) => ({
    ...{ _id: idOf(`arrival ${i}`), at: now - (5 + i * 41) * HOUR, beans: 0.5 + ((i * 7) % 9) / 4, fromId },
  }))
  // The two lists overlap in time, so they are sorted together before coins are worked out from
  // beans.
  return [...known, ...others]
    .sort((one, other) => other.at - one.at)
    .map((arrival) => ({
      ...{ ...arrival, dealerId: burak, coins: dealerCoins(db, arrival.beans) },
      coinDiscount: dealerRate(db).discountPercent,
    }))
}

export const sampleDealerPast = (db: Db, now: number): Db['dealerPast'] => ({
  sales: pastSales(db, now),
  restocks: pastRestocks(now),
  arrivals: pastArrivals(db, now),
})
