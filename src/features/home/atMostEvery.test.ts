import { expect, test, vi } from 'vitest'
import { atMostEvery } from './atMostEvery'

test('nothing waits for an hour when somebody sets the clock back by one', () => {
  vi.useFakeTimers()
  const pace = atMostEvery(1000)
  const work = vi.fn()
  pace.run(work)
  vi.advanceTimersByTime(1)
  vi.setSystemTime(Date.now() - 3_600_000)
  // In a busy hour there is always another wish.
  for (let i = 0; i < 5; i++) {
    pace.run(work)
    vi.advanceTimersByTime(250)
  }
  expect(work).toHaveBeenCalledTimes(2)
})
