import { beforeEach, expect, test, vi } from 'vitest'
import { socketMetrics } from '@/core/connection/socketMetrics'
import { withDedup } from '@/core/connection/withDedup'
import { EventBucket } from './eventBucket'

beforeEach(() => socketMetrics.reset())

const settled = () => new Promise((resolve) => setTimeout(resolve))

test.each<['drop_new' | 'drop_oldest', number[], boolean]>([
  ['drop_new', [0, 1, 2, 3, 4, 5], false],
  ['drop_oldest', [0, 1, 4, 5, 6, 7], true],
])('a full bucket that does %s runs %j', async (policy, expected, isLastTaken) => {
  const bucket = new EventBucket(2, 6, policy)
  const ran: number[] = []
  const taken = Array.from({ length: 8 }, (_, i) => bucket.push(() => ran.push(i)))
  expect(bucket.size()).toEqual({ queued: 4, inFlight: 2 })
  expect(taken.at(-1)).toBe(isLastTaken)
  expect(socketMetrics.backpressureDrop).toBe(2)
  await settled()
  expect(ran).toEqual(expected)
})

test('running tasks keep their place until they are over, also by failing; waiting ones can be dropped', async () => {
  const bucket = new EventBucket(2)
  const ends: (() => void)[] = []
  const ran = vi.fn()
  bucket.push(() => new Promise<void>((resolve) => ends.push(resolve)))
  bucket.push(() => new Promise<void>((_, reject) => ends.push(() => reject(new Error('broken effect')))))
  bucket.push(ran)
  await settled()
  expect(ran).not.toHaveBeenCalled()
  ends[1]?.()
  await settled()
  expect(ran).toHaveBeenCalledOnce()

  bucket.push(() => new Promise<void>((resolve) => ends.push(resolve)))
  bucket.push(ran)
  await settled()
  bucket.clear()
  for (const end of ends) end()
  await settled()
  expect(bucket.size()).toEqual({ queued: 0, inFlight: 0 })
  expect(ran).toHaveBeenCalledOnce()
})

test.each<[string, [key: string | null, at: number][], string[]]>([
  [
    'repeats count from the first time',
    [
      ['a', 0],
      ['a', 5000],
      ['a', 5001],
    ],
    ['a 0', 'a 5001'],
  ],
  [
    'what has no key always passes',
    [
      [null, 0],
      [null, 0],
    ],
    ['null 0', 'null 0'],
  ],
  [
    'the oldest is forgotten first',
    [
      ['a', 0],
      ['b', 0],
      ['c', 0],
      ['d', 0],
      ['b', 1],
      ['a', 1],
    ],
    ['a 0', 'b 0', 'c 0', 'd 0', 'a 1'],
  ],
])('%s', (_name, events, expected) => {
  vi.useFakeTimers()
  const passed: string[] = []
  const handle = withDedup<string | null>(
    (key) => key,
    (key) => passed.push(`${key} ${Date.now()}`),
    { ttlMs: 5000, maxSize: 3 },
  )
  for (const [key, at] of events) {
    vi.setSystemTime(at)
    handle(key)
  }
  vi.useRealTimers()
  expect(passed).toEqual(expected)
  expect(socketMetrics.dedupHit).toBe(events.length - expected.length)
})
