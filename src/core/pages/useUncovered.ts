import { NavigationContext } from '@react-navigation/native'
import { useContext, useSyncExternalStore } from 'react'

/** False while another page covers the one around the caller. Layers belong to no page: they always count as uncovered. */
export function useUncovered(): boolean {
  const page = useContext(NavigationContext)
  const subscribe = (onChange: () => void) => {
    const stopFocus = page?.addListener('focus', onChange)
    const stopBlur = page?.addListener('blur', onChange)
    return () => {
      stopFocus?.()
      stopBlur?.()
    }
  }
  return useSyncExternalStore(subscribe, () => page?.isFocused() ?? true)
}
