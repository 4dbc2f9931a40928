import { SILVER } from './heart'
import { BRIGHT_GOLD, crown, GOLD, wingOf } from './regalia'
import type { Model, Surface } from './sculpt'
import { egg, long } from './shapes'
import { type Colour, times } from './studio'

const BRONZE: Surface = { colour: [0.95, 0.45, 0.2], metal: 0.5, gloss: 1, lamp: [0.25, 0.1, 0.03] }

/** For the first, the second and the third, on every board: told apart by their shape too. */
const metals = { 1: GOLD, 2: SILVER, 3: BRONZE }

export type HoopLook = {
  place: 1 | 2 | 3
  /** How thick its ring is. */
  rim: number
  /** How long its feathers are, how many, and where the first one grows: in degrees from the top. */
  wings?: { size: number; count: number; from: number; step: number }
  /** How wide. */
  crown?: number
  gem?: Colour
}

/** Around a face: its hole is 1 in radius. */
export function hoop({ place, rim, wings, crown: wide = 0, gem }: HoopLook): Model {
  const middle = 1 + rim
  const feathers = Array.from({ length: wings?.count ?? 0 }, (_, i) => {
    const { size, from, step } = wings ?? { size: 0, from: 0, step: 0 }
    const turn = ((from + i * step) * Math.PI) / 180
    const root = { x: middle * Math.sin(turn), y: middle * Math.cos(turn), turn: 68 - i * 15 }
    const length = size * (1 - 0.11 * i)
    return [
      { ...root, size: length, half: size * 0.115, front: -0.2 + i * 0.025 },
      { ...root, turn: root.turn - 7, size: length * 0.6, half: size * 0.1, front: 0.02 + i * 0.025 },
    ]
  }).flat()
  const wing = feathers.length ? wingOf(feathers) : () => 9
  const ring = (x: number, y: number, z: number) => {
    const out = long(x, y)
    const tube = long(out - middle, z) - rim
    // A fine cord along its outer edge.
    const twist = 0.1 * Math.cos(44 * Math.atan2(x, y) + 12 * (z / rim))
    return Math.min(tube, long(out - middle - rim * 0.9, z - rim * 0.35) - rim * (0.3 + twist * 0.5))
  }
  const crownAt = (x: number, y: number, z: number) => {
    if (!wide) return 9
    // It leans towards the viewer, who sees into it.
    const [u, v] = [y - middle - rim * 0.5, z - 0.05]
    const size = wide / 1.04
    return crown(x / size, (u * 0.97 + v * 0.24) / size, (v * 0.97 - u * 0.24) / size) * size
  }
  const stones = (x: number, y: number, z: number) =>
    gem
      ? Math.min(
          egg(x, y + middle, z - rim * 0.8, rim * 1.25, rim * 1.25, rim * 0.8),
          egg(Math.abs(x) - middle, y, z - rim * 0.8, rim * 0.8, rim * 0.8, rim * 0.6),
          wide ? egg(x, y - middle - rim * 0.5 + wide * 0.04, z - wide * 0.52, wide * 0.095, wide * 0.08, 0.08) : 9,
        )
      : 9
  return {
    middle: [0, 0, 0],
    radius: 3.2,
    distance: (x, y, z) => Math.min(ring(x, y, z), wing(x, y, z), crownAt(x, y, z), stones(x, y, z)) * 0.9,
    surface: (x, y, z) => {
      if (crownAt(x, y, z) < 0.004) return BRIGHT_GOLD
      if (!gem || stones(x, y, z) > 0.004) return metals[place]
      return { colour: gem, gloss: 1, lamp: times(gem, 0.2) }
    },
  }
}
