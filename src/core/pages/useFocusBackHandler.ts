import { createContext, useContext, useEffect, useEffectEvent } from 'react'
import { onBack } from '@/platform/screen/onBack'
import type { BackHandler } from '@/platform/screen/onBack.types'
import { useUncovered } from './useUncovered'

/** True while something else covers all pages. They keep their focus, but back is not meant for them. */
export const ArePagesCovered = createContext(false)

/** Takes the back action while the calling page is in front, or in a layer above all pages. */
export function useFocusBackHandler(handler: BackHandler): void {
  const isInFront = useUncovered()
  const isCovered = useContext(ArePagesCovered)
  const handleBack = useEffectEvent(() => !isCovered && handler())

  useEffect(() => {
    if (isInFront) return onBack(() => handleBack())
  }, [isInFront])
}
