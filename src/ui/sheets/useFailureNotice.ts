import { useEffect, useEffectEvent } from 'react'
import { isUnasked } from '@/core/unasked'
import { dialog } from './dialog'

/** Says when a query has failed, where its page goes on without the answer. Once it is asked anew, that is out of date. */
export function useFailureNotice(
  { error, isFetching }: { error: unknown; isFetching: boolean },
  texts: Parameters<typeof dialog.fail>[1],
): void {
  const failure = isFetching || isUnasked(error) ? null : error
  const tell = useEffectEvent((until: AbortSignal) => dialog.fail(failure, { ...texts, until }))
  useEffect(() => {
    if (!failure) return
    const present = new AbortController()
    tell(present.signal)
    return () => present.abort()
  }, [failure])
}
