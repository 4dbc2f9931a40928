import { useContext, useEffect, useEffectEvent, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import type Animated from 'react-native-reanimated'
import {
  type AnimatedRef,
  measure,
  type SharedValue,
  useAnimatedRef,
  useFrameCallback,
  useSharedValue,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { AtRest } from '../../lists/AtRest'
import { useSeen } from '../../useSeen'
import type { Movie } from './readMovie'

const LOOK_MS = 500

/**
 * Number of the frame to show in `view`, counted on the drawing thread. It stands still while nobody can see it:
 * lists keep many more animations than there are on the screen.
 */
export function useMovieFrame(
  { frames, rate }: Movie,
  loops: number,
  onEnd?: () => void,
): { frame: SharedValue<number>; view: AnimatedRef<Animated.View> } {
  const isSeen = useSeen()
  const { height: screenHeight } = useWindowDimensions()
  const isAtRest = useContext(AtRest)
  /** At rest it shows how it begins, at its end the last frame. */
  const [isStill, setStill] = useState(isAtRest && loops === 0)
  if (isStill && !isAtRest && loops === 0) setStill(false)
  const view = useAnimatedRef<Animated.View>()
  const frame = useSharedValue(0)
  const played = useSharedValue(0)
  const lookedAt = useSharedValue(0)
  const isOnScreen = useSharedValue(true)
  const end = useEffectEvent(() => onEnd?.())

  const clock = useFrameCallback(({ timestamp, timeSincePreviousFrame }) => {
    const before = played.get()
    const now = before + ((timeSincePreviousFrame ?? 0) * rate) / 1000
    const rounds = loops || (isAtRest ? Math.ceil(before / frames) : Number.POSITIVE_INFINITY)
    if (now >= rounds * frames) {
      played.set(rounds * frames)
      frame.set(loops > 0 ? frames - 1 : 0)
      scheduleOnRN(setStill, true)
      return
    }
    played.set(now)
    if (timestamp > lookedAt.get() + LOOK_MS) {
      lookedAt.set(timestamp)
      const place = measure(view)
      isOnScreen.set(!place || (place.pageY < screenHeight && place.pageY + place.height > 0))
    }
    if (isOnScreen.get()) frame.set(Math.floor(now) % frames)
  }, false)

  useEffect(() => {
    clock.setActive(isSeen && !isStill)
  }, [clock, isSeen, isStill])

  useEffect(() => {
    if (isStill && loops > 0) end()
  }, [isStill, loops])

  return { frame, view }
}
