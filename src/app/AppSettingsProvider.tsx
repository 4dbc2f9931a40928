import { type QueryFunctionContext, useQuery, useQueryClient } from '@tanstack/react-query'
import { type ReactNode, useEffect } from 'react'
import { AppSettingsContext, SETTINGS_KEY } from '@/core/appSettings'
import { call } from '@/core/calls/call'
import { askOnceMore } from '@/core/queryClient'
import { refreshCpAssetsIfStale } from '@/features/relations/cpAssets'
import { useAppActive } from '@/ui/useSurfaceVisible'
import { type LoadedSettings, nothingLoaded, readSettings } from './appSettingsRules'

async function loadSettings({ client }: QueryFunctionContext): Promise<LoadedSettings> {
  // From before the call: maintenance may end while it is on its way.
  const known = client.getQueryData<LoadedSettings>(SETTINGS_KEY)
  const loaded = readSettings(await call('GET /app/settings', {}, undefined, { evenLate: true }), known)
  if (loaded) return loaded

  console.warn('The answer to GET /app/settings holds no settings')
  throw new Error('Failed to load app settings')
}

/** Whoever had no connection when maintenance ended never heard of it, and has to ask. */
const MAINTENANCE_MS = 30_000

/** Loads the service's settings and holds them for the whole app. A failure leaves them as they were. */
export function AppSettingsProvider({ children }: { children: ReactNode }) {
  const queryClient = useQueryClient()
  const {
    data = nothingLoaded,
    isFetching,
    error,
    refetch,
  } = useQuery({
    queryKey: SETTINGS_KEY,
    queryFn: loadSettings,
    refetchInterval: ({ state }) => state.data?.isMaintenanceMode && MAINTENANCE_MS,
  })
  const isActive = useAppActive()

  // At the start, and whenever they come back.
  useEffect(() => {
    if (isActive) refreshCpAssetsIfStale()
  }, [isActive])

  const value = {
    ...data,
    loading: isFetching,
    error: isFetching ? null : (error?.message ?? null),
    setMaintenanceMode: (isMaintenanceMode: boolean) => {
      // Told twice, the second question would forget that they come back from it.
      const { data: known, error: lost } = queryClient.getQueryState<LoadedSettings>(SETTINGS_KEY) ?? {}
      if (known?.isMaintenanceMode === isMaintenanceMode && !lost) return
      // Whoever comes back from it may need a newer app by now.
      if (!isMaintenanceMode) refetch()
      queryClient.setQueryData<LoadedSettings>(SETTINGS_KEY, (now = nothingLoaded) => ({ ...now, isMaintenanceMode }))
      if (isMaintenanceMode) askOnceMore(SETTINGS_KEY)
    },
    refreshSettings: async () => {
      await refetch()
    },
  }
  return <AppSettingsContext value={value}>{children}</AppSettingsContext>
}
