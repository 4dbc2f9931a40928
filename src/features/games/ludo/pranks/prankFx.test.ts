import { expect, test } from 'vitest'
import { flightFx } from './prankFx'

/** Half way: how high above the straight line, and which way it has turned. */
function halfWay(x: number, y: number, scale = 1) {
  const pose = flightFx('egg', { x, y }, scale).layers[0]?.pose(0.5)
  return { lift: y / 2 - (pose?.y ?? 0) * scale, turn: pose?.turn }
}

test.each([
  ['near', halfWay(100, 0), { lift: 70, turn: 270 }],
  ['far', halfWay(400, 0), { lift: 140, turn: 270 }],
  ['as high on a small table', halfWay(400, 0, 0.5), { lift: 140 }],
  ['straight down', halfWay(0, 100), { turn: 270 }],
  ['to the left', halfWay(-100, 0), { turn: -270 }],
])('%s', (_name, flight, expected) => expect(flight).toMatchObject(expected))
