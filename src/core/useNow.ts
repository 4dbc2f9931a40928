import { useEffect, useState } from 'react'
import { serverNow } from './serverClock'

/** The server's time in milliseconds, renewed every `everyMs` while `active`. */
export function useNow(everyMs = 1000, active = true): number {
  const [now, setNow] = useState(serverNow)

  useEffect(() => {
    if (!active) return
    const renew = () => setNow(serverNow())
    // It may have rested for long.
    renew()
    const timer = setInterval(renew, everyMs)
    return () => clearInterval(timer)
  }, [everyMs, active])

  return now
}
