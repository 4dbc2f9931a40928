import { ApiError } from '@protocol/apiError'
import { beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { pause } from '@/core/pause'
import { queryClient } from '@/core/queryClient'
import { type ActionOptions, createRunner } from './runAction'
import { dialog } from './sheets/dialog'

const steps: string[] = []
const step = (name: string) => {
  steps.push(name)
}

beforeEach(() => {
  steps.length = 0
  vi.spyOn(dialog, 'fail').mockImplementation(async () => step('notice'))
  vi.spyOn(queryClient, 'invalidateQueries').mockImplementation(async () => step('reload'))
})

const run = createRunner<string, unknown>((running) => step(running ? `busy ${running.arg}` : 'free'))

const options = (send: () => Promise<unknown>, more: Partial<ActionOptions<string, unknown>> = {}) => ({
  send: async () => {
    step('send')
    return send()
  },
  apply: () => {
    step('apply')
    return () => step('undo')
  },
  refresh: [['seats']],
  done: () => step('done'),
  ...more,
})

const fail = (kind: ApiError['kind']) => async () => {
  throw new ApiError(kind, 'No')
}

test.each<[string, () => Promise<unknown>, string[]]>([
  ['a success', async () => ({ coins: 5 }), ['busy A', 'apply', 'send', 'reload', 'free', 'done']],
  ['a refusal', fail('refused'), ['busy A', 'apply', 'send', 'undo', 'reload', 'free', 'notice']],
  [
    'a refusal by acknowledgement',
    async () => ({ ok: false }),
    ['busy A', 'apply', 'send', 'undo', 'reload', 'free', 'notice'],
  ],
  ['a call the caller gave up', fail('cancelled'), ['busy A', 'apply', 'send', 'undo', 'reload', 'free']],
])('%s', async (_name, send, expected) => {
  expect(await run(options(send), 'A')).toBe(expected.includes('done'))
  expect(steps).toEqual(expected)
})

test.each([
  ['until it has', 3000, 3000],
  ['for five seconds at most', 60_000, 5000],
])('a lost answer is told once the page has loaded anew: waits %s', async (_name, loadingMs, toldMs) => {
  vi.useFakeTimers()
  const ended = run(options(fail('network'), { refresh: () => pause(loadingMs) }), 'A')
  await vi.advanceTimersByTimeAsync(toldMs - 1)
  expect(steps).toEqual(['busy A', 'apply', 'send', 'undo'])
  await vi.advanceTimersByTimeAsync(1)
  expect(await ended).toBe(false)
  expect(steps.slice(4)).toEqual(['free', 'notice'])
  vi.useRealTimers()
})

test('nothing moves any more after a call that ended with its session', async () => {
  const once = createRunner<string, unknown>((running) => step(running ? 'busy' : 'free'))
  expect(await once(options(fail('abandoned')), 'A')).toBe(false)
  expect(
    await once(
      options(async () => 1),
      'A',
    ),
  ).toBe(false)
  expect(steps).toEqual(['busy', 'apply', 'send'])
})

test('what ends after a sign-out is told nobody, and the next person can do the same meanwhile', async () => {
  let answer = (_: unknown) => {}
  const late = run(
    options(() => new Promise((resolve) => (answer = resolve))),
    'A',
  )
  authEvents.emit('AUTH_LOGOUT')
  steps.length = 0
  expect(
    await run(
      options(async () => 1),
      'B',
    ),
  ).toBe(true)
  answer({ ok: false })
  expect(await late).toBe(false)
  expect(steps).toEqual(['busy B', 'apply', 'send', 'reload', 'free', 'done'])
})

test('a second tap does nothing, not even while the question is up or the button rests', async () => {
  vi.useFakeTimers()
  const answers = vi.spyOn(dialog, 'ask').mockResolvedValue(true)
  const action = options(async () => 1, { ask: { title: 'Buy?' }, rearmMs: 300 })
  const first = run(action, 'A')
  expect(await run(action, 'A')).toBe(false)
  expect(await first).toBe(true)
  expect(await run(action, 'A')).toBe(false)
  expect(answers).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(300)

  answers.mockResolvedValue(false)
  steps.length = 0
  expect(await run(action, 'A')).toBe(false)
  expect(steps).toEqual(['free'])
  vi.useRealTimers()
})
