/*
 * Builds a die as a rounded cube with dots carved into three of its faces. `distance` cuts the
 * dots out, and `surface` uses the same `dot` to colour them.
 */
import { dots } from '../room'
import type { Model } from './sculpt'
import { box, long } from './shapes'

const IVORY = { colour: [0.96, 0.95, 1], gloss: 0.7, lamp: [0.1, 0.1, 0.12] } as const
const INK = { colour: [0.1, 0.04, 0.3], gloss: 0.6 } as const
const RED = { colour: [0.9, 0.08, 0.28], gloss: 0.6, lamp: [0.2, 0, 0.04] } as const

/** Two units wide, with these numbers in front, on top and at the right. */
export function die(front = 6, top = 5, right = 3): Model {
  const dotAt = (x: number, y: number, face: number) => {
    const size = face === 1 ? 0.34 : 0.21
    return Math.min(...(dots[face] ?? []).map(([u, v]) => long(x - u * 1.04, y - v * 1.04) - size))
  }
  const dot = (x: number, y: number, z: number) =>
    Math.min(z > 0.7 ? dotAt(x, y, front) : 9, y > 0.7 ? dotAt(x, z, top) : 9, x > 0.7 ? dotAt(z, y, right) : 9)
  return {
    middle: [0, 0, 0],
    radius: 1.74,
    distance: (x, y, z) => {
      // A dot is cut only to a depth of 0.07. In its middle, 0.03 deep, the result is max(-0.03,
      // 0.04) = 0.04, so open; at 0.1 deep it is max(-0.1, -0.03) = -0.03, so solid.
      const cube = box(x, y, z, 1, 1, 1, 0.3)
      // Sunk a little.
      return cube > 0.2 ? cube : Math.max(cube, -Math.max(dot(x, y, z), -0.07 - cube)) * 0.9
    },
    surface: (x, y, z) => {
      if (dot(x, y, z) > 0.01) return IVORY
      const face = z > Math.max(x, y) ? front : y > x ? top : right
      return face === 1 ? RED : INK
    },
  }
}
