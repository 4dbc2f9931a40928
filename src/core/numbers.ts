import { i18n } from '@/i18n/i18n'
import { inLatinDigits, latinDigits } from '@/i18n/latinDigits'
import { numberOf } from './records'

/** Some servers send texts all the same. What is missing or no number counts as 0. */
type Value = number | null | undefined
type Unit = readonly [letter: 'K' | 'M' | 'B', size: number]
type Write = (n: number, unit: Unit) => string

const units: readonly Unit[] = [
  ['B', 1e9],
  ['M', 1e6],
  ['K', 1e3],
]

function rounded(digits: number): Write {
  return (n, [letter, size]) => (n / size).toFixed(digits) + letter
}

function cut(digits: number): Write {
  // Shifted before it is divided: 1.15 * 100 is less than 115.
  return (n, [letter, size]) => (Math.floor((n * 10 ** digits) / size) / 10 ** digits).toFixed(digits) + letter
}

const withoutZero = (text: string) => text.replace('.0', '')
const halvesUp: Write = (n, [letter, size]) => fixed(n / size, 1) + letter
const tenths: Write = (n, unit) => withoutZero(halvesUp(n, unit))
/** "2K" is exactly 2000; 2001 is "2.0K". */
const exactTenths: Write = (n, unit) => rounded(n % unit[1] === 0 ? 0 : 1)(n, unit)
const twoFigures: Write = (n, unit) => (n < 10 * unit[1] ? withoutZero(cut(1)(n, unit)) : cut(0)(n, unit))

type Style = {
  /** What stands without a letter. */
  full: (n: number) => number
  from?: number
  /** Numbers below zero are shortened too. */
  signed?: true
  K: Write
  M: Write
  B?: Write
}

const positive = (n: number) => Math.max(0, Math.floor(n))

/** Each kind of number has its own form, the same wherever it shows. */
const styles = {
  count: { full: (n) => Number(n.toFixed(3)), signed: true, K: exactTenths, M: rounded(1) },
  ranking: { full: Math.round, signed: true, K: tenths, M: tenths, B: tenths },
  contribution: { full: Math.floor, K: rounded(0), M: halvesUp },
  seatScore: { full: positive, K: cut(2), M: cut(2), B: cut(2) },
  rocket: { full: positive, K: twoFigures, M: twoFigures },
  partyStar: { full: positive, K: cut(0), M: cut(0), B: () => '1B+' },
  stake: { full: Math.floor, from: 10_000, K: exactTenths, M: exactTenths },
} satisfies Record<string, Style>

/** "1.5K", "2M": a number where there is little room. */
export function short(value: Value, kind: keyof typeof styles): string {
  const n = numberOf(value)
  const style: Style = styles[kind]
  const size = style.signed ? Math.abs(n) : n
  const unit = units.find(([letter, from]) => style[letter] && size >= Math.max(from, style.from ?? 0))
  const write = unit && style[unit[0]]
  return write ? write(n, unit) : String(style.full(n))
}

/** "999", "1.5K", "2.0M": counts of followers, listeners, diamonds. */
export const formatNumber = (value: Value): string => short(value, 'count')

const formats = new Map<string, Intl.NumberFormat>()

/** As the app's language has it. Kurdish, which browsers don't know, groups like Turkish. */
const ownLocales = () => [i18n.language ?? 'en', 'tr'].map(latinDigits)

/** Making one takes longer than writing a hundred numbers with it. */
function formatFor(locale: string | string[] = ownLocales(), digits?: number): Intl.NumberFormat {
  const name = `${locale} ${digits}`
  const format =
    formats.get(name) ?? new Intl.NumberFormat(locale, { minimumFractionDigits: digits, maximumFractionDigits: digits })
  formats.set(name, format)
  return format
}

/** "1,250" in English, "1.250" in Turkish; without a locale, as in the rest of the app. */
export const grouped = (value: Value, locale?: 'en-US' | 'tr-TR'): string =>
  inLatinDigits(formatFor(locale).format(numberOf(value)))

/** 1.005 * 100 is 100.49999999999999: what calculating adds at the far end goes before anything is cut or rounded. */
const clean = (value: Value) => Number(numberOf(value).toPrecision(14))

/** Moves the decimal point, in the number's own digits: multiplying would add new noise. */
function shift(n: number, places: number): number {
  const [digits, exponent = 0] = String(n).split('e')
  return Number(`${digits}e${Number(exponent) + places}`)
}

/** Halves go away from zero. */
function rounding(value: Value, digits: number): number {
  const n = clean(value)
  return Math.sign(n) * shift(Math.round(shift(Math.abs(n), digits)), -digits) || 0
}

/** Without its decimals, never rounded. */
export const truncated = (value: Value): number => Math.trunc(clean(value)) || 0

/** Exactly so many decimals, in every language behind a point. */
export const fixed = (value: Value, digits: number): string => rounding(value, digits).toFixed(digits)

/** Grouped in the same way, with exactly so many decimals. */
export const groupedFixed = (value: Value, digits: number): string =>
  inLatinDigits(formatFor(undefined, digits).format(rounding(value, digits)))

/**
 * What somebody has typed, with a point or with the one comma that some keyboards have instead. NaN where only they can
 * say what they mean: "1,234" is a thousand to some, and little more than one to others.
 */
export function typedDecimal(text: string): number {
  const [whole, decimals, ...more] = text.split(',')
  if (decimals === undefined) return Number.parseFloat(text)
  const isClear = more.length === 0 && !text.includes('.') && !/^\d{3}(?!\d)/.test(decimals)
  return isClear ? Number.parseFloat(`${whole}.${decimals}`) : Number.NaN
}
