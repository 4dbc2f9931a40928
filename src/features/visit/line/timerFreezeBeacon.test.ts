import { AppState } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { logger } from '@/core/faults/logger'

const listen = vi.spyOn(AppState, 'addEventListener')
const { setTimerFreezeBeaconRoomActive: setRoomActive } = await import('./timerFreezeBeacon')
const changeTo = listen.mock.calls[0]?.[1] as (state: string) => void

beforeEach(() => vi.useFakeTimers())
afterEach(() => {
  setRoomActive(false)
  vi.useRealTimers()
})

/** Seconds that pass while the timers stand still. */
const freeze = (seconds: number) => vi.setSystemTime(Date.now() + 1000 * seconds)
const run = (seconds: number) => vi.advanceTimersByTime(1000 * seconds)

test.each<[string, () => void, string | null]>([
  [
    'a long gap in a long absence is reported',
    () => [run(5), freeze(21), run(5), freeze(9)],
    'JS timers froze in background: max gap 26s over 40s',
  ],
  ['a short absence is not', () => [freeze(22), run(3)], null],
  ['timers that ran on are nothing to report', () => run(60), null],
  ['the gap may be the last', () => [run(10), freeze(30)], 'JS timers froze in background: max gap 30s over 40s'],
  ['a room left meanwhile ends it', () => [freeze(40), setRoomActive(false)], null],
])('%s', (_name, pass, message) => {
  const report = vi.spyOn(logger, 'error')
  setRoomActive(true)
  changeTo('background')
  pass()
  changeTo('active')
  expect(report.mock.calls.map(([error]) => (error as Error).message)).toEqual(message ? [message] : [])
})
