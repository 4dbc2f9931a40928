import type { ReactNode } from 'react'

export type OverlaySheetProps = {
  visible: boolean
  animationType?: 'slide' | 'fade' | 'none'
  /** The user wants to go back while this is the top layer. */
  onRequestClose?: () => void
  /** A hide has run to its end. */
  onDismissed?: () => void
  children?: ReactNode
}

/** The bare layer above the app. Brings its own backdrop; most screens want `Sheet`. */
export function OverlaySheet(_props: OverlaySheetProps) {
  return null
}
