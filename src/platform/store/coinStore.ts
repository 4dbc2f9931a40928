import {
  ErrorCode,
  endConnection,
  fetchProducts,
  finishTransaction,
  getAvailablePurchases,
  getPendingTransactionsIOS,
  initConnection,
  type Purchase,
  purchaseErrorListener,
  purchaseUpdatedListener,
  requestPurchase,
} from 'expo-iap'
import { requireOptionalNativeModule } from 'expo-modules-core'
import { Platform } from 'react-native'
import type { CoinStore, StorePurchase } from './coinStore.types'

const isApple = Platform.OS === 'ios'

/** Google Play, or the App Store. */
export const coinStore: CoinStore = {
  method: isApple ? 'apple_iap' : 'google_play',
  isAvailable: () => requireOptionalNativeModule('ExpoIap') !== null,
  connect: () => initConnection().catch(() => false),

  async products(ids) {
    if (ids.length === 0) return []
    const found = await fetchProducts({ skus: [...ids], type: 'in-app' }).catch(() => null)
    return (found ?? []).map(({ id, displayPrice }) => ({ productId: id, price: displayPrice }))
  },

  async buy(productId, userId) {
    const purchase = await pay(productId, userId).catch((error) => insteadOf(productId, userId, error))
    if (purchase.purchaseState === 'pending') throw failure('PENDING', 'The payment is not yet complete.')
    return describe(purchase)
  },

  async held(userId) {
    const own = await unsettled(userId).catch(() => [])
    return own.filter(({ purchaseState }) => purchaseState !== 'pending').map(describe)
  },

  onPaid(tell) {
    if (!coinStore.isAvailable()) return () => {}
    const listener = purchaseUpdatedListener(({ purchaseState }) => purchaseState !== 'pending' && tell())
    return () => listener.remove()
  },

  async settle(purchase) {
    const record = records.get(purchase)
    if (record) await finishTransaction({ purchase: record, isConsumable: true }).catch(() => {})
  },
}

/** The store's own records, which it wants back in the end. */
const records = new WeakMap<StorePurchase, Purchase>()

function describe(record: Purchase): StorePurchase {
  const { productId, purchaseToken, transactionId } = record
  const purchase = {
    productId,
    purchaseToken: purchaseToken ?? undefined,
    orderId: transactionId ?? undefined,
  }
  records.set(purchase, record)
  return purchase
}

/** A purchase has come, but the call for it hasn't ended. */
let isWaiting = false

/** The outcome comes as an event, and not only that of this purchase: earlier ones arrive there, too. */
async function pay(productId: string, userId: string): Promise<Purchase> {
  // Where a phone's clock is fast, what was paid seems older than the call for it. Google's library waits on for another
  // payment, and sells nothing more until it is connected anew.
  if (isWaiting && !isApple) {
    await endConnection().catch(() => {})
    await coinStore.connect()
  }
  const request = isApple
    ? { apple: { sku: productId, appAccountToken: markOf(userId) } }
    : { google: { skus: [productId], obfuscatedAccountId: markOf(userId) } }
  const listeners: { remove(): void }[] = []
  let isCalling = true
  try {
    return await new Promise<Purchase>((resolve, reject) => {
      const take = (purchase: Purchase) =>
        purchase.productId === productId && isFor(userId)(purchase) && resolve(purchase)
      // One that names no product is of another call, such as that for prices. A failed purchase also ends its call.
      const fail = (error: { productId?: string }) => error.productId === productId && reject(error)
      listeners.push(purchaseUpdatedListener(take), purchaseErrorListener(fail))
      // Apple announces each purchase once. One that it has announced before comes here only.
      requestPurchase({ request, type: 'in-app' })
        .then((answer) => {
          const sold = [answer ?? []].flat()
          sold.forEach(take)
          // In place of a sale, stores hand over what is still unsettled, whoever has paid for it.
          if (sold.length > 0) reject({ code: ErrorCode.AlreadyOwned, message: '' })
        }, reject)
        .finally(() => {
          isCalling = false
          isWaiting = false
        })
    })
  } finally {
    for (const listener of listeners) listener.remove()
    isWaiting = isCalling
  }
}

/** Stores don't sell again what was never settled. That one is taken instead, if it is this person's. */
async function insteadOf(productId: string, userId: string, error: { code?: string; message: string }) {
  if (error.code === ErrorCode.AlreadyOwned) {
    const own = await unsettled(userId).catch(() => null)
    const last = own?.findLast((purchase) => purchase.productId === productId)
    if (last) return last
    if (own) throw failure('ALREADY_OWNED', error.message)
  }
  throw failure(codes[error.code ?? ''] ?? 'FAILED', error.message)
}

const codes: Record<string, string> = {
  [ErrorCode.UserCancelled]: 'CANCELLED',
  [ErrorCode.Pending]: 'PENDING',
  // A child has asked the family.
  [ErrorCode.DeferredPayment]: 'PENDING',
}

const failure = (code: string, message: string) => Object.assign(new Error(message), { code })

/** Those of this person, and those without a mark, the oldest first. */
async function unsettled(userId: string): Promise<Purchase[]> {
  const all = await (isApple ? getPendingTransactionsIOS() : getAvailablePurchases())
  return all.filter(isFor(userId)).sort((a, b) => a.transactionDate - b.transactionDate)
}

function isFor(userId: string): (purchase: Purchase) => boolean {
  const mine = ['', markOf(userId).toLowerCase()]
  return (purchase) => mine.includes(markIn(purchase).toLowerCase())
}

function markIn(purchase: Purchase): string {
  const mark = 'appAccountToken' in purchase ? purchase.appAccountToken : undefined
  return mark ?? ('obfuscatedAccountIdAndroid' in purchase ? purchase.obfuscatedAccountIdAndroid : undefined) ?? ''
}

/** Who pays. Apple takes nothing but a UUID, so the id is filled up with zeros. */
function markOf(userId: string): string {
  if (!isApple) return userId
  return userId.padEnd(32, '0').replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}
