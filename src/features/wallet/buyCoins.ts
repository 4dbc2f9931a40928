import { ApiError } from '@protocol/apiError'
import type { CoinPackage, StoreMethod } from '@protocol/wallet'
import { call } from '@/core/calls/call'
import { getUser, sessionNumber } from '@/core/session'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { coinStore } from '@/platform/store/coinStore'
import type { CoinStore, StorePurchase } from '@/platform/store/coinStore.types'
import { getCoinPackages } from './economyApi'
import { blockedBy, PurchaseError, payFailure, verifyFailure } from './purchaseError'
import { expectBalance } from './wallet'

/** What a purchase brought: 0 where the server didn't say. */
export type Credit = { coinsAdded: number; newBalance: number; packageName?: string }

/** The package's id in the store of this phone. */
export const productIdOf = (pack: CoinPackage, method: StoreMethod = coinStore.method): string | undefined =>
  (method === 'apple_iap' ? pack.appleProductId : pack.googlePlayProductId) || undefined

/** Nobody waits longer for the payment sheet. */
const PATIENCE_MS = 10_000

/** Whether somebody may buy. Never fails: a server that can't tell stops nobody. */
export async function getIapEligibility(
  platform: StoreMethod = 'google_play',
): Promise<{ allowed?: boolean; reason?: string }> {
  const options = { timeoutMs: PATIENCE_MS }
  const answer = await call('GET /mall/coins/iap-eligibility', { platform }, undefined, options).catch(() => undefined)
  return answer ?? { allowed: true }
}

/**
 * Has the person pay in the phone's store, and the server credit it. By then their balance stands.
 * Fails with a `PurchaseError`, or silently (`isSilent`) when they went elsewhere before the payment sheet came,
 * or signed out. What was paid and not credited stays in the store, for `restorePendingPurchases`.
 */
export async function buyCoins(pack: CoinPackage, store: CoinStore = coinStore): Promise<Credit> {
  const productId = productIdOf(pack, store.method)
  if (!store.isAvailable()) {
    throw new PurchaseError(store.method === 'apple_iap' ? 'IAP_UNAVAILABLE' : 'BILLING_UNAVAILABLE')
  }
  if (!productId) throw new PurchaseError('NO_PRODUCT_ID')

  const session = sessionNumber()
  const endWithSession = () => {
    if (session !== sessionNumber()) throw new ApiError('abandoned', '')
  }
  const userId = await unlessMoved(async () => {
    const { allowed, reason } = await getIapEligibility(store.method)
    if (!allowed) throw blockedBy(reason)
    const isConnected = await store.connect()
    // Apple's own answer to the next question is the better one.
    if (!isConnected && store.method === 'google_play') throw new PurchaseError('CONNECT_FAILED')
    if ((await store.products([productId])).length === 0) throw new PurchaseError('PRODUCT_NOT_FOUND')
    return (await getUser())?._id ?? ''
  })

  // What somebody paid for waits in the store until they are back.
  const purchase = await pay(store, productId, userId).finally(endWithSession)
  if (!purchase.purchaseToken) throw new PurchaseError('NO_RECEIPT', { pending: true })
  const fail = (error: unknown) => {
    throw verifyFailure(error, purchase.orderId)
  }
  return credit(store, pack, purchase).catch(fail).finally(endWithSession)
}

async function pay(store: CoinStore, productId: string, userId: string): Promise<StorePurchase> {
  const earlier = new Set(credited)
  try {
    const purchase = await store.buy(productId, userId)
    if (!earlier.has(keyOf(store, purchase))) return purchase
    // An earlier one that the store could not settle. Its coins came long ago, so it only makes room.
    await store.settle(purchase)
    return await store.buy(productId, userId)
  } catch (error) {
    throw payFailure(error)
  }
}

/**
 * Has the server credit what was paid for earlier: after a lost answer, a broken server, a closed app. Google takes a
 * sale back that isn't settled within three days. Gives how many brought coins. Never fails; what doesn't succeed
 * stays for the next time.
 */
export async function restorePendingPurchases(
  packages?: readonly CoinPackage[],
  store: CoinStore = coinStore,
): Promise<number> {
  const session = sessionNumber()
  const userId = (await getUser())?._id
  if (!userId || !store.isAvailable()) return 0
  await store.connect()
  const held = await store.held(userId)
  if (held.length === 0) return 0
  const known = packages ?? (await getCoinPackages().catch(() => undefined))?.packages ?? []
  const byProduct = new Map(known.map((pack) => [productIdOf(pack, store.method), pack]))
  let count = 0
  for (const purchase of held) {
    const pack = byProduct.get(purchase.productId)
    if (!pack || !purchase.purchaseToken || session !== sessionNumber()) continue
    count += await credit(store, pack, purchase).then(
      () => 1,
      () => 0,
    )
  }
  return count
}

/** What a purchase is known by. It comes more than once, and Apple may sign each copy anew. */
const keyOf = ({ method }: CoinStore, { purchaseToken, orderId }: StorePurchase): string | undefined =>
  (method === 'apple_iap' && orderId) || purchaseToken

/** Purchases whose coins have come. */
const credited = new Set<string | undefined>()
/** Also of those credited: a server might refuse a second request, although the coins came. */
const credits = new Map<string | undefined, Promise<Credit>>()

async function credit(store: CoinStore, pack: CoinPackage, purchase: StorePurchase): Promise<Credit> {
  const key = keyOf(store, purchase)
  const ask = () => verify(store.method, pack, purchase.purchaseToken)
  // Whoever waited for an attempt that fails makes the next one.
  const answer = credits.get(key)?.catch(ask) ?? ask()
  credits.set(key, answer)
  try {
    await answer
  } catch (error) {
    if (credits.get(key) === answer) credits.delete(key)
    throw error
  }
  credited.add(key)
  await store.settle(purchase)
  return answer
}

async function verify(paymentMethod: StoreMethod, pack: CoinPackage, purchaseToken = ''): Promise<Credit> {
  const take = expectBalance()
  const body = { packageId: pack._id, paymentMethod, purchaseToken }
  // A settled purchase never comes back, so nothing less than a clear yes will do. Whoever has signed out by then
  // has their coins all the same.
  const answer = await call('POST /mall/coins/purchase', {}, body, { strict: true, evenLate: true })
  await take(answer?.newBalance)
  return {
    coinsAdded: Number(answer?.coinsAdded) || 0,
    newBalance: Number(answer?.newBalance) || 0,
    packageName: answer?.packageName,
  }
}
