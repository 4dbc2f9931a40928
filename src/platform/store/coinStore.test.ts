import { beforeEach, describe, expect, test, vi } from 'vitest'

type Listener = (event: object) => void

const phone = vi.hoisted(() => ({
  os: '',
  held: [] as object[],
  updates: new Set<Listener>(),
  errors: new Set<Listener>(),
  requestPurchase: vi.fn(),
  finishTransaction: vi.fn(),
  connections: [] as string[],
  endCalls: () => {},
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
  endConnection: async () => {
    phone.connections.push('end')
    phone.endCalls()
  },
  initConnection: async () => phone.connections.push('begin'),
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
  const ofOther = () => record('other', { appAccountToken: 'ffffffff', obfuscatedAccountIdAndroid: 'ffffffff' })
  const sold = { productId: 'coins', purchaseToken: 'new', orderId: 'order' }
  const tell = (listeners: Set<Listener>, event: object) => {
    for (const listener of [...listeners]) listener(event)
  }
  // With its ending, as the tests otherwise run on the browser's twin.
  const load = async () => (await vi.importActual<typeof import('./coinStore')>('./coinStore.ts')).coinStore

  beforeEach(() => {
    phone.os = os
    phone.held = []
    phone.connections = []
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
    ['cancelled', () => tell(phone.errors, { code: 'user-cancelled', productId: 'coins' }), { code: 'CANCELLED' }],
    [
      'prices fail meanwhile',
      () => {
        tell(phone.errors, { code: 'query-product', message: '' })
        tell(phone.updates, record('new'))
      },
      sold,
    ],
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
        phone.held = [ofOther()]
        return Promise.reject({ code: 'already-owned', message: '' })
      },
      { code: 'ALREADY_OWNED' },
    ],
    [
      'in its place comes an earlier one of somebody else',
      () => {
        tell(phone.updates, ofOther())
        return ofOther()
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
    expect([phone.updates.size + phone.errors.size, phone.connections]).toEqual([0, []])
  })

  test('a call that outlives its purchase blocks no other one', async () => {
    phone.requestPurchase.mockImplementationOnce(() => {
      tell(phone.updates, record('new'))
      return new Promise((_answer, fail) => {
        phone.endCalls = () => fail({ code: 'service-disconnected' })
      })
    })
    phone.requestPurchase.mockImplementation(async () => tell(phone.updates, record('new')))
    const store = await load()
    const calls = os === 'android' ? ['end', 'begin'] : []
    for (const connections of [[], calls, calls]) {
      expect(await store.buy('coins', can)).toMatchObject(sold)
      expect(phone.connections).toEqual(connections)
    }
  })

  test('tells of what is paid while nobody buys, such as hours later', async () => {
    const store = await load()
    const hear = vi.fn()
    const stop = store.onPaid(hear)
    tell(phone.updates, record('new', { purchaseState: 'pending' }))
    expect(hear).not.toHaveBeenCalled()
    tell(phone.updates, record('new'))
    stop()
    tell(phone.updates, record('new'))
    expect(hear).toHaveBeenCalledOnce()
  })

  test('gives back what this person or nobody is marked on, and settles it for good', async () => {
    const [own, unmarked] = [record('own'), record('unmarked', marks[os](''))]
    phone.held = [own, ofOther(), unmarked, record('unpaid', { purchaseState: 'pending' })]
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
