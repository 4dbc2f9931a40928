import { ApiError } from '@protocol/apiError'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { send } from '@/core/calls/apiClient'
import { call } from '@/core/calls/call'
import { unlessDone } from '@/core/calls/unlessDone'
import { pause } from '@/core/pause'
import { clearSession } from '@/core/session'
import { kv } from '@/platform/storage/kv'
import { createRunner } from '@/ui/runAction'
import { dialog } from '@/ui/sheets/dialog'
import { type SpendOptions, spend } from './spend'

vi.mock('@/core/calls/apiClient', () => ({ send: vi.fn() }))
vi.mock('@/features/visit/leaveRoomFor', () => ({ leaveRoomFor: () => {} }))
vi.mock('./wallet', () => ({
  expectBalance: () => async () => told.push('balance'),
  refreshWallet: async () => told.push('balance'),
  getWalletFromStorage: async () => ({ yuvoCoins: 1000 }),
}))

type Fate = 'answered' | 'late' | 'refused late' | 'lost' | 'never left'

/** What becomes of the requests, one after the other, and how many were carried out. */
let fates: Fate[] = []
let carriedOut = 0
let told: string[] = []

async function service(): Promise<unknown> {
  const fate = fates.shift() ?? 'answered'
  if (fate === 'never left') throw new ApiError('network', '', { error: 'NO_CONNECTION' })
  if (fate !== 'answered') await pause(9000)
  if (fate === 'refused late') throw new ApiError('refused', 'Sold out', { status: 400 })
  carriedOut++
  if (fate === 'lost') throw new ApiError('network', '', { error: 'NO_ANSWER' })
  return { status: fate === 'late' ? 'pending' : 'done' }
}

beforeEach(() => {
  vi.useFakeTimers()
  carriedOut = 0
  told = []
  vi.mocked(send).mockImplementation(service)
  vi.spyOn(dialog, 'tell').mockImplementation(async ({ message = '' }) => void told.push(message))
  vi.spyOn(kv, 'remove').mockResolvedValue()
})
afterEach(() => {
  vi.useRealTimers()
})

type Options = SpendOptions<void, { status: string }>
type Press = (more?: Partial<Options>) => unknown

const options: Options = {
  what: 'car',
  send: () => call('POST /mall/store/buy', {}, { storeItemId: 'car' }) as Promise<never>,
  refresh: () => told.push('page'),
  done: ({ status }) => told.push(status),
}

/** Buttons of the same wish. */
const kinds = {
  paid: (): Press => {
    const run = createRunner<void, { status: string }>(() => {})
    return (more) => spend(run, { ...options, ...more }, undefined)
  },
  free: (): Press => {
    const run = createRunner<void, { status: string }>(() => {})
    return (more) => run({ ...options, ...more }, undefined)
  },
}

const LOOK = 'No answer came. It may be done all the same: look before you try again.'
const ON_ITS_WAY = 'No answer yet. This counts only once, and you can go on meanwhile.'
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)

const find = (found: object | null): Partial<Options> => ({
  send: () => options.send().catch((error) => unlessDone(error, async () => found as { status: string })),
})

type Story = [string, Fate[], (button: () => Press) => unknown, times: number, words: string[]]

const stories: Story[] = [
  ['answered', ['answered'], (button) => void button()(), 1, ['page', 'done']],
  ['its answer is late, and says that it waits', ['late'], (button) => void button()(), 1, ['page', 'pending']],
  ['refused late', ['refused late'], (button) => void button()(), 0, ['page', 'Sold out']],
  ['lost, and found there', ['lost'], (button) => void button()(find({ status: 'there' })), 1, ['page', 'there']],
  ['lost, and not found', ['lost'], (button) => void button()(find(null)), 1, ['page', LOOK]],
  [
    'pressed twice while it is on its way, and once more after a lost answer',
    ['lost', 'answered'],
    async (button) => {
      const press = button()
      press()
      press()
      await seconds(10)
      press()
    },
    2,
    ['page', LOOK, 'page', 'done'],
  ],
  [
    'the session ends: nobody is told, and the next person does it for themselves',
    ['late', 'answered'],
    async (button) => {
      button()()
      await seconds(1)
      await clearSession()
      button()()
    },
    2,
    ['page', 'done'],
  ],
]

describe.each(['paid', 'free'] as const)('a %s button', (kind) => {
  test.each(stories)('%s', async (_name, given, story, times, words) => {
    fates = [...given]
    await story(kinds[kind])
    await seconds(60)
    expect([carriedOut, told.filter((word) => word !== 'balance')]).toEqual([times, words])
    // Whatever is said of a payment, the coins on show are true by then.
    if (kind === 'paid' && times > 0) expect(told[0]).toBe('balance')
  })
})

test('what is being paid for is not bought again from another page', async () => {
  fates = ['late']
  kinds.paid()()
  await seconds(1)
  kinds.paid()()
  await seconds(60)
  expect([carriedOut, told]).toEqual([1, [ON_ITS_WAY, 'balance', 'page', 'pending']])
})

test.each([
  ['free', 'Network error. Check your connection and try again.'],
  ['paid', LOOK],
] as const)('without a network, people hear of what is %s: %s', async (kind, words) => {
  fates = ['never left']
  kinds[kind]()()
  await seconds(60)
  expect(told.filter((word) => word !== 'balance')).toEqual(['page', words])
})
