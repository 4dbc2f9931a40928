import { useEffect, useEffectEvent } from 'react'
import { AppEvents } from './buses'
import { pause } from './pause'
import { oneAtATime } from './useResync'

/** Popular people hear of their balance with every gift. */
const PAUSE_MS = 2000

/**
 * Loads anew when something elsewhere has changed: at once, then every two seconds at most, and once after the last
 * event. Nobody asked for it, so `reload` has to be silent when it fails.
 */
export function useReloadOn(events: readonly Parameters<typeof AppEvents.on>[0][], reload: () => unknown): void {
  const latestReload = useEffectEvent(reload)
  const names = events.join()

  useEffect(() => {
    const { run, stop } = oneAtATime(() => Promise.allSettled([latestReload(), pause(PAUSE_MS)]))
    const offs = names.split(',').map((name) => AppEvents.on(name as 'roles_updated', () => run('connect')))
    return () => {
      stop()
      for (const off of offs) off()
    }
  }, [names])
}
