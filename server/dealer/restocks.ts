/*
 * Handles the coins that dealers buy from the service. An order is priced first, from a bundle or
 * a custom amount, and then goes one of two ways: paid with beans it is approved on the spot, paid
 * by bank it waits as pending until `decideRestock` settles it. Both end up in `db.restocks`, from
 * which the history and the dashboard sums are read. Coins are moved at approval alone.
 */
import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { CustomCoinRate, DealerDashboard, TopupRequest } from '@protocol/dealer'
import type { RouteBody } from '@protocol/routes'
import { clean } from '@protocol/rules/beans'
import { bundlePrice, customPrice } from '@protocol/rules/dealerMoney'
import { dateOf } from '../core/dateOf'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { ownProof } from '../files/proofs'
import { notify } from '../notifications/notify'
import { agencyRunBy } from '../people/agencies'
import { beanLines } from '../wallet/beanLines'
import { bundles, dealerRate } from '../wallet/coinPrices'
import { sumOf } from '../wallet/diamondBook'
import { moneyWords } from '../wallet/moneyWords'
import { beansIn, move } from '../wallet/move'

/** Coins that a dealer buys from the service. */
export type Restock = Pick<
  TopupRequest,
  'bundleSnapshot' | 'paymentReference' | 'dealerNotes' | 'adminNotes' | 'rejectionReason'
> & {
  _id: string
  dealerId: string
  coins: number
  /** What they cost. */
  beans: number
  /**
   * Leaves `pending` once, for either of the others, and is then final.
   */
  status: 'pending' | 'approved' | 'rejected'
  at: number
  proofUrl?: string
  proofName?: string
  reviewedBy?: string
  reviewedAt?: number
}

declare module '../core/db' {
  interface Db {
    /** The newest first. */
    restocks: Restock[]
  }
}

type Order = Pick<Restock, 'coins' | 'beans' | 'bundleSnapshot'>

export function bundleOrder(id: unknown): Order {
  const bundle = bundles.find(({ _id }) => _id === id)
  if (!bundle) return refuse('BUNDLE_NOT_FOUND', 'This bundle is no longer sold.', 404)
  const { coins, discountPercent, name, priceUSD } = bundle
  // The snapshot holds the terms as they were when ordered, so the history can still show them
  // after the bundle has changed or gone. `beans` is what the dealer pays, and `priceUSD` the
  // bundle's own price.
  return { coins, beans: bundlePrice(bundle), bundleSnapshot: { name, coins, priceUSD, discountPercent } }
}

function customOrder(db: Db, coins: number): Order {
  const rate = dealerRate(db)
  const { maxCoins, minCoins } = rate
  // Amounts sent as text, fractions and NaN fail the first test, so the price below is worked out
  // for whole coins within the limits. Both limits are themselves allowed.
  if (!Number.isInteger(coins) || coins < minCoins || coins > maxCoins) {
    refuse('VALIDATION_ERROR', `Dealers buy ${minCoins} to ${maxCoins} coins at once.`)
  }
  // Rounded up to a step of the price: 83,333 coins cost 8 beans, and 83,334 already cost more.
  const beans = customPrice(coins, rate)
  return { coins, beans, bundleSnapshot: { name: 'Custom amount', coins, priceUSD: beans } }
}

export function rateFor(db: Db, userId: string): CustomCoinRate {
  const agency = agencyRunBy(db, userId)
  // An agency without an entry has 0 beans. Whoever runs none gets `null` below.
  const purse = agency && { name: agency.name, beans: db.agencyBeans.get(agency._id) ?? 0 }
  return { ...dealerRate(db), agency: purse ?? null }
}

/** The coins are there at once. */
export function buyWithBeans(
  service: Service,
  { _id: dealerId }: SessionUser,
  wish: RouteBody<'POST /coindealer/topup/pay-with-usd'>,
): void {
  const { clock, db } = service
  const order = 'bundleId' in wish ? bundleOrder(wish.bundleId) : customOrder(db, wish.coins)
  const { beans, coins } = order
  // Beans and coins go in one move, the beans as a negative amount. It comes before the entry, so
  // a purchase refused for lack of beans leaves no restock behind.
  move(service, dealerId, { ...beansIn(wish.source, -beans), coins }, beanLines(order))
  db.restocks.unshift({ ...order, _id: randomUUID(), dealerId, status: 'approved', at: clock.now() })
}

