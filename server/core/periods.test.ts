/*
 * Checks periods at their very edges, where a wrong zone or weekday would show.
 */
import { expect, test } from 'vitest'
import { periodBefore, periodOf } from './periods'

/**
 * Midnight in Turkey is 21:00 UTC of the day before, so counting in UTC would fail here.
 */
const at = (time: string) => new Date(`${time}+03:00`).getTime()
// The first of March 2026 is a Sunday: its last minute still belongs to the week of 23 February.
test.each([
  ['day', '2026-03-02T00:00', '2026-03-02T00:00', '2026-03-03T00:00', '2026-03-01T00:00'],
  ['week', '2026-03-01T23:59', '2026-02-23T00:00', '2026-03-02T00:00', '2026-02-16T00:00'],
  ['week', '2026-03-02T00:00', '2026-03-02T00:00', '2026-03-09T00:00', '2026-02-23T00:00'],
  ['month', '2026-12-31T23:59', '2026-12-01T00:00', '2027-01-01T00:00', '2026-11-01T00:00'],
] as const)('the %s of %s in Turkey', (kind, time, startsAt, endsAt, before) => {
  expect(periodOf(kind, at(time))).toEqual({ startsAt: at(startsAt), endsAt: at(endsAt) })
  expect(periodBefore(kind, at(time)).startsAt).toBe(at(before))
})
