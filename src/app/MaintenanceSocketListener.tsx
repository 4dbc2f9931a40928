import { useAppSettings } from '@/core/appSettings'
import { useSocketEvents } from '@/core/connection/useSocketEvents'

/** Lets the service switch maintenance on and off live. Lies outside the gate, to be able to lift it. */
export function MaintenanceSocketListener() {
  const { setMaintenanceMode } = useAppSettings()
  useSocketEvents({ admin_maintenance: ({ maintenanceMode }) => setMaintenanceMode(maintenanceMode === true) })
  return null
}
