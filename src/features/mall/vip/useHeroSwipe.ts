import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import {
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

type Step = 1 | -1

type SwipeOptions = {
  hasBefore: boolean
  hasAfter: boolean
  onTurn: (step: Step) => void
}

const back = { stiffness: 411, damping: 22, mass: 1 }
const comeIn = { stiffness: 310, damping: 25, mass: 1 }

/** A block that follows the finger sideways and fades. Let go far enough, or fast enough, it makes room for the next one. */
export function useHeroSwipe({ hasBefore, hasAfter, onTurn }: SwipeOptions) {
  const { width } = useWindowDimensions()
  const offset = useSharedValue(0)
  /** Where the finger came down. */
  const from = useSharedValue(0)
  const isTurning = useSharedValue(false)
  const [arrival, setArrival] = useState<{ step: Step } | null>(null)

  // Only once the next one is drawn does it come in: the old one would flash up on the other side.
  const arrive = useEffectEvent((step: Step) => {
    offset.set(step * width)
    offset.set(withSpring(0, comeIn))
    // The next swipe may catch it on its way.
    isTurning.set(false)
  })
  useLayoutEffect(() => {
    if (arrival) arrive(arrival.step)
  }, [arrival])

  const turn = (step: Step) => {
    onTurn(step)
    setArrival({ step })
  }

  const drag = Gesture.Pan()
    .activeOffsetX([-10, 10])
    // What goes more up or down than that scrolls the page.
    .failOffsetY([-7, 7])
    .onBegin(({ absoluteX }) => from.set(absoluteX))
    .onChange(({ absoluteX, changeX }) => {
      if (isTurning.get()) return
      const isFree = absoluteX > from.get() ? hasBefore : hasAfter
      offset.set(offset.get() + (isFree ? changeX : 0.35 * changeX))
    })
    .onEnd(({ absoluteX, velocityX }, isDone) => {
      if (isTurning.get()) return
      const way = absoluteX - from.get()
      const isMeant = Math.abs(way) > 0.22 * width || Math.abs(velocityX) > 400
      if (!isDone || !isMeant || !(way > 0 ? hasBefore : hasAfter)) {
        offset.set(withSpring(0, back))
        return
      }
      isTurning.set(true)
      offset.set(withTiming(Math.sign(way) * width, { duration: 180 }, () => scheduleOnRN(turn, way > 0 ? -1 : 1)))
    })

  const style = useAnimatedStyle(() => ({
    opacity: interpolate(Math.abs(offset.get()), [0, width / 2, width], [1, 0.45, 0], Extrapolation.CLAMP),
    transform: [{ translateX: offset.get() }],
  }))

  return { drag, style }
}
