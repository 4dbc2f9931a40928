import { dateFormat } from '@/i18n/dateFormat'
import { i18n } from '@/i18n/i18n'
import type { Language } from '@/i18n/languages'
import { phoneLocale } from '@/i18n/latinDigits'
import type { Namespace, Translate } from '@/i18n/textTypes'
import { grouped } from './numbers'
import { knownNumber } from './records'
import { serverNow } from './serverClock'

/** As the server sends it, or a phone's own clock. */
type Time = string | number | Date | null | undefined

const minute = 60_000
const hour = 60 * minute
const day = 24 * hour

/** In milliseconds, NaN without a date. For all that servers say of times: some count in seconds, or send texts. */
export function msOf(time: Time): number {
  const text = String(time ?? '')
  // No year has nine digits.
  const isNumber = typeof time === 'number' || /^\d{9,}$/.test(text)
  // Milliseconds had so few digits only until March 1973.
  if (isNumber) return new Date(Number(time) * (Math.abs(Number(time)) < 1e11 ? 1000 : 1)).getTime()
  // A day without a time begins at midnight here, not in Greenwich.
  const isDay = /^\d{4}-\d\d-\d\d$/.test(text)
  return new Date(isDay ? `${text}T00:00` : (time ?? Number.NaN)).getTime()
}

function dateOf(time: Time): Date | null {
  const ms = msOf(time)
  return Number.isNaN(ms) ? null : new Date(ms)
}

const two = (n: number) => String(n).padStart(2, '0')

/** "45m", "1h 30m": durations given in minutes. */
export function formatDuration(minutes: number | null | undefined): string {
  const whole = Math.floor(minutes ?? 0)
  if (whole < 60) return i18n.t('time.minutes', { m: whole })
  const [h, m] = [grouped(Math.floor(whole / 60)), whole % 60]
  return i18n.t(m ? 'time.hoursMinutes' : 'time.hours', { h, m })
}

/** How long ago, in whole minutes, hours and days, each the whole time. All 0 for the future and for no date. */
export function elapsed(time: Time, now = serverNow()): { min: number; hours: number; days: number } {
  const ms = Math.max(0, now - (dateOf(time)?.getTime() ?? now))
  return { min: Math.floor(ms / minute), hours: Math.floor(ms / hour), days: Math.floor(ms / day) }
}

/** "just now", "5m ago", "23h ago", "6d ago", then the day: "Mar 5". '' without a date. */
export function timeAgo(time: Time, now?: number): string {
  const date = dateOf(time)
  if (!date) return ''
  const { min, hours, days } = elapsed(date, now)
  if (min < 1) return i18n.t('ago.now')
  if (hours < 1) return i18n.t('ago.minutes', { count: min })
  if (days < 1) return i18n.t('ago.hours', { count: hours })
  return days < 7 ? i18n.t('ago.days', { count: days }) : dateText(date, 'MMM d')
}

const units = { m: 'common:ago.minutes', h: 'common:ago.hours', d: 'common:ago.days' } as const

/** "23h ago", an age in the words of the service, for readers of any language. What else it says stays. */
export function saidAgo<N extends Namespace>(said: string | undefined, t: Translate<N>): string {
  if (said === 'just now') return t('common:ago.now')
  const [, count, unit] = /^(\d+)([mhd]) ago$/.exec(said ?? '') ?? []
  return unit ? t(units[unit as keyof typeof units], { count: Number(count) }) : (said ?? '')
}

/** "1h 5m", "0m": how long a lock still holds. '' once it is over. */
export function timeLeft(seconds: number | null | undefined): string {
  if (!seconds || seconds < 0) return ''
  const [h, m] = [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60)]
  return i18n.t(h ? 'time.hoursMinutes' : 'time.minutes', { h, m })
}

/** The server tells its time in whole seconds. What has just been bought for a week isn't there for eight days. */
const CLOCK_SLACK_MS = 5000

/**
 * Whole days until then by the server's clock, a begun one included; 0 once it is over. Pages that stay need `useNow`,
 * else they go on with the first answer.
 */
export function daysLeft(time: Time, now = serverNow()): number {
  const left = (dateOf(time)?.getTime() ?? 0) - now
  return left > 0 ? Math.max(1, Math.ceil((left - CLOCK_SLACK_MS) / day)) : 0
}

type ClockStyle = 'm:ss' | 'mm:ss' | 'h:mm:ss' | 'hh:mm:ss' | '[h:]m:ss' | '[hh:]mm:ss'

/**
 * A countdown or a length. The largest unit goes on counting: 90 minutes are "90:00" in "m:ss". Hours in brackets show
 * only when there are any.
 */
