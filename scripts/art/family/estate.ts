import type { Model, Surface } from '../sculpt/sculpt'
import { long, type Point } from '../sculpt/shapes'

/** A piece of a building or a garden. Its units are 100 of the picture's. */
export type Part = {
  /** Nothing of it lies farther than `reach` from here. */
  at: Point
  reach: number
  distance: (x: number, y: number, z: number) => number
  surface: (x: number, y: number, z: number) => Surface
}

/** The same on both sides. */
export const mirrored = (parts: readonly Part[]): Part[] =>
  parts.flatMap((part) => {
    const { at, reach, distance, surface } = part
    if (at[0] === 0) return [part]
    const twin: Part = {
      at: [-at[0], at[1], at[2]],
      reach,
      distance: (x, y, z) => distance(-x, y, z),
      surface: (x, y, z) => surface(-x, y, z),
    }
    return [part, twin]
  })

/** From this far away its ball stands for a piece: that is quicker. */
const FAR = 0.25

export function estate(parts: readonly Part[], middle: Point): Model {
  return {
    middle,
    radius: 2,
    distance(x, y, z) {
      let near = 9
      for (const { at, reach, distance } of parts) {
        const far = long(x - at[0], y - at[1], z - at[2]) - reach
        if (far < near) near = Math.min(near, far > FAR ? far : distance(x, y, z))
      }
      return near
    },
    surface(x, y, z) {
      const gaps = parts.map(({ distance }) => distance(x, y, z))
      return parts[gaps.indexOf(Math.min(...gaps))]?.surface(x, y, z) ?? { colour: [0, 0, 0] }
    },
  }
}
