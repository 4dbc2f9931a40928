/*
 * Credits the dealer with coins, records the arrival, then sends the notice. The move goes first
 * because it can refuse, and a refusal must leave neither record nor notice.
 */
import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { dealerCoins, dealerRate } from './coinPrices'
import { move, side } from './move'

/** The one way in which beans reach a coin dealer: they become coins, at the price that dealers pay. */
export function receiveBeans(service: Service, dealer: SessionUser, from: SessionUser, beans: number): void {
  const { clock, db } = service
  const coins = dealerCoins(db, beans)
  const hands = { from: side(from), to: side(dealer) }
  // For a "topup" move sends no notice to the receiver, so the dealer hears only the one below.
  move(service, dealer._id, { coins }, { type: 'topup', ...hands, notes: `${beans} beans` })
  db.beanArrivals.unshift({
    ...{ _id: randomUUID(), dealerId: dealer._id, fromId: from._id, beans, coins },
    coinDiscount: dealerRate(db).discountPercent,
    at: clock.now(),
  })
  const i18nParams = { amount: Number(beans.toFixed(4)), coins }
  notify(service, dealer._id, { type: 'coins_received', from: from._id, i18nKey: 'walletUsdAutoCoins', i18nParams })
}
