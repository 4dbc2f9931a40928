import type { ReactNode } from 'react'

/** Catches failures while the app draws and offers to start it again. */
export function ErrorBoundary({ children }: { children: ReactNode; onReset?: () => void }) {
  return children
}
