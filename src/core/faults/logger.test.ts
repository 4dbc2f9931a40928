import { beforeEach, expect, test, vi } from 'vitest'
import { initCrashReporting } from './crashReports'
import { logger } from './logger'

const minute = 60_000

beforeEach(() => {
  vi.useFakeTimers({ now: 1_000 * minute })
  logger._reset()
  return () => vi.useRealTimers()
})

test.each<[string, unknown, unknown]>([
  [
    'secrets and personal data, at any depth',
    { password: 'x', user: { authToken: 1, sessionId: null, phoneNumber: '+90', id: 'u1' } },
    {
      password: '[REDACTED]',
      user: { authToken: '[REDACTED]', sessionId: '[REDACTED]', phoneNumber: '[REDACTED]', id: 'u1' },
    },
  ],
  [
    'bearer tokens under any name',
    { sent: 'bearer a1._-b2c3d4', short: 'Bearer 123456789' },
    { sent: '[REDACTED]', short: 'Bearer 123456789' },
  ],
  [
    'long texts and lists',
    { text: 'x'.repeat(501), fits: 'x'.repeat(500), list: Array(60).fill(1) },
    { text: `${'x'.repeat(500)}…`, fits: 'x'.repeat(500), list: Array(50).fill(1) },
  ],
  [
    'depth',
    { 1: { 2: { 3: { 4: 4, deeper: { 5: 5 } } } } },
    { 1: { 2: { 3: { 4: 4, deeper: { 5: '[TRUNCATED]' } } } } },
  ],
  ['what is no record', ['a list'], undefined],
])('cuts %s', (_name, context, sent) => {
  const captureException = vi.fn()
  logger.setBackend({ captureException })
  logger.error(new Error('broken'), context as Record<string, unknown>)
  expect(captureException).toHaveBeenCalledExactlyOnceWith(new Error('broken'), sent)
})

test('an error passes once a minute, and fifty of them', () => {
  const captureException = vi.fn()
  logger.setBackend({ captureException })
  // From one line, so that only the message tells them apart.
  const log = (...names: string[]) => {
    for (const name of names) logger.error(name)
    return captureException.mock.calls.length
  }
  const names = Array.from({ length: 51 }, (_, i) => `error ${i}`)

  expect(log('error 0', ...names)).toBe(50)
  expect(logger._getThrottleStats()).toMatchObject({ forwarded: 50, droppedDuplicates: 1, droppedHardCap: 1 })
  vi.advanceTimersByTime(minute)
  expect(log('error 0', 'error 50')).toBe(52)
})

test('a late or broken backend', () => {
  logger.setUser({ id: 'u1' })
  for (let i = 0; i <= 50; i++) logger.breadcrumb(`step ${i}`, { token: 'secret' })
  const addBreadcrumb = vi.fn()
  logger.setBackend({
    addBreadcrumb,
    captureException: () => {
      throw new Error('backend')
    },
  })

  expect(addBreadcrumb).toHaveBeenCalledTimes(50)
  expect(addBreadcrumb.mock.calls[0]?.[0]).toMatchObject({ message: 'step 1', context: { token: '[REDACTED]' } })
  expect(() =>
    logger.error({
      toJSON: () => {
        throw new Error('unreadable')
      },
    }),
  ).not.toThrow()
})

test('five reports a minute leave the device, each kind and message once', async () => {
  const fetch = vi.fn().mockRejectedValue(new Error('offline'))
  vi.stubGlobal('fetch', fetch)
  vi.stubGlobal('localStorage', { getItem: (key: string) => (key === 'accessToken' ? 'mine' : null) })
  initCrashReporting()
  const report = async (...names: string[]) => {
    for (const name of names) logger.error(new Error(name), { kind: 'test', roomId: 'r1' })
    await vi.advanceTimersByTimeAsync(0)
    return fetch.mock.calls.length
  }

  expect(await report('a', 'b', 'c', 'd', 'e', 'f')).toBe(5)
  vi.advanceTimersByTime(minute - 1)
  expect(await report('a')).toBe(5)
  vi.advanceTimersByTime(2)
  expect(await report('a')).toBe(6)

  const [address, request] = fetch.mock.calls[0] as [string, { headers: object; body: string }]
  expect(address).toMatch(/\/client-errors$/)
  expect(request.headers).toMatchObject({ Authorization: 'Bearer mine' })
  expect(JSON.parse(request.body)).toMatchObject({
    kind: 'test',
    message: 'a',
    context: { kind: 'test', roomId: 'r1' },
    roomId: 'r1',
    appVersion: '1.0.0 (0)',
    platform: 'web',
  })
})
