import { useEffect } from 'react'
import { useWindowDimensions } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets'
import { useAfter } from '@/core/useAfter'

export const SHOW_MS = 4000

const ABOVE = -120
const spring = { stiffness: 375, damping: 31, mass: 1 }

/**
 * How a toast comes, follows the finger and leaves. It leaves by itself after a while, drag or no drag.
 * `onGone` is called once, when nothing of it can be seen any more.
 */
export function useToastMotion(onGone: () => void) {
  const { width } = useWindowDimensions()
  const x = useSharedValue(0)
  const y = useSharedValue(ABOVE)
  const opacity = useSharedValue(0)
  const isLeaving = useSharedValue(false)
  /** Where the finger came down. */
  const from = useSharedValue(0)

  // To the left (-1), to the right (1) or upwards (0). Decided on the thread that follows the finger:
  // of a swipe and the timer at the same moment only the first counts.
  const leave = (aside: number) => {
    'worklet'
    if (isLeaving.get()) return
    isLeaving.set(true)
    const end = () => {
      'worklet'
      scheduleOnRN(onGone)
    }
    if (aside) {
      x.set(withTiming(aside * width, { duration: 200 }, end))
    } else {
      opacity.set(withTiming(0, { duration: 250 }))
      y.set(withTiming(ABOVE, { duration: 250 }, end))
    }
  }
  const dismiss = () => scheduleOnUI(leave, 0)

  const drag = Gesture.Pan()
    // Less than that is a tap.
    .activeOffsetX([-8, 8])
    .onBegin(({ absoluteX }) => from.set(absoluteX))
    .onUpdate(({ translationX }) => {
      if (isLeaving.get()) return
      x.set(translationX)
      opacity.set(1 - 0.6 * Math.min(Math.abs(translationX) / (0.3 * width), 1))
    })
    .onEnd(({ absoluteX }) => {
      // Of a quick swipe the card follows only the second half.
      const way = absoluteX - from.get()
      if (Math.abs(way) >= 0.3 * width) return leave(Math.sign(way))
      if (isLeaving.get()) return
      x.set(withSpring(0, spring))
      opacity.set(withTiming(1, { duration: 150 }))
    })

  useAfter(SHOW_MS, dismiss)
  useEffect(() => {
    y.set(withSpring(0, spring))
    opacity.set(withTiming(1, { duration: 200 }))
  }, [y, opacity])

  const style = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateX: x.get() }, { translateY: y.get() }],
  }))

  /** In a browser a drag ends in a click, too. */
  const isDragged = () => x.get() !== 0

  return { style, drag, dismiss, isDragged }
}
