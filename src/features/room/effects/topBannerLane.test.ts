/*
 * Runs steps against the one shared `topBannerLane` and checks in which order its turns began.
 * `ask`, `leave` and `wait` only build steps; the tokens they pass on live in a map made for each
 * test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LANE_PRIORITY, type LaneToken, topBannerLane } from './topBannerLane'

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(async () => {
  // Whoever still waits gets their turn and loses it.
  await vi.advanceTimersByTimeAsync(100_000)
  vi.useRealTimers()
})

type Step = (turns: Map<string, LaneToken>) => unknown
const ask =
  (name: string, source: keyof typeof LANE_PRIORITY): Step =>
  (turns) => {
    // Not returned: a step that awaited its turn would hold up the very `leave` that brings it.
    topBannerLane.acquire(LANE_PRIORITY[source]).then((token) => turns.set(name, token))
  }
const leave =
  (name: string): Step =>
  (turns) =>
    topBannerLane.release(turns.get(name) ?? null)
const wait =
  (ms: number): Step =>
  () =>
    vi.advanceTimersByTimeAsync(ms)

const [a, b] = [ask('a', 'gift'), ask('b', 'gift')]

test.each<[string, Step[], begun: string]>([
  ['one at a time', [a, b], 'a'],
  [
    'the most important one first, then who came first',
    [a, b, ask('c', 'cpEnter'), ask('d', 'luckyPouch'), leave('a'), leave('c'), leave('d')],
    'a c d b',
  ],
  ['nobody keeps the lane for long', [a, b, wait(14_999)], 'a'],
  ['after 15 seconds it is taken away', [a, b, wait(15_000)], 'a b'],
  ['who has lost it ends nobody else’s turn', [a, b, ask('c', 'gift'), wait(15_000), leave('a')], 'a b'],
  ['who leaves twice neither', [a, b, ask('c', 'gift'), leave('a'), leave('a')], 'a b'],
])('%s', async (_name, steps, begun) => {
  const turns = new Map<string, LaneToken>()
  for (const step of steps) {
    await step(turns)
    // Lets a turn that was just granted reach the map before the next step looks for its token.
    await vi.advanceTimersByTimeAsync(0)
  }
  // A map keeps its keys in the order they were added, which is the order of the turns.
  expect([...turns.keys()].join(' ')).toBe(begun)
})
