import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent, useRef } from 'react'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { AreLayersAway } from '../sheets/OverlayHost'
import type { PagedListState } from './usePagedList'

type Loading = Pick<PagedListState<unknown>, 'query' | 'moreFailed' | 'more'>

/** For whoever is at the end of the list. */
export function useLoadOn({ query, moreFailed, more }: Loading, lineCount: number): () => void {
  const page = useContext(NavigationContext)
  const isCovered = useContext(ArePagesCovered)
  const isAway = useContext(AreLayersAway)
  const end = query.data?.end
  const asked = useRef<{ end: unknown; lineCount: number } | null>(null)

  const loadOn = () => {
    // After a failure only the button asks again, or an offline phone would never stop asking.
    if (moreFailed) return
    asked.current = { end, lineCount }
    // A hidden list has no height, and so would always be at its end. Browsers hide it before its page hears of it.
    if (!isCovered && !isAway && page?.isFocused() !== false) more()
  }
  // Rows may join a line that is there. Then nothing has moved, and the list doesn't say again that its end is in view.
  const goOn = useEffectEvent((_end: unknown) => {
    if (asked.current && asked.current.end !== end && asked.current.lineCount === lineCount) loadOn()
  })
  useEffect(() => goOn(end), [end])
  return loadOn
}
