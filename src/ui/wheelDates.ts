export type DatePart = 'year' | 'month' | 'day' | 'hour' | 'minute'

/** What a date wheel offers: plain days, or days with hours and minutes. */
export type DateRange = { min?: Date; max?: Date; minutes?: boolean }

/** The nearest date that can be chosen. */
export function heldDate(date: Date, { min, max, minutes }: DateRange): Date {
  const first = min && (minutes ? nextMinute(min) : noonOf(min))
  const last = max && (minutes ? minuteOf(max) : noonOf(max))
  const wanted = minutes ? minuteOf(date) : noonOf(date)
  if (last && wanted > last) return last
  return first && wanted < first ? first : wanted
}

/** One wheel was turned. Months keep the day where they have it: from 31 January to 28 February. */
export function turnedDate(date: Date, part: DatePart, to: number, range: DateRange): Date {
  const turned: Record<DatePart, number> = { ...partsOf(date), [part]: to }
  const { year, month, day, hour, minute } = turned
  return heldDate(new Date(year, month, Math.min(day, daysIn(year, month)), hour, minute), range)
}

export const partsOf = (date: Date): Record<DatePart, number> => ({
  year: date.getFullYear(),
  month: date.getMonth(),
  day: date.getDate(),
  hour: date.getHours(),
  minute: date.getMinutes(),
})

/** The first and the last row of a wheel. Only years end at the limits; at the others the wheel turns back. */
export function scopeOf(part: DatePart, date: Date, { min, max }: DateRange): [from: number, to: number] {
  switch (part) {
    case 'year':
      return [min?.getFullYear() ?? 1900, max?.getFullYear() ?? 2100]
    case 'month':
      return [0, 11]
    case 'day':
      return [1, daysIn(date.getFullYear(), date.getMonth())]
    case 'hour':
      return [0, 23]
    case 'minute':
      return [0, 59]
  }
}

const daysIn = (year: number, month: number) => new Date(year, month + 1, 0).getDate()

/** No summer time moves a noon to another day. */
const noonOf = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate(), 12)

const minuteOf = (date: Date) => new Date(Math.floor(date.getTime() / 60_000) * 60_000)
const nextMinute = (date: Date) => new Date(Math.ceil(date.getTime() / 60_000) * 60_000)
