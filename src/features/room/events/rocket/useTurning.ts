import { useEffect, useEffectEvent, useState } from 'react'
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

const FLIP_MS = 300

/** A card that turns whenever another side is `wanted`: `side` changes when nobody can see its face. */
export function useTurning<Side>(wanted: Side) {
  const width = useSharedValue(1)
  const [side, setSide] = useState(wanted)
  const isTurning = side !== wanted
  const change = useEffectEvent(() => setSide(wanted))

  useEffect(() => {
    let isCurrent = true
    const show = () => {
      if (isCurrent) change()
    }
    const timing = { duration: FLIP_MS, easing: Easing.linear }
    width.set(
      withTiming(isTurning ? 0 : 1, timing, (hasFinished) => {
        if (hasFinished && isTurning) scheduleOnRN(show)
      }),
    )
    return () => {
      isCurrent = false
    }
  }, [isTurning, width])

  return { side, turning: useAnimatedStyle(() => ({ transform: [{ scaleX: width.get() }] })) }
}
