import type { StyleProp, ViewStyle } from 'react-native'

type Point = { x: number; y: number }

export type GradientProps = {
  colors: readonly [string, string, ...string[]]
  /** Fractions of the box. Without them the gradient runs from top to bottom. */
  start?: Point
  end?: Point
  locations?: readonly [number, number, ...number[]]
  style?: StyleProp<ViewStyle>
}
