/*
 * Tests what the rocket panel derives from the state of the server: the view of one level, the
 * cleaning of wrong numbers and the times at which rounds begin. The level rows share one rocket
 * that stands at level 2 with 500 of 2000.
 */
import type { RocketState } from '@protocol/rocket'
import { expect, test } from 'vitest'
import { readRocket, viewLevel } from './readRocket'
import { resetTimes } from './rocketRules'

const rocket: RocketState = { roomId: 'r', level: 2, maxLevel: 3, cur: 500, max: 2000 }
const levels = [{ coins: 1000 }, { coins: 2500, top3: [{ kind: 'coins', coins: 5 }] }, { coins: 4000 }]
/**
 * Level 1 has two records, of which the later counts. The one for level 3 must be ignored, as the
 * rocket is not there yet.
 */
const launched = [
  { level: 1, at: '2026-03-05T14:00:00Z', coins: 900 },
  { level: 1, at: '2026-03-05T15:00:00Z', coins: 950 },
  { level: 3, at: '2026-03-05T16:00:00Z', coins: 1 },
]

// A launch record beats the level list: 950, not 1000. While filling, the list beats the rocket:
// 500 / 2500 = 0.2, and without the list 500 / 2000 = 0.25. A damaged first entry must not shift
// the second.
test.each<[string, level: number, details: object | undefined, shown: object]>([
  [
    'launched twice',
    1,
    { levels, launched },
    { isLaunched: true, launchedAt: launched[1]?.at, count: 950, target: 950, fill: 1 },
  ],
  ['launched, without a record', 1, { levels }, { isLaunched: true, count: 1000, fill: 1 }],
  [
    'filling',
    2,
    { levels },
    { isLaunched: false, count: 500, target: 2500, fill: 0.2, rewards: { top: [{ coins: 5 }] } },
  ],
  ['filling, not loaded', 2, undefined, { rewards: null, target: 2000, fill: 0.25 }],
  ['yet to come', 3, { levels, launched }, { isLaunched: false, count: 0, target: 4000, launchedAt: undefined }],
  ['filling, beside a damaged one', 2, { levels: [null, levels[1]] }, { target: 2500 }],
  ['yet to come, not loaded', 3, { levels: null, launched: 'no' }, { rewards: null, target: 0, fill: 0 }],
])('a level: %s', (_name, level, details, shown) => {
  expect(viewLevel(rocket, details as Partial<RocketState> | undefined, level)).toMatchObject(shown)
})

test('wrong numbers stop no rocket', () => {
  // The huge maxLevel is cut to 100, since the panel draws a tab for each level.
  const state = { roomId: 'r', level: '../3', maxLevel: 1e9, cur: null, max: 'x' } as unknown as RocketState
  expect(readRocket(state)).toMatchObject({ level: 1, maxLevel: 100, cur: 0, max: 0 })
})

// An hour of 1 is expected as 04:00, three hours on, and 22 wraps to 01:00, with the times sorted.
// Rounds of 30 or 0 hours give a single time.
test.each<[hours: number | undefined, from: number | undefined, times: string]>([
  [undefined, undefined, '04:00, 16:00'],
  [8, 1, '04:00, 12:00, 20:00'],
  [6, 22, '01:00, 07:00, 13:00, 19:00'],
  [30, 1, '04:00'],
  [0, 1, '04:00'],
  [12, Number.NaN, '03:00, 15:00'],
])('rounds of %s hours from %s o’clock begin at %s', (hours, from, times) => {
  expect(resetTimes(hours, from)).toBe(times)
})
