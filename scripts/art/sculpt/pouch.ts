/*
 * Shapes a coin, and a pouch that is either full and tied or slack and empty. The pouch measures
 * cloth, cord, coins and stones separately under their names: the smallest value is its distance,
 * and the name that goes with it decides the colour. What a look leaves out answers 9, too far off
 * to win. Neck, brim and outline are chosen together at the start, and the other pieces take their
 * places from them.
 */
import type { Model, Surface } from './sculpt'
import { clamp, curve, disc, egg, limb, long, meet, mix, type Point, step } from './shapes'
import { type Colour, times } from './studio'

const GOLD: Surface = { colour: [1, 0.62, 0.12], metal: 0.45, gloss: 1, lamp: [0.26, 0.13, 0] }

/** A flat face mirrors a single spot of the night. It gets its light from here, brighter towards the top left. */
function minted(x: number, y: number, bright: number): Surface {
  // The lower limit keeps the bottom right from going too dark: the blue of the lamp never falls
  // below 0.03 - 0.04 * 0.4 = 0.014.
  const light = clamp(bright + 0.16 * (y - x), -0.04, 1)
  return {
    colour: [1, 0.66, 0.14],
    metal: 0.2,
    gloss: 0.8,
    lamp: [0.4 + light, 0.24 + light * 0.8, 0.03 + light * 0.4],
  }
}

/** Distance to a star of five points, flat and around (0, 0). */
export function star(x: number, y: number, radius: number): number {
  // The angle to the nearest point of the star, from 0 at a point to 36 degrees in a notch. Adding
  // 5.5 keeps the left half positive, because % keeps the sign.
  const turn = Math.abs((((Math.atan2(x, y) / (2 * Math.PI)) * 5 + 5.5) % 1) - 0.5) * 0.4 * Math.PI
  const out = long(x, y)
  // Distance to the straight edge that leaves the tip. It meets its neighbour at half the radius,
  // so a star of 0.56 has its notches at 0.28.
  return (out * Math.cos(turn) - radius) * 0.443 + out * Math.sin(turn) * 0.897
}

/** Lies along z, a star on each side. */
function coinShape(x: number, y: number, z: number, size: number): number {
  // Measured at size 1 and multiplied back at the end, so that the result is a distance in the
  // caller's scale. The absolute z puts the relief on both faces.
  const [u, v, w] = [x / size, y / size, Math.abs(z) / size]
  const rim = meet(Math.abs(long(u, v) - 0.9) - 0.1, w - 0.15, 0.04)
  const relief = meet(star(u, v, 0.56), w - 0.14, 0.04)
  return Math.min(disc(u, v, w, 0.92, 0.09, 0.02), rim, relief) * size
}

export const coin: Model = {
  middle: [0, 0, 0],
  radius: 1.06,
  distance: (x, y, z) => coinShape(x, y, z, 1) * 0.8,
  // The field between rim and star is darker than both. The rim begins at 0.8, and the 0.01 leaves
  // the flanks of the star bright.
  surface: (x, y) => minted(x, y, long(x, y) < 0.8 && star(x, y, 0.56) > 0.01 ? -0.02 : 0.16),
}

/** Leans out of the mouth of a pouch: its middle, how far it is turned around z and y, its size. */
type Leaning = readonly [place: Point, roll: number, yaw: number, size: number]
const coins: Leaning[] = [
  [[-0.27, 0.86, 0.02], 0.3, 0.5, 0.27],
  [[0.29, 0.84, 0], -0.3, -0.6, 0.26],
  [[0.02, 0.96, 0.1], 0, 0.15, 0.3],
]

const leaning = (x: number, y: number, z: number, [[a, b, c], , yaw, size]: Leaning) => {
  const [u, v, w] = [x - a, y - b, z - c]
  const [cos, sin] = [Math.cos(yaw), Math.sin(yaw)]
  return coinShape(u * cos - w * sin, v, u * sin + w * cos, size)
}

export type PouchLook = {
  velvet: Colour
  /** Where its folds catch the light. */
  sheen: Colour
  isEmpty?: boolean
  /** Stones on its cord and around its foot. */
  stones?: readonly Colour[]
}

/**
 * Pairs of height and radius. The brim chosen in pouch is the height of the last pair, here 0.86.
 */
const full = curve([
  [-0.95, 0.3],
  [-0.86, 0.62],
  [-0.5, 0.86],
  [-0.1, 0.78],
  [0.25, 0.5],
  [0.45, 0.34],
  [0.62, 0.42],
  [0.86, 0.6],
])

/** Nothing holds it up. */
const slack = curve([
  [-0.95, 0.5],
  [-0.88, 0.84],
  [-0.62, 0.92],
  [-0.3, 0.66],
  [0, 0.42],
  [0.14, 0.36],
  [0.28, 0.46],
  [0.46, 0.66],
])

/**
 * Has to be a whole number, or the folds would break at the back, where the angle jumps from half
 * a turn to minus half a turn.
 */
const FOLDS = 9
const STONES = 10

