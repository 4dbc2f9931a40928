import { expect, test } from 'vitest'
import { byDay, dayOf, timeOf, toListedVisits } from './visits'

test('visits stand together by day, and what is no time stands as it came', () => {
  const visit = (_id: string, visitedAt: unknown) => ({ user: { _id, username: _id }, visitedAt })
  const visits = toListedVisits([
    visit('can', '2026-12-24T10:05:00'),
    null,
    visit('can', 'soon'),
    { user: null, visitedAt: '2026-12-24T09:00:00' },
    visit('ayse', '2026-12-23T23:59:00'),
    visit('can', '2026-12-24T08:00:00'),
  ])
  expect(byDay(visits).map((row) => [row.person.id, dayOf(row), timeOf(row)])).toEqual([
    ['can', '2026-12-24', '2026-12-24 10:05'],
    ['can', '2026-12-24', '2026-12-24 08:00'],
    ['can', 'soon', 'soon'],
    ['ayse', '2026-12-23', '2026-12-23 23:59'],
  ])
})
