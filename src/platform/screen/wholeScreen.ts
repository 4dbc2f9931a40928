import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation'
import { useEffect } from 'react'
import type { UseWholeScreen } from './wholeScreen.types'

export const useWholeScreen: UseWholeScreen = () =>
  useEffect(() => {
    unlockAsync().catch(() => {})
    return () => {
      lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {})
    }
  }, [])
