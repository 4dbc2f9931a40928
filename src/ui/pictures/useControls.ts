import { useEffect, useState } from 'react'

/** The controls over a video: there from the start, and gone so long after the last touch. `staysFirst`: after the first one. */
export function useControls(shownMs: number, staysFirst = false) {
  const [shown, setShown] = useState<{ isHeld: boolean } | null>({ isHeld: staysFirst })

  useEffect(() => {
    if (!shown || shown.isHeld) return
    const timer = setTimeout(() => setShown(null), shownMs)
    return () => clearTimeout(timer)
  }, [shown, shownMs])

  return {
    isShown: shown !== null,
    toggle: () => setShown(shown ? null : { isHeld: false }),
    /** From now on for the whole time again. */
    keep: () => setShown({ isHeld: false }),
    /** Until `keep`: they don't vanish from under a finger. */
    hold: () => setShown((now) => (now?.isHeld ? now : { isHeld: true })),
  }
}
