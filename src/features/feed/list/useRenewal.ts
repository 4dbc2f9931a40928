import { useState } from 'react'
import { useTurn } from '@/core/busy'
import { useInFront } from '@/core/pages/useInFront'
import { useAfter } from '@/core/useAfter'
import type { Feed } from './useFeed'

const SECOND_TRY_MS = 10_000

/**
 * Renews the feed for whoever comes back to it, as `feed.renew` does, and never fails. Most gaps in the line are short:
 * people hear of one only when a second try has failed too, in its turn.
 */
export function useRenewal({ renew }: Feed, tellFailure: () => void): Feed['renew'] {
  const isInFront = useInFront()
  const [failed, setFailed] = useState<'once' | 'twice' | null>(null)
  const mayTell = useTurn(isInFront && failed === 'twice')

  useAfter(isInFront && failed === 'once' && SECOND_TRY_MS, () => {
    // By now people read on.
    renew(false).then(
      () => setFailed(null),
      // By now another one may have gone through.
      () => setFailed((now) => now && 'twice'),
    )
  })
  useAfter(mayTell && 0, () => {
    tellFailure()
    setFailed(null)
  })

  return async () => {
    setFailed(null)
    try {
      return await renew()
    } catch {
      setFailed('once')
      return false
    }
  }
}
