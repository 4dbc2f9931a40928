import { expect, test } from 'vitest'
import { dateText } from '@/core/times'
import { type DatePart, type DateRange, hasFewDays, heldDate, partsOf, rowsOf, turnedDate } from './wheelDates'

const birthday: DateRange = { min: new Date(1900, 0, 1), max: new Date(2008, 2, 5, 9, 30) }
const party: DateRange = { min: new Date(2026, 2, 5, 14, 7, 30), minutes: 1 }
const week: DateRange = { min: new Date(2026, 1, 26, 14, 7), max: new Date(2026, 2, 5, 14, 2), minutes: 5 }
const dayOf = (year: number, month: number, day: number) => partsOf(new Date(year, month - 1, day)).date
const text = (date: Date) => dateText(date, 'yyyy-MM-dd HH:mm')

test.each<[string, from: string, DatePart, to: number, DateRange, expected: string]>([
  ['a plain day is its noon', '2000-01-01T00:00', 'day', 2, birthday, '2000-01-02 12:00'],
  ['a short month keeps its last day', '2000-01-31T12:00', 'month', 1, birthday, '2000-02-29 12:00'],
  ['29 February in another year', '2000-02-29T12:00', 'year', 2001, birthday, '2001-02-28 12:00'],
  ['the last day can be chosen', '2008-03-04T12:00', 'day', 5, birthday, '2008-03-05 12:00'],
  ['nothing after it', '2007-12-24T12:00', 'year', 2008, birthday, '2008-03-05 12:00'],
  ['hours and minutes stay', '2026-03-06T20:15', 'day', 7, party, '2026-03-07 20:15'],
  ['not a minute too early', '2026-03-05T20:07', 'hour', 14, party, '2026-03-05 14:08'],
  ['from month to month', '2026-02-28T20:15', 'date', dayOf(2026, 3, 1), week, '2026-03-01 20:15'],
  ['the first step that is late enough', '2026-02-27T09:00', 'date', dayOf(2026, 2, 26), week, '2026-02-26 14:10'],
  ['the last step that is early enough', '2026-03-04T20:55', 'date', dayOf(2026, 3, 5), week, '2026-03-05 14:00'],
])('%s', (_name, from, part, to, range, expected) =>
  expect(text(turnedDate(new Date(from), part, to, range))).toBe(expected),
)

test('what lies outside begins at the limit', () =>
  expect(text(heldDate(new Date(2026, 0, 1), birthday))).toBe('2008-03-05 12:00'))

test('the coming week stands on one wheel, minutes in their steps', () => {
  expect([birthday, party, week].map(hasFewDays)).toEqual([false, false, true])
  expect(rowsOf('date', new Date(2026, 2, 1), week)).toHaveLength(8)
  expect(rowsOf('minute', new Date(2026, 2, 1), week)).toEqual([0, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55])
})
