import { useEffect, useState } from 'react'

/** False for the first moment: whatever is pressed by then was meant for something else. */
export function useReady(afterMs: number): boolean {
  const [isReady, setIsReady] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsReady(true), afterMs)
    return () => clearTimeout(timer)
  }, [afterMs])
  return isReady
}
