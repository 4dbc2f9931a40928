import type { StandInPurchase } from '@protocol/standIns'
import { askStandIn } from '../askStandIn'
import { device } from '../device'
import type { CoinStore, StorePurchase } from './coinStore.types'
import { askForPayment } from './paymentSheet'

/** The development server as Google Play, which keeps purchases for a device, whoever is signed in. */
export const standInStore: CoinStore = {
  method: 'google_play',
  isAvailable: () => true,
  connect: () => productsCalled([]).then(Boolean, () => false),
  products: (ids) => productsCalled(ids).catch(() => []),

  async buy(productId, userId) {
    const known = (await purchases()).find((purchase) => purchase.productId === productId)
    if (known) return stillHeld(known, userId)
    const [product] = await productsCalled([productId])
    const payment = await askForPayment(product?.price ?? '')
    if (payment === 'Cancel') throw failure('CANCELLED', 'The purchase was cancelled.')
    if (payment === 'Fail') throw failure('FAILED', 'Your card was declined.')
    const isPaid = payment === 'Pay'
    const order = { deviceId: await deviceId(), productId, accountId: userId, isPaid }
    return paid(await askStandIn('POST /stand-ins/store/buy', order))
  },

  async held(userId) {
    const all = await purchases().catch(() => [])
    return all.filter(({ accountId, isPaid }) => isPaid && (!accountId || accountId === userId)).map(paid)
  },

  // Whoever comes back to the app finds what was paid later.
  onPaid: () => () => {},

  async settle({ purchaseToken = '' }) {
    await askStandIn('POST /stand-ins/store/settle', { purchaseToken }).catch(() => {})
  },
}

const deviceId = async () => (await device.id()) ?? ''
const purchases = async () => (await askStandIn('POST /stand-ins/store/held', { deviceId: await deviceId() })).purchases
const productsCalled = async (productIds: readonly string[]) =>
  (await askStandIn('POST /stand-ins/store/products', { productIds })).products

const failure = (code: string, message: string) => Object.assign(new Error(message), { code })

/** A store doesn't sell again what waits to be credited. The app gets that one, if it is this person's. */
function stillHeld(purchase: StandInPurchase, userId: string): StorePurchase {
  if (purchase.accountId !== userId) throw failure('ALREADY_OWNED', 'You already own this item.')
  return paid(purchase)
}

function paid({ productId, purchaseToken, orderId, isPaid }: StandInPurchase): StorePurchase {
  if (!isPaid) throw failure('PENDING', 'The payment is not yet complete.')
  return { productId, purchaseToken, orderId }
}
