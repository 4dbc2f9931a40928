/*
 * Plays a shop whose orders live in memory. Buying creates an order under a random token, the held
 * list shows a device what is not yet settled, and settling an order frees its product to be
 * bought again. Whether an order is paid is not stored but reckoned from the clock on each answer.
 */
import { randomUUID } from 'node:crypto'
import type { StandInPurchase } from '@protocol/standIns'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { storePrices } from './sampleCoins'

/** What somebody paid for, on which device. */
export type StoreOrder = Omit<StandInPurchase, 'isPaid'> & { deviceId: string; paidAt: number; isSettled: boolean }

declare module '../core/db' {
  interface Db {
    /** By purchase token. */
    storeOrders: Map<string, StoreOrder>
  }
}

/** Who pays later has paid after this time. */
const LATER_MS = 15_000

/** In place of Google Play, for browsers. It knows devices, and nothing of who is signed in. */
export const area: Area = ({ clock, db, openRoute, seed }) => {
  seed('storeOrders', () => new Map())

  // Unpaid orders count too, so a payment still on its way also blocks a second purchase of the
  // same product.
  const heldBy = (deviceId: string) =>
    [...db.storeOrders.values()].filter((order) => order.deviceId === deviceId && !order.isSettled)
  // An order bought at time t to be paid later turns paid at t + 15,000 ms, with no timer
  // involved.
  const describe = ({ productId, purchaseToken, orderId, accountId, paidAt }: StoreOrder): StandInPurchase => ({
    productId,
    purchaseToken,
    orderId,
    accountId,
    isPaid: paidAt <= clock.now(),
  })

  openRoute('POST /stand-ins/store/products', ({ body }) => ({
    products: body.productIds.flatMap((productId) => {
      // Unknown products are left out of the answer, not refused.
      const price = storePrices.get(productId)
      return price ? [{ productId, price }] : []
    }),
  }))

  openRoute('POST /stand-ins/store/buy', ({ body: { deviceId, productId, accountId, isPaid } }) => {
    if (!storePrices.has(productId)) refuse('ITEM_UNAVAILABLE', 'The store does not know this item.', 404)
    if (heldBy(deviceId).some((order) => order.productId === productId)) {
      refuse('ALREADY_OWNED', 'You already own this item.')
    }
    // The number comes from the size of the map: the third order gets GPA.000003. Removing orders
    // from the map would make numbers repeat.
    const order: StoreOrder = {
      ...{ deviceId, productId, accountId },
      purchaseToken: randomUUID(),
      orderId: `GPA.${String(db.storeOrders.size + 1).padStart(6, '0')}`,
      paidAt: clock.now() + (isPaid ? 0 : LATER_MS),
      isSettled: false,
    }
    db.storeOrders.set(order.purchaseToken, order)
    return describe(order)
  })

  openRoute('POST /stand-ins/store/held', ({ body }) => ({ purchases: heldBy(body.deviceId).map(describe) }))

  openRoute('POST /stand-ins/store/settle', ({ body }) => {
    // An unknown token changes nothing, nor does settling twice.
    const order = db.storeOrders.get(body.purchaseToken)
    if (order) order.isSettled = true
  })
}
