/*
 * Plays queues of banners on a fake clock and compares who showed and when with a line such as `a
 * 0, b 5120`. `stage` stands in for the screen: it notes each banner that comes up and reports it
 * gone after it has stood and faded. Some cases also send the queue through the real
 * `topBannerLane`, where `others` compete with it. That lane is shared by the cases, so each has
 * to run until nobody holds it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createShowQueue, type QueueOptions } from './showQueue'
import { topBannerLane } from './topBannerLane'
import { laneGate } from './useBannerLaneQueue'

type Banner = { name: string }

const SHOWN_MS = 4000
const FADE_MS = 1000
/**
 * A new gate for each case, since a gate remembers its own turn in the lane.
 */
const inLane = () => ({ gate: laneGate<Banner>(0, () => SHOWN_MS) })

let shown: string[]
const tell = (name: string) => shown.push(`${name} ${Math.round(performance.now())}`)

beforeEach(() => {
  vi.useFakeTimers()
  shown = []
})
afterEach(() => vi.useRealTimers())

/** A source of banners that can stop and start anew, while others use the lane too. */
function stage(options: QueueOptions<Banner>) {
  const queue = createShowQueue(options)
  let stop = queue.start()
  queue.current.subscribe(() => {
    const banner = queue.current.get()
    // The store also changes to null when a banner goes, and that is no showing.
    if (!banner) return
    tell(banner.name)
    // In a busy room it is still drawn for a while, and may end once more.
    for (const more of [0, 200]) setTimeout(() => queue.onDone(banner), SHOWN_MS + FADE_MS + more)
  })
  return {
    add(names: string) {
      for (const name of names.split(' ')) queue.enqueue({ name })
    },
    dropWaiting: queue.dropWaiting,
    // Starting anew in the same breath leaves the old banner's `onDone` timers running; they must
    // end nothing of the new run.
    restart() {
      stop()
      stop = queue.start()
    },
    async others(ms: number) {
      const token = await topBannerLane.acquire(0)
      tell('others')
      setTimeout(() => topBannerLane.release(token), ms)
    },
  }
}
type Stage = ReturnType<typeof stage>

// One banner takes 4000 + 1000 ms and the gap 120, so the second comes at 5120. In the long run
// the lane is taken at 0 and lost at 15000, while c is still drawn until 15240; d asks at 15360
// and waits until the others leave at 18000.
test.each<[string, QueueOptions<Banner>, moments: [at: number, (stage: Stage) => void][], string]>([
  ['one after another', {}, [[0, ({ add }) => add('a b')]], 'a 0, b 5120'],
  [
    'what is over by its turn never shows',
    { isOver: ({ name }, later) => name === 'b' || later.some((other) => other.name === name) },
    [[0, ({ add }) => add('a b c d c b')]],
    'a 0, d 5120, c 10240',
  ],
  ['what doesn’t fit is dropped', { cap: 1 }, [[0, ({ add }) => add('a b c')]], 'a 0, b 5120'],
  [
    'what shows plays on when the others are dropped',
    inLane(),
    [
      [0, ({ add }) => add('a b')],
      [1000, ({ dropWaiting }) => dropWaiting()],
      [4000, ({ others }) => others(1000)],
    ],
    'a 0, others 5000',
  ],
  [
    'a stop ends all',
    inLane(),
    [
      [0, ({ add }) => add('a b')],
      [1000, ({ restart }) => restart()],
      [1000, ({ others }) => others(1000)],
    ],
    'a 0, others 1000',
  ],
  [
    'what waited for the lane before a stop never shows',
    inLane(),
    [
      [0, ({ others }) => others(2000)],
      [500, ({ add }) => add('a')],
      [1000, ({ restart, add }) => [restart(), add('b')]],
    ],
    'others 0, b 2000',
  ],
  [
    'a long run makes way for others, and goes on after them',
    inLane(),
    [
      [0, ({ add }) => add('a b c d')],
      [100, ({ others }) => others(3000)],
    ],
    'a 0, b 5120, c 10240, others 15000, d 18000',
  ],
])('%s', async (_name, options, moments, expected) => {
  const room = stage(options)
  for (const [at, act] of moments) setTimeout(() => act(room), at)
  // The async variant lets promises settle between timers, without which nobody would get a turn
  // in the lane.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(shown.join(', ')).toBe(expected)
})
