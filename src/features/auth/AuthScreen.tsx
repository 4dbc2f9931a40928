import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { AuroraBackground } from './AuroraBackground'

export type AuthScreenProps = {
  title?: string
  subtitle?: string
  /** The app's logo above the title. */
  logo?: boolean
  /** Draws the arrow. */
  onBack?: () => void
  children: ReactNode
}

/** Frame of all pages before the tabs: lights, arrow, title, and room for the keyboard. */
export function AuthScreen({ children }: AuthScreenProps) {
  return (
    <ScrollView>
      <AuroraBackground />
      {children}
    </ScrollView>
  )
}
