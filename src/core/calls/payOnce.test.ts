import { ApiError } from '@protocol/apiError'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { NetworkState } from '@/platform/network.types'
import { clearSession } from '../session'
import { payOnce } from './payOnce'

let tellNetwork = (_state: NetworkState) => {}
vi.mock('@/platform/network', () => ({
  network: {
    subscribe: (listener: typeof tellNetwork) => {
      tellNetwork = listener
      return () => {}
    },
  },
}))

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

const lost = new ApiError('timeout', '')
const broken = new ApiError('refused', 'Bad gateway', { status: 502 })
const refused = new ApiError('refused', 'No', { status: 400 })

/** Answers in this order, the last for ever. */
function server(...answers: (ApiError | string)[]) {
  const keys: string[] = []
  const send = async (key: string) => {
    const answer = answers[Math.min(keys.length, answers.length - 1)]
    keys.push(key)
    if (answer instanceof ApiError) throw answer
    return answer
  }
  return { keys, send }
}

test.each([
  { answers: ['paid'], ends: 'paid', requests: 1 },
  { answers: [lost, broken, 'paid'], ends: 'paid', requests: 3 },
  { answers: [lost, refused], ends: refused, requests: 2 },
  { answers: [broken], ends: expect.objectContaining({ kind: 'network' }), requests: 6 },
])('a payment that meets $answers', async ({ answers, ends, requests }) => {
  const { keys, send } = server(...answers)
  const paid = payOnce(send).catch((error) => error)
  await vi.advanceTimersByTimeAsync(120_000)
  expect(await paid).toEqual(ends)
  expect(keys).toHaveLength(requests)
  expect(new Set(keys).size).toBe(1)

  // The next press is another payment.
  payOnce(send).catch(() => {})
  expect(new Set(keys).size).toBe(2)
})

test("the network's return ends the wait", async () => {
  const { keys, send } = server(lost, 'paid')
  const paid = payOnce(send)
  await vi.advanceTimersByTimeAsync(100)
  for (const connected of [true, false, true]) tellNetwork({ connected, type: 'wifi' })
  expect(await paid).toBe('paid')
  expect(keys).toHaveLength(2)
})

test('nobody pays for whoever was signed in before', async () => {
  const { keys, send } = server(lost, 'paid')
  const paid = payOnce(send).catch((error) => error)
  await vi.advanceTimersByTimeAsync(100)
  clearSession().catch(() => {})
  await vi.advanceTimersByTimeAsync(60_000)
  expect(await paid).toMatchObject({ kind: 'abandoned' })
  expect(keys).toHaveLength(1)
})

test('whoever leaves while the app waits for the network pays nothing more there', async () => {
  const { keys, send } = server(lost, 'paid')
  const visit = new AbortController()
  const paid = payOnce(send, { signal: visit.signal }).catch((error) => error)
  await vi.advanceTimersByTimeAsync(100)
  visit.abort()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(await paid).toMatchObject({ kind: 'network' })
  expect(keys).toHaveLength(1)
})
