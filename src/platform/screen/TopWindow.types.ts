import type { ReactNode } from 'react'

export type TopWindowProps = {
  label?: string
  /** It comes by itself: whoever is typing keeps the keyboard. */
  isNews?: boolean
  /** The back action. */
  onClose: () => void
  children: ReactNode
}
