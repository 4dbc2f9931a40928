import { StyleSheet, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { COMBO_DURATION_MS } from './combo'

type Props = { size: number; color: string; track: string }

/** The time that is left: empties from the top, against the clock. Drawn afresh, it is full again. */
export function ComboRing({ size, color, track }: Props) {
  const circle = { width: size, height: size, borderRadius: size / 2 }
  return (
    <View style={[styles.ring, { width: size, height: size }]}>
      <View style={[styles.line, circle, { borderColor: track }]} />
      <Half side="left" size={size} color={color} />
      <Half side="right" size={size} color={color} />
      <Animated.View style={[styles.turning, styles.spark]}>
        <View style={[styles.dot, { backgroundColor: color, boxShadow: `0 0 6px 1px ${color}` }]} />
      </Animated.View>
    </View>
  )
}

/** Half a circle that turns out of its own half of the box, which cuts off the rest. */
function Half({ side, size, color }: { side: 'left' | 'right'; size: number; color: string }) {
  // Half a point more, or a hair of nothing shows between the two.
  const half = { width: size / 2 + 0.5, height: size, [side]: 0 }
  const whole = { width: size, height: size, [side]: 0 }
  return (
    <View style={[styles.half, half]}>
      <Animated.View style={[styles.whole, whole, styles[side]]}>
        <View style={[styles.half, half]}>
          <View style={[styles.line, whole, { borderRadius: size / 2, borderColor: color }]} />
        </View>
      </Animated.View>
    </View>
  )
}

const THICKNESS = 4

const emptying = {
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '-180deg' }] } },
  animationDuration: COMBO_DURATION_MS / 2,
  animationTimingFunction: 'linear',
  animationFillMode: 'both',
} as const

const styles = {
  ...StyleSheet.create({
    ring: { position: 'absolute' },
    line: { position: 'absolute', borderWidth: THICKNESS },
    half: { position: 'absolute', top: 0, overflow: 'hidden' },
    whole: { position: 'absolute', top: 0 },
    turning: { ...StyleSheet.absoluteFill, alignItems: 'center' },
    dot: { width: THICKNESS + 2, height: THICKNESS + 2, marginTop: -1, borderRadius: THICKNESS },
  }),
  ...css.create({
    left: emptying,
    right: { ...emptying, animationDelay: COMBO_DURATION_MS / 2 },
    spark: {
      ...emptying,
      animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '-360deg' }] } },
      animationDuration: COMBO_DURATION_MS,
    },
  }),
}
