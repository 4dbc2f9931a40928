import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { onBack } from '@/platform/onBack'
import type { BackHandler } from '@/platform/onBack.types'

/** Takes the back action while the calling screen has focus. */
export function useFocusBackHandler(handler: BackHandler): void {
  const isFocused = useIsFocused()
  const handleBack = useEffectEvent(handler)

  useEffect(() => {
    if (isFocused) return onBack(() => handleBack())
  }, [isFocused])
}
