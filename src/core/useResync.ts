import { useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'
import { socketLifecycleEvents } from './buses'

/**
 * `connect`: the first connection after the start or a sign-in, or one that has outlived a gap in the line.
 * `reconnect`: something may have been missed.
 */
export type ResyncReason = 'start' | 'connect' | 'reconnect' | 'foreground'

/**
 * Calls `load` when something may have been missed: at the start, whenever the live connection comes up,
 * on the return to the app. What comes during a run brings one more afterwards. Failures are `load`'s own affair.
 */
export function useResync(load: (reason: ResyncReason) => unknown): void {
  const latestLoad = useEffectEvent(load)

  useEffect(() => {
    const { run, stop } = oneAtATime((reason) => latestLoad(reason))
    run('start')
    const offs = [
      socketLifecycleEvents.on('SOCKET_CONNECTED', () => run('connect')),
      socketLifecycleEvents.on('SOCKET_RECONNECTED', () => run('reconnect')),
    ]
    let wasActive = AppState.currentState === 'active'
    const appState = AppState.addEventListener('change', (state) => {
      if (state === 'active' && !wasActive) run('foreground')
      wasActive = state === 'active'
    })
    return () => {
      stop()
      appState.remove()
      for (const off of offs) off()
    }
  }, [])
}

/** Wishes that come during a run are one more run afterwards. */
export function oneAtATime(load: (reason: ResyncReason) => unknown) {
  let isRunning = false
  let waiting: ResyncReason | null = null

  async function run(reason: ResyncReason): Promise<void> {
    // Back in the app, the connection comes up as well. Of the two it is the one that nobody ignores.
    if (!waiting || reason !== 'foreground') waiting = reason
    if (isRunning) return
    isRunning = true
    while (waiting) {
      const next: ResyncReason = waiting
      waiting = null
      await attempt(load, next)
    }
    isRunning = false
  }

  return {
    run,
    stop: () => {
      waiting = null
    },
  }
}

async function attempt(load: (reason: ResyncReason) => unknown, reason: ResyncReason): Promise<void> {
  try {
    await load(reason)
  } catch {
    // The next moment brings another run.
  }
}
