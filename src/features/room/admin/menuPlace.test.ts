import { expect, test } from 'vitest'
import { menuPlace } from './menuPlace'

const phone = { x: 0, y: 0, width: 360, height: 640 }
const button = (x: number, y: number) => ({ x, y, width: 34, height: 34 })

test.each([
  ['below its button', button(310, 200), phone, { top: 234, right: 50 }],
  ['above, near the end of the screen', button(310, 500), phone, { top: 260, right: 50 }],
  ['never beyond the top', button(310, 210), { ...phone, height: 400 }, { top: 8, right: 50 }],
  [
    'in an app narrower than its window',
    button(810, 250),
    { x: 500, y: 50, width: 360, height: 640 },
    { top: 234, right: 50 },
  ],
])('%s', (_name, at, layer, expected) => expect(menuPlace(at, layer)).toEqual(expected))
