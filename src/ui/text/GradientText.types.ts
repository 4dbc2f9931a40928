import type { StyleProp, TextStyle } from 'react-native'

export type GradientTextProps = {
  colors: readonly [string, string, ...string[]]
  /** The colours repeat every 200 points and wander to the left, while anybody can see it. */
  sliding?: boolean
  style?: StyleProp<TextStyle>
  numberOfLines?: number
  /** Of its own size, at the least: letters that stand still shrink until they fit. */
  minScale?: number
  children: string
}

/** Width of one round of sliding colours, and the time they take for it. */
export const slide = { width: 200, ms: 5000 }
