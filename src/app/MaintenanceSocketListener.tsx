import { useEffect, useEffectEvent } from 'react'
import { useAppSettings } from '@/core/appSettings'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { useResync } from '@/core/useResync'

/** Lets the service switch maintenance on and off live. Lies outside the gate, to be able to lift it. */
export function MaintenanceSocketListener() {
  const { isMaintenanceMode, setMaintenanceMode } = useAppSettings()
  useSocketEvents({ admin_maintenance: ({ maintenanceMode }) => setMaintenanceMode(maintenanceMode === true) })
  return isMaintenanceMode && <MaintenanceEndCheck />
}

const CHECK_EVERY_MS = 30_000

/** Whoever had no connection when maintenance ended never heard of it, and has to ask. */
function MaintenanceEndCheck() {
  const { refreshSettings } = useAppSettings()
  useResync((reason) => (reason === 'start' ? undefined : refreshSettings()))
  const check = useEffectEvent(refreshSettings)

  useEffect(() => {
    const timer = setInterval(() => check(), CHECK_EVERY_MS)
    return () => clearInterval(timer)
  }, [])
  return null
}
