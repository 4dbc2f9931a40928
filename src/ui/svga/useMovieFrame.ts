import { useEffect, useEffectEvent, useState } from 'react'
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
import { useSeen } from '../useSeen'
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
  const [isOver, setIsOver] = useState(false)
  const view = useAnimatedRef<Animated.View>()
  const frame = useSharedValue(0)
  const played = useSharedValue(0)
  const lookedAt = useSharedValue(0)
  const isOnScreen = useSharedValue(true)
  const end = useEffectEvent(() => onEnd?.())

  const clock = useFrameCallback(({ timestamp, timeSincePreviousFrame }) => {
    const now = played.get() + ((timeSincePreviousFrame ?? 0) * rate) / 1000
    played.set(now)
    if (loops > 0 && now >= loops * frames) {
      frame.set(frames - 1)
      scheduleOnRN(setIsOver, true)
      return
    }
    if (timestamp > lookedAt.get() + LOOK_MS) {
      lookedAt.set(timestamp)
      const place = measure(view)
      isOnScreen.set(!place || (place.pageY < screenHeight && place.pageY + place.height > 0))
    }
    if (isOnScreen.get()) frame.set(Math.floor(now) % frames)
  }, false)

  useEffect(() => {
    clock.setActive(isSeen && !isOver)
  }, [clock, isSeen, isOver])

  useEffect(() => {
    if (isOver) end()
  }, [isOver])

  return { frame, view }
}
