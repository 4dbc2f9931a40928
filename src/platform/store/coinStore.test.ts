import { beforeEach, describe, expect, test, vi } from 'vitest'

type Listener = (event: object) => void

const phone = vi.hoisted(() => ({
  os: '',
  held: [] as object[],
  updates: new Set<Listener>(),
  errors: new Set<Listener>(),
  requestPurchase: vi.fn(),
  finishTransaction: vi.fn(),
}))
const listening = (listeners: Set<Listener>) => (listener: Listener) => {
  listeners.add(listener)
  return { remove: () => listeners.delete(listener) }
}
vi.mock('react-native', () => ({
  Platform: {
    get OS() {
      return phone.os
    },
  },
}))
vi.mock('expo-modules-core', () => ({ requireOptionalNativeModule: () => ({}) }))
vi.mock('expo-iap', () => ({
  ErrorCode: { AlreadyOwned: 'already-owned', UserCancelled: 'user-cancelled', Pending: 'pending' },
  purchaseUpdatedListener: listening(phone.updates),
  purchaseErrorListener: listening(phone.errors),
  requestPurchase: phone.requestPurchase,
  finishTransaction: phone.finishTransaction,
  getAvailablePurchases: async () => phone.held,
  getPendingTransactionsIOS: async () => phone.held,
}))

const can = '5f1a2b3c4d5e6f708192a3b4'
const marks = {
  android: (id: string) => ({ obfuscatedAccountIdAndroid: id }),
  // Apple gives it back in capitals.
  ios: (id: string) => ({ appAccountToken: id && '5F1A2B3C-4D5E-6F70-8192-A3B400000000' }),
}

describe.each(['android', 'ios'] as const)('%s', (os) => {
  const record = (purchaseToken: string, more: object = {}) => ({
    productId: 'coins',
    purchaseToken,
    transactionId: 'order',
    transactionDate: 1,
    purchaseState: 'purchased',
    ...marks[os](can),
    ...more,
  })
  const sold = { productId: 'coins', purchaseToken: 'new', orderId: 'order' }
  const tell = (listeners: Set<Listener>, event: object) => {
    for (const listener of [...listeners]) listener(event)
  }
  // With its ending, as the tests otherwise run on the browser's twin.
  const load = async () => (await vi.importActual<typeof import('./coinStore')>('./coinStore.ts')).coinStore

  beforeEach(() => {
    phone.os = os
    phone.held = []
    phone.requestPurchase.mockReset().mockResolvedValue(null)
    phone.finishTransaction.mockReset().mockResolvedValue(undefined)
    vi.resetModules()
  })

  test.each<[string, () => unknown, object]>([
    [
      'an earlier purchase of something else arrives first',
      () => {
        tell(phone.updates, record('old', { productId: 'other' }))
        tell(phone.updates, record('new'))
      },
      sold,
    ],
    ['only the call itself answers', () => record('new'), sold],
    ['not paid yet', () => tell(phone.updates, record('new', { purchaseState: 'pending' })), { code: 'PENDING' }],
    ['cancelled', () => tell(phone.errors, { code: 'user-cancelled', message: '' }), { code: 'CANCELLED' }],
    [
      'an earlier one still waits',
      () => {
        phone.held = [record('new', { transactionDate: 2 }), record('old')]
        return Promise.reject({ code: 'already-owned', message: '' })
      },
      sold,
    ],
    [
      'an earlier one of somebody else still waits',
      () => {
        phone.held = [record('other', { appAccountToken: 'ffffffff', obfuscatedAccountIdAndroid: 'ffffffff' })]
        return Promise.reject({ code: 'already-owned', message: '' })
      },
      { code: 'ALREADY_OWNED' },
    ],
    [
      'declined',
      () => Promise.reject({ code: 'purchase-error', message: 'No money' }),
      { code: 'FAILED', message: 'No money' },
    ],
  ])('%s', async (_name, happens, ends) => {
    phone.requestPurchase.mockImplementation(async () => happens())
    const store = await load()
    expect(await store.buy('coins', can).catch((error) => error)).toMatchObject(ends)
    expect(phone.updates.size + phone.errors.size).toBe(0)
  })

  test('gives back what this person or nobody is marked on, and settles it for good', async () => {
    const [own, unmarked] = [record('own'), record('unmarked', marks[os](''))]
    const other = record('other', { appAccountToken: 'ffffffff', obfuscatedAccountIdAndroid: 'ffffffff' })
    phone.held = [own, other, unmarked, record('unpaid', { purchaseState: 'pending' })]
    const store = await load()
    const held = await store.held(can)
    expect(held.map(({ purchaseToken }) => purchaseToken)).toEqual(['own', 'unmarked'])
    for (const purchase of held) await store.settle(purchase)
    expect(phone.finishTransaction.mock.calls).toEqual([
      [{ purchase: own, isConsumable: true }],
      [{ purchase: unmarked, isConsumable: true }],
    ])
  })
})
