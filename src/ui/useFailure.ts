import { useState } from 'react'
import { isUnasked } from '@/core/unasked'

/** Why a query failed. The query itself forgets that as soon as it is asked anew; here it stays until an answer comes. */
export function useFailure({ error, isFetching }: { error: unknown; isFetching: boolean }): unknown {
  const [failure, setFailure] = useState<unknown>(null)
  if (!isFetching && !isUnasked(error) && error !== failure) setFailure(error)
  return failure
}
