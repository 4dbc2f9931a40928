import { useLayoutEffect, useRef, useState } from 'react'
import { type GestureResponderEvent, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'
import { create } from 'zustand'
import { useReady } from '../useReady'

/** The second half of a double tap comes by then. */
export const DOUBLE_TAP_MS = 350
/** By then, whoever was about to press has seen that something else stands there. */
export const SURPRISE_MS = 500
/** Whoever gets no answer taps again by then. */
export const IMPATIENT_MS = 800

/** Several may be up at once: the last one to end lets presses through. */
const useShields = create<{ count: number }>(() => ({ count: 0 }))
const addShields = (more: number) => useShields.setState(({ count }) => ({ count: count + more }))

/** After a press that makes something vanish: a double tap must not press what appears in its place. */
export function shieldPresses(): void {
  addShields(1)
  setTimeout(() => addShields(-1), DOUBLE_TAP_MS)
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

/**
 * Fills a button that rests. Otherwise a press on it would open the row or card on which it stands. `hitSlop`: as far as
 * the button's own, and over its border.
 */
export const RestingShield = ({ hitSlop }: Pick<ViewProps, 'hitSlop'>) => (
  <View collapsable={false} hitSlop={hitSlop} onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill} />
)

/** How far apart the two halves of a double tap may lie, to each side. */
const REACH = 40
let lastPlace = { left: 0, top: 0 }

/** For `onStartShouldSetResponderCapture` around the app: the touch stays with whatever it meets. */
export function notePress({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): false {
  lastPlace = { left: pageX - REACH, top: pageY - REACH }
  return false
}

/** For what has come at a press, and may leave by a key: then no double tap is under way. */
export function forgetPress(): void {
  lastPlace = { left: -2 * REACH, top: 0 }
}

/**
 * Lies over a layer that has just come, where somebody has pressed for it, however long drawing took. All around it
 * answers at once: who knows a menu by heart is as quick as a double tap. `top`: how far below the screen's edge the view
 * around it begins.
 */
export function SecondTapShield({ ms = DOUBLE_TAP_MS, top = 0 }) {
  const isOver = useReady(ms)
  const [place] = useState(() => ({ ...lastPlace, top: lastPlace.top - top }))
  return !isOver && <View style={[spot, place]} />
}

// Phones leave out an empty box, unless it has a `zIndex`. In browsers, the second click would mark texts.
const spot = { position: 'absolute', width: 2 * REACH, height: 2 * REACH, zIndex: 1, userSelect: 'none' } as ViewStyle
