import { useLayoutEffect, useRef } from 'react'
import { View, type ViewStyle } from 'react-native'
import { create } from 'zustand'

/** The second half of a double tap comes by then. */
export const DOUBLE_TAP_MS = 350

const useShield = create<{ isUp: boolean }>(() => ({ isUp: false }))
let timer: ReturnType<typeof setTimeout> | undefined

/** After a press that makes something vanish: a double tap must not press what appears in its place. */
export function shieldPresses(): void {
  clearTimeout(timer)
  timer = setTimeout(() => useShield.setState({ isUp: false }), DOUBLE_TAP_MS)
  useShield.setState({ isUp: true })
}

/** For what leaves when a button on it is pressed. */
export const useShieldWhenLeaving = (visible: boolean) => useShieldWhenOther(visible, !visible)

/** For what turns into something else by itself: a press that was meant for the one before must not meet the next. */
export function useShieldWhenOther(shown: unknown, isNeeded = true): void {
  const before = useRef(shown)
  useLayoutEffect(() => {
    if (before.current !== shown && isNeeded) shieldPresses()
    before.current = shown
  }, [shown, isNeeded])
}

/** Lies over the app and takes the presses. */
export const PressShield = ({ style }: { style: ViewStyle }) => useShield(({ isUp }) => isUp) && <View style={style} />
