import type { Model, Surface } from './sculpt'
import { egg, long, mix } from './shapes'
import { type Colour, times } from './studio'

export const GOLD: Surface = { colour: [1, 0.64, 0.14], metal: 0.5, gloss: 1, lamp: [0.42, 0.23, 0.02] }
/** For what faces the viewer, and so mirrors nothing but the night. */
export const BRIGHT_GOLD: Surface = { ...GOLD, lamp: [0.62, 0.38, 0.05] }

/** Where a feather grows from, its turn from the horizontal, its length, its width, and how far in front it lies. */
export type Feather = { x: number; y: number; turn: number; size: number; half: number; front: number }

/** A pair of wings at once: blades with a ridge, bent upwards. The short ones should cover the long. */
export function wingOf(feathers: readonly Feather[]) {
  const blades = feathers.map(({ x, y, turn, size, half, front }) => {
    const angle = (turn * Math.PI) / 180
    // Two arcs that meet at its tips.
    const arc = (size * size) / 4 / (2 * half) + half / 2
    return { x, y, cos: Math.cos(angle), sin: Math.sin(angle), size, half, arc, front }
  })
  return (x: number, y: number, z: number): number => {
    const side = Math.abs(x)
    let near = 9
    for (const { x: root, y: foot, cos, sin, size, half, arc, front } of blades) {
      const [right, up] = [side - root, y - foot]
      const along = right * cos + up * sin - size / 2
      const across = up * cos - right * sin - 0.3 * (along / size) ** 2
      const flat = long(along, Math.abs(across) + arc - half) - arc
      near = Math.min(near, Math.max(flat, Math.abs(z - front) + 0.45 * flat))
    }
    return near * 0.75
  }
}

/** A band around (0, 0) with seven points and their pearls, 0.7 high. */
export function crown(x: number, y: number, z: number): number {
  const out = long(x, z)
  const point = Math.abs((((Math.atan2(x, z) / (2 * Math.PI)) * 7 + 7.5) % 1) - 0.5) * 2
  const wall = Math.abs(out - 0.43 - y * 0.16) - 0.035
  const points = Math.max(wall, -y, y - mix(0.56, 0.24, point))
  const band = long(out - 0.45, Math.max(0, Math.abs(y - 0.06) - 0.05)) - 0.055
  const turn = (Math.round((Math.atan2(x, z) / (2 * Math.PI)) * 7) / 7) * 2 * Math.PI
  const pearl = long(x - 0.52 * Math.sin(turn), y - 0.6, z - 0.52 * Math.cos(turn)) - 0.075
  return Math.min(points * 0.6, band, pearl)
}

/** A crown by itself, with a stone. */
export function diadem(gem: Colour): Model {
  const stone = (x: number, y: number, z: number) => egg(x, y - 0.07, z - 0.5, 0.09, 0.075, 0.06)
  return {
    middle: [0, 0.33, 0],
    radius: 1,
    distance: (x, y, z) => Math.min(crown(x, y, z), stone(x, y, z)) * 0.9,
    surface: (x, y, z) => (stone(x, y, z) < 0.004 ? { colour: gem, gloss: 1, lamp: times(gem, 0.3) } : BRIGHT_GOLD),
  }
}
