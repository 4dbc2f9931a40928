import { ApiError } from '@protocol/apiError'
import { QueryObserver } from '@tanstack/react-query'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type ApiRequest, send } from '@/core/calls/apiClient'
import { call } from '@/core/calls/call'
import { enter, type Payer } from '@/core/calls/payOnce'
import { queryClient } from '@/core/queryClient'
import { clearSession } from '@/core/session'
import { kv } from '@/platform/storage/kv'
import { createRunner } from '@/ui/runAction'
import { dialog } from '@/ui/sheets/dialog'
import { spend } from './spend'
import { refreshWallet } from './wallet'

vi.mock('@/core/calls/apiClient', () => ({ send: vi.fn() }))
vi.mock('@/core/refreshUser', () => ({ hearOf: () => {}, refreshUser: async () => !isOffline }))
vi.mock('@/platform/network', () => ({ network: { subscribe: () => () => {} } }))
vi.mock('@/features/visit/leaveRoomFor', () => ({ leaveRoomFor: () => {} }))

let isOffline = false
/** Answers that get lost on their way back. */
let lost = 0
/** What the service has carried out, and what stands there now. */
let carriedOut = 0
let isDone = false
const known = new Set<unknown>()

async function service({ method, headers }: ApiRequest): Promise<unknown> {
  if (isOffline) throw new ApiError('network', '')
  if (method === 'get') return { isDone }
  const key = headers?.['Idempotency-Key']
  if (!known.has(key)) carriedOut++
  if (!known.has(key)) isDone = true
  known.add(key)
  if (lost-- > 0) throw new ApiError('timeout', '')
  return {}
}

const queryKey = ['page']
const page = new QueryObserver(queryClient, { queryKey, queryFn: () => call('GET /auth/me') })
let told: string[] = []
let leavePage = () => {}

beforeEach(() => {
  vi.useFakeTimers()
  isOffline = false
  isDone = false
  lost = 0
  carriedOut = 0
  told = []
  known.clear()
  vi.mocked(send).mockImplementation(service)
  vi.spyOn(dialog, 'fail').mockImplementation(async () => void told.push('failed'))
  vi.spyOn(kv, 'remove').mockResolvedValue()
  leavePage = page.subscribe(() => {})
})
afterEach(() => {
  leavePage()
  vi.useRealTimers()
})

type Press = () => Promise<boolean>
type Button = { press: Press; leave: () => void }
const done = () => told.push('done')
const sendIt = () => call('PUT /admin/users/:id/unban', { id: 'can' })

const action = (hasPage = true): Button => {
  const run = createRunner<void, unknown>(() => {})
  return { press: () => run({ send: sendIt, refresh: hasPage ? [queryKey] : undefined, done }, undefined), leave() {} }
}

/** Makes something new, and each time its name is corrected. */
const creation = (): Button => {
  const run = createRunner<void, unknown>(() => {})
  let corrections = 0
  const sendNew = () => call('POST /party-square/events/:partyId/subscribe', { partyId: `${++corrections}` })
  return { press: () => run({ send: sendNew, once: true, refresh: [queryKey], done }, undefined), leave() {} }
}

const payment = (hasPage = false): Button => {
  const run = createRunner<void, unknown>(() => {})
  const payer: Payer = { money: 'coins', isGone: false, showBalance: refreshWallet }
  const options = { what: 'a frame for can', short: () => undefined, send: sendIt, done }
  return {
    press: () => spend(run, payer, { ...options, refresh: hasPage ? [queryKey] : undefined }, undefined),
    leave: enter(payer),
  }
}

/** Until it has ended, however long people are patient. */
async function waitFor(press: Press): Promise<boolean> {
  const pressed = press()
  await vi.advanceTimersByTimeAsync(120_000)
  return pressed
}

const ALL = 100

test.each<[string, () => Button, (button: Button) => Promise<unknown>, number, string[]]>([
  [
    'no page tells how it went: pressed again, it is the same wish',
    action,
    async ({ press }) => {
      lost = 1
      vi.mocked(send).mockImplementationOnce(service).mockRejectedValueOnce(new ApiError('network', ''))
      await waitFor(press)
      await waitFor(press)
    },
    1,
    ['failed', 'done'],
  ],
  [
    'somebody has undone it meanwhile: pressed again, it is done again',
    action,
    async ({ press }) => {
      lost = 1
      await waitFor(press)
      isDone = false
      await waitFor(press)
    },
    2,
    ['failed', 'done'],
  ],
  [
    'something new is there once, and then the next one is another',
    creation,
    async ({ press }) => {
      lost = 1
      await waitFor(press)
      await waitFor(press)
      await waitFor(press)
    },
    2,
    ['failed', 'done', 'done'],
  ],
  ['two presses at once', action, ({ press }) => Promise.all([press(), press()]), 1, ['done']],
  [
    'the session has ended: nobody is told, and the next person wants it for themselves',
    action,
    async ({ press }) => {
      lost = 1
      const before = press()
      await clearSession()
      await before
      await waitFor(press)
    },
    2,
    ['done'],
  ],
  [
    'a payment is asked for again by itself',
    payment,
    async ({ press }) => {
      lost = 3
      await waitFor(press)
    },
    1,
    ['done'],
  ],
  [
    'a payment stays the same one while its button is on show, whatever the clock says',
    payment,
    async ({ press }) => {
      lost = ALL
      await waitFor(press)
      await vi.advanceTimersByTimeAsync(600_000)
      lost = 0
      await waitFor(press)
    },
    1,
    ['failed', 'done'],
  ],
  [
    'ten minutes without a line, then the network is back',
    payment,
    async ({ press }) => {
      lost = 1
      const first = press()
      await vi.advanceTimersByTimeAsync(100)
      isOffline = true
      await vi.advanceTimersByTimeAsync(600_000)
      await first
      isOffline = false
      await waitFor(press)
    },
    1,
    ['failed', 'done'],
  ],
  [
    'a payment whose page tells that somebody has refused it is a new one',
    () => payment(true),
    async ({ press }) => {
      lost = ALL
      await waitFor(press)
      isDone = false
      lost = 0
      await waitFor(press)
    },
    2,
    ['failed', 'done'],
  ],
  [
    'a new button before anybody saw the balance: the same payment',
    payment,
    async ({ press, leave }) => {
      lost = ALL
      await waitFor(press)
      isOffline = true
      leave()
      await vi.advanceTimersByTimeAsync(10_000)
      isOffline = false
      lost = 0
      await waitFor(payment().press)
    },
    1,
    ['failed', 'done'],
  ],
  [
    'a new button after they have seen their balance: a new payment',
    payment,
    async ({ press, leave }) => {
      lost = ALL
      await waitFor(press)
      leave()
      await vi.advanceTimersByTimeAsync(10_000)
      lost = 0
      await waitFor(payment().press)
    },
    2,
    ['failed', 'done'],
  ],
  [
    'two buttons for one thing, pressed at once',
    payment,
    async ({ press }) => {
      const both = Promise.all([press(), payment().press()])
      await vi.advanceTimersByTimeAsync(1000)
      await both
    },
    1,
    ['done'],
  ],
])('%s', async (_name, make, story, times, words) => {
  await story(make())
  await vi.advanceTimersByTimeAsync(10_000)
  expect([carriedOut, told]).toEqual([times, words])
})
