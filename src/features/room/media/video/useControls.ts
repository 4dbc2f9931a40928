import { useEffect, useState } from 'react'

const SHOWN_MS = 5000

/** The controls over a video: there from the start, and gone after a while without a touch. */
export function useControls() {
  const [shown, setShown] = useState<{ isHeld: boolean } | null>({ isHeld: false })

  useEffect(() => {
    if (!shown || shown.isHeld) return
    const timer = setTimeout(() => setShown(null), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [shown])

  return {
    isShown: shown !== null,
    toggle: () => setShown(shown ? null : { isHeld: false }),
    /** From now on for the whole time again. */
    keep: () => setShown({ isHeld: false }),
    /** Until `keep`: they don't vanish from under a finger. */
    hold: () => setShown((now) => (now?.isHeld ? now : { isHeld: true })),
  }
}
