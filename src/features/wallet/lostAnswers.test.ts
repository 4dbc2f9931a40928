import { ApiError } from '@protocol/apiError'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { type ApiRequest, send } from '@/core/calls/apiClient'
import { call } from '@/core/calls/call'
import { pause } from '@/core/pause'
import { refreshUser } from '@/core/refreshUser'
import { clearSession } from '@/core/session'
import { kv } from '@/platform/storage/kv'
import { createRunner } from '@/ui/runAction'
import { dialog } from '@/ui/sheets/dialog'
import { type SpendOptions, spend } from './spend'

const phone = vi.hoisted(() => ({ coins: 1000 }))
vi.mock('@/core/calls/apiClient', () => ({ send: vi.fn() }))
vi.mock('@/core/refreshUser', () => ({ refreshUser: vi.fn(async () => !service.isAway && readCoins()) }))
vi.mock('@/platform/network', () => ({ network: { subscribe: () => () => {} } }))
vi.mock('@/features/visit/leaveRoomFor', () => ({ leaveRoomFor: () => {} }))
vi.mock('./wallet', () => ({
  expectBalance: () => async () => readCoins(),
  getWalletFromStorage: async () => ({ yuvoCoins: phone.coins }),
}))

const readCoins = () => {
  phone.coins = service.coins
  return true
}

/** What becomes of a payment. "slow": carried out after its answer was given up. */
type Fate = 'paid' | 'late' | 'refused late' | 'lost' | 'lost in silence' | 'never arrived' | 'slow'

const service = { coins: 1000, isAway: false, knowsKeys: true, fates: [] as Fate[], keys: new Set<unknown>() }

async function answer({ headers, body }: ApiRequest): Promise<unknown> {
  const pay = () => {
    const key = headers?.['Idempotency-Key']
    if (!service.knowsKeys || !service.keys.has(key)) service.coins -= (body as { price: number }).price
    service.keys.add(key)
    return {}
  }
  const lose = () => Promise.reject(new ApiError('timeout', ''))
  const fate = service.isAway ? 'never arrived' : service.fates.shift()
  if (fate === 'late' || fate === 'refused late') await pause(8000)
  if (fate === 'refused late') throw new ApiError('refused', 'Sold out', { status: 400 })
  if (fate === 'slow') setTimeout(pay, 4000)
  else if (fate !== 'never arrived') pay()
  if (fate === 'lost in silence') await pause(30_000)
  return fate === 'paid' || fate === 'late' || !fate ? {} : lose()
}

let told: string[] = []
const LATE = 'No answer yet. This counts only once, and you can go on meanwhile.'
const UNTOUCHED = 'No answer came, and no coins were taken. You can try again.'
const LOOK = 'No answer came. It may be done all the same: look before you try again.'
const arrived = (coins: number) => `It has arrived (${coins} coins).`

beforeEach(() => {
  vi.useFakeTimers()
  phone.coins = 1000
  Object.assign(service, { coins: 1000, isAway: false, fates: [], keys: new Set() })
  told = []
  vi.mocked(send).mockImplementation(answer)
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ message = '', until }) => {
    if (!until?.aborted) told.push(message)
  })
  vi.spyOn(kv, 'remove').mockResolvedValue()
})
afterEach(() => {
  vi.useRealTimers()
})

/** A button that sells something. */
function button(what: string, price: number, more: Partial<SpendOptions<void, unknown>> = {}) {
  const run = createRunner<void, unknown>(() => {})
  const buy = () => call('POST /mall/store/buy', {}, { storeItemId: what, price } as never)
  const options = { what, price, send: buy, done: () => told.push(`${what} done`), ...more }
  return () => void spend(run, options, undefined)
}

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)

type Story = [string, Fate[], () => unknown, taken: number, words: string[]]

const stories: Story[] = [
  ['answered', ['paid'], () => button('car', 300)(), 300, ['car done']],
  ['answered late', ['late'], () => button('car', 300)(), 300, [LATE, arrived(300)]],
  ['refused late', ['refused late'], () => button('car', 300)(), 0, [LATE, 'Sold out']],
  ['lost, but paid', ['lost'], () => button('car', 300)(), 300, [arrived(300)]],
  [
    'lost, but paid, at a price that came as a text',
    ['lost'],
    () => button('car', 300, { price: '300' as never })(),
    300,
    [arrived(300)],
  ],
  ['lost and not paid', ['never arrived'], () => button('car', 300)(), 0, [LATE, UNTOUCHED]],
  ['lost, and paid by a slow service', ['slow'], () => button('car', 300)(), 300, [LATE, arrived(300)]],
  [
    'something else is paid meanwhile',
    ['lost in silence', 'paid'],
    async () => {
      button('car', 300)()
      await seconds(6)
      button('rose', 10)()
    },
    310,
    [LATE, 'rose done', arrived(300)],
  ],
  [
    'of two that cost the same one is paid, and nobody knows which',
    ['lost in silence', 'never arrived'],
    () => [button('car', 300)(), button('frame', 300)()],
    300,
    [LATE, LATE, LOOK, LOOK],
  ],
  [
    'no coins tell of what costs none: its page is true before they are told to look',
    ['lost'],
    () => button('reward', 0, { refresh: async () => told.push('read') })(),
    0,
    ['read', LOOK],
  ],
  [
    'pressed again: nothing is sent while it is open, and then it is another payment',
    ['late'],
    async () => {
      const press = button('car', 300)
      press()
      press()
      await seconds(6)
      press()
      await seconds(6)
      press()
    },
    600,
    [LATE, LATE, arrived(300), 'car done'],
  ],
  [
    'ten minutes without a line',
    [],
    async () => {
      service.isAway = true
      button('car', 300)()
      await seconds(600)
      service.isAway = false
    },
    0,
    [LATE, UNTOUCHED],
  ],
  [
    'the session has ended: nobody is told, and the next person buys it for themselves',
    ['lost in silence'],
    async () => {
      button('car', 300)()
      await seconds(1)
      await clearSession()
      button('car', 300)()
    },
    600,
    ['car done'],
  ],
]

describe.each([true, false])('a service that knows keys: %s', (knowsKeys) => {
  test.each(stories)('%s', async (_name, fates, story, taken, words) => {
    service.knowsKeys = knowsKeys
    service.fates = [...fates]
    await story()
    await seconds(300)
    expect([1000 - service.coins, told]).toEqual([taken, words])
  })
})

test('what arrives late may change more of oneself than the coins', async () => {
  service.fates = ['late']
  button('VIP', 300)()
  await seconds(7)
  vi.mocked(refreshUser).mockClear()
  await seconds(7)
  expect(refreshUser).toHaveBeenCalled()
})
