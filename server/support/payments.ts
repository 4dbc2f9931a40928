/*
 * Turns an attached payment context and the store's orders into what staff may see of a payment.
 * One path starts from a chat and finds the single order it speaks of, the other goes through a
 * person's orders for their card. Both work out the coins and the standing anew from the database
 * at each call, so nothing here is stored or changed.
 */
import type { SupportPaymentContext, SupportUserCard } from '@protocol/support'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import type { StoreOrder } from '../wallet/playStore.area'
import type { SupportChat } from './chats'

/**
 * Gives undefined when no pack has this product. The test of `productId` keeps a missing one from
 * matching a pack that has no store product either.
 */
const packageOf = ({ coinPackages }: Db, productId?: string) => {
  const pack = coinPackages.find((known) => productId && known.googlePlayProductId === productId)
  // The name leaves the bonus out, the number has it in: 100 coins with a bonus of 20 are "100
  // coins" and 120.
  return pack && { name: `${pack.coinAmount} coins`, coins: pack.coinAmount + (pack.bonusCoins ?? 0) }
}

/** How an order stands in the service's own books. */
function statusOf({ clock, db }: Pick<Service, 'clock' | 'db'>, { accountId, paidAt, purchaseToken }: StoreOrder) {
  // Comes first, so that an order already credited stays so, even if its account is limited later.
  if (db.creditedPurchases.has(purchaseToken)) return 'credited'
  // A time of payment still ahead means that the money is on its way. From that very moment on,
  // the order counts as paid.
  if (paidAt > clock.now()) return 'pending'
  return db.coinLimits.has(accountId) ? 'blocked' : 'failed'
}

/** What went wrong, and for admins what the books say of it. */
export function contextFor(
  service: Pick<Service, 'clock' | 'db'>,
  { context, userId }: SupportChat,
  isAdmin: boolean,
): SupportPaymentContext | null {
  if (!context) return null
  // What is left in `told` goes to all staff: code, platform and time. Product and order are taken
  // out here and given back to admins below.
  const { productId, orderId, ...told } = context
  if (!isAdmin) return told
  // The order has to belong to the asker too. A number from somebody else's order finds nothing,
  // and `purchase` stays undefined.
  const order = [...service.db.storeOrders.values()].find(
    (known) => known.orderId === orderId && known.accountId === userId,
  )
  return {
    ...told,
    orderId,
    package: packageOf(service.db, productId),
    purchase: order && { status: statusOf(service, order) },
  }
}

/** The newest first. */
export const purchasesOf = (
  service: Pick<Service, 'clock' | 'db'>,
  userId: string,
): NonNullable<SupportUserCard['purchases']> =>
  [...service.db.storeOrders.values()]
    .filter(({ accountId }) => accountId === userId)
    .reverse()
    .map((order) => ({
      createdAt: new Date(order.paidAt).toISOString(),
      coins: packageOf(service.db, order.productId)?.coins,
      status: statusOf(service, order),
      orderId: order.orderId,
    }))
