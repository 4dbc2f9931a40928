import type { ReactNode } from 'react'
import type { StyleProp, TextStyle } from 'react-native'

export type FittingTextProps = {
  /** Of its own size, at the least. What is still too long is cut. */
  minScale: number
  /** One, unless it may take more. */
  lines?: number
  style?: StyleProp<TextStyle>
  children: ReactNode
}
