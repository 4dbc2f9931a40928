import { ApiError } from '@protocol/apiError'
import { act, create } from 'react-test-renderer'
import { expect, test, vi } from 'vitest'
import { CLOSING_MS, closeNotice, useAlertStore } from '../sheets/alertStore'
import { useListFailure } from './useListFailure'

type Query = { error: unknown; isFetching: boolean }

function List({ query }: { query: Query }) {
  useListFailure({ query, moreFailed: false }, 'alerts.failedToLoadRooms')
  return null
}

test('people hear of a failure once, until the list has healed', async () => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  vi.useFakeTimers()
  let opened = 0
  useAlertStore.subscribe(({ phase }, before) => {
    if (phase === 'open' && before.phase !== 'open') opened++
  })
  const failure = () => new ApiError('network', '')
  const page = await act(async () => create(<List query={{ error: null, isFetching: true }} />))
  const steps: [string, Query, phase: string, opened: number][] = [
    ['fails', { error: failure(), isFetching: false }, 'open', 1],
    ['is asked anew', { error: null, isFetching: true }, 'open', 1],
    ['fails again before anybody has read it', { error: failure(), isFetching: false }, 'open', 1],
    ['heals', { error: null, isFetching: false }, 'hidden', 1],
    ['fails later', { error: failure(), isFetching: false }, 'open', 2],
  ]
  for (const [step, query, phase, count] of steps) {
    await act(async () => page.update(<List query={query} />))
    await vi.advanceTimersByTimeAsync(CLOSING_MS + 1)
    expect([step, useAlertStore.getState().phase, opened]).toEqual([step, phase, count])
  }
  closeNotice()
  await act(async () => page.update(<List query={{ error: failure(), isFetching: false }} />))
  await vi.advanceTimersByTimeAsync(CLOSING_MS + 1)
  expect(opened).toBe(3)
})
