/*
 * Checks the VIP rules that need no server: how long a kept list counts, which tabs there are and
 * which one is shown, whether somebody's VIP still runs, and which preview a label gets. Times are
 * counted from one fixed `now`, so the results don't depend on the day of the run.
 */
import type { VipLevel, VipStatus } from '@protocol/vip'
import { expect, test, vi } from 'vitest'
import { featuresOf, getFeatureIconConfig } from './vipFeatures'
import { readKeptLevels } from './vipLevelStore'
import { activeVipLevel, shownLevel, vipTabs } from './vipRules'

// The level store imports both modules. Empty ones are enough, since `readKeptLevels` calls
// neither.
vi.mock('./vipApi', () => ({}))
vi.mock('@/platform/storage/kv', () => ({}))

const now = Date.parse('2026-03-05T12:00Z')
const minutes = 60_000
const levels = (...numbers: number[]): VipLevel[] => numbers.map((level) => ({ level }))
/**
 * The text as the store writes it, `age` milliseconds before `now`. A negative age lies in the
 * future.
 */
const kept = (age: number, data: unknown = levels(1, 2)) => JSON.stringify({ data, ts: now - age })

test.each<[string, string | null, number]>([
  ['younger than an hour', kept(59 * minutes), 2],
  ['an hour old', kept(60 * minutes), 0],
  ['from the future', kept(-minutes), 0],
  ['never kept', null, 0],
  ['damaged', '{"data":[', 0],
  ['no list', kept(0, { levels: [] }), 0],
  ['without a time', JSON.stringify({ data: levels(1) }), 0],
  ['partly damaged', kept(0, [null, { level: 'two' }, { level: '3' }]), 1],
])('a list of levels that is %s', (_name, text, count) => expect(readKeptLevels(text, now).data).toHaveLength(count))

// In the last row 9 comes first but is cut off by the five tabs, so the lowest tab is shown.
test.each<[string, VipLevel[], number, number[], number]>([
  ['none yet', [], 2, [1, 2, 3, 4, 5], 2],
  ['seven', levels(7, 6, 5, 4, 3, 2, 1), 1, [1, 2, 3, 4, 5], 1],
  ['without the chosen one', levels(3, 2), 1, [2, 3], 3],
  ['the first beyond the tabs', levels(9, 2, 3, 4, 5, 6), 1, [2, 3, 4, 5, 6], 2],
])('tabs: %s', (_name, list, chosen, tabs, shown) => {
  expect(vipTabs(list).map(({ level }) => level)).toEqual(tabs)
  expect(shownLevel(list, chosen).level).toBe(shown)
})

// An end at exactly `now` is already over.
test.each<[VipStatus, number]>([
  [{ isVip: true, level: 3, expiresAt: '2026-03-05T12:01Z' }, 3],
  [{ isVip: true, level: 3, expiresAt: '2026-03-05T12:00Z' }, 0],
  [{ isVip: true, level: 3, expiresAt: 'soon' }, 0],
  [{ isVip: false, level: 3, expiresAt: '2026-04-05T12:00Z' }, 0],
  [{}, 0],
])('%j is level %d', (status, level) => expect(activeVipLevel(status, now)).toBe(level))

test.each([
  ['Exclusive VIP3 frame', 'frame'],
  ['Can kick VIP4 users', 'generic'],
  ['toString', 'generic'],
])('%s previews a %s', (label, kind) => expect(getFeatureIconConfig(label).kind).toBe(kind))

test('a level without privileges has none to show', () => {
  expect(featuresOf({ level: 1, features: null })).toEqual([])
})
