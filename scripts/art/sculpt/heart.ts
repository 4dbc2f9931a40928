import { crown, GOLD, wingOf } from './regalia'
import type { Model, Surface } from './sculpt'
import { clamp, long, step } from './shapes'
import type { Colour } from './studio'

export type HeartLook = {
  colour: Colour
  /** Shines through from within. */
  glow: Colour
  /** Only its edges and what it mirrors are seen. */
  isClear?: boolean
  hasFire?: boolean
  wings?: Surface
  hasCrown?: boolean
}

export const SILVER: Surface = { colour: [0.95, 0.97, 1], metal: 0.4, gloss: 1, lamp: [0.27, 0.27, 0.3] }

/** Round like a pillow, with a notch above and a point below, and which way its surface looks. */
function cushion(x: number, y: number, z: number) {
  const side = Math.cbrt(x * x + 0.1125 * z * z) + 0.001
  const pull = (2 * y) / (3 * side * side)
  const [right, up, near] = [2 * x - x * pull, 2 * y - side, 4.5 * z - 0.1125 * z * pull]
  const steep = long(right, up, near) + 0.01
  return {
    distance: (x * x + y * y + 2.25 * z * z - 1 - side * y) / steep,
    right: right / steep,
    up: up / steep,
    near: near / steep,
  }
}

/** Both wings at once. */
const wing = wingOf(
  [
    [80, 1.64, 0.2, 0],
    [68, 1.9, 0.22, 0.03],
    [55, 1.94, 0.23, 0.06],
    [42, 1.78, 0.22, 0.09],
    [28, 1.52, 0.2, 0.12],
    [13, 1.26, 0.18, 0.15],
    [-2, 1.02, 0.15, 0.18],
    [68, 1.3, 0.2, 0.22],
    [48, 1.32, 0.2, 0.25],
    [28, 1.14, 0.19, 0.28],
    [8, 0.94, 0.16, 0.31],
  ].map(([turn = 0, size = 1, half = 0, front = 0]) => ({ x: 0.54, y: 0.06, turn, size, half, front: front - 0.5 })),
)

/** Three tongues that lick upwards, from 0 outside to 1 in their middle. */
function fire(x: number, y: number): number {
  const rise = clamp((y + 0.75) / 1.5)
  const sway = 0.09 * Math.sin(y * 7) * rise
  const tongue = (at: number, top: number, wide: number) =>
    wide * Math.sqrt(clamp(rise * 5)) * (1 - rise / top) - Math.abs(x - at * rise - sway)
  return clamp(3.2 * Math.max(tongue(0, 0.98, 0.44), tongue(0.85, 0.74, 0.36), tongue(-0.85, 0.68, 0.36)))
}

export function heart({ colour, glow, isClear, hasFire, wings, hasCrown }: HeartLook): Model {
  const stone = (x: number, y: number, z: number): Surface => {
    const { right, up, near } = cushion(x, y, z)
    const edge = (1 - clamp(near)) ** 1.6
    // The light that falls in at the top left gathers on the other side.
    const gathered = Math.exp(-2.2 * ((x - 0.42) ** 2 + (y + 0.12) ** 2))
    const window =
      0.9 * step(0.26, 0.17, long(right + 0.42, (up - 0.5) * 1.5)) +
      0.6 * step(0.1, 0.05, long(right + 0.68, up - 0.16))
    const heat = hasFire ? fire(x, y) : 0
    const inner = isClear ? 0.07 + 1.25 * edge + 0.4 * gathered : 0.75 * gathered + 0.22 * edge
    return {
      colour,
      gloss: 1,
      lamp: [
        window + glow[0] * inner + heat * 0.9,
        window + glow[1] * inner + step(0.15, 0.9, heat) * 0.72,
        window + glow[2] * inner + step(0.55, 1, heat) * 0.5,
      ],
    }
  }
  const wingAt = wings ? wing : () => 9
  // It stands in the notch.
  const crownAt = hasCrown ? (x: number, y: number, z: number) => crown(x, y - 0.98, z) : () => 9
  return {
    middle: [0, wings ? 0.48 : 0.1, 0],
    radius: wings ? 2.5 : 1.4,
    distance: (x, y, z) => Math.min(cushion(x, y, z).distance * 0.9, wingAt(x, y, z), crownAt(x, y, z)),
    surface(x, y, z) {
      const own = cushion(x, y, z).distance
      if (crownAt(x, y, z) < own) return GOLD
      return wings && wingAt(x, y, z) < own ? wings : stone(x, y, z)
    },
  }
}
