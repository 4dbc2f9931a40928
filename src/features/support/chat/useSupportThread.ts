import { useEffect } from 'react'
import { useResync } from '@/core/useResync'
import { useStoreValue } from '@/core/valueStore'
import { useSeen } from '@/ui/useSeen'
import type { SupportThread } from './supportThread'

/** Keeps the lines of a chat whole while a page shows them. */
export function useSupportThread(thread: SupportThread) {
  useEffect(() => thread.open(), [thread])
  // It keeps its own order: what is missing counts from the moment of the wish.
  useResync(() => void thread.catchUp())
  const isSeen = useSeen()
  const { thread: held, isLoaded, isFetching, error, hasMore, isLoadingOlder } = useStoreValue(thread.state)
  return {
    lines: held.messages,
    isLoaded,
    /** For `StateView`. */
    query: { error, isFetching, refetch: thread.catchUp },
    hasMore,
    isLoadingOlder,
    /** Somebody has it before their eyes. */
    isSeen,
  }
}
