import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { RouteBody } from '@protocol/routes'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { personCalled } from '../people/personCalled'
import { moneyWords } from '../wallet/moneyWords'
import { move, side } from '../wallet/move'
import { tellerFor } from '../wallet/settle'
import { detailsOf } from './dealers'
import { type Sale, soldBy, soldFor } from './sales'
import { sellingFor } from './sellers'

type Wish = Omit<RouteBody<'POST /coindealer/transfer'>, 'pin'>

/** Whoever has just so much left may sell it. */
function refuseAbove(limit: number | undefined, soldToday: number, coins: number, code: string, whose: string): void {
  const available = Math.max(0, (limit ?? Number.POSITIVE_INFINITY) - soldToday)
  if (coins <= available) return
  refuse(code, `${whose} daily limit leaves ${available} coins for today.`, 400, { available })
}

/**
 * The one way in which a dealer's coins leave, whoever sells them. Who may sell is asked before the PIN, which the
 * caller checks; all else comes after it.
 */
export function sellCoins(service: Service, user: SessionUser, { recipientId, coins, packageId }: Wish): void {
  const { clock, db } = service
  const { dealer, post } = sellingFor(db, user)
  const buyer = personCalled(db, String(recipientId))
  if (buyer === user || buyer === dealer) refuse('SELF_TRANSFER', 'Nobody sells coins to themselves.')
  if (!Number.isSafeInteger(coins) || coins <= 0) refuse('VALIDATION_ERROR', 'Coins are whole, and more than none.')
  if (post) refuseAbove(post.dailyLimit, soldBy(service, user._id).today, coins, 'SELLER_DAILY_LIMIT', 'Your')
  const { dailyLimit } = detailsOf(db, dealer._id)
  const whose = post ? 'Your dealer’s' : 'Your'
  refuseAbove(dailyLimit, soldFor(service, dealer._id).today, coins, 'DEALER_DAILY_LIMIT', whose)

  const sale: Sale = {
    ...{ _id: randomUUID(), dealerId: dealer._id, sellerId: post && user._id, buyerId: buyer._id },
    ...{ coins, packageId, at: clock.now(), status: 'completed' },
  }
  // Comes first: only this one can be refused.
  move(tellerFor(service, dealer._id), dealer._id, { coins: -coins }, saleLine(db, sale))
  move(tellerFor(service, buyer._id), buyer._id, { coins }, purchaseLine(db, sale))
  db.coinSales.unshift(sale)
}

/** As the dealer's history tells it. */
export function saleLine({ people }: Service['db'], { buyerId, dealerId, sellerId }: Sale) {
  const [buyer, dealer, seller] = [buyerId, dealerId, sellerId ?? ''].map((id) => people.get(id))
  return {
    type: 'coindealer_transfer',
    from: dealer && side(dealer),
    to: buyer && side(buyer),
    notes: seller && `Sold by ${seller.username}`,
  }
}

/** Buyers see who has sent them their coins. */
function purchaseLine({ people }: Service['db'], { buyerId, dealerId, sellerId }: Sale) {
  const [buyer, sender] = [buyerId, sellerId ?? dealerId].map((id) => people.get(id))
  return { type: 'coindealer_purchase', from: sender && side(sender), to: buyer && side(buyer) }
}

/** The coins come back, if the buyer still has them. */
export function rollBack(service: Service, sale: Sale, reason: string): void {
  const { buyerId, coins, dealerId } = sale
  if (sale.status !== 'completed') refuse('ALREADY_DECIDED', 'This transfer has no coins to give back.', 409)
  move(service, buyerId, { coins: -coins }, { type: 'admin_debit', to: null, notes: reason })
  move(service, dealerId, { coins }, { type: 'admin_credit', from: null, notes: reason })
  Object.assign(sale, { status: 'rolled_back', rollbackReason: reason })
  notify(service, buyerId, { type: 'wallet_adjustment', ...moneyWords(service, buyerId, 'takenBack', coins) })
}
