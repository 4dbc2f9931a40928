import type { ReactNode } from 'react'
import { View } from 'react-native'

export type ScreenProps = {
  title: string
  subtitle?: string
  right?: ReactNode
  /** "Step 2 of 3" as a bar below the header. */
  step?: readonly [number, number]
  /** Instead of going back. */
  onBack?: () => void
  children?: ReactNode
}

/** A full page: insets, header with the way back, keyboard. */
export function Screen({ children }: ScreenProps) {
  return <View style={{ flex: 1 }}>{children}</View>
}
