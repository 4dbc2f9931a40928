import { expect, test } from 'vitest'
import { imageBox } from './imageBox'

test.each([
  [1080, 1920, 107, 190],
  [1920, 1080, 150, 84],
  [3000, 100, 150, 60],
  [100, 3000, 60, 190],
  [10, 10, 150, 150],
  [0, 100, 150, 150],
  [Number.NaN, 100, 150, 150],
])('a picture of %s × %s', (width, height, w, h) => expect(imageBox(width, height)).toEqual({ width: w, height: h }))
