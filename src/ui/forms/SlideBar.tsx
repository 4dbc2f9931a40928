import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { useSharedValue } from 'react-native-reanimated'
import { createValueStore } from '@/core/valueStore'
import { colors, palette } from '../theme'

type SlideBarProps = {
  /** Between 0 and `max`. While a finger holds the bar, it follows the finger alone. */
  value: number
  max: number
  /** For screen readers. */
  name: string
  disabled?: boolean
  /** Of the part before the thumb. */
  color?: string
  /** `onSlide` comes at most once in so many milliseconds. */
  everyMs?: number
  /** While it is moved, from the first touch on. */
  onSlide?: (value: number) => void
  /** Once, with the value where it was let go. */
  onDone?: (value: number) => void
}

/** A bar to choose a value on: loudness, or the place in a song. */
export function SlideBar({
  value,
  max,
  name,
  disabled = false,
  color = colors.primary,
  everyMs = 0,
  onSlide,
  onDone,
}: SlideBarProps) {
  const width = useSharedValue(0)
  const toldAt = useSharedValue(Number.NEGATIVE_INFINITY)
  const [held, setHeld] = useState<number | null>(null)
  const [latest] = useState(() => createValueStore(0))

  const valueAt = (x: number) => (width.get() > 0 ? clamp(x / width.get(), 1) * max : 0)
  const slideTo = (x: number) => {
    const next = valueAt(x)
    setHeld(next)
    latest.set(next)
    const now = performance.now()
    if (now - toldAt.get() < everyMs) return
    toldAt.set(now)
    onSlide?.(next)
  }
  const drag = Gesture.Pan()
    .runOnJS(true)
    .enabled(!disabled && max > 0)
    .minDistance(0)
    // Fingers are thicker than the bar.
    .hitSlop({ vertical: 8 })
    .onBegin(({ x }) => slideTo(x))
    .onUpdate(({ x }) => slideTo(x))
    // Also when the system takes the touch away. After a mere tap, an iPhone no longer knows where it was.
    .onFinalize(() => {
      setHeld(null)
      toldAt.set(Number.NEGATIVE_INFINITY)
      onDone?.(latest.get())
    })

  const shown = clamp(held ?? value, max)
  const moveBy = (steps: number) => {
    if (disabled || max <= 0) return
    const next = clamp(value + (steps * max) / STEPS, max)
    onSlide?.(next)
    onDone?.(next)
  }
  const onKeyDown = (event: { nativeEvent: { key: string }; preventDefault: () => void }) => {
    const steps = keys[event.nativeEvent.key]
    if (!steps) return
    event.preventDefault()
    moveBy(steps)
  }
  const share = `${max > 0 ? (100 * shown) / max : 0}%` as const

  return (
    <GestureDetector gesture={drag}>
      <View
        accessible
        // With `role`, iPhones wouldn't let anybody adjust it.
        accessibilityRole="adjustable"
        accessibilityActions={actions}
        onAccessibilityAction={({ nativeEvent }) => moveBy(nativeEvent.actionName === 'increment' ? 1 : -1)}
        aria-label={name}
        aria-disabled={disabled}
        aria-valuemin={0}
        aria-valuemax={Math.round(max)}
        aria-valuenow={Math.round(shown)}
        tabIndex={disabled ? -1 : 0}
        // Browsers only.
        {...{ onKeyDown }}
        onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
        style={[styles.bar, disabled && styles.disabled]}
      >
        <View style={styles.line}>
          <View style={[styles.fill, { width: share, backgroundColor: color }]} />
        </View>
        <View style={[styles.thumb, disabled && styles.fixed, { left: share }]} />
      </View>
    </GestureDetector>
  )
}

const clamp = (value: number, max: number) => Math.min(Math.max(value || 0, 0), max)

/** Keys and screen readers move it by a twentieth. */
const STEPS = 20
const keys: Record<string, number | undefined> = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 }
const actions = [{ name: 'increment' }, { name: 'decrement' }]
const THUMB = 14

const styles = StyleSheet.create({
  bar: { height: 26, justifyContent: 'center', cursor: 'pointer' },
  disabled: { cursor: 'auto' },
  line: { height: 4, borderRadius: 2, overflow: 'hidden', backgroundColor: palette.glass.edge, pointerEvents: 'none' },
  fill: { height: 4 },
  thumb: {
    position: 'absolute',
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
    backgroundColor: colors.white,
    pointerEvents: 'none',
  },
  fixed: { opacity: 0.4 },
})
