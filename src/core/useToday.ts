import { useSyncExternalStore } from 'react'
import { serverNow } from './serverClock'
import { dayKey } from './times'

/** "2026-12-31". Whoever says "today" or "yesterday" by it is drawn anew when the day ends, and not before. */
export const useToday = (): string => useSyncExternalStore(eachMinute, today)

const today = () => dayKey(serverNow())

function eachMinute(look: () => void) {
  const timer = setInterval(look, 60_000)
  return () => clearInterval(timer)
}
