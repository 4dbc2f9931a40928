import type { AppSettings } from '@protocol/settings'
import { createContext, useContext } from 'react'
import { queryClient } from './queryClient'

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

export const SETTINGS_KEY = ['app', 'settings']

/** The same outside of widgets. */
export const settingsNow = (): AppSettings | null =>
  queryClient.getQueryData<Pick<AppSettingsValue, 'settings'>>(SETTINGS_KEY)?.settings ?? null

/** Never fails: without an answer they stay as they were. */
export const refreshSettings = (): Promise<void> => queryClient.refetchQueries({ queryKey: SETTINGS_KEY })
