import { expect, test } from 'vitest'
import { shareDone, signOf } from './levelLook'
import { readTracks } from './levelRecords'

test.each([
  [{ progressPercent: 35, expInThisLevel: 900, expNeededForLevel: 1000 }, 0.35],
  [{ progressPercent: 0, expInThisLevel: 300, expNeededForLevel: 1000 }, 0.3],
  [{ progressPercent: 150 }, 1],
  [{ expInThisLevel: -20 }, 0],
])('%o: %d of the bar', (wealth, share) => expect(shareDone(readTracks({ wealth }).wealth)).toBe(share))

test.each([
  ['Gift VIP', 'vip'],
  ['Send Gifts', 'gift'],
  ['Buy a bubble', undefined],
])('"%s" has the sign %s', (title, sign) => expect(signOf(title)).toBe(sign))
