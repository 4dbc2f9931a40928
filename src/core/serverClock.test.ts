import { beforeEach, expect, test, vi } from 'vitest'

// Each test begins as the app does.
beforeEach(() => {
  vi.resetModules()
  vi.useFakeTimers({ now: 0 })
  return () => vi.useRealTimers()
})

const MINUTE = 60_000

test('keeps its pace, however late and however coarse the answers are', async () => {
  const { learnServerTime, serverNow, syncServerClock } = await import('./serverClock')
  const errors = [900, 100, 2400, 600, 8000].map((lateMs) => {
    vi.advanceTimersByTime(10_350)
    // The phone is ten minutes behind.
    const sentAt = Date.now() + 10 * MINUTE - lateMs
    syncServerClock({ date: new Date(sentAt).toUTCString() }, Date.now() - lateMs)
    return serverNow() - (Date.now() + 10 * MINUTE)
  })
  // It only ever comes closer. "Date" has whole seconds.
  expect(errors).toEqual([-1350, -700, -700, -700, -700])

  learnServerTime(Date.now() + 10 * MINUTE - 50)
  expect(serverNow()).toBe(Date.now() + 10 * MINUTE - 50)
  for (const nothing of [undefined, '600000', Number.NaN]) learnServerTime(nothing)
  syncServerClock({})
  expect(serverNow()).toBe(Date.now() + 10 * MINUTE - 50)
})

test('follows when somebody sets the clock', async () => {
  const { learnServerTime, serverNow } = await import('./serverClock')
  const service = () => Date.now() - set
  let set = 0
  learnServerTime(service())
  for (const step of [5 * MINUTE, -10 * MINUTE]) {
    set += step
    vi.setSystemTime(Date.now() + step)
    learnServerTime(service(), Date.now())
    expect(serverNow()).toBe(service())
  }
})
