import type { Party } from '@protocol/parties'
import { useEffect, useEffectEvent } from 'react'
import { useAppEvents } from '@/core/buses'
import { serverNow } from '@/core/serverClock'
import { nextLook } from './partyTurns'

/** Not everybody who waits for a party asks in the same moment. */
const SPREAD_MS = 3000

/**
 * For pages that show parties. Calls `load` whenever one of these may have changed: the service has told of it, or its
 * start or end has come.
 */
export function usePartyNews(parties: readonly Party[], load: () => unknown): void {
  useAppEvents({ parties_updated: load })

  const lookAgain = useEffectEvent(load)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    const wait = () => {
      const now = serverNow()
      const look = nextLook(parties, now)
      if (look === null) return
      const run = () => {
        lookAgain()
        wait()
      }
      timer = setTimeout(run, look - now + Math.random() * SPREAD_MS)
    }
    wait()
    return () => clearTimeout(timer)
  }, [parties])
}
