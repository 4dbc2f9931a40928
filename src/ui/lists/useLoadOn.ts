import { useContext, useEffect, useEffectEvent, useRef } from 'react'
import { useInFront } from '@/core/pages/useInFront'
import { AreLayersAway } from '../sheets/OverlayHost'
import type { PagedListState } from './usePagedList'

type Loading = Pick<PagedListState<unknown>, 'query' | 'moreFailed' | 'more'>

/** For whoever is at the end of the list. */
export function useLoadOn({ query, moreFailed, more }: Loading, lineCount: number): () => void {
  const isInFront = useInFront()
  const isSeen = !useContext(AreLayersAway) && isInFront
  const end = query.data?.end
  /** How many lines there were when their end came into view. The list says it once. */
  const endsAt = useRef<number | null>(null)

  const loadOn = () => {
    // After a failure only the button asks again, or an offline phone would never stop asking.
    if (moreFailed) return
    endsAt.current = lineCount
    if (isSeen) more()
  }
  // The end is still in view when rows have only joined a line that is there, and when the list comes back into view.
  const goOn = useEffectEvent((_end: unknown, _isSeen: boolean) => {
    if (endsAt.current === lineCount) loadOn()
    else endsAt.current = null
  })
  useEffect(() => goOn(end, isSeen), [end, isSeen])
  return loadOn
}
