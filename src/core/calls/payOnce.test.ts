import { ApiError } from '@protocol/apiError'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { NetworkState } from '@/platform/network.types'
import { pause } from '../pause'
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

const silence = 'silence'

/** Answers in this order, the last for ever. */
function server(...answers: (ApiError | string)[]) {
  const keys: string[] = []
  const limits: number[] = []
  const send = async ({ key, timeoutMs }: { key: string; timeoutMs: number }) => {
    const answer = answers[Math.min(keys.length, answers.length - 1)]
    keys.push(key)
    limits.push(timeoutMs / 1000)
    if (answer === silence) {
      await pause(timeoutMs)
      throw lost
    }
    if (answer instanceof ApiError) throw answer
    return answer
  }
  return { keys, limits, send }
}

const noAnswer = expect.objectContaining({ kind: 'network', error: 'NO_ANSWER' })

test.each([
  { answers: ['paid'], ends: 'paid', limits: [26] },
  { answers: [silence, 'paid'], ends: 'paid', limits: [26, 3] },
  { answers: [lost, broken, 'paid'], ends: 'paid', limits: [26, 24, 20] },
  { answers: [lost, refused], ends: refused, limits: [26, 24] },
  { answers: [broken], ends: noAnswer, limits: [26, 24, 20, 12, 15] },
  { answers: [silence], ends: noAnswer, limits: [26, 3] },
])('a payment that meets $answers asks again within 30 seconds', async ({ answers, ends, limits }) => {
  const service = server(...answers)
  const paid = payOnce(service.send).catch((error) => error)
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await paid).toEqual(ends)
  expect(service.limits).toEqual(limits)
  expect(new Set(service.keys).size).toBe(1)

  // The next press is another payment.
  payOnce(service.send).catch(() => {})
  expect(new Set(service.keys).size).toBe(2)
})

test("the network's return ends the wait", async () => {
  const { keys, send } = server(lost, 'paid')
  const paid = payOnce(send)
  await vi.advanceTimersByTimeAsync(100)
  for (const connected of [true, false, true]) tellNetwork({ connected, type: 'wifi' })
  expect(await paid).toBe('paid')
  expect(keys).toHaveLength(2)
})

test('whoever opens the app again after a rest still gets an answer', async () => {
  const { limits, send } = server(lost, 'paid')
  const paid = payOnce(send)
  await vi.advanceTimersByTimeAsync(100)
  vi.setSystemTime(Date.now() + 60_000)
  await vi.advanceTimersByTimeAsync(1000)
  expect([await paid, limits]).toEqual(['paid', [26, 3]])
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
  expect(await paid).toEqual(noAnswer)
  expect(keys).toHaveLength(1)
})
