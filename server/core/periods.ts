export type PeriodKind = 'day' | 'week' | 'month'
/** `endsAt` is the first moment after it. */
export type Period = { startsAt: number; endsAt: number }

/** Turkey keeps one time all year. */
const TURKEY_MS = 3 * 3_600_000

/** The day, week or month of a moment, as Turkey counts them. Weeks begin on Monday. */
export function periodOf(kind: PeriodKind, time: number): Period {
  const there = new Date(time + TURKEY_MS)
  const [year, month, day] = [there.getUTCFullYear(), there.getUTCMonth(), there.getUTCDate()]
  const monday = day - ((there.getUTCDay() + 6) % 7)
  const start = (date: number, months = 0) => Date.UTC(year, month + months, date) - TURKEY_MS
  switch (kind) {
    case 'day':
      return { startsAt: start(day), endsAt: start(day + 1) }
    case 'week':
      return { startsAt: start(monday), endsAt: start(monday + 7) }
    case 'month':
      return { startsAt: start(1), endsAt: start(1, 1) }
  }
}

export const periodBefore = (kind: PeriodKind, time: number): Period =>
  periodOf(kind, periodOf(kind, time).startsAt - 1)
