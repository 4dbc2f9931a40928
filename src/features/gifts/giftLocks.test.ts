/*
 * Checks who may be given a locked gift, taking made-up answers through `bondOf` and then
 * `lockReason`, down to the words shown.
 */
import { expect, test, vi } from 'vitest'
import { bondOf, lockReason } from './giftLocks'

// Stands in for the real client, which would otherwise load along with the modules that
// `giftLocks` imports.
vi.mock('@/core/calls/apiClient', () => ({}))

const ring = { cpLevelRequired: 3 }
const shield = { guardLevelRequired: 6 }
const both = { ...ring, ...shield }
const couple = (level: number, status = 'bonded') => bondOf({ status, level })
const guardian = (relateLevel: number, status = 'active') => bondOf(undefined, [{ status, relateLevel }])

const coupleOnly = 'Only for your CP, from LV3 on.'
const guardiansOnly = 'Only for guardians of tier Gold or higher.'

test.each([
  ['a couple of that level', ring, [couple(3)], null],
  ['one of a lower level', ring, [couple(2)], coupleOnly],
  ['one that has only asked', ring, [couple(9, 'pending_sent')], coupleOnly],
  ['a guardian of a higher tier', shield, [guardian(7)], null],
  ['one that has only asked', shield, [guardian(9, 'pending')], guardiansOnly],
  ['both are needed', both, [couple(3)], guardiansOnly],
  ['one of two may not', ring, [couple(3), couple(0)], coupleOnly],
  ['somebody not known yet', ring, [undefined], null],
  ['for everybody', {}, [couple(0)], null],
])('locks: %s', (_name, gift, bonds, reason) => {
  const ids = bonds.map((_, i) => `${i}`)
  // Somebody undefined keeps an id but gets no entry, so `lockReason` falls back to the required
  // levels and lets them pass.
  const known = new Map(bonds.flatMap((bond, i) => (bond ? [[`${i}`, bond] as const] : [])))
  expect(lockReason(gift, ids, known)).toBe(reason)
})
