import { afterEach, expect, it, vi } from 'vitest'
import { type Days, type LedgerRange, rangeParams } from './ledgerRange'

afterEach(() => {
  vi.unstubAllEnvs()
})

const chosen: Days = { from: '2024-03-01', to: '2024-03-02' }

it.each<[string, string, string, LedgerRange, Days, string | undefined, string | undefined]>([
  ['Istanbul', 'Europe/Istanbul', '2024-03-05T12:00', 'all', chosen, undefined, undefined],
  [
    'Istanbul',
    'Europe/Istanbul',
    '2024-03-05T00:10',
    'today',
    {},
    '2024-03-04T21:00:00.000Z',
    '2024-03-05T20:59:59.999Z',
  ],
  [
    'a leap year',
    'Europe/Istanbul',
    '2024-03-05T12:00',
    'week',
    {},
    '2024-02-27T21:00:00.000Z',
    '2024-03-05T20:59:59.999Z',
  ],
  [
    'month’s end',
    'Europe/Istanbul',
    '2024-03-05T12:00',
    'month',
    {},
    '2024-02-04T21:00:00.000Z',
    '2024-03-05T20:59:59.999Z',
  ],
  [
    'summer time began',
    'Europe/Berlin',
    '2026-04-01T12:00',
    'week',
    {},
    '2026-03-25T23:00:00.000Z',
    '2026-04-01T21:59:59.999Z',
  ],
  [
    'chosen days',
    'Europe/Berlin',
    '2024-03-05T12:00',
    'custom',
    chosen,
    '2024-02-29T23:00:00.000Z',
    '2024-03-02T22:59:59.999Z',
  ],
  [
    'one chosen day',
    'Europe/Berlin',
    '2024-03-05T12:00',
    'custom',
    { to: '2024-03-02' },
    undefined,
    '2024-03-02T22:59:59.999Z',
  ],
])('%s, %s: %s, %s', (_name, timeZone, now, range, days, startDate, endDate) => {
  vi.stubEnv('TZ', timeZone)
  expect(rangeParams(range, days, new Date(now).getTime())).toEqual({
    ...(startDate && { startDate }),
    ...(endDate && { endDate }),
  })
})
