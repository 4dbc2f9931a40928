import type { LedgerFilters } from '@protocol/dealer'
import { addDays, dayKey } from '@/core/times'

export const LEDGER_RANGES = ['all', 'today', 'week', 'month', 'custom'] as const
export type LedgerRange = (typeof LEDGER_RANGES)[number]

/** Chosen days as "2026-03-05". Either may be missing. */
export type Days = { from?: string; to?: string }

/**
 * The moments between which a range lies, by this phone's clock and calendar. Days are stepped back one by one: where
 * summer time begins, one of them is shorter.
 */
export function rangeParams(range: LedgerRange, { from, to }: Days, now: number): LedgerFilters {
  const today = dayKey(now)
  const days = {
    all: {},
    today: { first: today, last: today },
    week: { first: addDays(today, -6), last: today },
    month: { first: addDays(today, -29), last: today },
    custom: { first: from, last: to },
  }
  const { first, last }: { first?: string; last?: string } = days[range]
  return {
    ...(first && { startDate: moment(`${first}T00:00`) }),
    ...(last && { endDate: moment(`${last}T23:59:59.999`) }),
  }
}

const moment = (localTime: string): string => new Date(localTime).toISOString()
