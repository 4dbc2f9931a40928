import { QueryClientProvider, useQuery } from '@tanstack/react-query'
import { AppState, type AppStateStatus } from 'react-native'
import { act, create } from 'react-test-renderer'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { socketLifecycleEvents } from '@/core/buses'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { queryClient } from '@/core/queryClient'
import { PageQueries } from './PageQueries'

const load = vi.fn(async () => 'an answer')
const loadOnce = vi.fn(async () => 'an answer')

function Page() {
  useQuery({ queryKey: ['price'], queryFn: load })
  useQuery({ queryKey: ['banners'], queryFn: loadOnce, staleTime: Number.POSITIVE_INFINITY })
  return null
}

const app = (isCovered: boolean) => (
  <QueryClientProvider client={queryClient}>
    <ArePagesCovered value={isCovered}>
      <PageQueries>
        <Page />
      </PageQueries>
    </ArePagesCovered>
  </QueryClientProvider>
)

let tellAppState = (_state: AppStateStatus) => {}

beforeEach(() => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('active')
  const listeners = new Set<(state: AppStateStatus) => void>()
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    listeners.add(listener)
    return { remove: () => void listeners.delete(listener) }
  })
  tellAppState = (state) => listeners.forEach((listener) => void listener(state))
})
afterEach(() => queryClient.clear())

const settle = (step: () => unknown) =>
  act(async () => {
    step()
    await new Promise((resolve) => setTimeout(resolve, 5))
  })

test('what a page shows is asked for once when it may have missed something, and never while it is covered', async () => {
  let page!: ReturnType<typeof create>
  const askedBy = async (step: () => unknown) => {
    load.mockClear()
    await settle(step)
    return load.mock.calls.length
  }
  const cover = (isCovered: boolean) => () => page.update(app(isCovered))
  const comeBack = () => socketLifecycleEvents.emit('SOCKET_RECONNECTED')
  const leaveApp = () => tellAppState('background')
  const openApp = () => tellAppState('active')

  expect(await askedBy(() => (page = create(app(false))))).toBe(1)
  expect(await askedBy(() => socketLifecycleEvents.emit('SOCKET_CONNECTED'))).toBe(0)
  expect(await askedBy(comeBack)).toBe(1)
  expect(await askedBy(leaveApp)).toBe(0)
  expect(await askedBy(openApp)).toBe(1)

  expect(await askedBy(cover(true))).toBe(0)
  expect(await askedBy(comeBack)).toBe(0)
  await settle(leaveApp)
  expect(await askedBy(openApp)).toBe(0)
  expect(await askedBy(cover(false))).toBe(1)
  // Fresh by its own measure.
  expect(loadOnce).toHaveBeenCalledTimes(1)
  await settle(() => page.unmount())
})

const comings = ['SOCKET_CONNECTED', 'SOCKET_RECONNECTED'] as const

test.each(comings)('%s brings what went out without a network, however late that fails', async (event) => {
  let fail!: (error: unknown) => void
  load.mockReset().mockRejectedValueOnce(new Error()).mockResolvedValue('an answer')
  loadOnce
    .mockReset()
    .mockReturnValueOnce(new Promise((_resolve, reject) => (fail = reject)))
    .mockResolvedValue('late')
  let page!: ReturnType<typeof create>
  await settle(() => (page = create(app(false))))
  await settle(() => socketLifecycleEvents.emit(event))
  expect(queryClient.getQueryData(['price'])).toBe('an answer')
  await settle(() => fail(new Error()))
  expect(queryClient.getQueryData(['banners'])).toBe('late')
  await settle(() => page.unmount())
})
