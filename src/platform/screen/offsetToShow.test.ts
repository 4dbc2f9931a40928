import { expect, test } from 'vitest'
import { offsetToShow } from './offsetToShow'

test.each([
  ['stays where the field is in view', { top: 100, height: 44 }, 0, 0],
  ['scrolls down to a field below the edge', { top: 300, height: 44 }, 0, 156],
  ['scrolls up to a field above the edge', { top: 50, height: 44 }, 120, 38],
  ['shows the beginning of what is too tall', { top: 100, height: 400 }, 0, 88],
  ['never scrolls above the top', { top: 0, height: 44 }, 20, 0],
])('%s', (_name, field, offset, expected) => {
  expect(offsetToShow(field, { offset, height: 200 })).toBe(expected)
})
