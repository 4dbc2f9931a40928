import { useLayoutEffect, useRef } from 'react'
import { View, type ViewStyle } from 'react-native'
import { create } from 'zustand'

/** The second half of a double tap comes by then. */
export const DOUBLE_TAP_MS = 350
/** Whoever gets no answer taps again by then. */
export const IMPATIENT_MS = 800

/** Several may be up at once: the last one to end lets presses through. */
const useShields = create<{ count: number }>(() => ({ count: 0 }))
const addShields = (more: number) => useShields.setState(({ count }) => ({ count: count + more }))

/** After a press that makes something vanish: a double tap must not press what appears in its place. */
export function shieldPresses(ms = DOUBLE_TAP_MS): void {
  addShields(1)
  setTimeout(() => addShields(-1), ms)
}

/** For what leaves when a button on it is pressed. */
export function useShieldWhenLeaving(visible: boolean): void {
  const wasVisible = useRef(visible)
  useLayoutEffect(() => {
    if (wasVisible.current && !visible) shieldPresses()
    wasVisible.current = visible
  }, [visible])
}

/** Lies over the app and takes the presses. */
export const PressShield = ({ style }: { style: ViewStyle }) =>
  useShields(({ count }) => count > 0) && <View style={style} />