/** A bag of velvet, tied with a golden cord. */
export function pouch({ velvet, sheen, isEmpty = false, stones = [] }: PouchLook): Model {
  const radiusAt = isEmpty ? slack : full
  const [neck, brim] = isEmpty ? [0.14, 0.46] : [0.44, 0.86]
  const throat = radiusAt(neck)
  const folds = (x: number, y: number, z: number) =>
    Math.cos(FOLDS * Math.atan2(x, z) + 0.6) * 0.075 * Math.exp(-(((y - neck - 0.12) / 0.34) ** 2))

  const cloth = (x: number, y: number, z: number) => {
    const out = long(x, z) - folds(x, y, z)
    const side = out - radiusAt(clamp(y, -0.95, brim))
    // Above the neck this cuts away whatever lies more than 0.07 beneath the outside, which leaves
    // a thin wall around an open mouth. Below the neck -9 never wins, and the bag is solid.
    const hollow = y > neck ? -side - 0.07 : -9
    return Math.max(side * 0.7, -0.95 - y, y - brim - 0.5 * folds(x, y, z), hollow * 0.7)
  }
  const cord = (x: number, y: number, z: number) => {
    const twist = 0.014 * Math.cos(22 * Math.atan2(x, z) + 60 * (y - neck))
    const front = throat + 0.1
    // The empty one has a face there.
    const sides = isEmpty ? [] : [-1, 1]
    const ends = sides.map((side) =>
      Math.min(
        limb(x, y, z, [0, neck, front], [side * 0.17, neck - 0.3, front + 0.27], 0.04, 0.04),
        limb(x, y, z, [side * 0.17, neck - 0.28, front + 0.27], [side * 0.2, neck - 0.48, front + 0.38], 0.045, 0.09),
      ),
    )
    return Math.min(
      long(long(x, z) - throat - 0.1, y - neck) - 0.085 - twist,
      egg(x, y - neck, z - front - 0.05, 0.12, 0.1, 0.08),
      ...ends,
    )
  }
  const emblem = (x: number, y: number, z: number) => {
    const [v, w] = [(y + 0.36) * 0.99 - (z - 0.88) * 0.1, (z - 0.88) * 0.99 + (y + 0.36) * 0.1]
    return coinShape(x, v, w, 0.34)
  }
  /** All around the foot, in their golden settings. */
  const turnAt = (x: number, z: number) => Math.round((Math.atan2(x, z) / (2 * Math.PI)) * STONES)
  // Rounds to the nearest of the ten places and measures that stone alone instead of all of them.
  const stone = (x: number, y: number, z: number, size: number) => {
    const turn = (turnAt(x, z) / STONES) * 2 * Math.PI
    const out = radiusAt(-0.78) + 0.03
    return long(x - out * Math.sin(turn), y + 0.78, z - out * Math.cos(turn)) - size
  }
  const band = (x: number, y: number, z: number) => long(long(x, z) - radiusAt(-0.78), (y + 0.78) * 0.7) - 0.07

  const parts = (x: number, y: number, z: number) => ({
    cloth: cloth(x, y, z),
    cord: Math.min(cord(x, y, z), stones.length ? band(x, y, z) : 9),
    coins: isEmpty ? 9 : Math.min(emblem(x, y, z), ...coins.map((one) => leaning(x, y, z, one))),
    stones: stones.length ? Math.min(stone(x, y, z, 0.095), long(x, y - neck, z - throat - 0.2) - 0.12) : 9,
  })
  return {
    middle: [0, 0.1, 0],
    radius: 1.35,
    distance: (x, y, z) => Math.min(...Object.values(parts(x, y, z))) * 0.75,
    surface: (x, y, z) => {
      // The nearest part comes first. The names have to match those tested below; whatever isn't
      // named there is coloured as cloth.
      const [[part] = ['cloth']] = Object.entries(parts(x, y, z)).sort(([, a], [, b]) => a - b)
      if (part === 'cord') return GOLD
      // The loose coins all lie above 0.58 and the emblem ends at -0.02, so 0.5 tells them apart.
      if (part === 'coins') return y > 0.5 ? minted(x, y - 0.9, 0.2) : minted(x, y + 0.36, 0.06)
      if (part === 'stones') {
        // The stone on the knot takes the first colour. Around the foot the count starts at the
        // front, and dropping its sign mirrors the colours left and right.
        const colour = stones[Math.abs(y - neck) < 0.2 ? 0 : Math.abs(turnAt(x, z)) % stones.length] ?? velvet
        return { colour, gloss: 1, metal: 0.1, lamp: times(colour, 0.35) }
      }
      // Velvet shines where one looks along it, and on its folds.
      const along = 1 - clamp(z / (long(x, z) + 0.001))
      const share = clamp(0.75 * along ** 1.5 + 5 * Math.max(0, folds(x, y, z)))
      // 0.035 is half the thickness of the wall, so the dark lining begins in the middle of the
      // brim.
      const inside = y > neck + 0.1 && long(x, z) < radiusAt(clamp(y, -0.95, brim)) + folds(x, y, z) - 0.035
      const shade = inside ? 0.35 : 1
      const colour = [0, 1, 2].map((i) => shade * mix(velvet[i] ?? 0, sheen[i] ?? 0, share)) as [number, number, number]
      const warm = 0.22 * step(-1.2, 0.4, y)
      return { colour, gloss: 0.15, lamp: times(colour, warm) }
    },
  }
}
