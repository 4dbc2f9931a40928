import { afterEach, expect, test, vi } from 'vitest'
import { dayKey } from '@/core/times'
import { birthDateText, isAdult } from './age'

afterEach(() => {
  vi.unstubAllEnvs()
})

test.each<[string, now: string, born: string, boolean]>([
  ['on the birthday', '2026-03-05T00:01', '2008-03-05T23:59', true],
  ['the day before', '2026-03-05T23:59', '2008-03-06T00:00', false],
  // A year without this day counts on to the next one.
  ['born on 1 March, on 29 February', '2024-02-29T12:00', '2006-03-01T12:00', true],
  ['no date', '2026-03-05T12:00', 'soon', false],
])('18 years: %s', (_name, now, born, expected) => expect(isAdult(new Date(born), new Date(now))).toBe(expected))

test.each(['Europe/Istanbul', 'America/Los_Angeles', 'Pacific/Auckland'])('a birthday keeps its day in %s', (zone) => {
  vi.stubEnv('TZ', zone)
  const text = birthDateText(new Date(2000, 0, 1))
  expect([text.slice(0, 10), dayKey(text)]).toEqual(['2000-01-01', '2000-01-01'])
})
