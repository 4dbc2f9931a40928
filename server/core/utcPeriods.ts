import type { Period } from './periods'
import { refuse } from './refuse'

const DAY = 24 * 3_600_000

// Income is counted in days and months that end at midnight in UTC.

export function utcDay(time: number): Period {
  const startsAt = Math.floor(time / DAY) * DAY
  return { startsAt, endsAt: startsAt + DAY }
}

export function utcMonth(time: number): Period {
  const date = new Date(time)
  const start = (months: number) => Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + months)
  return { startsAt: start(0), endsAt: start(1) }
}

/** "2026-12-24", or "2026-12" for the start of a month. */
export function timeOf(text: string): number {
  const time = /^\d{4}-\d\d(-\d\d)?$/.test(text) ? Date.parse(text) : Number.NaN
  return Number.isNaN(time) ? refuse('VALIDATION_ERROR', `"${text}" is no date.`) : time
}

export const isIn = ({ startsAt, endsAt }: Period, at: number): boolean => at >= startsAt && at < endsAt
