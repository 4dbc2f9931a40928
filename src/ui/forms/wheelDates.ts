export type DatePart = 'date' | 'year' | 'month' | 'day' | 'hour' | 'minute'

/** What a date wheel offers: plain days, or days with hours and minutes. */
export type DateRange = {
  min?: Date
  max?: Date
  /** Hours too, and minutes in steps of so many. */
  minutes?: number
}

/** The nearest date that can be chosen. */
export function heldDate(date: Date, { min, max, minutes }: DateRange): Date {
  const first = min && (minutes ? stepFrom(min, minutes) : noonOf(min))
  const last = max && (minutes ? stepTo(max, minutes) : noonOf(max))
  const wanted = minutes ? stepTo(date, minutes) : noonOf(date)
  if (last && wanted > last) return last
  return first && wanted < first ? first : wanted
}

/** One wheel was turned. Months keep the day where they have it: from 31 January to 28 February. */
export function turnedDate(date: Date, part: DatePart, to: number, range: DateRange): Date {
  const change = part === 'date' ? partsOfDay(to) : { [part]: to }
  const { year, month, day, hour, minute } = { ...partsOf(date), ...change }
  return heldDate(new Date(year, month, Math.min(day, daysIn(year, month)), hour, minute), range)
}

/** `date`: the whole day as a number, which goes on from month to month. */
export const partsOf = (date: Date): Record<DatePart, number> => ({
  date: Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY_MS,
  year: date.getFullYear(),
  month: date.getMonth(),
  day: date.getDate(),
  hour: date.getHours(),
  minute: date.getMinutes(),
})

/** The midnight in Greenwich with which such a day begins there. */
export const startOfDay = (day: number): Date => new Date(day * DAY_MS)

function partsOfDay(day: number) {
  const start = startOfDay(day)
  return { year: start.getUTCFullYear(), month: start.getUTCMonth(), day: start.getUTCDate() }
}

/** Whole days fit on one wheel, with their weekdays. For the coming week three wheels would be a riddle. */
export const hasFewDays = ({ min, max }: DateRange): boolean =>
  min !== undefined && max !== undefined && partsOf(max).date - partsOf(min).date <= FEW_DAYS

/** The rows of a wheel. Only whole days and years end at the limits; at the others the wheel turns back. */
export function rowsOf(part: DatePart, date: Date, { min, max, minutes = 1 }: DateRange): number[] {
  switch (part) {
    case 'date':
      return numbers(partsOf(min ?? date).date, partsOf(max ?? date).date)
    case 'year':
      return numbers(min?.getFullYear() ?? 1900, max?.getFullYear() ?? 2100)
    case 'month':
      return numbers(0, 11)
    case 'day':
      return numbers(1, daysIn(date.getFullYear(), date.getMonth()))
    case 'hour':
      return numbers(0, 23)
    case 'minute':
      return numbers(0, 59).filter((minute) => minute % minutes === 0)
  }
}

const DAY_MS = 86_400_000
const MINUTE_MS = 60_000
const FEW_DAYS = 31

const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)

const daysIn = (year: number, month: number) => new Date(year, month + 1, 0).getDate()

/** No summer time moves a noon to another day. */
const noonOf = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate(), 12)

/** The last step before it, and the next one from it on. */
const stepTo = (date: Date, minutes: number) => inSteps(date, minutes, Math.floor)
const stepFrom = (date: Date, minutes: number) => inSteps(date, minutes, Math.ceil)
const inSteps = (date: Date, minutes: number, round: (steps: number) => number) =>
  new Date(round(date.getTime() / (minutes * MINUTE_MS)) * minutes * MINUTE_MS)
