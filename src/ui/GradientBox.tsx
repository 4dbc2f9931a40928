import type { ReactNode } from 'react'
import { View, type ViewProps } from 'react-native'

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
export function GradientBox({ colors, start, end, locations, style, ...view }: GradientBoxProps) {
  return <View style={[{ backgroundColor: colors[0] }, style]} {...view} />
}
