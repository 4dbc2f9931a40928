import { expect, test } from 'vitest'
import { dateText } from '@/core/times'
import { type DatePart, type DateRange, heldDate, turnedDate } from './wheelDates'

const birthday: DateRange = { min: new Date(1900, 0, 1), max: new Date(2008, 2, 5, 9, 30) }
const party: DateRange = { min: new Date(2026, 2, 5, 14, 7, 30), minutes: true }
const text = (date: Date) => dateText(date, 'yyyy-MM-dd HH:mm')

test.each<[string, from: string, DatePart, to: number, DateRange, expected: string]>([
  ['a plain day is its noon', '2000-01-01T00:00', 'day', 2, birthday, '2000-01-02 12:00'],
  ['a short month keeps its last day', '2000-01-31T12:00', 'month', 1, birthday, '2000-02-29 12:00'],
  ['29 February in another year', '2000-02-29T12:00', 'year', 2001, birthday, '2001-02-28 12:00'],
  ['the last day can be chosen', '2008-03-04T12:00', 'day', 5, birthday, '2008-03-05 12:00'],
  ['nothing after it', '2007-12-24T12:00', 'year', 2008, birthday, '2008-03-05 12:00'],
  ['hours and minutes stay', '2026-03-06T20:15', 'day', 7, party, '2026-03-07 20:15'],
  ['not a minute too early', '2026-03-05T20:07', 'hour', 14, party, '2026-03-05 14:08'],
])('%s', (_name, from, part, to, range, expected) =>
  expect(text(turnedDate(new Date(from), part, to, range))).toBe(expected),
)

test('what lies outside begins at the limit', () =>
  expect(text(heldDate(new Date(2026, 0, 1), birthday))).toBe('2008-03-05 12:00'))
