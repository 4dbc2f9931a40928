import { useContext, useEffect, useEffectEvent, useRef } from 'react'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import type { PagedListState } from './usePagedList'

type Loading = Pick<PagedListState<unknown>, 'query' | 'moreFailed' | 'more'>

/** For whoever is at the end of the list. */
export function useLoadOn({ query, moreFailed, more }: Loading, lineCount: number): () => void {
  // A hidden list has no height, and so would always be at its end.
  const isCovered = useContext(ArePagesCovered)
  const end = query.data?.end
  const asked = useRef<{ end: unknown; lineCount: number } | null>(null)

  const loadOn = () => {
    // After a failure only the button asks again, or an offline phone would never stop asking.
    if (isCovered || moreFailed) return
    asked.current = { end, lineCount }
    more()
  }
  // Rows may join a line that is there. Then nothing has moved, and the list doesn't say again that its end is in view.
  const goOn = useEffectEvent((_end: unknown) => {
    if (asked.current && asked.current.end !== end && asked.current.lineCount === lineCount) loadOn()
  })
  useEffect(() => goOn(end), [end])
  return loadOn
}
