import type { Model, Surface } from './sculpt'
import { egg, join, limb, long, meet } from './shapes'

/** A flat drop: its middle, how far it reaches, and how thick it is. */
export type Blob = readonly [x: number, y: number, wide: number, high: number, thick: number]
/** Runs down, and ends in a drop. */
type Run = readonly [x: number, from: number, to: number, width: number]

type Liquid = {
  blobs: readonly Blob[]
  runs?: readonly Run[]
  look: Surface
  /** How far drops melt together. */
  soft?: number
}

/** Runs are as flat as what they come from. */
const FLAT = 1.7

const liquidAt = ({ blobs, runs = [], soft = 0.14 }: Liquid) => {
  const parts = [
    ...blobs.map(
      ([a, b, wide, high, thick]) =>
        (x: number, y: number, z: number) =>
          egg(x - a, y - b, z, wide, high, thick),
    ),
    ...runs.map(
      ([a, from, to, width]) =>
        (x: number, y: number, z: number) =>
          limb(x, y, z * FLAT, [a, from, 0], [a, to, 0], width * 0.55, width) / FLAT,
    ),
  ]
  return (x: number, y: number, z: number) => parts.reduce((near, part) => join(near, part(x, y, z), soft), 9)
}

/** What has burst on somebody, one liquid upon the other, the hindmost first. About 2 across. */
export function splat(liquids: readonly Liquid[]): Model {
  const shapes = liquids.map((liquid, i) => ({ at: liquidAt(liquid), look: liquid.look, front: 0.05 * i }))
  const near = (x: number, y: number, z: number) =>
    shapes.map(({ at, look, front }) => ({ far: at(x, y, z - front), look }))
  return {
    middle: [0, 0, 0],
    radius: 1.5,
    distance: (x, y, z) => {
      const out = long(x, y, z) - 1.45
      return out > 0.3 ? out : Math.min(...near(x, y, z).map(({ far }) => far)) * 0.7
    },
    surface: (x, y, z) => near(x, y, z).reduce((one, other) => (other.far < one.far ? other : one)).look,
  }
}

/** Half of an eggshell, its broken edge upwards. */
export const eggshell: Model = {
  middle: [0, -0.25, 0],
  radius: 0.95,
  distance: (x, y, z) => {
    const edge = 0.1 * Math.abs((((Math.atan2(z, x) / Math.PI) * 5 + 5) % 2) - 1)
    return meet(Math.abs(egg(x, y, z, 0.62, 0.8, 0.62)) - 0.025, y - edge, 0.015) * 0.7
  },
  surface: (x, y, z) =>
    egg(x, y, z, 0.62, 0.8, 0.62) < 0
      ? { colour: [1, 0.95, 0.88], gloss: 0.2, lamp: [0.1, 0.08, 0.06] }
      : { colour: [0.86, 0.5, 0.26], gloss: 0.4, lamp: [0.16, 0.08, 0.03] },
}
