import { expect, test } from 'vitest'
import { prankCardPlace } from './prankCardPlace'

const table = { anchor: { x: 200, y: 60, w: 50, h: 50 }, width: 400, height: 700, scale: 1, hasItems: true }
const at = (x: number, y: number) => ({ ...table, anchor: { ...table.anchor, x, y } })
const near = (value: number) => expect.closeTo(value, 5)

test.each([
  ['below a picture in the upper half', table, { isBelow: true, card: { left: 60, top: 120, width: 330 } }],
  ['above one in the lower half', at(200, 500), { isBelow: false, card: { top: near(274.8), height: near(215.2) } }],
  ['never off the table, and its pointer never off its corner', at(0, 60), { card: { left: 8 }, pointerLeft: 14 }],
  ['nor at the right', at(390, 60), { card: { left: 62 }, pointerLeft: 302 }],
  ['only a name without things to throw', { ...table, hasItems: false }, { card: { height: 58 } }],
  ['not as large as a large table', { ...table, scale: 2 }, { s: 1.15, card: { width: near(379.5) } }],
  ['not as small as a small one', { ...table, scale: 0.5 }, { s: 0.8, card: { width: 264 } }],
])('%s', (_name, input, place) => expect(prankCardPlace(input)).toMatchObject(place))
