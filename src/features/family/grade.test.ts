import { expect, test } from 'vitest'
import { gradeOf } from './grade'

test.each([
  [3, 3],
  ['4', 4],
  ['9', 5],
  [-2, 1],
  [0, 1],
  [2.7, 2],
  [undefined, 1],
  ['high', 1],
])('a level of %j is grade %i', (level, grade) => expect(gradeOf(level)).toBe(grade))
