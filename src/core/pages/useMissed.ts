import { useEffect, useEffectEvent, useRef } from 'react'
import { useResync } from '../useResync'
import { useInFront } from './useInFront'

/**
 * Calls `load` when the calling page may have missed something: another page or a room was in front of it,
 * or the live connection was down. Not when it opens, and queries need none of it: pages ask for them by themselves.
 */
export function useMissed(load: () => unknown): void {
  const isSeen = useInFront()
  useReturn(load)
  // Pages out of sight look again when they come back.
  useResync((reason) => (reason === 'reconnect' || reason === 'foreground') && isSeen && load())
}

/** Calls `run` when the calling page comes back into view: another page or a room was in front of it. */
export function useReturn(run: () => unknown): void {
  const isSeen = useInFront()
  const wasAway = useRef(false)
  const lookAgain = useEffectEvent(run)

  useEffect(() => {
    if (isSeen && wasAway.current) lookAgain()
    wasAway.current = !isSeen
  }, [isSeen])
}
