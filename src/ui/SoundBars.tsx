import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated from 'react-native-reanimated'
import { useLoop } from './useLoop'

export type SoundBarsProps = {
  /** One for each bar. */
  colors: readonly string[]
  width: number
  height: number
  gap?: number
  style?: StyleProp<ViewStyle>
}

/** Bars that dance as if to somebody's voice. */
export function SoundBars({ colors, width, height, gap = 2, style }: SoundBarsProps) {
  const loop = useLoop()
  return (
    <View style={[styles.row, { gap }, style]}>
      {colors.map((backgroundColor, i) => (
        <Animated.View
          key={i}
          style={[{ width, height, borderRadius: width / 2, backgroundColor }, loop(dance, 2 * (300 + 50 * i), 50 * i)]}
        />
      ))}
    </View>
  )
}

const dance = {
  from: { transform: [{ scaleY: 0.3 }] },
  '50%': { transform: [{ scaleY: 1 }] },
  to: { transform: [{ scaleY: 0.3 }] },
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'none' },
})
