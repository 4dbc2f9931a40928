import { useContext } from 'react'
import { ArePagesCovered } from './useFocusBackHandler'
import { useUncovered } from './useUncovered'

/** False while another page, or a room, covers the page around the caller. */
export function useInFront(): boolean {
  const isCovered = useContext(ArePagesCovered)
  return useUncovered() && !isCovered
}
