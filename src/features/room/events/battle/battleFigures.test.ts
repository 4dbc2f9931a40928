/*
 * Pins the edges of two battle figures: the share while there are no points, and a countdown that
 * rounds up but stays between zero and the battle's duration.
 */
import { expect, test } from 'vitest'
import { redShareOf, secondsLeftOf } from './battleFigures'

test.each([
  ['no points yet', 0, 0, 0.5],
  ['three quarters', 30, 10, 0.75],
  ['only blue ones', 0, 10, 0],
])('the share of the red team: %s', (_name, redPK, bluePK, share) => {
  expect(redShareOf({ redPK, bluePK })).toBe(share)
})

/**
 * A fixed time, passed in, so the cases don't depend on the real clock.
 */
const now = Date.parse('2026-03-05T20:00:00Z')

// 299.2 seconds round up to 300. 300.4 would become 301 and is held at the duration. Text that is
// no date gives null, not 0.
test.each([
  ['a begun second counts', '2026-03-05T20:04:59.200Z', 300],
  ['not a second more than the battle lasts', '2026-03-05T20:05:00.400Z', 300],
  ['the last one', '2026-03-05T20:00:00.100Z', 1],
  ['over, and the server has not said so yet', '2026-03-05T19:59:00Z', 0],
  ['no time at all', 'soon', null],
])('seconds left: %s', (_name, endsAt, left) => {
  expect(secondsLeftOf({ endsAt, duration: 300 }, now)).toBe(left)
})
