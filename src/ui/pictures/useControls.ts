import { useState } from 'react'
import { useAfter } from '@/core/useAfter'

/** The controls over a video: there from the start, and gone so long after the last touch. `staysFirst`: after the first one. */
export function useControls(shownMs: number, staysFirst = false) {
  const [shown, setShown] = useState<{ isHeld: boolean } | null>({ isHeld: staysFirst })

  useAfter(shown !== null && !shown.isHeld && shownMs, () => setShown(null), shown)

  return {
    isShown: shown !== null,
    toggle: () => setShown(shown ? null : { isHeld: false }),
    /** From now on for the whole time again. */
    keep: () => setShown({ isHeld: false }),
    /** Until `keep`: they don't vanish from under a finger. */
    hold: () => setShown((now) => (now?.isHeld ? now : { isHeld: true })),
  }
}
