import { useEffect, useState } from 'react'
import { serverNow } from './serverClock'

const SECOND = 1000

/**
 * The server's time in milliseconds, renewed every `everyMs` while `active`. It goes on in whole seconds, or in steps
 * of `everyMs` if those are shorter: countdowns show every number once, however late a timer comes.
 */
export function useNow(everyMs = SECOND, active = true): number {
  const step = Math.min(everyMs, SECOND)
  const [now, setNow] = useState(() => floorTo(step, serverNow()))

  useEffect(() => {
    if (!active) return
    let timer: ReturnType<typeof setTimeout>
    const renew = () => {
      const time = serverNow()
      setNow(floorTo(step, time))
      timer = setTimeout(renew, everyMs - (time % everyMs))
    }
    // It may have rested for long.
    renew()
    return () => clearTimeout(timer)
  }, [everyMs, step, active])

  return now
}

const floorTo = (step: number, time: number): number => time - (time % step)
