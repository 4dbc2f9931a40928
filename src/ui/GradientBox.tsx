import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'

type Point = { x: number; y: number }

export type GradientBoxProps = ViewProps & {
  colors: readonly [string, string, ...string[]]
  /** Fractions of the box. Without them the gradient runs from top to bottom. */
  start?: Point
  end?: Point
  locations?: readonly [number, number, ...number[]]
  children?: ReactNode
}

/** A box filled by a linear gradient. */
export function GradientBox({ colors, start, end, locations, style, children, ...view }: GradientBoxProps) {
  return (
    <View {...view} style={style}>
      <LinearGradient
        colors={colors}
        start={start}
        end={end}
        locations={locations}
        style={[StyleSheet.absoluteFill, styles.untouchable, cornersOf(StyleSheet.flatten(style))]}
      />
      {children}
    </View>
  )
}

/** The gradient is rounded by itself: clipping the whole box would cut off its shadow and whatever sticks out. */
function cornersOf(style: ViewStyle = {}): ViewStyle {
  const { borderRadius, borderTopLeftRadius, borderTopRightRadius, borderBottomLeftRadius, borderBottomRightRadius } =
    style
  return { borderRadius, borderTopLeftRadius, borderTopRightRadius, borderBottomLeftRadius, borderBottomRightRadius }
}

const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
})
