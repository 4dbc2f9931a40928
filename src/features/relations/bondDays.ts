import { msOf } from '@/core/times'

const DAY_MS = 86_400_000

/** How many days two people have been together, the first one included. 0 without a date. */
export function bondDays(bondedAt: string | null | undefined, now: number): number {
  const since = msOf(bondedAt)
  return Number.isNaN(since) ? 0 : Math.max(0, Math.floor((now - since) / DAY_MS)) + 1
}
