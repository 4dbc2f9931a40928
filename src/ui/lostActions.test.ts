import { ApiError } from '@protocol/apiError'
import { QueryObserver } from '@tanstack/react-query'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type ApiRequest, send } from '@/core/calls/apiClient'
import { call } from '@/core/calls/call'
import { queryClient } from '@/core/queryClient'
import { clearSession } from '@/core/session'
import { kv } from '@/platform/storage/kv'
import { createRunner } from './runAction'
import { dialog } from './sheets/dialog'

vi.mock('@/core/calls/apiClient', () => ({ send: vi.fn() }))

/** Answers that get lost on their way back. */
let lost = 0
/** What the service has carried out, and what stands there now. */
let carriedOut = 0
let isDone = false
const known = new Set<unknown>()

async function service({ method, headers }: ApiRequest): Promise<unknown> {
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
const done = () => told.push('done')
const sendIt = () => call('PUT /admin/users/:id/unban', { id: 'can' })

const action = (): Press => {
  const run = createRunner<void, unknown>(() => {})
  return () => run({ send: sendIt, refresh: [queryKey], done }, undefined)
}

/** Makes something new, and each time its name is corrected. */
const creation = (): Press => {
  const run = createRunner<void, unknown>(() => {})
  let corrections = 0
  const sendNew = () => call('POST /party-square/events/:partyId/subscribe', { partyId: `${++corrections}` })
  return () => run({ send: sendNew, once: true, refresh: [queryKey], done }, undefined)
}

/** Until it has ended, however long people are patient. */
async function waitFor(press: Press): Promise<boolean> {
  const pressed = press()
  await vi.advanceTimersByTimeAsync(120_000)
  return pressed
}

test.each<[string, () => Press, (press: Press) => Promise<unknown>, number, string[]]>([
  [
    'no page tells how it went: pressed again, it is the same wish',
    action,
    async (press) => {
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
    async (press) => {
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
    async (press) => {
      lost = 1
      await waitFor(press)
      await waitFor(press)
      await waitFor(press)
    },
    2,
    ['failed', 'done', 'done'],
  ],
  ['two presses at once', action, (press) => Promise.all([press(), press()]), 1, ['done']],
  [
    'the session has ended: nobody is told, and the next person wants it for themselves',
    action,
    async (press) => {
      lost = 1
      const before = press()
      await clearSession()
      await before
      await waitFor(press)
    },
    2,
    ['done'],
  ],
])('%s', async (_name, make, story, times, words) => {
  await story(make())
  await vi.advanceTimersByTimeAsync(10_000)
  expect([carriedOut, told]).toEqual([times, words])
})
