import { expect, test } from 'vitest'
import { getLevelColor } from './levelColor'

// 7, 161: a channel that lies a hair below the half and is rounded down.
test.each([
  [-3, '#9ca3af'],
  [0, '#9ca3af'],
  [Number.NaN, '#9ca3af'],
  [1, '#B3B3B3'],
  [7, '#6E6E6E'],
  [10, '#4D4D4D'],
  [11, '#DDA488'],
  [31, '#A9B3BC'],
  [161, '#F07F75'],
  [290, '#900941'],
  [291, '#FF006E'],
  [300, '#FF1F8E'],
  [301, '#FF006E'],
])('level %d: %s', (level, color) => expect(getLevelColor(level)).toBe(color))
