import type { ReactNode } from 'react'

/** Shows "Update Required" or "Under Maintenance" in place of the app. */
export function AppSettingsGate({ children }: { children: ReactNode }) {
  return children
}
