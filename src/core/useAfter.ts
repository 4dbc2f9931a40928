import { useEffect, useEffectEvent } from 'react'

/**
 * Runs once, `ms` after it was first drawn so, or after `since` became another one. Without a number of ms it doesn't,
 * nor once the widget has gone.
 */
export function useAfter(ms: number | false | undefined, run: () => void, since?: unknown): void {
  const latest = useEffectEvent((_since: unknown) => run())
  useEffect(() => {
    if (ms === undefined || ms === false) return
    const timer = setTimeout(() => latest(since), ms)
    return () => clearTimeout(timer)
  }, [ms, since])
}
