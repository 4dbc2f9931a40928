import type { AppSettings } from '@protocol/settings'
import { createContext, useContext } from 'react'

export type AppSettingsValue = {
  /** Null until the first success: every reader has its own default. */
  settings: AppSettings | null
  loading: boolean
  error: string | null
  isMaintenanceMode: boolean
  isForceUpdate: boolean
  setMaintenanceMode(on: boolean): void
  refreshSettings(): Promise<void>
}

export const AppSettingsContext = createContext<AppSettingsValue>({
  settings: null,
  loading: true,
  error: null,
  isMaintenanceMode: false,
  isForceUpdate: false,
  setMaintenanceMode: () => {},
  refreshSettings: async () => {},
})

/** The service's switches and rates. */
export const useAppSettings = (): AppSettingsValue => useContext(AppSettingsContext)