/** Paid by bank: the coins come once the staff have seen the money. */
export function fileRestock(
  { clock, db }: Service,
  { _id: dealerId }: SessionUser,
  wish: RouteBody<'POST /coindealer/topup/request'>,
): void {
  // Bank payments are for bundles alone; custom amounts are paid with beans.
  const order = bundleOrder(wish.bundleId)
  const paymentReference = String(wish.paymentReference ?? '').trim()
  if (!paymentReference) refuse('VALIDATION_ERROR', 'Please enter the reference of your payment.')
  // The proof must be one that this dealer uploaded. Somebody else's is refused.
  if (!ownProof(db, dealerId, wish.paymentProofUrl)) refuse('VALIDATION_ERROR', 'Please upload your proof again.')
  // Nothing moves in the wallet yet. Putting it in front keeps the newest first.
  db.restocks.unshift({
    ...order,
    ...{ _id: randomUUID(), dealerId, status: 'pending', at: clock.now(), paymentReference },
    ...{ proofUrl: wish.paymentProofUrl, proofName: wish.paymentProofFilename, dealerNotes: wish.dealerNotes },
  })
}

/** The staff's word on it. A yes brings the coins, once. */
export function decideRestock(service: Service, restock: Restock, isApproved: boolean, by: string, note = ''): void {
  const { clock, db, push } = service
  const { coins, dealerId } = restock
  // Has to come before the move: a second yes on the same request would otherwise bring the coins
  // again.
  if (restock.status !== 'pending') refuse('ALREADY_DECIDED', 'Somebody has decided this already.', 409)
  // Moved before the status changes, so if the move fails the request is still pending and can be
  // decided again. No beans are taken, as the bank was paid.
  if (isApproved) move(service, dealerId, { coins }, { type: 'topup', from: null, notes: restock.paymentReference })
  // Their page still counts it among those that wait.
  else push.toUser(dealerId, 'wallet_updated', db.people.get(dealerId)?.wallets ?? {})
  // The note is kept under a different name for each outcome: `adminNotes` for a yes,
  // `rejectionReason` for a no.
  Object.assign(restock, {
    ...{ status: isApproved ? 'approved' : 'rejected', reviewedBy: by, reviewedAt: clock.now() },
    ...(isApproved ? { adminNotes: note } : { rejectionReason: note }),
  })
  const type = isApproved ? 'usd_topup_approved' : 'usd_topup_rejected'
  notify(service, dealerId, {
    type,
    ...moneyWords(service, dealerId, isApproved ? 'restocked' : 'notRestocked', coins),
  })
}

/**
 * Holds the stored restocks in their order, the newest first.
 */
export const restocksOf = ({ restocks }: Db, dealerId: string): Restock[] =>
  restocks.filter((restock) => restock.dealerId === dealerId)

export function restockSums(db: Db, dealerId: string): NonNullable<DealerDashboard['topupStats']> {
  const all = restocksOf(db, dealerId)
  // Purchases with beans are approved from the start, so they count in both totals beside the bank
  // payments that were agreed to.
  const approved = all.filter(({ status }) => status === 'approved')
  return {
    pendingRequests: all.filter(({ status }) => status === 'pending').length,
    totalCoinsReceived: sumOf(approved, ({ coins }) => coins),
    totalUSDPaid: clean(sumOf(approved, ({ beans }) => beans)),
  }
}

export const restockRecord = ({ people }: Db, restock: Restock): TopupRequest => {
  // The fields are picked one by one: the proof and the dealer's id are left out of what the
  // client gets.
  const { _id, adminNotes, at, bundleSnapshot, coins, dealerNotes, paymentReference } = restock
  // Purchases with beans have no reviewer, so they show `null` for the person and no time of
  // review.
  const { rejectionReason, reviewedAt, reviewedBy, status } = restock
  return {
    ...{ _id, status, coins, bundleSnapshot, paymentReference, dealerNotes, adminNotes, rejectionReason },
    reviewedBy: reviewedBy ? { username: people.get(reviewedBy)?.username } : null,
    reviewedAt: reviewedAt === undefined ? undefined : dateOf(reviewedAt),
    createdAt: dateOf(at),
  }
}
