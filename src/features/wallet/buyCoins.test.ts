import { ApiError } from '@protocol/apiError'
import type { CoinPackage, StoreMethod } from '@protocol/wallet'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import type { CoinStore, StorePurchase } from '@/platform/store/coinStore.types'
import { buyCoins, restorePendingPurchases } from './buyCoins'

const phone = vi.hoisted(() => ({ session: 1, signsOutAt: '', asked: [] as string[], call: vi.fn() }))
vi.mock('@/core/session', () => ({ sessionNumber: () => phone.session, getUser: async () => ({ _id: 'can' }) }))
vi.mock('@/core/calls/call', () => ({ call: phone.call }))
vi.mock('@/core/calls/upload', () => ({}))
vi.mock('@/features/visit/unlessMoved', () => ({ unlessMoved: (wait: () => unknown) => wait() }))
vi.mock('./wallet', () => ({ expectBalance: () => async () => {} }))

const pack: CoinPackage = {
  _id: 'small',
  coinAmount: 1000,
  priceUSD: 0.99,
  googlePlayProductId: 'coins',
  appleProductId: 'coins',
}
const credit = { coinsAdded: 1100, newBalance: 2100, packageName: '1100 coins' }

type Step = 'pay' | 'verify' | 'settle'
const reach = (step: Step) => {
  phone.session += Number(phone.signsOutAt === step)
}

/** A service that answers eligibility and verification with these, and notes which orders it was sent. */
function service(verify: (order: string) => unknown = () => credit, mayBuy: () => unknown = () => ({ allowed: true })) {
  phone.call.mockImplementation(async (route: string, _params: object, body?: { purchaseToken: string }) => {
    if (route.startsWith('GET')) return mayBuy()
    const [order = ''] = body?.purchaseToken.split('/') ?? []
    phone.asked.push(order)
    reach('verify')
    return verify(order)
  })
}
const broken = (more: object) => () => {
  throw new ApiError('refused', '', more)
}

let sold = 0
let copies = 0

/** Keeps what is paid until it is settled, as stores do. */
function fakeStore(method: StoreMethod, changes: Partial<CoinStore> = {}) {
  let shelf: StorePurchase[] = []
  // Apple signs each copy anew.
  const copyOf = (purchase: StorePurchase): StorePurchase =>
    method === 'apple_iap' ? { ...purchase, purchaseToken: `${purchase.orderId}/${++copies}` } : purchase
  const store: CoinStore = {
    method,
    isAvailable: () => true,
    connect: async () => true,
    products: async (ids) => ids.map((productId) => ({ productId, price: '₺42.99' })),
    async buy(productId) {
      reach('pay')
      const held = shelf.find((purchase) => purchase.productId === productId)
      if (held) return copyOf(held)
      const orderId = `order ${++sold}`
      const purchase = { productId, purchaseToken: orderId, orderId }
      shelf.push(purchase)
      return copyOf(purchase)
    },
    held: async () => shelf.map(copyOf),
    onPaid: () => () => {},
    async settle({ orderId }) {
      reach('settle')
      shelf = shelf.filter((held) => held.orderId !== orderId)
    },
    ...changes,
  }
  return { store, shelf: () => shelf.map(({ productId }) => productId) }
}

const storeFails = (code: string, message = '') => ({
  buy: async () => {
    throw Object.assign(new Error(message), { code })
  },
})
/** What is said of a failure, without its words. */
const outcome = (ended: Promise<unknown>) =>
  ended.catch(({ kind, code, blocked, pending, orderId }) => ({ kind, code, blocked, pending, orderId }))

beforeEach(() => {
  phone.signsOutAt = ''
  phone.asked = []
  service()
})

type Row = [name: string, happens: () => Partial<CoinStore> | undefined, ends: object, requests: number, held: number]

