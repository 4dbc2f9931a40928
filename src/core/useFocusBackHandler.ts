import { useIsFocused } from '@react-navigation/native'
import { createContext, useContext, useEffect, useEffectEvent } from 'react'
import { onBack } from '@/platform/onBack'
import type { BackHandler } from '@/platform/onBack.types'

/** True while something else covers all pages. They keep their focus, but back is not meant for them. */
export const ArePagesCovered = createContext(false)

/** Takes the back action while the calling screen has focus. */
export function useFocusBackHandler(handler: BackHandler): void {
  const isFocused = useIsFocused()
  const isCovered = useContext(ArePagesCovered)
  const handleBack = useEffectEvent(() => !isCovered && handler())

  useEffect(() => {
    if (isFocused) return onBack(() => handleBack())
  }, [isFocused])
}
