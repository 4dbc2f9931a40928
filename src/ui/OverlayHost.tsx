import { createContext, type ReactNode, useContext } from 'react'

export type OverlayHost = {
  /** Puts a layer on top, or replaces the one with this id where it stands. */
  present(id: string, node: ReactNode, onRequestClose?: () => void): void
  dismiss(id: string): void
  /** Asks the top layer to close. False when there is none. */
  closeTopOverlay(): boolean
}

const OverlayContext = createContext<OverlayHost | null>(null)

/** Holds the layers above the app: sheets, pickers, menus. */
export function OverlayProvider({ children }: { children: ReactNode }) {
  return children
}

export function useOverlayHost(): OverlayHost {
  const host = useContext(OverlayContext)
  if (!host) throw new Error('useOverlayHost must be used inside <OverlayProvider>')
  return host
}
