/*
 * Checks the plan of a burst: where copies fly, how many there are, when phases change and how
 * bright each copy is, and also which explosion picture a count gets. All plans are made for one
 * layer of 360 by 780 and start from the same point, so expected places and times can be worked
 * out by hand.
 */
import { expect, test } from 'vitest'
import { explosionOf, type PieceSpec, plan } from './burstPlan'
import type { Burst, Point } from './giftShow'

/** The layer lies 20 below the upper edge of the window. */
const space = { width: 360, height: 780, scale: 1, toLayer: ({ x, y }: Point) => ({ x, y: y - 20 }) }
/**
 * Seats are window points. The layer takes 20 off, so y = 120 is expected as 100.
 */
const ayse = { x: 50, y: 120 }
const can = { x: 310, y: 120 }
const start = { x: 155, y: 400 }
/**
 * Already a point in the layer: 0.5 * 360 = 180 and 0.32 * 780 = 249.6.
 */
const absent = { x: 180, y: 249.6 }

const planFor = (count: number, targets: Burst['targets']) =>
  plan({ id: 'a', giftImageUrl: '', start, count, targets }, space)

/** When each copy of a wave arrives, counted from its first moment in view. */
const arrivals = (wave: readonly PieceSpec[] = []) => wave.map(({ delay, preMs, moveMs }) => delay + preMs + moveMs)

// Receivers without a seat share one target, which stands where the first `null` stood in the
// list.
test.each<[string, Burst['targets'], Point[]]>([
  ['nobody', [], []],
  ['somebody on a seat', [ayse], [{ x: 50, y: 100 }]],
  ['two who are on no seat in sight', [null, null], [absent]],
  ['two on seats, two on none', [ayse, null, can, null], [{ x: 50, y: 100 }, absent, { x: 310, y: 100 }]],
])('flies to %s', (_name, targets, places) => {
  // With nobody to fly to, `plan` gives null and the list falls back to empty.
  const flying = planFor(1, targets)?.phases.at(-1)?.stage2 ?? []
  expect(flying.map(({ to }) => to)).toEqual(places)
})

// For 7 gifts, flying begins at 2300. The sixth copy leaves 5 * 150 ms later and takes 10 to
// appear, which gives 3060, and 1200 of flight end at 4260.
test.each([
  // count, copies that gather, copies that fly, phases begin at, last arrival
  [0, 1, 1, [800, 810], 1610],
  [1, 1, 1, [800, 810], 1610],
  [3, 1, 1, [2000, 2010], 4010],
  [7, 7, 6, [2300, 3060], 4260],
  [17, 12, 6, [2208, 2968], 4168],
  [77, 20, 10, [1840, 3200], 4700],
  [555, 40, 10, [3440, 4800], 6300],
  [999, 55, 10, [4510, 5870], 7370],
  [1554, 1, 1, [2000, 2010], 4010],
])('%i to one seat', (count, gathering, flying, switchAt, total) => {
  const course = planFor(count, [ayse])
  const [first, both, last] = course?.phases ?? []
  expect(course).toMatchObject({ switchAt, total })
  expect([first?.stage1.length, first?.stage2.length]).toEqual([gathering, 0])
  // The gathering copies must be the same in both phases, as they are still moving when the first
  // ones fly.
  expect([both?.stage1, both?.stage2.length]).toEqual([first?.stage1, flying])
  expect([last?.stage1, last?.stage2]).toEqual([[], both?.stage2])
  // `arrivals` counts from when the flying copies come into view, so the first switch is added.
  expect((switchAt[0] ?? 0) + Math.max(...arrivals(last?.stage2))).toBe(total)
})

test('777 to three: all gather and shrink, then an explosion and a fan to each', () => {
  const course = planFor(777, [ayse, can, null])
  const [first, second] = course?.phases ?? []
  // Gathering for 5500 and shrinking for 500 make 6000. The tenth copy of a fan arrives at 6000 +
  // 450 + 10 + 800 = 7260.
  expect(course).toMatchObject({ switchAt: [6000], total: 6000 + 9 * 50 + 10 + 800 })
  expect([first?.stage1.length, first?.explode, first?.stage1.every(({ exitAt }) => exitAt === 5500)]).toEqual([
    ...[55, false, true],
  ])
  expect([second?.stage1.length, second?.stage2.length, second?.explode]).toEqual([0, 30, true])
  // Three fans of ten are drawn side by side, so their keys must differ between seats too.
  expect(new Set(second?.stage2.map(({ key }) => key)).size).toBe(30)
})

test('the last copy of a wave is the brightest', () => {
  const wave = planFor(777, [ayse])?.phases[0]?.stage1 ?? []
  // Of 55 copies the first is 54 steps fainter than the last: 0.97 to the power of 54 is about
  // 0.19.
  expect([wave[0]?.alpha.toFixed(2), wave.at(-1)?.alpha]).toEqual(['0.19', 1])
})

// 6 and 16 lie just below the next tier, and 1000 goes back to the smallest explosion.
test.each([
  [1, 1],
  [6, 1],
  [16, 7],
  [777, 777],
  [1000, 1],
])('%i gifts burst like %i', (count, picture) => {
  expect(explosionOf(count)).toBe(`assets/room-fx/explode_${picture}.webp`)
})
