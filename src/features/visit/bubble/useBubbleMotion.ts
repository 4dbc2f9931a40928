import { useEffect, useEffectEvent } from 'react'
import { Gesture } from 'react-native-gesture-handler'
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { type BubbleRest, type BubbleRules, bubblePlace, restAfterDrop, type Size } from './bubblePlace'

const spring = { stiffness: 447.4, damping: 25, mass: 1 }

/** How the bubble follows finger and mouse, and where it comes to rest. */
export function useBubbleMotion(rest: BubbleRest, area: Size, onRest: (rest: BubbleRest) => void, rules: BubbleRules) {
  const place = bubblePlace(rest, area, rules)
  const x = useSharedValue(place.x)
  const y = useSharedValue(place.y)
  /** Where the finger came down, then how far the bubble lies from the finger. */
  const grip = useSharedValue({ x: 0, y: 0 })
  const isDragged = useSharedValue(false)

  // At once, or a window that shrinks would leave it behind for a moment.
  const hold = useEffectEvent((now: Size) => {
    const held = bubblePlace(rest, now, rules)
    x.set(held.x)
    y.set(held.y)
  })
  useEffect(() => hold(area), [area])

  const settle = (next: BubbleRest) => {
    onRest(next)
    // In a browser a drag ends in a click, which comes before any timer.
    setTimeout(() => isDragged.set(false))
  }

  const drag = Gesture.Pan()
    .activeOffsetX([-rules.tapPx, rules.tapPx])
    .activeOffsetY([-rules.tapPx, rules.tapPx])
    .onBegin(({ absoluteX, absoluteY }) => grip.set({ x: absoluteX, y: absoluteY }))
    .onStart(() => {
      isDragged.set(true)
      const finger = grip.get()
      grip.set({ x: x.get() - finger.x, y: y.get() - finger.y })
    })
    .onUpdate(({ absoluteX, absoluteY }) => {
      x.set(absoluteX + grip.get().x)
      y.set(absoluteY + grip.get().y)
    })
    // Also when the system takes the touch away.
    .onEnd(() => {
      const next = restAfterDrop({ x: x.get(), y: y.get() }, area, rules)
      const target = bubblePlace(next, area, rules)
      x.set(withSpring(target.x, spring))
      y.set(withSpring(target.y, spring))
      scheduleOnRN(settle, next)
    })

  const style = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }, { translateY: y.get() }] }))

  return { style, drag, wasDragged: () => isDragged.get() }
}
