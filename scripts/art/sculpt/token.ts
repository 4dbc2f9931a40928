/*
 * Makes a playing piece whose head is a flat sign pulled into depth, on a round foot with two
 * golden rings. The sign is a function of x and y, below 0 inside; body and rings depend only on
 * height and distance from the axis. `surface` asks for the rings first, and the rest takes the
 * player's colour.
 */
import type { LudoColor } from '../../../protocol/rules/ludoBoard'
import { BRIGHT_GOLD } from './regalia'
import type { Model } from './sculpt'
import { clamp, curve, join, long, meet } from './shapes'
import { type Colour, times } from './studio'

/** Distance to a flat sign around (0, 0), about 1 in radius. */
type Sign = (x: number, y: number) => number

const heart: Sign = (x, y) => {
  const [u, v] = [Math.abs(x) / 1.75, (y + 0.92) / 1.75]
  // Up here the round lobe is nearest; further down it is the notch at the top or the straight
  // side, where `u - v` gives the sign.
  if (u + v > 1) return (long(u - 0.25, v - 0.75) - Math.SQRT2 / 4) * 1.75
  const half = 0.5 * Math.max(u + v, 0)
  return Math.min(long(u, v - 1), long(u - half, v - half)) * Math.sign(u - v) * 1.75
}

const clover: Sign = (x, y) => {
  const [u, v] = [Math.abs(x), Math.abs(y)]
  return Math.min(join(long(u - 0.56, v) - 0.43, long(u, v - 0.56) - 0.43, 0.1), long(u, v) - 0.3)
}

const star: Sign = (x, y) => {
  // Folds the circle into five sectors, so one edge draws all ten. `turn` is 0 at a tip, where the
  // edge lies 1.08 out, and 36 degrees in a notch, where it lies about 0.63 out.
  const turn = Math.abs((((Math.atan2(x, y) / (2 * Math.PI)) * 5 + 5.5) % 1) - 0.5) * 0.4 * Math.PI
  const out = long(x, y)
  return (out * Math.cos(turn) - 1.08) * 0.54 + out * Math.sin(turn) * 0.84
}

const gem: Sign = (x, y) => (Math.abs(x) * 1.12 + Math.abs(y) - 1.1) * 0.66

const looks: Readonly<Record<LudoColor, readonly [sign: Sign, colour: Colour]>> = {
  1: [clover, [0.09, 0.71, 0.23]],
  2: [star, [1, 0.71, 0.04]],
  3: [gem, [0.05, 0.45, 1]],
  4: [heart, [0.98, 0.1, 0.13]],
}

const FOOT = -1.12
const radiusAt = curve([
  [FOOT, 0.66],
  [-0.98, 0.66],
  [-0.82, 0.5],
  [-0.5, 0.3],
  [-0.2, 0.24],
])

/** A figure of a board game, 2.2 high: each colour carries its own sign, for those who can't tell red from green. */
export function token(color: LudoColor): Model {
  const [sign, colour] = looks[color]
  const head = (x: number, y: number, z: number) => {
    // Dividing by 0.74 shrinks the sign, and multiplying again keeps its result a distance. The
    // rounding of 0.23 leaves the head 0.31 deep to either side.
    const [flat, deep] = [sign(x / 0.74, (y - 0.42) / 0.74) * 0.74 + 0.2, Math.abs(z) - 0.34 + 0.26]
    return long(Math.max(flat, 0), Math.max(deep, 0)) + Math.min(Math.max(flat, deep), 0) - 0.23
  }
  const body = (out: number, y: number) =>
    meet(out - radiusAt(clamp(y, FOOT, -0.2)), Math.max(FOOT - y, y + 0.15), 0.06)
  const collar = (out: number, y: number) =>
    Math.min(long(out - 0.27, y + 0.3) - 0.09, long(out - 0.63, y + 1.02) - 0.07)
  return {
    middle: [0, 0, 0],
    radius: 1.6,
    distance: (x, y, z) => {
      const out = long(x, z)
      return Math.min(head(x, y, z), body(out, y) * 0.8, collar(out, y)) * 0.8
    },
    surface: (x, y, z) => {
      if (collar(long(x, z), y) < 0.004) return BRIGHT_GOLD
      return { colour, gloss: 0.8, lamp: times(colour, 0.3) }
    },
  }
}
