import { expect, test } from 'vitest'
import { levelProgress } from './tierProgress'

const levels = [
  { level: 7, val: 300 },
  { level: 6, val: 100 },
]
const alike = [1, 2].map((level) => ({ level, val: 100 }))

test.each([
  ['between two tiers', 150, 6, levels, { nextVal: 300, curVal: 100, ratio: 0.25 }],
  ['below its own tier', 50, 6, levels, { nextVal: 300, curVal: 100, ratio: 0 }],
  ['above the next tier', 900, 6, levels, { nextVal: 300, curVal: 100, ratio: 1 }],
  ['on the highest', 150, 10, levels, { nextVal: null, curVal: 300, ratio: 1 }],
  ['before the first', 25, 5, levels, { nextVal: 100, curVal: 0, ratio: 0.25 }],
  ['two tiers from the same value on', 100, 1, alike, { nextVal: 100, curVal: 100, ratio: 0 }],
  ['no tiers are known', 150, 6, undefined, { nextVal: null, curVal: 0, ratio: 1 }],
])('%s', (_name, value, level, known, progress) => expect(levelProgress(value, level, known)).toEqual(progress))
