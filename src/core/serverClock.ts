/** Null until the service has said how late it is. */
let offsetMs: number | null = null

/** Somebody has set the phone's clock. */
const CLOCK_SET_MS = 3000

/** The service's time. Phones may be minutes off, and signatures then count as stale. */
export const serverNow = (): number => Date.now() + (offsetMs ?? 0)

/**
 * Whenever the service tells its time, in whole seconds or after a slow way, it is at least so late. The latest of all
 * counts: a clock that followed each answer would make countdowns skip or repeat a number. `askedAt` tells an answer that
 * was slow from a clock that somebody has set.
 */
export function learnServerTime(time: unknown, askedAt = Number.NEGATIVE_INFINITY): void {
  if (typeof time !== 'number' || !Number.isFinite(time)) return
  const offset = time - Date.now()
  if (offsetMs === null || offset > offsetMs || time - askedAt < offsetMs - CLOCK_SET_MS) offsetMs = offset
}

export const syncServerClock = (headers: Record<string, unknown>, askedAt?: number): void =>
  learnServerTime(Date.parse(String(headers.date)), askedAt)
