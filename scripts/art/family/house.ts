import type { Surface } from '../sculpt/sculpt'
import { long } from '../sculpt/shapes'
import type { Part } from './estate'
import { glass, litGlass, type Style, tiled } from './masonry'

type House = {
  x: number
  z?: number
  /** Half as wide and half as deep as it is. */
  half: number
  deep: number
  height: number
  roof: number
  /** Which side shows a wall up to the ridge. A roof of four slopes has none. */
  gable?: 'front' | 'side'
  windows?: readonly (readonly [x: number, y: number, size?: number])[]
  wall: (x: number, y: number) => Surface
}

const EAVES = 0.05

export function house(
  style: Style,
  { x: left, z: back = 0, half, deep, height, roof, gable, windows = [], wall }: House,
): Part {
  const slope = (out: number, span: number, y: number) =>
    (out * roof + (y - height - roof) * (span + EAVES)) / long(roof, span + EAVES)
  /** Above 0 outside the roof's slopes. */
  const above = (u: number, y: number, w: number) => {
    if (gable === 'front') return slope(u, half, y)
    return gable === 'side' ? slope(w, deep, y) : Math.max(slope(u, half, y), slope(w, deep, y))
  }
  const walls = (u: number, y: number, w: number, lid: number) => Math.max(u - half, w - deep, lid, -y)
  const cover = (u: number, y: number, w: number, lid: number) =>
    Math.max(Math.abs(lid - 0.005) - 0.022, u - half - EAVES, w - deep - EAVES, height - 0.035 - y)
  const tall = height + roof
  return {
    at: [left, tall / 2, back],
    reach: long(half + EAVES, tall / 2, deep + EAVES) + 0.03,
    distance(x, y, z) {
      const [u, w] = [Math.abs(x - left), Math.abs(z - back)]
      const lid = above(u, y, w)
      return Math.min(walls(u, y, w, lid), cover(u, y, w, lid))
    },
    surface(x, y, z) {
      const [u, w] = [Math.abs(x - left), Math.abs(z - back)]
      const lid = above(u, y, w)
      if (cover(u, y, w, lid) < walls(u, y, w, lid)) {
        const isEdge = gable === 'front' && w > deep + EAVES - 0.004
        return isEdge ? style.trim : tiled(style, gable === 'front' ? z : x, y)
      }
      const light = Math.max(
        0,
        ...windows.map(([at, up, size = 0.05]) => glass((x - left - at) / size, (y - up) / size)),
      )
      return light ? litGlass(style, light, x) : wall(x, y)
    },
  }
}
