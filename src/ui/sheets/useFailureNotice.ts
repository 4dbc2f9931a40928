import { useEffect, useEffectEvent } from 'react'
import { isUnasked } from '@/core/unasked'
import { dialog } from './dialog'

/** Says when a query has failed, where its page goes on without the answer. */
export function useFailureNotice(
  { error, isFetching }: { error: unknown; isFetching: boolean },
  texts: Parameters<typeof dialog.fail>[1],
): void {
  const failure = isFetching || isUnasked(error) ? null : error
  const tell = useEffectEvent(() => dialog.fail(failure, texts))
  useEffect(() => {
    if (failure) tell()
  }, [failure])
}
