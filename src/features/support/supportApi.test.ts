import { ApiError } from '@protocol/apiError'
import { expect, test, vi } from 'vitest'
import { call } from '@/core/calls/call'
import { getSupportUnread } from '@/features/chat/inbox/waitingElsewhere'
import {
  connectSupportAgent,
  getSupportFaq,
  getSupportHistory,
  rateSupportSession,
  staffSupportSummary,
} from './supportApi'

vi.mock('@/core/calls/call', () => ({ call: vi.fn() }))
vi.mock('@/core/calls/upload', () => ({ upload: vi.fn() }))

const answer = vi.mocked(call)
const question = { _id: 'q1', question: 'Why?' }

test.each<[string, () => Promise<unknown>, given: unknown, expected: unknown]>([
  ['a number as text counts', getSupportUnread, { unread: '3' }, 3],
  ['any other text doesn’t', getSupportUnread, { unread: 'many' }, 0],
  ['without an answer nothing waits', staffSupportSummary, undefined, { queue: 0, mine: 0, mineUnread: 0, total: 0 }],
  [
    'a damaged category leaves the others',
    () => getSupportFaq('en'),
    { categories: [null, { _id: 'a' }, { _id: 'b', items: [question, {}] }] },
    [{ _id: 'b', items: [question] }],
  ],
  [
    'a null in the place of a list says that there is nothing',
    getSupportHistory,
    { items: null },
    { items: [], hasMore: false },
  ],
])('%s', async (_name, ask, given, expected) => {
  answer.mockResolvedValue(given)
  expect(await ask()).toEqual(expected)
})

test('badges and questions never fail, and an answer without a list is no empty history', async () => {
  answer.mockRejectedValue(new ApiError('network', ''))
  expect(await Promise.all([getSupportUnread(), getSupportFaq('en')])).toEqual([0, []])
  answer.mockResolvedValue({})
  await expect(getSupportHistory()).rejects.toThrow(ApiError)
})

test('coins stay on the phone, and who skips the rating says nothing', async () => {
  answer.mockResolvedValue({})
  const context = { kind: 'payment', code: 'NO_RECEIPT', platform: 'google_play', packageId: 'p1' } as const
  await connectSupportAgent({ ...context, coins: 1500 })
  expect(answer.mock.lastCall?.[2]).toEqual({ context })
  await rateSupportSession('s1', null, 'never mind')
  expect(answer.mock.lastCall?.[2]).toEqual({ sessionId: 's1', skip: true })
})
