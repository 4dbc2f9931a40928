/*
 * Builds a winner's cup, with wings if asked for, and a podium of three steps. The cup is turned
 * from a profile of radius by height, so most of its parts need only `out` and y; handles, star
 * and wings need the whole point. In both models `surface` tests the parts again, star first, to
 * choose between star, plinth and gold.
 */
import { star } from './pouch'
import { BRIGHT_GOLD, type Feather, GOLD, wingOf } from './regalia'
import type { Model, Surface } from './sculpt'
import { box, clamp, curve, disc, long, meet } from './shapes'

const STAR: Surface = { colour: [1, 0.9, 0.6], metal: 0.3, gloss: 1, lamp: [0.75, 0.62, 0.28] }
const PLINTH: Surface = { colour: [0.32, 0.07, 0.75], gloss: 1, lamp: [0.1, 0.02, 0.26] }

const [FOOT, LIP] = [-0.72, 1.2]

/** Foot, stem with its knob, and cup. */
const radiusAt = curve([
  [FOOT, 0.46],
  [-0.62, 0.4],
  [-0.5, 0.17],
  [-0.32, 0.1],
  [-0.2, 0.17],
  [-0.08, 0.1],
  [0.02, 0.24],
  [0.25, 0.53],
  [0.6, 0.68],
  [1, 0.72],
  [LIP, 0.8],
])

/**
 * From first to last the feathers shrink from 1.42 to 0.72 and turn from 50 to -25, which spreads
 * them like a fan.
 */
const feathers = Array.from({ length: 6 }, (_, i): Feather => {
  const size = 1.42 - 0.14 * i
  return { x: 0.66, y: 0.52 - 0.07 * i, turn: 50 - 15 * i, size, half: size * 0.115, front: -0.35 + 0.03 * i }
})

/** Long lights of the hall, as they lie on a round cup. */
function polished(x: number, z: number): Surface {
  // Depends only on the direction around the axis, so the streaks run up the cup at any width. The
  // small addend avoids dividing by zero on the axis itself.
  const side = x / (long(x, z) + 0.001)
  const light = 0.62 * Math.exp(-(((side + 0.5) / 0.2) ** 2)) + 0.3 * Math.exp(-(((side - 0.62) / 0.12) ** 2)) + 0.1
  return { ...GOLD, lamp: [0.42 + light, 0.23 + light * 0.72, 0.02 + light * 0.22] }
}

/** A golden cup with a star, 2.4 high. */
export function trophy({ hasWings = false } = {}): Model {
  // Without wings, 9 is larger than what the other parts give near the cup, so `Math.min` ignores
  // it.
  const wing = hasWings
    ? wingOf([...feathers, ...feathers.map((one) => ({ ...one, size: one.size * 0.6, front: one.front + 0.14 }))])
    : () => 9
  const cup = (out: number, y: number) => {
    const side = out - radiusAt(clamp(y, FOOT, LIP))
    // Above 0.3 only a wall 0.07 thick remains: at y = 0.6, where the radius is 0.68, the inside
    // begins at 0.61. Below that, -9 drops out of `Math.max` and the stem stays solid.
    const hollow = y > 0.3 ? -side - 0.07 : -9
    const rim = long(out - radiusAt(LIP) - 0.01, y - LIP) - 0.05
    return Math.min(Math.max(side * 0.62, FOOT - y, y - LIP, hollow * 0.7), rim)
  }
  const handles = (x: number, y: number, z: number) => {
    const [right, up] = [Math.abs(x) - 0.76, y - 0.66]
    return long(long(right * 1.1, up * 0.92) - 0.31, z) * 0.9 - 0.062
  }
  // Bends the star onto the cup by keeping what lies within 0.07 of its skin. The back half has to
  // be left out, or a second star would appear there.
  const sign = (x: number, y: number, z: number) =>
    z < 0 ? 9 : meet(star(x, y - 0.66, 0.36), Math.abs(long(x, z) - radiusAt(clamp(y, 0, LIP))) - 0.07, 0.03) * 0.7
  const plinth = (x: number, y: number, z: number) => disc(x, z, y + 0.98, 0.56, 0.25, 0.07)
  // Squeezing y makes the ring a flat band, 0.1 up and down but only 0.035 outwards.
  const band = (out: number, y: number) => long(out - 0.55, (y + 0.98) * 0.35) - 0.035
  return {
    middle: [0, 0.02, 0],
    radius: hasWings ? 2.4 : 1.7,
    distance: (x, y, z) => {
      const out = long(x, z)
      return Math.min(cup(out, y), handles(x, y, z), sign(x, y, z), plinth(x, y, z), band(out, y), wing(x, y, z)) * 0.9
    },
    surface: (x, y, z) => {
      if (sign(x, y, z) < 0.004) return STAR
      const out = long(x, z)
      if (plinth(x, y, z) < Math.min(0.004, band(out, y))) return PLINTH
      return cup(out, y) < 0.004 && y < LIP - 0.04 ? polished(x, z) : GOLD
    },
  }
}

/** Where each step stands, and how high. */
const steps = [
  [0, 0.62],
  [-1, 0.42],
  [1, 0.28],
] as const

/** Steps for the first three, with nobody on them. */
export const podium: Model = {
  middle: [0, 0.1, 0],
  radius: 2.2,
  distance: (x, y, z) => {
    let near = 9
    for (const [at, high] of steps) {
      near = Math.min(
        near,
        box(x - at, y + 0.6 - high, z, 0.47, high, 0.42, 0.05),
        box(x - at, y + 0.63 - 2 * high, z, 0.5, 0.05, 0.45, 0.03),
      )
    }
    return Math.min(near, meet(star(x, y - 0.1, 0.2), Math.abs(z - 0.43) - 0.03, 0.02)) * 0.9
  },
  surface: (x, y, z) => {
    if (z > 0.425 && star(x, y - 0.1, 0.2) < 0.02) return STAR
    // Where steps touch, the first in the list wins, so the middle one owns x = 0.5. Points past
    // the outer ends fall back to it too.
    const [, high] = steps.find(([at]) => Math.abs(x - at) <= 0.5) ?? steps[0]
    // Gilds only the edge of the slab: the middle step's slab ends at y = 0.66, and gold stops at
    // 0.655, so its top keeps the plinth's colour.
    return y > 2 * high - 0.69 && y < 2 * high - 0.585
      ? BRIGHT_GOLD
      : { ...PLINTH, lamp: [0.2 + 0.1 * y, 0.05, 0.42 + 0.2 * y] }
  },
}
