import type { Model, Surface } from './sculpt'
import { clamp, curve, disc, egg, limb, long, meet, mix } from './shapes'
import { type Colour, times } from './studio'

/** How far a rocket has come: whatever it doesn't name, it hasn't. */
export type RocketLook = {
  /** From its tail to its nose. */
  paint: readonly [Colour, Colour, Colour]
  /** Its fins and its nose. */
  trim: Colour
  /** From 0, lacquer, to 1. */
  metal?: number
  /** How far the fins reach. */
  fins: number
  belts?: number
  hasBoosters?: boolean
  wings?: number
  /** From the hull to their ends. */
  feathers?: RocketLook['paint']
  /** A ring of light that circles it. */
  orbit?: Colour
  hasCrown?: boolean
  hasStars?: boolean
  /** In place of its window, to be drawn on it. */
  hasFace?: boolean
}

/** Its own fire shines on it: what mirrors nothing but the night would be black. */
const GOLD: Surface = { colour: [1, 0.62, 0.12], metal: 0.5, gloss: 1, lamp: [0.22, 0.1, 0] }
const [TAIL, NOSE] = [-0.95, 1.25]

const radiusAt = curve([
  [TAIL, 0.34],
  [-0.55, 0.5],
  [-0.05, 0.58],
  [0.4, 0.52],
  [0.8, 0.33],
  [1.08, 0.13],
  [NOSE, 0.02],
])

const hull = (out: number, y: number) => Math.max((out - radiusAt(y)) * 0.8, TAIL - y, y - NOSE)
const nozzle = (out: number, y: number) => meet(out - 0.25 + 0.35 * (y + 1), Math.abs(y + 1) - 0.09, 0.03)

/** Four of them, swept downwards. `a` leads away from the hull. */
const fin = (a: number, y: number, across: number, reach: number) => {
  const above = (y + 0.1 + 1.15 * (a - 0.5)) * 0.66
  const below = (-0.9 - 0.42 * (a - 0.4) - y) * 0.9
  return meet(meet(meet(above, below, 0.07), a - reach, 0.1), Math.abs(across) - 0.05, 0.04)
}

const belt = (out: number, y: number, at: number) => long(out - radiusAt(at) - 0.005, (y - at) * 0.75) - 0.055

const booster = (a: number, y: number, z: number) =>
  Math.min(
    limb(a, y, z, [0.74, -0.95, 0.12], [0.74, -0.3, 0.12], 0.15, 0.15),
    limb(a, y, z, [0.74, -0.3, 0.12], [0.74, 0.02, 0.12], 0.15, 0.03),
  )

const FEATHERS = 4

/** Feathers that fan out from the hull, the longest one at the top. */
function wing(a: number, y: number, z: number, size: number): number {
  let near = 9
  for (let i = 0; i < FEATHERS; i++) {
    const turn = (50 - i * 25) * (Math.PI / 180)
    const length = size * (1 - i * 0.13)
    const [u, v] = [a - 0.42, y + 0.12 + i * 0.05]
    const along = u * Math.cos(turn) + v * Math.sin(turn) - length / 2
    const aside = v * Math.cos(turn) - u * Math.sin(turn) + 0.12 * (along / length) ** 2
    near = Math.min(near, egg(along, aside, z + 0.12 - i * 0.03, length / 2, 0.14, 0.06))
  }
  return near
}

/** Its ring and five points around the nose. */
function crown(x: number, y: number, z: number, out: number): number {
  const turn = ((Math.atan2(x, z) / (2 * Math.PI)) * 7 + 7.5) % 1
  const point = Math.abs(turn - 0.5) * 2
  const wide = radiusAt(0.74) + 0.03 + 0.3 * (y - 0.72)
  const wall = Math.max(Math.abs(out - wide) - 0.035, 0.66 - y, (y - 1.08 + 0.24 * point) * 0.55)
  return Math.min(wall, long(out - radiusAt(0.74) - 0.02, y - 0.7) - 0.05)
}

