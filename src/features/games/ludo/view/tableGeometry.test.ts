import { expect, test } from 'vitest'
import { tableGeometry } from './tableGeometry'

/** To the pixel's hundredth, or as exactly as given. */
const near = (value: number) => expect.closeTo(value, 1)

test('a phone: the board is as wide as it may be, and the column stands in the middle', () => {
  expect(tableGeometry(390, 800, 'full')).toMatchObject({
    scale: expect.closeTo(0.9594, 4),
    topBar: near(57.56),
    bottomBar: near(49.89),
    columnTop: near(149.13),
    board: { left: near(15.6), top: near(204.96), width: near(358.8), height: near(401.86) },
    seats: [
      { left: near(33.3), top: near(149.13), width: near(129.36), height: near(70.99) },
      { left: near(227.34), top: near(149.13) },
      { left: near(227.34), top: near(587.55) },
      { left: near(33.3), top: near(587.55) },
    ],
    prankOrigin: { x: 195, y: near(222.05) },
  })
})

test('in a room there are no bars, and seats are smaller', () => {
  expect(tableGeometry(390, 560, 'room')).toMatchObject({
    seatScale: expect.closeTo(0.825, 3),
    topBar: 0,
    columnTop: near(35.5),
    seats: [{ top: near(35.5) }, {}, { top: near(463.44) }, {}],
    prankOrigin: { y: near(98.21) },
  })
})

test('a low window: the column fills it', () => {
  expect(tableGeometry(800, 600, 'full')).toMatchObject({
    scale: expect.closeTo(0.9332, 3),
    topBar: near(55.99),
    columnTop: near(55.99),
    board: { left: near(225.5), width: near(349) },
  })
})

test('the smallest area still gets a board', () => {
  expect(tableGeometry(100, 100, 'full')).toMatchObject({ scale: 0.45, board: { width: 160 } })
})
