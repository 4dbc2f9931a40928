import { useEffect } from 'react'
import { Gesture } from 'react-native-gesture-handler'
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets'

type Wheel = { rows: number; rowHeight: number; value: number; onChange: (value: number) => void }

/** Rows before the one in the middle. */
export const ROWS_ABOVE = 2

/** How a wheel follows finger, mouse and keys. It always comes to rest on a row. */
export function useWheelTurning({ rows, rowHeight, value, onChange }: Wheel) {
  /** The row in the middle; between two rows while it turns. */
  const position = useSharedValue(value)
  /** Where it will stop. */
  const target = useSharedValue(value)
  /** `value`, for the thread that turns the wheel. */
  const chosen = useSharedValue(value)
  const from = useSharedValue(0)
  const scrolled = useSharedValue(0)

  useEffect(() => {
    chosen.set(value)
    if (target.get() === value) return
    target.set(value)
    position.set(withTiming(value, calm))
  }, [value, chosen, target, position])

  // The choice counts as soon as it is known where the wheel will stop, so a quick "Done" takes the right one.
  const turnTo = (row: number, timing?: typeof calm) => {
    'worklet'
    const stop = Math.round(Math.min(Math.max(row, 0), rows - 1))
    if (target.get() !== stop) scheduleOnRN(onChange, stop)
    target.set(stop)
    const turnBack = (hasArrived?: boolean) => {
      'worklet'
      if (!hasArrived || chosen.get() === stop) return
      target.set(chosen.get())
      position.set(withTiming(chosen.get(), calm))
    }
    position.set(withTiming(stop, timing ?? calm, turnBack))
  }
  const turnBy = (steps: number) => scheduleOnUI(turnTo, target.get() + steps)

  const drag = Gesture.Pan()
    .minDistance(4)
    .onStart(() => from.set(position.get()))
    .onUpdate(({ translationY }) => {
      const row = from.get() - translationY / rowHeight
      const held = Math.min(Math.max(row, 0), rows - 1)
      // Beyond its ends it resists.
      position.set(held + (row - held) * 0.3)
    })
    .onEnd(({ velocityY }) => {
      const way = (-velocityY / rowHeight) * 0.25
      turnTo(position.get() + way, Math.abs(way) < 0.5 ? calm : fling)
    })
  const tap = Gesture.Tap().onEnd(({ y }, isTap) => {
    if (isTap) turnTo(Math.round(position.get()) + Math.floor(y / rowHeight) - ROWS_ABOVE)
  })

  const style = useAnimatedStyle(() => ({
    transform: [{ translateY: (ROWS_ABOVE - position.get()) * rowHeight }],
  }))

  return {
    style,
    turnBy,
    gesture: Gesture.Race(drag, tap),

    onKeyDown(event: { nativeEvent: { key: string }; preventDefault: () => void }) {
      const steps = keys[event.nativeEvent.key]
      if (!steps) return
      event.preventDefault()
      turnBy(steps)
    },

    /** One notch of a mouse is one row. Touchpads send many small ways instead. */
    onWheel({ deltaY }: { deltaY: number }) {
      const way = scrolled.get() + deltaY
      const isRow = Math.abs(way) >= rowHeight
      scrolled.set(isRow ? 0 : way)
      if (isRow) turnBy(Math.sign(way))
    },
  }
}

const calm = { duration: 250, easing: Easing.out(Easing.cubic) }
/** Begins as fast as the finger left. */
const fling = { ...calm, duration: 750 }

const keys: Record<string, number | undefined> = {
  ArrowUp: -1,
  ArrowDown: 1,
  PageUp: -5,
  PageDown: 5,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
}
