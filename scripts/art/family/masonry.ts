import type { Surface } from '../sculpt/sculpt'
import { clamp, curve, long } from '../sculpt/shapes'
import { type Colour, times } from '../sculpt/studio'
import { noise, rise } from '../themes/paint'
import type { Part } from './estate'

/** How a building is made: its walls, its roofs, what trims them, and the light in its windows. */
export type Style = {
  stone: Colour
  tiles: Colour
  trim: Surface
  lamp: Colour
  /** What shines up its walls from the ground. */
  ground?: Colour
  /** Lies on its roofs. */
  snow?: Surface
}

/** Rows of stones, no two of the same shade. */
export function bricks({ stone, ground = [0, 0, 0] }: Style, u: number, y: number, size = 0.035): Surface {
  const row = Math.floor(y / size)
  const place = u / (size * 2) + (row % 2) / 2
  const joint = Math.min(y / size - row, place - Math.floor(place)) < 0.1 ? 0.84 : 1
  const shade = (0.88 + 0.22 * noise(Math.floor(place) * 1.7 + 40, row * 3.1 + 40)) * joint
  return { colour: times(stone, shade), gloss: 0, lamp: times(ground, Math.exp(-5 * Math.max(0, y)) * shade) }
}

/** Rows of tiles, each with its shadow. */
export function tiled({ tiles, snow }: Style, u: number, y: number, size = 0.028): Surface {
  if (snow) return snow
  const row = Math.floor(y / size)
  const place = u / size + (row % 2) / 2
  const shade = 0.75 + 0.3 * (y / size - row) + 0.16 * noise(Math.floor(place) + 40, row + 40)
  return { colour: times(tiles, shade), gloss: 0.25 }
}

/** A window around (0, 0), 1 wide with a round top: 0 outside, 1 where it is brightest, less on its bars. */
export function glass(u: number, y: number): number {
  const side = Math.abs(u)
  const isInside = y > 0.5 ? long(side, y - 0.5) < 0.5 : side < 0.5 && y > -1
  if (!isInside) return 0
  return side < 0.06 || Math.abs(y + 0.1) < 0.06 ? 0.25 : 0.9 - 0.2 * y
}

/** Few sit up in the middle of the house: words lie over it. */
export const litGlass = ({ lamp }: Style, light: number, x: number): Surface => ({
  colour: [0.1, 0.05, 0.02],
  lamp: times(lamp, light * (0.4 + 0.65 * rise(Math.abs(x), 0.3, 0.65))),
})

type Tower = {
  x: number
  z?: number
  radius: number
  height: number
  /** Of its roof. Without one it has battlements. */
  roof?: number
  /** An onion of gold in place of a cone. */
  hasDome?: boolean
  /** Heights of its windows. */
  windows?: readonly number[]
}

const MERLONS = 9

const onion = curve([
  [0, 0.98],
  [0.2, 1.22],
  [0.42, 1.02],
  [0.64, 0.48],
  [0.8, 0.17],
  [1, 0.04],
])

export function tower(style: Style, look: Tower): Part {
  const { x: left, z: back = 0, radius, height, roof = 0, hasDome, windows = [] } = look
  const ledge = radius * 0.3
  const eaves = radius * 1.42
  const steep = roof / long(roof, eaves * 1.5)
  const top = height + ledge
  const tall = top + (roof ? roof * 1.12 : ledge * 2)

  const battlements = (out: number, u: number, y: number, w: number) => {
    const cell = (Math.atan2(u, w) / (2 * Math.PI)) * MERLONS + MERLONS
    const arc = ((Math.abs((cell % 1) - 0.5) - 0.28) * 2 * Math.PI * radius) / MERLONS
    return Math.max(arc, Math.abs(out - radius * 1.12) - radius * 0.1, top - y - 0.01, y - top - ledge * 0.9)
  }
  const cover = (out: number, y: number) => {
    const share = (y - top) / roof
    const left = 1 - share
    const lid = hasDome
      ? (out - radius * onion(clamp(share))) * 0.5
      : (out - eaves * (left > 0 ? left ** 1.25 : left)) * steep
    const pole = Math.max(out - 0.008, y - tall, top - y)
    return Math.min(Math.max(lid, top - y, y - top - roof), pole, long(out, y - top - roof * 0.99) - radius * 0.1)
  }
  return {
    at: [left, tall / 2, back],
    reach: long(tall / 2, eaves) + 0.02,
    distance(x, y, z) {
      const [u, w] = [x - left, z - back]
      const out = long(u, w)
      const shaft = Math.max(out - radius, y - top, -y)
      const collar = Math.max(out - radius * 1.22, Math.abs(y - height - ledge / 2) - ledge / 2)
      return Math.min(shaft, collar, roof ? cover(out, y) : battlements(out, u, y, w))
    },
    surface(x, y, z) {
      const [u, w] = [x - left, z - back]
      const around = Math.atan2(u, w) * radius
      if (!roof && y > height) return bricks(style, around, y)
      if (y > top + 0.004 && y < top + roof * 0.9 && !hasDome && long(u, w) > 0.012) return tiled(style, around * 2, y)
      if (y > height) return style.trim
      const size = radius * 0.4
      const light = w > 0 ? Math.max(0, ...windows.map((at) => glass(u / size, (y - at) / size))) : 0
      return light ? litGlass(style, light, x) : bricks(style, around, y)
    },
  }
}

type Wall = { to: number; z: number; height: number; arches?: readonly number[] }

const [THICK, TOOTH] = [0.05, 0.075]

/** Across the middle, as far as `to` on both sides, with battlements. */
export const rampart = (style: Style, { to, z: front, height, arches = [] }: Wall): Part => ({
  at: [0, height / 2, front],
  reach: long(to, height / 2 + 0.05, THICK),
  distance(x, y, z) {
    const sides = Math.max(Math.abs(x) - to, Math.abs(z - front) - THICK)
    const gap = (Math.abs(((x / TOOTH + 40) % 1) - 0.5) - 0.28) * TOOTH
    return Math.min(Math.max(sides, y - height, -y), Math.max(gap, sides, y - height - 0.04, height - 0.01 - y))
  },
  surface(x, y) {
    const size = height * 0.26
    const light = Math.max(0, ...arches.map((at) => glass((Math.abs(x) - at) / size, (y - height * 0.45) / size)))
    return light ? litGlass(style, light, x) : bricks(style, x, y)
  },
})
