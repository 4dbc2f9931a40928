import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { dropHeldPress } from '@/platform/screen/dropHeldPress'

const HOLD_MS = 500
/** The longer it is held, the faster it taps. */
const paces: [beforeMs: number, tapsPerSecond: number][] = [
  [2000, 3],
  [4000, 4],
  [6000, 5],
  [Number.POSITIVE_INFINITY, 6],
]

const pauseAfter = (heldMs: number) => 1000 / (paces.find(([beforeMs]) => heldMs < beforeMs)?.[1] ?? 1)

/**
 * Props for a `Pressable` that taps on and on while it is held. `tap` answers whether another one makes sense.
 * A press that begins before `isSeen` was meant for what stood in this place: it counts from then on, if it is held.
 */
export function useHeldPress(tap: () => boolean, isSeen: boolean) {
  // An object of its own for each press: the next may begin before the end of the last has been told.
  const [press, setPress] = useState<object | null>(null)
  const isDown = useRef(false)
  /** Its end doesn't tap. */
  const isSpent = useRef(false)
  const repeat = useEffectEvent(() => {
    isSpent.current = true
    return tap()
  })

  useEffect(() => {
    if (!press || !isSeen) return
    const start = performance.now() + HOLD_MS
    const next = () => {
      if (repeat()) timer = setTimeout(next, pauseAfter(performance.now() - start))
    }
    let timer = setTimeout(next, HOLD_MS)
    return () => clearTimeout(timer)
  }, [press, isSeen])

  useEffect(() => () => (isDown.current ? dropHeldPress() : undefined), [])

  return {
    onPressIn: () => {
      isDown.current = true
      isSpent.current = !isSeen
      setPress({})
    },
    onPressOut: () => {
      isDown.current = false
      setPress(null)
    },
    // Comes alone from screen readers, and at the end of a hold too.
    onPress: () => {
      if (!isSpent.current && isSeen) tap()
      isSpent.current = false
    },
    // Browsers open no menu over what knows long presses. This one never comes.
    onLongPress: () => {},
    delayLongPress: 3_600_000,
    // The touch stays here, wherever the finger slides.
    cancelable: false,
    pressRetentionOffset: 1000,
  }
}
