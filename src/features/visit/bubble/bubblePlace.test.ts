import { expect, test } from 'vitest'
import { bubblePlace, firstRest, restAfterDrop, roomBubble } from './bubblePlace'

const phone = { width: 400, height: 800 }

test.each<[string, [x: number, y: number], [x: number, y: number]]>([
  ['just left of the middle', [199, 300], [16, 300]],
  ['in the middle', [200, 300], [301, 300]],
  ['beyond the left edge, above the header', [-80, 20], [16, 60]],
  ['beyond the right edge, over the tabs', [450, 790], [301, 656]],
])('dropped %s', (_name, [x, y], [toX, toY]) => {
  expect(bubblePlace(restAfterDrop({ x, y }, phone, roomBubble), phone, roomBubble)).toEqual({ x: toX, y: toY })
})

test('a smaller area holds the bubble, a larger one gives it back its place', () => {
  const dropped = restAfterDrop({ x: 300, y: 640 }, phone, roomBubble)
  expect(bubblePlace(firstRest(phone), phone, roomBubble)).toEqual({ x: 301, y: 480 })
  expect(bubblePlace(dropped, { width: 360, height: 640 }, roomBubble)).toEqual({ x: 261, y: 496 })
  expect(bubblePlace(dropped, phone, roomBubble)).toEqual({ x: 301, y: 640 })
})
