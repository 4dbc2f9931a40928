import { type ReactNode, useState } from 'react'
import { useAppSettings } from '@/core/appSettings'
import { ForceUpdateScreen } from './ForceUpdateScreen'
import { MaintenanceScreen } from './MaintenanceScreen'

/** Shows "Update Required" or "Under Maintenance" in place of the app. */
export function AppSettingsGate({ children }: { children: ReactNode }) {
  const { settings, isForceUpdate, isMaintenanceMode, refreshSettings } = useAppSettings()
  const general = settings?.general
  const [isAsking, setIsAsking] = useState(false)

  const retry = async () => {
    setIsAsking(true)
    await refreshSettings()
    setIsAsking(false)
  }

  if (isForceUpdate) return <ForceUpdateScreen appDownloadLink={general?.appDownloadLink} />
  if (isMaintenanceMode) {
    return (
      <MaintenanceScreen
        message={general?.maintenanceMessage}
        supportEmail={general?.supportEmail}
        onRetry={retry}
        // The app also asks by itself. The button shows only what its press does.
        loading={isAsking}
      />
    )
  }
  return children
}
