import { QueryClientProvider } from '@tanstack/react-query'
import { create } from 'react-test-renderer'
import { expect, test, vi } from 'vitest'
import { AppEvents } from '@/core/buses'
import { queryClient } from '@/core/queryClient'
import { useOwnTab } from './useOwnTab'

const readUser = vi.hoisted(() => vi.fn(async () => {}))
vi.mock('@/core/refreshUser', () => ({ readUser }))

function Tab() {
  useOwnTab()
  return null
}

test('news of the wallet that come as the tab begins to reload make it reload once more', async () => {
  const hear = () => AppEvents.emit('wallet_updated', undefined)
  create(
    <QueryClientProvider client={queryClient}>
      <Tab />
    </QueryClientProvider>,
  )
  await vi.waitFor(() => expect(readUser).toHaveBeenCalledTimes(1))
  readUser.mockImplementationOnce(async () => hear())
  hear()
  await vi.waitFor(() => expect(readUser).toHaveBeenCalledTimes(3), 3000)
  queryClient.clear()
})
