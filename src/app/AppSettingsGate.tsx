import type { ReactNode } from 'react'
import { useAppSettings } from '@/core/appSettings'
import { ForceUpdateScreen } from './ForceUpdateScreen'
import { MaintenanceScreen } from './MaintenanceScreen'

/** Shows "Update Required" or "Under Maintenance" in place of the app. */
export function AppSettingsGate({ children }: { children: ReactNode }) {
  const { settings, loading, isForceUpdate, isMaintenanceMode, refreshSettings } = useAppSettings()
  const general = settings?.general

  if (isForceUpdate) return <ForceUpdateScreen appDownloadLink={general?.appDownloadLink} />
  if (isMaintenanceMode) {
    return (
      <MaintenanceScreen
        message={general?.maintenanceMessage}
        supportEmail={general?.supportEmail}
        onRetry={refreshSettings}
        loading={loading}
      />
    )
  }
  return children
}
