import { useEffect, useEffectEvent, useRef } from 'react'
import { AppState } from 'react-native'
import { socketLifecycleEvents } from './buses'

export type ResyncReason = 'start' | 'connect' | 'foreground'

/**
 * Calls `load` when something may have been missed: at the start, whenever the live connection comes up,
 * on the return to the app. What comes during a run brings one more afterwards. Failures are `load`'s own affair.
 * Gives back how to ask for one more, for events that don't say enough.
 */
export function useResync(load: (reason: ResyncReason) => unknown): () => void {
  const latestLoad = useEffectEvent(load)
  const again = useRef<() => unknown>(undefined)

  useEffect(() => {
    const { run, stop } = oneAtATime((reason) => latestLoad(reason))
    again.current = () => run('connect')
    run('start')
    const offs = [
      socketLifecycleEvents.on('SOCKET_CONNECTED', () => run('connect')),
      socketLifecycleEvents.on('SOCKET_RECONNECTED', () => run('connect')),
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

  return () => void again.current?.()
}

/** Wishes that come during a run are one more run afterwards. */
export function oneAtATime(load: (reason: ResyncReason) => unknown) {
  let isRunning = false
  let waiting: ResyncReason | null = null

  async function run(reason: ResyncReason): Promise<void> {
    // Back in the app, the connection comes up as well. Of the two it is the one that nobody ignores.
    if (waiting !== 'connect') waiting = reason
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
