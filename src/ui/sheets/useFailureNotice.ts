import { useEffect, useEffectEvent } from 'react'
import { useFailure } from '../useFailure'
import { dialog } from './dialog'

/** Says when a query has failed, where its page goes on without the answer. Once an answer comes, that is out of date. */
export function useFailureNotice(
  query: { error: unknown; isFetching: boolean },
  texts: Parameters<typeof dialog.fail>[1],
): void {
  const failure = useFailure(query)
  const tell = useEffectEvent((until: AbortSignal) => dialog.fail(failure, { ...texts, until }))
  useEffect(() => {
    if (!failure) return
    const present = new AbortController()
    tell(present.signal)
    return () => present.abort()
  }, [failure])
}
