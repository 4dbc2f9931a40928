import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { begin, untilFree } from './busy'

const keyboard = vi.hoisted(() => ({ isOpen: false }))
vi.mock('@/platform/screen/isTyping', () => ({ isTyping: () => keyboard.isOpen }))

const type = () => {
  keyboard.isOpen = true
  return () => {
    keyboard.isOpen = false
  }
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const popups = ['roomCard', 'familyCall', 'rocketReward', 'friendRequest', 'levelUp'] as const

/** After how many seconds each of them comes, while somebody is busy for a minute. */
test.each([
  ['nothing', [0, 0, 0, 0, 0]],
  ['game', [0, 60, 0, 60, 60]],
  ['film', [0, 15, 15, 15, 15]],
  ['card', [0, 0, 0, 0, 60]],
  ['payment', [0, 0, 0, 60, 60]],
  ['typing', [60, 0, 60, 60, 60]],
  ['notice', [0, 60, 0, 60, 60]],
  // A later call takes the place of the one before.
  ['familyCall', [0, 0, 0, 60, 60]],
] as const)('%s', async (activity, seconds) => {
  const start = Date.now()
  const end = activity === 'nothing' ? () => {} : activity === 'typing' ? type() : begin(activity)
  // Another one ends earlier.
  if (activity === 'game') begin(activity)()
  setTimeout(end, 60_000)
  const waits = popups.map((popup) => untilFree(popup).then(() => (Date.now() - start) / 1000))
  await vi.advanceTimersByTimeAsync(62_000)
  expect(await Promise.all(waits)).toEqual(seconds)
})
