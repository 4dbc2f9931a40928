import { beforeEach, describe, expect, test, vi } from 'vitest'
import { i18n } from '@/i18n/i18n'
import {
  addDays,
  addMonths,
  ageOf,
  clock,
  dateText,
  dayKey,
  daysLeft,
  dayText,
  elapsed,
  formatDuration,
  hourText,
  saidAgo,
  timeAgo,
  timeLeft,
} from './times'

vi.mock('@/i18n/latinDigits', async (original) => ({ ...(await original<object>()), phoneLocale: 'ar-EG-u-nu-latn' }))

// West of Greenwich, where a day read as UTC would be the day before.
beforeEach(() => {
  vi.stubEnv('TZ', 'America/New_York')
  vi.useFakeTimers({ now: new Date('2026-03-05T14:07:09') })
  return () => {
    vi.useRealTimers()
    vi.unstubAllEnvs()
  }
})

test.each<[number | null, string]>([
  [null, '0m'],
  [-5, '-5m'],
  [59.9, '59m'],
  [60, '1h'],
  [61, '1h 1m'],
  [1439, '23h 59m'],
  [60_059, '1,000h 59m'],
])('%s minutes are "%s"', (minutes, text) => expect(formatDuration(minutes)).toBe(text))

test.each<[Parameters<typeof clock>[1], Record<string, number>]>([
  ['m:ss', { '0:00': -3, '0:05': 5.9, '4:59': 299, '90:00': 5400 }],
  ['mm:ss', { '00:00': Number.NaN, '01:05': 65, '100:00': 6000 }],
  ['h:mm:ss', { '0:01:05': 65, '25:00:00': 90_000 }],
  ['hh:mm:ss', { '00:00:00': 0, '01:02:03': 3723, '120:00:00': 432_000 }],
  ['[h:]m:ss', { '0:00': Number.NaN, '1:05': 65.9, '59:59': 3599.9, '1:02:05': 3725, '25:00:00': 90_000 }],
  ['[hh:]mm:ss', { '00:00': -5, '59:59': 3599.9, '01:00:00': 3600 }],
])('clock %s', (style, lengths) => {
  for (const [text, seconds] of Object.entries(lengths)) expect(clock(seconds, style)).toBe(text)
})

test.each([
  ['a minute short of an hour', '2026-03-05T13:08:09', { min: 59, hours: 0, days: 0 }],
  ['two days', '2026-03-03T14:07:09', { min: 2880, hours: 48, days: 2 }],
  ['the future', '2026-03-06T14:07:09', { min: 0, hours: 0, days: 0 }],
  ['no date', 'soon', { min: 0, hours: 0, days: 0 }],
])('elapsed: %s', (_name, time, expected) => expect(elapsed(time)).toEqual(expected))

test.each([
  ['2026-03-05T14:06:39', 'just now'],
  ['2026-03-05T14:08:00', 'just now'],
  ['2026-03-05T13:08:09', '59m ago'],
  ['2026-03-05T13:07:09', '1h ago'],
  ['2026-03-04T14:08:09', '23h ago'],
  ['2026-02-27T14:07:09', '6d ago'],
  ['2026-02-26T14:07:09', 'Feb 26'],
  ['soon', ''],
])('%s was "%s"', (time, text) => expect(timeAgo(time)).toBe(text))

test.each([
  [undefined, ''],
  [-1, ''],
  [59, '0m'],
  [3600, '1h 0m'],
  [3900, '1h 5m'],
])('%s seconds are left: "%s"', (seconds, text) => expect(timeLeft(seconds)).toBe(text))

test.each([
  ['a millisecond', '2026-03-05T14:07:09.001', 1],
  ['30 hours', '2026-03-06T20:07:09', 2],
  ['a day, by a clock that is late', '2026-03-06T14:07:10', 1],
  ['a second', '2026-03-05T14:07:10', 1],
  ['over', '2026-03-05T14:07:09', 0],
  ['no end', null, 0],
])('days left: %s', (_name, time, days) => expect(daysLeft(time)).toBe(days))

describe('dates', () => {
  test.each([
    ['2026-03-05T00:07:00', 'MMM d, yyyy, hh:mm a', 'Mar 5, 2026, 12:07 AM'],
    ['2026-12-31T23:30:05', 'dd.MM.yyyy HH:mm:ss', '31.12.2026 23:30:05'],
    ['2026-03-05', 'MMM d', 'Mar 5'],
    [1_772_737_629_000, 'MMM d, HH:mm', 'Mar 5, 14:07'],
    [1_772_737_629, 'MMM d, HH:mm', 'Mar 5, 14:07'],
    ['1772737629', 'MMM d, HH:mm', 'Mar 5, 14:07'],
    ['soon', 'MMM d', ''],
    [null, 'MMM d', ''],
  ])('%s as "%s" is "%s"', (time, style, text) => expect(dateText(time, style)).toBe(text))

  test('a day is the one people here have on their wall', () => {
    expect(dayKey('2026-03-05T02:00:00Z')).toBe('2026-03-04')
  })

  test.each([
    ['2026-03-08', 1, '2026-03-09'], // summer time begins
    ['2024-02-28', 1, '2024-02-29'],
    ['2026-01-01', -1, '2025-12-31'],
  ])('%s and %i days is %s', (key, days, expected) => expect(addDays(key, days)).toBe(expected))

  test.each([
    ['2026-12', 1, '2027-01'],
    ['2026-03', -3, '2025-12'],
  ])('%s and %i months is %s', (key, months, expected) => expect(addMonths(key, months)).toBe(expected))

  test.each([
    ['2008-03-05', 18],
    ['2008-03-06', 17],
    ['', null],
  ])('born on %s: %s', (birth, age) => expect(ageOf(birth)).toBe(age))
})

test('in English, on an Arabic phone', () => {
  expect([dayText('2026-03-05'), hourText('2026-03-05T10:33')]).toEqual(['05/03/2026', '10:33'])
})

test('in Turkish', async () => {
  await i18n.change('tr')
  const texts = [
    timeAgo('2026-03-05T13:08:09'),
    timeAgo('2026-02-26T14:07:09'),
    saidAgo('23h ago', i18n.t),
    saidAgo('last year', i18n.t),
    timeLeft(3900),
    dateText('2026-03-05T14:07:09', 'MMM d, yyyy, hh:mm a'),
    dayText('2026-03-05'),
  ]
  expect(texts).toEqual([
    '59 dk önce',
    '26 Şub',
    '23 sa önce',
    'last year',
    '1 sa 5 dk',
    '5 Mar 2026 14:07',
    '05.03.2026',
  ])
})
