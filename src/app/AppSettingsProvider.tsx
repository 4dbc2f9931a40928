import { useQuery, useQueryClient } from '@tanstack/react-query'
import { type ReactNode, useEffect } from 'react'
import { AppSettingsContext, SETTINGS_KEY } from '@/core/appSettings'
import { call } from '@/core/calls/call'
import { useResync } from '@/core/useResync'
import { refreshCpAssetsIfStale } from '@/features/relations/cpAssets'
import { useAppActive } from '@/ui/useSurfaceVisible'
import { type LoadedSettings, nothingLoaded, readSettings } from './appSettingsRules'

async function loadSettings(): Promise<LoadedSettings> {
  const answer = await call('GET /app/settings', {}, undefined, {
    fallback: 'Failed to fetch app settings',
    evenLate: true,
  })
  const loaded = readSettings(answer)
  if (loaded) return loaded

  console.warn('The answer to GET /app/settings holds no settings')
  throw new Error('Failed to load app settings')
}

/** Loads the service's settings at the start and holds them for the whole app. A failure leaves them as they were. */
export function AppSettingsProvider({ children }: { children: ReactNode }) {
  const queryClient = useQueryClient()
  const {
    data = nothingLoaded,
    isFetching,
    error,
    refetch,
  } = useQuery({ queryKey: SETTINGS_KEY, queryFn: loadSettings })
  const isActive = useAppActive()

  // At the start, and whenever they come back.
  useEffect(() => {
    if (isActive) refreshCpAssetsIfStale()
  }, [isActive])

  // Without rates, amounts would stay in dollars until the next start. The first run waits for what is on its way: the
  // connection may come up before that fails, and brings another one afterwards.
  useResync(() => queryClient.getQueryState(SETTINGS_KEY)?.status !== 'success' && refetch())

  const value = {
    ...data,
    loading: isFetching,
    error: isFetching ? null : (error?.message ?? null),
    setMaintenanceMode: (isMaintenanceMode: boolean) => {
      queryClient.setQueryData<LoadedSettings>(SETTINGS_KEY, (now = nothingLoaded) => ({ ...now, isMaintenanceMode }))
    },
    refreshSettings: async () => {
      await refetch()
    },
  }
  return <AppSettingsContext value={value}>{children}</AppSettingsContext>
}
