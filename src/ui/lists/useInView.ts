import { useContext, useSyncExternalStore } from 'react'
import { ShownItems } from './shownItems'
import type { UseInView } from './useInView.types'

export const useInView: UseInView = (itemId) => {
  const shown = useContext(ShownItems)
  return useSyncExternalStore(
    (onChange) => shown?.subscribe(onChange) ?? (() => {}),
    () => shown?.get().has(itemId) ?? true,
  )
}
