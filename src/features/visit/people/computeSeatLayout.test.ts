import { expect, test } from 'vitest'
import { computeSeatLayout } from './computeSeatLayout'

test.each<[seats: number, width: number, rows: number[], cols: number, gap: number, size: number]>([
  [0, 390, [], 2, 26, 68],
  [1, 390, [1], 2, 26, 68],
  [2, 320, [2], 2, 26, 68],
  [4, 320, [4], 4, 26, 48],
  [5, 390, [1, 4], 4, 26, 66],
  [8, 360, [4, 4], 4, 26, 58],
  [9, 390, [1, 4, 4], 4, 26, 66],
  [10, 412, [5, 5], 5, 26, 52],
  [11, 360, [5, 5, 1], 5, 20, 46],
  [12, 390, [2, 5, 5], 5, 26, 47],
  [12, 320, [2, 5, 5], 5, 10, 46],
  [15, 360, [5, 5, 5], 5, 20, 46],
  [20, 1280, [5, 5, 5, 5], 5, 26, 68],
  [30, 320, [6, 6, 6, 6, 6], 6, 12, 41],
  [30, 390, [6, 6, 6, 6, 6], 6, 12, 53],
  [31, 412, [5, 5, 5, 5, 5, 5, 1], 5, 26, 52],
])('%d seats on %d points', (seats, width, rows, cols, seatGap, seatSize) => {
  const layout = computeSeatLayout(seats, width)
  expect(layout).toMatchObject({ cols, seatGap, seatSize })
  expect(layout.rows.map((row) => row.length)).toEqual(rows)
  expect(layout.rows.flat()).toEqual(Array.from({ length: seats }, (_, i) => i))
})

test.each([
  [8, 23],
  [15, 18],
  [16, 10],
])('%d seats lie in rows %d points apart', (seats, rowGap) => {
  expect(computeSeatLayout(seats, 360)).toMatchObject({ rowGap })
})