/** It leans a little, so that one sees all of the ring. */
const orbit = (x: number, y: number, z: number) => {
  const [u, v] = [x * 0.97 + (y + 0.2) * 0.24, (y + 0.2) * 0.97 - x * 0.24]
  return long(long(u, z) - 1.18, v) - 0.035
}

/** A little starry sky on its paint. */
function isStar(x: number, y: number, z: number): boolean {
  const [across, up] = [Math.atan2(x, z) * 3.4, y * 5.5]
  const [i, j] = [Math.floor(across), Math.floor(up)]
  const pick = Math.abs(Math.sin(i * 12.9898 + j * 78.233) * 43758.5453) % 1
  return long(across - i - 0.25 - 0.5 * pick, up - j - 0.3 - 0.4 * ((pick * 7) % 1)) < 0.05 + 0.13 * ((pick * 13) % 1)
}

const between = ([tail, middle, nose]: RocketLook['paint'], share: number): Colour => {
  const [from, to, way] = share < 0.5 ? [tail, middle, share * 2] : [middle, nose, share * 2 - 1]
  return [mix(from[0], to[0], way), mix(from[1], to[1], way), mix(from[2], to[2], way)]
}

/** A toy of a rocket, as one wants to have it on the shelf. */
export function rocket(look: RocketLook): Model {
  const {
    paint,
    trim,
    metal = 0,
    fins,
    belts = 0,
    hasBoosters,
    wings = 0,
    orbit: light,
    hasCrown,
    hasStars,
    hasFace,
  } = look
  const feathers = look.feathers ?? [trim, trim, trim]
  const bands = [-0.62, 0.62, -0.3].slice(0, belts)
  const parts = (x: number, y: number, z: number) => {
    const [a, out] = [Math.abs(x), long(x, z)]
    return {
      hull: hull(out, y),
      nozzle: nozzle(out, y),
      fin: a > Math.abs(z) ? fin(a, y, z, fins) : fin(Math.abs(z), y, x, fins),
      gold: Math.min(
        hasFace ? 9 : disc(x, y - 0.16, z - 0.53, 0.25, 0.08, 0.04),
        hasCrown ? crown(x, y, z, out) : 9,
        ...bands.map((at) => belt(out, y, at)),
      ),
      glass: hasFace ? 9 : egg(x, y - 0.16, z - 0.58, 0.17, 0.17, 0.09),
      booster: hasBoosters ? booster(a, y, z) : 9,
      wing: wings ? wing(a, y, z, wings) : 9,
      orbit: light ? orbit(x, y, z) : 9,
    }
  }
  const painted = (colour: Colour): Surface => ({
    colour,
    metal,
    gloss: 1,
    lamp: times(colour, 0.2),
  })
  const surfaceOf = (part: string, x: number, y: number, z: number): Surface => {
    switch (part) {
      case 'gold':
        return GOLD
      case 'nozzle':
        return { colour: [0.3, 0.32, 0.4], metal: 0.8, gloss: 1 }
      case 'glass':
        return { colour: [0.02, 0.2, 0.4], gloss: 1, lamp: [0.05, 0.4 + 0.8 * (0.2 - y), 0.6] }
      case 'orbit':
        return { colour: [0, 0, 0], lamp: light }
      case 'wing':
        return painted(between(feathers, clamp((Math.abs(x) - 0.4) / wings)))
      case 'booster':
        return painted(y > -0.3 ? trim : between(paint, 0.5))
      case 'fin':
        return painted(trim)
      default:
        if (y > 0.78) return painted(trim)
        if (hasStars && isStar(x, y, z)) return { colour: [1, 1, 1], lamp: [0.9, 0.8, 0.5] }
        return painted(between(paint, clamp((y - TAIL) / 1.7)))
    }
  }
  return {
    middle: [0, 0, 0],
    radius: 1.62,
    distance: (x, y, z) => Math.min(...Object.values(parts(x, y, z))) * 0.8,
    surface: (x, y, z) => {
      const [[part] = ['hull']] = Object.entries(parts(x, y, z)).sort(([, a], [, b]) => a - b)
      return surfaceOf(part, x, y, z)
    },
  }
}
