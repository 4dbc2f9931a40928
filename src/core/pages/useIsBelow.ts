import { useSyncExternalStore } from 'react'
import { isBelow, navigationRef } from './navigation'

const subscribe = (onChange: () => void) => navigationRef.addListener('state', onChange)

/** True while another page lies above the one with this key. */
export const useIsBelow = (key: string | undefined): boolean => useSyncExternalStore(subscribe, () => isBelow(key))
