import { chance } from '../motion'
import type { Surface } from '../sculpt/sculpt'
import { egg, limb, long, type Point } from '../sculpt/shapes'
import { type Colour, times } from '../sculpt/studio'
import { noise } from '../themes/paint'
import type { Part } from './estate'

type Fir = {
  x: number
  z: number
  height: number
  colour: Colour
  /** What a fire or a window throws on it. */
  light?: (x: number, y: number, z: number) => Colour
  isSnowy?: boolean
}

/** In the evening. */
const SNOW: Surface = { colour: [0.36, 0.5, 0.86], gloss: 0, lamp: [0.03, 0.06, 0.16] }

const TIERS = 7

/** Boughs in tiers, each with its fringe. */
export function fir({ x: left, z: back, height, colour, light = () => [0, 0, 0], isSnowy }: Fir): Part {
  const wide = height * 0.23
  const seed = chance(left * 7 + back * 3) * 6
  return {
    at: [left, height / 2, back],
    reach: long(height / 2, wide) + 0.02,
    distance(x, y, z) {
      const [u, w] = [x - left, z - back]
      const out = long(u, w)
      const tier = Math.max(0, 1 - y / height) * TIERS
      const row = Math.floor(tier)
      const turn = Math.atan2(u, w)
      const ragged = 1 + 0.12 * Math.sin(turn * 7 + seed + row * 2) + 0.08 * Math.sin(turn * 19 + row * 5)
      const reach = wide * (tier / TIERS) ** 0.9 * (0.66 + 0.5 * (tier - row)) * ragged
      const boughs = Math.max((out - reach) * 0.42, y - height, height * 0.1 - y)
      return Math.min(boughs, Math.max(out - height * 0.025, -y, y - height * 0.3))
    },
    surface(x, y, z) {
      const shade = 0.55 + 0.9 * noise(x * 70 + 90, y * 50)
      const fringe = ((1 - y / height) * TIERS) % 1
      if (isSnowy && fringe > 0.25 && fringe < 0.5 + 0.5 * noise(x * 40 + 90, y * 9)) return SNOW
      return {
        colour: times(colour, shade),
        gloss: 0,
        lamp: times(light(x, y, z), shade),
      }
    },
  }
}

/** Something round: a bush, a stone, a lamp. */
export const ball = (
  x: number,
  y: number,
  z: number,
  size: readonly [number, number, number],
  surface: Part['surface'],
): Part => ({
  at: [x, y, z],
  reach: Math.max(...size),
  distance: (a, b, c) => egg(a - x, b - y, c - z, ...size),
  surface,
})

/** Wood that lies or stands. */
export const log = (from: Point, to: Point, thick: number, surface: Part['surface']): Part => {
  const middle: Point = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2, (from[2] + to[2]) / 2]
  return {
    at: middle,
    reach: long(from[0] - middle[0], from[1] - middle[1], from[2] - middle[2]) + thick,
    distance: (x, y, z) => limb(x, y, z, from, to, thick, thick),
    surface,
  }
}