describe.each<StoreMethod>(['google_play', 'apple_iap'])('%s', (method) => {
  test.each<Row>([
    ['paid', () => undefined, credit, 1, 0],
    ['a "yes" without figures', () => void service(() => undefined), { coinsAdded: 0, newBalance: 0 }, 1, 0],
    ['nobody knows who may buy', () => void service(undefined, broken({ status: 500 })), credit, 1, 0],
    [
      'may not buy',
      () => void service(undefined, () => ({ allowed: false, reason: 'DAILY_LIMIT_EXCEEDED' })),
      { code: 'DAILY_LIMIT_EXCEEDED', blocked: true },
      0,
      0,
    ],
    [
      'may not buy, for no reason',
      () => void service(undefined, () => ({ allowed: false })),
      { code: 'PURCHASE_BLOCKED', blocked: true },
      0,
      0,
    ],
    ['unknown to the store', () => ({ products: async () => [] }), { code: 'PRODUCT_NOT_FOUND' }, 0, 0],
    ['cancelled', () => storeFails('CANCELLED'), { code: 'CANCELLED' }, 0, 0],
    ['cancelled, says the message', () => storeFails('7', 'User canceled.'), { code: 'CANCELLED' }, 0, 0],
    ['declined', () => storeFails('FAILED', 'No money'), { code: 'PURCHASE_FAILED' }, 0, 0],
    ['paid by somebody else on this phone', () => storeFails('ALREADY_OWNED'), { code: 'ALREADY_OWNED' }, 0, 0],
    ['paid later', () => storeFails('PENDING'), { code: 'PENDING', pending: true }, 0, 0],
    [
      'the server breaks',
      () => void service(broken({ status: 500, error: 'BROKEN' })),
      { code: 'BROKEN', blocked: false, pending: true, orderId: expect.stringContaining('order') },
      1,
      1,
    ],
    [
      'the answer is lost',
      () =>
        void service(() => {
          throw new ApiError('network', '', { error: 'NO_ANSWER', code: 'YV-N01' })
        }),
      { code: 'VERIFY_FAILED', blocked: false, pending: true, orderId: expect.stringContaining('order') },
      1,
      1,
    ],
    [
      'a limit strikes after paying',
      () => void service(broken({ error: 'DAILY_COUNT_REACHED' })),
      { code: 'DAILY_COUNT_REACHED', blocked: true, pending: false, orderId: expect.stringContaining('order') },
      1,
      1,
    ],
  ])('%s', async (_name, happens, ends, requests, held) => {
    const { store, shelf } = fakeStore(method, happens())
    expect(await outcome(buyCoins(pack, store))).toEqual(expect.objectContaining(ends))
    expect([phone.asked.length, shelf().length]).toEqual([requests, held])
  })

  test.each<[Step, verify: () => unknown, requests: number, held: number]>([
    ['pay', () => credit, 0, 1],
    ['verify', () => credit, 1, 0],
    ['verify', broken({ error: 'BROKEN' }), 1, 1],
    ['settle', () => credit, 1, 0],
  ])('whoever signs out meanwhile is told nothing: %s, %o', async (step, verify, requests, held) => {
    phone.signsOutAt = step
    service(verify)
    const { store, shelf } = fakeStore(method)
    expect(await outcome(buyCoins(pack, store))).toMatchObject({ kind: 'abandoned' })
    expect([phone.asked.length, shelf().length]).toEqual([requests, held])
  })

  test('what was paid earlier is credited, each by itself; what nobody sells any more stays', async () => {
    const { store, shelf } = fakeStore(method)
    const other = { ...pack, googlePlayProductId: 'more', appleProductId: 'more' }
    await store.buy('gone', 'can')
    const refused = await store.buy('coins', 'can')
    await store.buy('more', 'can')
    service((order) => (order === refused.orderId ? broken({})() : credit))
    expect(await restorePendingPurchases([pack, other], store)).toBe(1)
    expect(shelf()).toEqual(['gone', 'coins'])
  })

  test('away from the shop, its packages are asked for only when the store holds something', async () => {
    const { store, shelf } = fakeStore(method)
    service(undefined, () => ({ packages: [pack] }))
    phone.call.mockClear()
    expect(await restorePendingPurchases(undefined, store)).toBe(0)
    expect(phone.call).not.toHaveBeenCalled()
    await store.buy('coins', 'can')
    expect([await restorePendingPurchases(undefined, store), shelf()]).toEqual([1, []])
  })

  test('a purchase that is being verified is not sent twice', async () => {
    const { store } = fakeStore(method)
    await store.buy('coins', 'can')
    service(() => new Promise((resolve) => setTimeout(resolve, 5, credit)))
    const [bought, restored] = await Promise.all([buyCoins(pack, store), restorePendingPurchases([pack], store)])
    expect([bought, restored, phone.asked.length]).toEqual([credit, 1, 1])
  })

  test('whoever waited for a verification that fails makes the next one', async () => {
    const { store } = fakeStore(method)
    await store.buy('coins', 'can')
    const answers = [broken({}), () => credit]
    service(() => new Promise((resolve) => setTimeout(resolve, 5)).then(answers.shift()))
    const restored = [restorePendingPurchases([pack], store), restorePendingPurchases([pack], store)]
    expect(await Promise.all(restored)).toEqual([0, 1])
  })

  test('a credited purchase that could not be settled is not announced again: they buy anew', async () => {
    const { store, shelf } = fakeStore(method)
    const { settle } = store
    store.settle = async () => {}
    await buyCoins(pack, store)
    store.settle = settle
    await buyCoins(pack, store)
    expect([new Set(phone.asked).size, shelf().length]).toEqual([2, 0])
  })
})

test.each<[StoreMethod, Partial<CoinStore>, object]>([
  ['google_play', { isAvailable: () => false }, { code: 'BILLING_UNAVAILABLE' }],
  ['apple_iap', { isAvailable: () => false }, { code: 'IAP_UNAVAILABLE' }],
  ['google_play', { connect: async () => false }, { code: 'CONNECT_FAILED' }],
  ['apple_iap', { connect: async () => false }, credit],
  // Apple hands over some receipts late.
  ['apple_iap', { buy: async (productId) => ({ productId }) }, { code: 'NO_RECEIPT', pending: true }],
])('%s where the stores differ: %o', async (method, changes, ends) => {
  expect(await outcome(buyCoins(pack, fakeStore(method, changes).store))).toEqual(expect.objectContaining(ends))
})
