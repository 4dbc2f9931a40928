import { ApiError } from '@protocol/apiError'
import { beforeEach, expect, test, vi } from 'vitest'
import { clearSession } from '@/core/session'
import { kv } from '@/platform/storage/kv'
import { createRunner } from '@/ui/runAction'
import { dialog } from '@/ui/sheets/dialog'
import { type SpendOptions, spend } from './spend'

const phone = vi.hoisted(() => ({ steps: [] as string[], coins: 1000, newCoins: 1000 as number | null }))
vi.mock('./wallet', () => ({
  expectBalance: () => async (coins?: number) => phone.steps.push(`balance ${coins}`),
  getWalletFromStorage: async () => ({ yuvoCoins: phone.coins }),
  refreshWallet: async () => {
    phone.coins = phone.newCoins ?? phone.coins
    return phone.newCoins !== null
  },
}))
vi.mock('@/features/visit/leaveRoomFor', () => ({ leaveRoomFor: (page: string) => phone.steps.push(page) }))

const lacking = new ApiError('refused', '', {
  error: 'INSUFFICIENT_COINS',
  data: { data: { required: 300, available: 20 } },
})

const buy = (send: () => Promise<unknown>, more: Partial<SpendOptions<void, unknown>> = {}) =>
  spend(
    createRunner<void, unknown>(() => {}),
    {
      what: 'pack',
      send: async () => {
        phone.steps.push('send')
        return send()
      },
      done: () => phone.steps.push('done'),
      failed: () => phone.steps.push('failed'),
      short: ({ required, available }) => ({ title: `${required} of ${available}` }),
      ...more,
    },
    undefined,
    (wish) => wish && phone.steps.push('busy'),
  )

beforeEach(() => {
  phone.steps = []
  phone.coins = 1000
  phone.newCoins = 1000
  vi.spyOn(dialog, 'ask').mockImplementation(async ({ title }) => phone.steps.push(title) > 0)
})

test.each<[string, () => Promise<unknown>, Partial<SpendOptions<void, unknown>>, string[]]>([
  [
    'paid: the balance stands before anything is said',
    async () => ({ newBalance: 700 }),
    {},
    ['send', 'balance 700', 'done'],
  ],
  [
    'paid, and the answer says no more than that',
    async () => null,
    { done: (answer) => phone.steps.push(`done ${JSON.stringify(answer)}`) },
    ['send', 'balance undefined', 'done {}'],
  ],
  ['too dear: nothing is sent', async () => 1, { price: 1001 }, ['busy', '1001 of 1000', 'Recharge']],
  ['too dear, says the server', () => Promise.reject(lacking), { price: 300 }, ['send', '300 of 20', 'Recharge']],
  [
    'too dear, with the figures beside the code',
    () =>
      Promise.reject(
        new ApiError('refused', '', { error: 'INSUFFICIENT_BALANCE', data: { required: 5, available: 4 } }),
      ),
    {},
    ['send', '5 of 4', 'Recharge'],
  ],
  ['a refusal', () => Promise.reject(new ApiError('refused', '', { status: 400 })), {}, ['send', 'failed']],
])('%s', async (_name, send, more, steps) => {
  await buy(send, more)
  await expect.poll(() => phone.steps).toEqual(steps)
})

test.each([
  ['coins that came unheard count', 2000],
  ['when the balance can’t be read, the service decides', null],
])('%s', async (_name, coins) => {
  phone.newCoins = coins
  expect(await buy(async () => 1, { price: 1001 })).toBe(true)
})

test('two buttons for one thing buy it once; another thing can be bought meanwhile', async () => {
  const slow = () => new Promise((resolve) => setTimeout(() => resolve({}), 20))
  expect(await Promise.all([buy(slow), buy(slow), buy(slow, { what: 'frame' })])).toEqual([true, false, true])
  expect(await buy(slow)).toBe(true)
})

test('a late answer to the person before leaves the button of the next one busy', async () => {
  const slow = (ms: number) => () => new Promise((resolve) => setTimeout(() => resolve({}), ms))
  vi.spyOn(kv, 'remove').mockResolvedValue()
  const before = buy(slow(20))
  await clearSession()
  const present = buy(slow(60))
  await before
  expect([await buy(slow(0)), await present]).toEqual([false, true])
})

test('whoever signs out while their balance is read buys nothing', async () => {
  vi.spyOn(kv, 'remove').mockResolvedValue()
  phone.newCoins = 2000
  const bought = buy(async () => 1, { price: 1001 })
  await clearSession()
  expect([await bought, phone.steps]).toEqual([false, ['busy']])
})
