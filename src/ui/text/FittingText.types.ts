import type { ReactNode } from 'react'
import type { StyleProp, TextStyle } from 'react-native'

export type FittingTextProps = {
  /** Of its own size, at the least. What is still too long is cut. */
  minScale: number
  /** One, unless it may take more. Never more than it has words: none of them breaks. */
  lines?: number
  style?: StyleProp<TextStyle>
  children: ReactNode
}

/** A soft hyphen parts words too. */
export const linesFor = (children: ReactNode, most: number): number =>
  typeof children === 'string' ? Math.min(most, children.trim().split(/[\s\u00ad-]+/).length) : most
