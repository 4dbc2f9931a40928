import { expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import type { Language } from '@/i18n/languages'
import { fixed, formatNumber, grouped, groupedFixed, short, truncated } from './numbers'

test.each<[number | null | undefined, string]>([
  [undefined, '0'],
  [null, '0'],
  [999, '999'],
  [12.5, '12.5'],
  [0.1234, '0.123'],
  [1000, '1K'],
  [1001, '1.0K'],
  [1049, '1.0K'],
  [1050, '1.1K'],
  [1450, '1.4K'],
  [2250, '2.3K'],
  [-2250, '-2.3K'],
  [-3000, '-3K'],
  [999_949, '999.9K'],
  [999_950, '1000.0K'],
  [1_000_000, '1.0M'],
  [1_250_000, '1.3M'],
  [1_000_000_000, '1000.0M'],
])('%s people are "%s"', (n, text) => expect(formatNumber(n)).toBe(text))

test.each<[Parameters<typeof short>[1], Record<string, number>]>([
  [
    'ranking',
    { 999: 999, '1K': 1000, '1.2K': 1150, '1.3K': 1250, '-1.5K': -1500, '1000K': 999_999, '1.2B': 1_234_567_890 },
  ],
  ['contribution', { 999: 999, '1K': 1499, '2K': 1500, '1000K': 999_999, '1.0M': 1_000_000, '1.2M': 1_150_000 }],
  ['seatScore', { 0: -5000, 999: 999.9, '1.15K': 1150, '1.99K': 1999, '999.99K': 999_999, '1.23B': 1_234_567_890 }],
  ['rocket', { 0: -5, '1K': 1050, '9.9K': 9999, '15K': 15_600, '999K': 999_999, '1.2M': 1_250_000, '12M': 12_500_000 }],
  ['partyStar', { 999: 999, '1K': 1999, '999K': 999_999, '999M': 999_999_999, '1B+': 5_000_000_000 }],
  ['stake', { 9999: 9999, '-20000': -20_000, '10K': 10_000, '12.3K': 12_345, '2.5M': 2_500_000, '3M': 3_000_000 }],
])('%s', (kind, numbers) => {
  for (const [text, n] of Object.entries(numbers)) expect(short(n, kind)).toBe(text)
})

test.each<[Language, string]>([
  ['en', '1,234,567'],
  ['tr', '1.234.567'],
  ['ku', '1.234.567'],
  ['ar', '1,234,567'],
])('thousands in %s are "%s", whatever the phone writes', async (language, text) => {
  await i18n.change(language)
  expect(grouped(1_234_567)).toBe(text)
  await i18n.change('en')
})

test('thousands are grouped by the language asked for', () => {
  expect([grouped(3_333_333, 'tr-TR'), grouped(3_333_333, 'en-US'), grouped(null)]).toEqual([
    '3.333.333',
    '3,333,333',
    '0',
  ])
})

test.each<[number | string, number, string, number]>([
  [1.005, 2, '1.01', 1],
  [4.35 * 100, 0, '435', 435],
  [-2.5, 0, '-3', -2],
  [-0.4, 0, '0', 0],
  [0.0000004, 2, '0.00', 0],
  [12.345, 2, '12.35', 12],
  [Number.NaN, 1, '0.0', 0],
  ['1250.55', 1, '1250.6', 1250],
  ['many', 1, '0.0', 0],
])('%s to %s decimals is %s, cut %s', (value, digits, rounded, cut) => {
  const n = value as number
  expect([fixed(n, digits), truncated(n)]).toEqual([rounded, cut])
})

test('decimals stand behind grouped thousands', () => expect(groupedFixed(1234.5, 2)).toBe('1,234.50'))
