import { useEffect } from 'react'
import { useInFront } from '@/core/pages/useInFront'
import { createValueStore, useStoreValue } from '@/core/valueStore'

const isLow = createValueStore(false)

export const useIsBubbleLow = (): boolean => useStoreValue(isLow)

/** For a page whose middle people need: while it is in front, the room's bubble waits at its foot. */
export function useLowBubble(): void {
  const isInFront = useInFront()
  useEffect(() => {
    if (!isInFront) return
    isLow.set(true)
    return () => isLow.set(false)
  }, [isInFront])
}