export function clock(seconds: number | null | undefined, style: ClockStyle): string {
  const hasHours = (seconds ?? 0) >= 3600
  if (style === '[h:]m:ss') return clock(seconds, hasHours ? 'h:mm:ss' : 'm:ss')
  if (style === '[hh:]mm:ss') return clock(seconds, hasHours ? 'hh:mm:ss' : 'mm:ss')
  const s = Math.max(0, Math.floor(knownNumber(seconds) ?? 0))
  const [largest = 0, ...rest] = style.startsWith('h')
    ? [Math.floor(s / 3600), Math.floor(s / 60) % 60, s % 60]
    : [Math.floor(s / 60), s % 60]
  return [String(largest).padStart(style.indexOf(':'), '0'), ...rest.map(two)].join(':')
}

const months = 'January February March April May June July August September October November December'.split(' ')
const weekdays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat']

const fields: Record<string, (date: Date) => string | number | undefined> = {
  yyyy: (date) => date.getFullYear(),
  MMMM: (date) => months[date.getMonth()],
  MMM: (date) => months[date.getMonth()]?.slice(0, 3),
  MM: (date) => two(date.getMonth() + 1),
  EEE: (date) => weekdays[date.getDay()],
  dd: (date) => two(date.getDate()),
  d: (date) => date.getDate(),
  HH: (date) => two(date.getHours()),
  hh: (date) => two(date.getHours() % 12 || 12),
  mm: (date) => two(date.getMinutes()),
  ss: (date) => two(date.getSeconds()),
  a: (date) => (date.getHours() < 12 ? 'AM' : 'PM'),
}

/** An English phone says whether its reader begins with the month. Others would write in their own words: "10:33 ص". */
const english = phoneLocale.startsWith('en') ? phoneLocale : 'en-GB'

const formatIn = (language: Language, options: Intl.DateTimeFormatOptions) =>
  dateFormat(language === 'en' ? english : language, options)

const digits = { hour: '2-digit', minute: '2-digit' } as const
const number = 'numeric'
const moment = { year: number, month: number, day: number, hour: number, minute: number, second: number } as const

const localText = (time: Time, options: Intl.DateTimeFormatOptions): string => {
  const date = dateOf(time)
  return date ? formatIn(i18n.language ?? 'en', options)(date) : ''
}

/** "3/5/2026", as people write it who read the app's language. '' without a date. */
export const dayText = (time: Time, isWithClock = false): string => localText(time, isWithClock ? moment : {})

/** "14:07" or "2:07 PM". '' without a date. */
export const hourText = (time: Time): string => localText(time, digits)

/** Other languages have an order of their own for dates with words in them. */
function optionsOf(style: string): Intl.DateTimeFormatOptions {
  const has = (field: string) => new RegExp(`\\b${field}\\b`).test(style)
  return {
    weekday: has('EEE') ? 'short' : undefined,
    day: has('dd?') ? 'numeric' : undefined,
    month: has('MMMM') ? 'long' : has('MMM') ? 'short' : undefined,
    year: has('yyyy') ? 'numeric' : undefined,
    ...(has('mm') && digits),
  }
}

/**
 * "dd.MM.yyyy HH:mm" is the same in every language and on every phone; "MMM d, yyyy" and "hh:mm a" are as the app's
 * language has them. '' without a date.
 */
export function dateText(time: Time, style: string): string {
  const date = dateOf(time)
  if (!date) return ''
  const { language } = i18n
  if (language && language !== 'en' && /MMM|EEE|a/.test(style)) return formatIn(language, optionsOf(style))(date)
  return style.replace(/yyyy|MMMM|MMM?|EEE|dd?|HH|hh|mm|ss|a/g, (field) => String(fields[field]?.(date)))
}

/** "2026-03-05": the day it is here at that time. As texts, days sort in their order. */
export const dayKey = (time: Time): string => dateText(time, 'yyyy-MM-dd')

/** Plain calendar days, whatever summer time does. */
export function addDays(key: string, days: number): string {
  const date = new Date(`${key}T00:00Z`)
  date.setUTCDate(date.getUTCDate() + days)
  return date.toISOString().slice(0, 10)
}

/** "2026-12", so many months on. */
export function addMonths(key: string, months: number): string {
  const [year = 0, month = 1] = key.split('-').map(Number)
  return new Date(Date.UTC(year, month - 1 + months)).toISOString().slice(0, 7)
}

/** Full years since the day of birth. */
export function ageOf(birth: Time): number | null {
  const born = dayKey(birth)
  if (!born) return null
  const today = dayKey(Date.now())
  const hadBirthday = today.slice(5) >= born.slice(5)
  return Number(today.slice(0, 4)) - Number(born.slice(0, 4)) - (hadBirthday ? 0 : 1)
}
