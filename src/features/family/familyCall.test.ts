import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { begin } from '@/core/busy'
import { syncServerClock } from '@/core/serverClock'
import { hideFamilyCall, showFamilyCall, useFamilyCall } from './familyCall'

const now = Date.parse('2026-01-02T03:04:00.000Z')
const shown = () => (useFamilyCall.getState().isOpen ? useFamilyCall.getState().call?.roomId : null)

beforeEach(() => {
  // This phone runs ten minutes ahead of the service.
  vi.useFakeTimers({ now: now + 600_000 })
  syncServerClock({ date: new Date(now).toUTCString() })
})
afterEach(() => {
  hideFamilyCall()
  vi.useRealTimers()
})

test.each<[string, string | number | undefined, number]>([
  ['half a minute ahead', '2026-01-02T03:04:30.000Z', 30_000],
  ['half a minute ahead, in milliseconds', now + 30_000, 30_000],
  ['almost over', now + 400, 1000],
  ['over', now - 60_000, 1000],
  ['unreadable', 'soon', 1000],
  ['missing', undefined, 1000],
])('a call whose end is %s', async (_name, expiresAt, ms) => {
  showFamilyCall({ roomId: 'r1', expiresAt })
  await vi.advanceTimersByTimeAsync(ms - 1)
  expect(shown()).toBe('r1')
  vi.advanceTimersByTime(1)
  expect(shown()).toBe(null)
})

test('a second call takes the place of the first, for its own time; one without a room changes nothing', async () => {
  showFamilyCall({ roomId: 'r1', expiresAt: now + 30_000 })
  await vi.advanceTimersByTimeAsync(5000)
  showFamilyCall({ roomId: 'r2', expiresAt: now + 35_000 })
  showFamilyCall({ roomId: '', expiresAt: now + 6000 })
  await vi.advanceTimersByTimeAsync(29_999)
  expect(shown()).toBe('r2')
  vi.advanceTimersByTime(1)
  expect(shown()).toBe(null)
})

test('during a game it waits; one that is over by then, or was replaced, never comes', async () => {
  const end = begin('game')
  showFamilyCall({ roomId: 'r1', expiresAt: now + 5000 })
  await vi.advanceTimersByTimeAsync(6000)
  showFamilyCall({ roomId: 'r2', expiresAt: now + 30_000 })
  showFamilyCall({ roomId: 'r3', expiresAt: now + 30_000 })
  await vi.advanceTimersByTimeAsync(2000)
  expect(shown()).toBe(null)
  end()
  await vi.advanceTimersByTimeAsync(1000)
  expect(shown()).toBe('r3')
})
