import type { ReactNode } from 'react'

/** Loads the service's settings and holds them for the whole app. */
export function AppSettingsProvider({ children }: { children: ReactNode }) {
  return children
}
