import { QueryClientProvider } from '@tanstack/react-query'
import { act, create } from 'react-test-renderer'
import { afterEach, expect, test, vi } from 'vitest'
import { useAppSettings } from '@/core/appSettings'
import { queryClient } from '@/core/queryClient'
import { AppSettingsProvider } from './AppSettingsProvider'

vi.mock('@/features/relations/cpAssets', () => ({ refreshCpAssetsIfStale: () => {} }))
const load = vi.hoisted(() => vi.fn())
vi.mock('@/core/calls/call', () => ({ call: load }))

let settings: ReturnType<typeof useAppSettings>
function Reader() {
  settings = useAppSettings()
  return null
}

const answer = (general: object) => ({ settings: { general } })
const step = (run: () => void) =>
  act(async () => {
    run()
    await vi.advanceTimersByTimeAsync(10)
  })

afterEach(() => queryClient.clear())

test.each<[string, () => void, number]>([
  ['twice at once', () => load.mockResolvedValueOnce(answer({ maintenanceMode: true })), 2],
  ['before the service answers, and once more', () => load.mockRejectedValue(new Error('502')), 1],
])('an outdated app finds out when the end of maintenance is told %s', async (_name, begin, times) => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  vi.useFakeTimers()
  begin()
  const over = () => settings.setMaintenanceMode(false)
  await step(() => {
    create(
      <QueryClientProvider client={queryClient}>
        <AppSettingsProvider>
          <Reader />
        </AppSettingsProvider>
      </QueryClientProvider>,
    )
  })
  if (times === 1) await step(over)
  load.mockResolvedValue(answer({ appVersion: '99.0.0' }))
  await step(() => {
    for (let told = 0; told < times; told++) over()
  })
  expect(settings.isForceUpdate).toBe(true)
})
