import { useEffect, useEffectEvent, useState } from 'react'
import { isUnasked } from '@/core/unasked'
import { dialog } from './dialog'

/** Says when a query has failed, where its page goes on without the answer. Once an answer comes, that is out of date. */
export function useFailureNotice(
  { error, isFetching }: { error: unknown; isFetching: boolean },
  texts: Parameters<typeof dialog.fail>[1],
): void {
  // A query forgets its failure as soon as it is asked anew.
  const [failure, setFailure] = useState<unknown>(null)
  if (!isFetching && !isUnasked(error) && error !== failure) setFailure(error)
  const tell = useEffectEvent((until: AbortSignal) => dialog.fail(failure, { ...texts, until }))
  useEffect(() => {
    if (!failure) return
    const present = new AbortController()
    tell(present.signal)
    return () => present.abort()
  }, [failure])
}
