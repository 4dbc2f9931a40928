import { NavigationContext } from '@react-navigation/native'
import { useContext, useSyncExternalStore } from 'react'
import { useSurfaceVisible } from './useSurfaceVisible'

/** `wanted`, but false while another page covers the one around the caller, or the app is in the background: for endless animations. */
export const useSeen = (wanted = true): boolean => useSurfaceVisible(useUncovered() && wanted)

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
