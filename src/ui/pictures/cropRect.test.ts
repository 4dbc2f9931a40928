import type { CropRect } from '@protocol/rooms'
import { expect, test } from 'vitest'
import { coverOf, cropRect, frameIn, heldPan, heldZoom } from './cropRect'

test.each<[string, media: [number, number], zoom: number, drag: [number, number], kept: CropRect]>([
  ['square, untouched', [800, 800], 1, [0, 0], { x: 0, y: 0, w: 1, h: 1 }],
  ['square: nothing to drag', [800, 800], 1, [90, -90], { x: 0, y: 0, w: 1, h: 1 }],
  ['wide, centred', [2000, 1000], 1, [0, 0], { x: 0.25, y: 0, w: 0.5, h: 1 }],
  ['wide, dragged beyond its left edge', [2000, 1000], 1, [400, 0], { x: 0, y: 0, w: 0.5, h: 1 }],
  ['wide, dragged beyond its right edge', [2000, 1000], 1, [-400, 0], { x: 0.5, y: 0, w: 0.5, h: 1 }],
  ['wide, twice as large', [2000, 1000], 2, [0, 0], { x: 0.375, y: 0.25, w: 0.25, h: 0.5 }],
  ['tall, dragged up', [1000, 2000], 1, [0, -75], { x: 0, y: 0.375, w: 1, h: 0.5 }],
  ['pinched too far', [1000, 1000], 9, [0, 0], { x: 0.4, y: 0.4, w: 0.2, h: 0.2 }],
  ['pinched too small, after a drag', [2000, 1000], 0.2, [500, 80], { x: 0, y: 0, w: 0.5, h: 1 }],
])('%s', (_name, [width, height], pinch, [x, y], kept) => {
  const frame = { width: 300, height: 300 }
  const media = coverOf(frame, { width, height }) ?? frame
  const zoom = heldZoom(pinch)
  expect(cropRect(heldPan({ x, y }, zoom, media, frame), zoom, media, frame)).toEqual(kept)
})

test('the frame leaves room for what stands around it', () => {
  expect(frameIn({ width: 392, height: 800 }, 9 / 16)).toEqual({ width: 360, height: 640 })
  expect(frameIn({ width: 1280, height: 640 }, 1)).toEqual({ width: 504, height: 504 })
})
