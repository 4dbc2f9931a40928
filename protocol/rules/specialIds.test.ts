/*
 * Checks both directions of a pattern: whether an ID fits it, and which example is shown for it.
 */
import { expect, test } from 'vitest'
import { exampleFor, matchesPattern } from './specialIds'

// Shapes are compared by first positions: 5522 and AABB both give 0,0,2,2, while 5555 gives
// 0,0,0,0 and fails.
test.each<[value: string | undefined, pattern: string | undefined, boolean, prefix?: string]>([
  ['tr5522', 'AABB', true],
  ['TR5555', 'AABB', false],
  ['TR5523', 'AABB', false],
  ['TR552', 'AABB', false],
  ['TR55221', 'AABB', false],
  ['TR55A2', 'AABB', false],
  ['XY5522', 'AABB', false],
  ['TR1212', 'ABAB', true],
  ['TR1111', 'ABAB', false],
  ['TR7137', 'ABCD', false],
  // A small letter is another symbol, and a digit stands for some digit.
  ['TR5522', 'aAbB', false],
  ['TR5577', '1122', true],
  ['TR71395284607', 'ABCDEFGHIJK', false],
  ['TR', '', false],
  ['TR', undefined, false],
  [undefined, 'AB', false],
  ['12', 'AB', true, ''],
])('%s has the shape %s: %s', (value, pattern, matches, prefix = 'tr') =>
  expect(matchesPattern(value, prefix, pattern)).toBe(matches),
)

// There are ten sample digits, so the eleventh symbol starts again at 7. Without a prefix the
// example takes TR.
test.each([
  [{ prefix: 'TR', pattern: 'AABB' }, 'TR7711'],
  [{ prefix: '', pattern: 'ABCD' }, 'TR7139'],
  [{ prefix: 'TR', pattern: 'ABCDEFGHIJK' }, 'TR71395284607'],
  [{}, 'TR'],
])('%j looks like %s', (pattern, example) => expect(exampleFor(pattern)).toBe(example))
