let offsetMs = 0

/** The service's time, as its last answer told. Phones may be minutes off, and signatures then count as stale. */
export const serverNow = (): number => Date.now() + offsetMs

export function syncServerClock(headers: Record<string, unknown>): void {
  const time = Date.parse(String(headers.date))
  if (Number.isFinite(time)) offsetMs = time - Date.now()
}
