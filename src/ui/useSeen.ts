import { NavigationContext } from '@react-navigation/native'
import { useContext, useSyncExternalStore } from 'react'
import { useSurfaceVisible } from './useSurfaceVisible'

/**
 * `wanted`, but false while another page covers the one around the caller, or the app is in the background.
 * Endless animations rest by it. Layers that belong to no page always count as uncovered.
 */
export function useSeen(wanted = true): boolean {
  const page = useContext(NavigationContext)
  const subscribe = (onChange: () => void) => {
    const stopFocus = page?.addListener('focus', onChange)
    const stopBlur = page?.addListener('blur', onChange)
    return () => {
      stopFocus?.()
      stopBlur?.()
    }
  }
  const isUncovered = useSyncExternalStore(subscribe, () => page?.isFocused() ?? true)
  return useSurfaceVisible(wanted && isUncovered)
}
