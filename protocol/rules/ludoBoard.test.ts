import { expect, test } from 'vitest'
import {
  advance,
  canonicalBaseSlot,
  canonicalPoint,
  clusterOffset,
  cornerOf,
  type LudoColor,
  piecePoint,
  progressOf,
  rotatePt,
  rotationFor,
} from './ludoBoard'

const colors: readonly LudoColor[] = [1, 2, 3, 4]

test.each<[number, [number, number] | null]>([
  [1, [1.5, 6.5]],
  [9, [6.5, 2.5]],
  [26, [14.5, 8.5]],
  [39, [6.5, 14.5]],
  [48, [2.5, 8.5]],
  [52, [0.5, 6.5]],
  [105, [5.5, 7.5]],
  [203, [7.5, 3.5]],
  [402, [7.5, 12.5]],
  [106, [6.55, 7.5]],
  [0, null],
  [53, null],
  [107, null],
  [506, null],
])('position %i lies at %j', (pos, place) => {
  const point = canonicalPoint(pos)
  expect(point && [point.x, point.y]).toEqual(place)
})

test('everybody sees their own base at the bottom left', () => {
  expect(colors.map((color) => cornerOf(color, rotationFor(color)))).toEqual([3, 3, 3, 3])
  for (const color of colors) {
    const { x, y } = piecePoint(color, 0, 0, rotationFor(color))
    expect([x < 6, y > 9]).toEqual([true, true])
  }
  expect(rotatePt({ x: 0.5, y: 0.5 }, -1)).toEqual(rotatePt({ x: 0.5, y: 0.5 }, 3))
})

test('odd ids and a fifth piece on a square have their place', () => {
  expect(canonicalBaseSlot(1, 5)).toEqual(canonicalBaseSlot(1, 3))
  expect(clusterOffset(4, 5)).toEqual({ x: 0, y: 0 })
})

test.each<[string, LudoColor, number, number, boolean, number[] | null]>([
  ['out of the base', 2, 0, 6, false, [14]],
  ['not without a 6', 2, 0, 5, false, null],
  ['across the end of the track', 2, 51, 3, false, [52, 1, 2]],
  ['into the lane', 1, 50, 3, false, [51, 101, 102]],
  ['past the lane, and round again', 1, 50, 3, true, [51, 52, 1]],
  ['into the finish', 3, 304, 2, false, [305, 306]],
  ['not beyond it', 3, 304, 3, false, null],
  ['not from there', 3, 306, 1, false, null],
])('%s', (_name, color, pos, steps, passes, path) => expect(advance(color, pos, steps, passes)).toEqual(path))

test('each step brings a piece further, from the base to the finish', () => {
  for (const color of colors) {
    const way = [0]
    for (let pos: number | undefined = advance(color, 0, 6)?.[0]; pos; pos = advance(color, pos, 1)?.[0]) way.push(pos)
    expect(way.map((pos) => progressOf(color, pos))).toEqual(Array.from({ length: 58 }, (_, i) => i))
  }
})
