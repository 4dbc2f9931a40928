import { useState } from 'react'
import { useAfter } from '@/core/useAfter'

/** False for the first moment: whatever is pressed by then was meant for something else. */
export function useReady(afterMs: number): boolean {
  const [isReady, setIsReady] = useState(false)
  useAfter(afterMs, () => setIsReady(true))
  return isReady
}
