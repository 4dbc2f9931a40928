import type { ReactNode } from 'react'
import type { StyleProp, TextStyle } from 'react-native'

export type FittingTextProps = {
  /** Of its own size, at the least. What is still too long is cut. */
  minScale: number
  style?: StyleProp<TextStyle>
  children: ReactNode
}
