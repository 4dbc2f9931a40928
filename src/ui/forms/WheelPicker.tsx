import { StyleSheet, Text, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import { withAlpha } from '../colorMath'
import { GradientBox } from '../GradientBox'
import { colors, typography } from '../theme'
import { ROWS_ABOVE, useWheelTurning } from './useWheelTurning'

export type WheelPickerProps = {
  labels: readonly string[]
  /** Which of them stands in the middle. */
  value: number
  /** Comes as soon as it is known where the wheel will stop. It turns back when `value` doesn't follow. */
  onChange: (value: number) => void
  /** What is chosen here, for screen readers. */
  name?: string
}

/** A wheel of texts, turned by finger, mouse or keys. Several of them side by side make a date. */
export function WheelPicker({ labels, value, onChange, name }: WheelPickerProps) {
  const { style, gesture, turnBy, onKeyDown, onWheel } = useWheelTurning({
    rows: labels.length,
    rowHeight: ROW,
    value,
    onChange,
  })

  return (
    <GestureDetector gesture={gesture}>
      <View
        accessible
        accessibilityRole="adjustable"
        accessibilityActions={actions}
        onAccessibilityAction={({ nativeEvent }) => turnBy(nativeEvent.actionName === 'increment' ? 1 : -1)}
        aria-label={name}
        aria-valuemin={0}
        aria-valuemax={labels.length - 1}
        aria-valuenow={value}
        aria-valuetext={labels[value]}
        tabIndex={0}
        // Browsers only.
        {...{ onKeyDown, onWheel }}
        style={styles.wheel}
      >
        <View style={styles.middle} />
        <Animated.View style={style}>
          {labels.map((label) => (
            <View key={label} style={styles.row}>
              <Text numberOfLines={1} style={styles.label}>
                {label}
              </Text>
            </View>
          ))}
        </Animated.View>
        <GradientBox colors={shade} style={[styles.shade, styles.top]} />
        <GradientBox colors={shade} start={below} end={above} style={[styles.shade, styles.bottom]} />
      </View>
    </GestureDetector>
  )
}

const ROW = 44
const actions = [{ name: 'increment' }, { name: 'decrement' }]
const above = { x: 0.5, y: 0 }
const below = { x: 0.5, y: 1 }
const shade = [colors.background, withAlpha(colors.background, 0.45)] as const

const styles = StyleSheet.create({
  wheel: {
    flexGrow: 1,
    height: ROW * (2 * ROWS_ABOVE + 1),
    overflow: 'hidden',
    backgroundColor: colors.background,
    userSelect: 'none',
    // The frame around several wheels would cut it off.
    outlineOffset: -2,
    outlineColor: colors.primary,
  },
  middle: {
    position: 'absolute',
    top: ROW * ROWS_ABOVE,
    left: 0,
    right: 0,
    height: ROW,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.primaryBorder,
    backgroundColor: colors.primaryFade,
  },
  // Large letters make the line higher, but not the row.
  row: { height: ROW, justifyContent: 'center' },
  label: { ...typography.xl, color: colors.text, textAlign: 'center' },
  shade: { position: 'absolute', left: 0, right: 0, height: ROW * ROWS_ABOVE, pointerEvents: 'none' },
  top: { top: 0 },
  bottom: { bottom: 0 },
})
