import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'

/** True while the app is in front; false also beneath a system dialog. */
export const useAppActive = (): boolean => useSyncExternalStore(subscribe, isActive)

/** `visible`, but false while nobody can see the app: for animations and read marks. */
export const useSurfaceVisible = (visible: boolean): boolean => useAppActive() && visible

function subscribe(onChange: () => void): () => void {
  const subscription = AppState.addEventListener('change', onChange)
  return () => subscription.remove()
}

const isActive = () => AppState.currentState === 'active'
