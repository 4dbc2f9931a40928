/*
 * Sells coins for money: it lists the packages, tells a person whether they may buy, and turns a
 * purchase token of the store into coins. The token leads to an order, the order to its payer and
 * its package, and move credits the coins, while creditedPurchases keeps a token from paying out
 * twice. The operator's controls at the end write coinLimits and db.settings, which the routes
 * read on request.
 */
import type { CoinPackage } from '@protocol/wallet'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { move } from './move'
import { samplePackages } from './sampleCoins'

declare module '../core/db' {
  interface Db {
    coinPackages: CoinPackage[]
    /** Why somebody may not buy coins, by person. */
    coinLimits: Map<string, string>
    /** Tokens of purchases that brought their coins. */
    creditedPurchases: Set<string>
  }
}

/**
 * The code kept for a person is also the error with which their purchase is refused.
 */
const reasons = [
  'DAILY_COUNT_REACHED',
  'DAILY_LIMIT_REACHED',
  'DAILY_LIMIT_EXCEEDED',
  'USER_BLOCKED',
  'BILLING_DISABLED',
] as const

/** Coins for money. */
export const area: Area = (service) => {
  const { clock, control, db, route, seed } = service
  seed('coinPackages', samplePackages)
  seed('coinLimits', () => new Map())
  seed('creditedPurchases', () => new Set())

  route('GET /mall/coins/packages', () => ({ packages: db.coinPackages }))

  route('GET /mall/coins/iap-eligibility', ({ user }) => {
    // Only an explicit false closes the store; an absent setting leaves it open. A closed store
    // goes before a personal limit.
    const isClosed = db.settings.features?.googlePlayBillingEnabled === false
    const reason = isClosed ? 'BILLING_DISABLED' : db.coinLimits.get(user._id)
    return { allowed: !reason, reason }
  })

  route('POST /mall/coins/purchase', ({ user, body: { purchaseToken } }) => {
    const order = db.storeOrders.get(purchaseToken)
    if (!order) return refuse('PURCHASE_INVALID', 'The store does not know this purchase.')
    if (order.paidAt > clock.now()) refuse('PURCHASE_PENDING', 'This purchase is not paid yet.')
    // What was paid for counts, whatever the app calls it.
    const pack = db.coinPackages.find(({ googlePlayProductId }) => googlePlayProductId === order.productId)
    if (!pack) return refuse('PACKAGE_NOT_FOUND', 'This package is no longer sold.', 404)

    // The account in the order gets the coins, whoever sends the token. The sender takes its place
    // when that account is unknown here.
    const payer = db.people.get(order.accountId) ?? user
    const coins = pack.coinAmount + (pack.bonusCoins ?? 0)
    const packageName = `${coins} coins`
    // Zero when the coins go to somebody else. A repeated token is answered with the same number,
    // without a second credit.
    const coinsAdded = payer === user ? coins : 0
    if (!db.creditedPurchases.has(purchaseToken)) {
      // Checked before the token is marked, so a refused purchase can still be redeemed once the
      // limit is gone.
      const limit = db.coinLimits.get(payer._id)
      if (limit) refuse(limit, 'You can not buy coins at the moment.')
      db.creditedPurchases.add(purchaseToken)
      move(service, payer._id, { coins }, { type: 'topup', from: null, notes: packageName })
    }
    return { coinsAdded, newBalance: user.wallets?.yuvoCoins, packageName }
  })

  control.add({
    area: 'Coins for money',
    label: 'Who may buy coins',
    fields: () => ({ mayBuy: false, reason: reasons }),
    runFor({ _id }, { mayBuy, reason }) {
      if (mayBuy) db.coinLimits.delete(_id)
      else db.coinLimits.set(_id, reason)
    },
  })

  control.add({
    area: 'Coins for money',
    label: 'Who sells coins',
    // Pages learn it as they open.
    fields: () => {
      const { googlePlayBillingEnabled = true, dealerSalesEnabled = true } = db.settings.features ?? {}
      return { store: googlePlayBillingEnabled, dealers: dealerSalesEnabled }
    },
    run({ store, dealers }) {
      db.settings.features = {
        ...db.settings.features,
        googlePlayBillingEnabled: store,
        dealerSalesEnabled: dealers,
      }
    },
  })

  control.add({
    area: 'Coins for money',
    label: 'Rates of a currency',
    // Units for one dollar. What dealers sell goes by `sellRate`. Pages learn it as they load.
    fields: () => {
      const { code = 'TRY', rate = 1, sellRate = rate } = db.settings.exchange?.fiatCurrencies?.[0] ?? {}
      return { code, rate, sellRate }
    },
    run(changed) {
      const { fiatCurrencies = [], ...exchange } = db.settings.exchange ?? {}
      const known = fiatCurrencies.find(({ code }) => code === changed.code)
      // A known code is changed in place; a new one goes to the end, and the rest of exchange
      // stays.
      if (known) Object.assign(known, changed)
      else db.settings.exchange = { ...exchange, fiatCurrencies: [...fiatCurrencies, changed] }
    },
  })
}
