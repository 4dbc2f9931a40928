import type { BoardPeriod } from '@protocol/rankings'
import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { swallowClick } from '@/platform/screen/swallowClick'
import { periods } from './boards'

/** A finger that goes less far changes nothing. */
const SWIPE = 45

type Shown = {
  period: BoardPeriod
  /** The side it comes in from: 1 for a later period, -1 for an earlier one. */
  from: number
}

/** The chosen period. Its content makes room to one side, and the next one's comes in from the other. */
export function usePeriods() {
  const { width } = useWindowDimensions()
  const [shown, setShown] = useState<Shown>({ period: 'daily', from: 0 })
  /** In widths of the window. */
  const place = useSharedValue(0)
  const isSliding = useSharedValue(false)
  /** Where the finger came down. */
  const start = useSharedValue(0)

  // Only once it is drawn: the old content would flash up on the other side.
  const comeIn = useEffectEvent(() => {
    place.set(shown.from)
    place.set(withTiming(0, { duration: 250, easing: Easing.out(Easing.cubic) }, () => isSliding.set(false)))
  })
  useLayoutEffect(() => {
    if (shown.from) comeIn()
  }, [shown])

  function choose(period: BoardPeriod | undefined) {
    const from = period ? Math.sign(periods.indexOf(period) - periods.indexOf(shown.period)) : 0
    if (!period || !from || isSliding.get()) return
    isSliding.set(true)
    place.set(
      withTiming(-from, { duration: 170, easing: Easing.in(Easing.cubic) }, () =>
        scheduleOnRN(setShown, { period, from }),
      ),
    )
  }

  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-16, 16])
    // What goes more up or down than that scrolls the board.
    .failOffsetY([-10, 10])
    .onBegin(({ absoluteX }) => start.set(absoluteX))
    .onEnd(({ absoluteX }, isDone) => {
      swallowClick()
      const way = absoluteX - start.get()
      if (isDone && Math.abs(way) >= SWIPE) choose(periods[periods.indexOf(shown.period) - Math.sign(way)])
    })

  const style = useAnimatedStyle(() => ({ transform: [{ translateX: place.get() * width }] }))
  return { period: shown.period, choose, swipe, style }
}
