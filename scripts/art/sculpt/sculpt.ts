import sharp from 'sharp'
import { blank, type Pixels, toBytes } from '../canvas'
import type { Picture } from '../style'
import { clamp, long, type Point, step } from './shapes'
import { type Colour, NIGHT, SUN, SUNLIGHT, studio } from './studio'
import { AWAY, turned, type View } from './view'

export type Surface = {
  colour: Colour
  /** How much of its surroundings it mirrors: 0 for cloth, 1 for lacquer and glass. */
  gloss?: number
  /** Mirrors in its own colour, as chrome and gold do. */
  metal?: number
  lamp?: Colour
}

/** Something solid, in its own units, y upwards. `distance` may say too little, never too much. */
export type Model = {
  distance: (x: number, y: number, z: number) => number
  surface: (x: number, y: number, z: number) => Surface
  /** A ball around it, which nothing of it leaves. */
  middle: Point
  radius: number
  /** It stands on a wet floor that mirrors it, in the light of these lamps below it. */
  floor?: (x: number) => Colour
}

export function sculpt({ distance, surface, middle, radius, floor }: Model, view: View): Pixels {
  const { width, height, across, sweep = -9 } = view
  const canvas = blank(width, height)
  const { toModel, toViewer } = turned(view)
  const away = across * AWAY
  const [ex, ey, ez] = toModel(0, 0, away).map((n, i) => n + (middle[i] ?? 0)) as [number, number, number]
  const sun = toModel(...SUN)

  /** How far a ray gets, or -1. */
  function march(x: number, y: number, z: number, a: number, b: number, c: number): number {
    const [u, v, w] = [x - middle[0], y - middle[1], z - middle[2]]
    const half = u * a + v * b + w * c
    const inside = half * half - (u * u + v * v + w * w - radius * radius)
    if (inside < 0) return -1
    const until = -half + Math.sqrt(inside)
    let way = Math.max(0.002, -half - Math.sqrt(inside))
    for (let i = 0; i < 110 && way < until; i++) {
      const free = distance(x + a * way, y + b * way, z + c * way)
      if (free < 0.0015) return way
      way += free
    }
    return -1
  }

  function colourAt(x: number, y: number, z: number, a: number, b: number, c: number): Colour {
    const e = 0.002
    const d1 = distance(x + e, y - e, z - e)
    const d2 = distance(x - e, y - e, z + e)
    const d3 = distance(x - e, y + e, z - e)
    const d4 = distance(x + e, y + e, z + e)
    let [nx, ny, nz] = [d1 - d2 - d3 + d4, d3 + d4 - d1 - d2, d2 + d4 - d1 - d3]
    const size = long(nx, ny, nz) || 1
    nx /= size
    ny /= size
    nz /= size
    const { colour, gloss = 0.3, metal = 0, lamp } = surface(x, y, z)
    const open = clamp(0.35 + (0.65 * distance(x + nx * 0.16, y + ny * 0.16, z + nz * 0.16)) / 0.16)
    const facing = -(nx * a + ny * b + nz * c)
    const key = Math.max(0, nx * sun[0] + ny * sun[1] + nz * sun[2])
    const fill = 0.36 + 0.16 * ny + 0.22 * clamp(facing)
    const [rx, ry, rz] = toViewer(a + 2 * facing * nx, b + 2 * facing * ny, c + 2 * facing * nz)
    const mirror = studio(rx, ry, rz, sweep)
    const edge = (1 - clamp(facing)) ** 4
    const clear = gloss * (0.09 + 0.7 * edge)
    const shade = (i: 0 | 1 | 2) =>
      open *
        (colour[i] * (key * SUNLIGHT[i] + fill * NIGHT[i]) * (1 - metal) + mirror[i] * (clear + metal * colour[i])) +
      (lamp?.[i] ?? 0)
    return [shade(0), shade(1), shade(2)]
  }

  /** What lies on the floor there: the light of the lamps, the model's shadow and its image. */
  function floorAt(x: number, z: number, a: number, b: number, c: number, lamps: Colour): Look {
    const border = 1 - step(radius * 0.6, radius * 1.06, long(x - middle[0], z - middle[2]))
    if (border === 0) return nothing
    const near = distance(x, 0, z)
    const glow = (Math.exp(-near * 5) * 0.85 + Math.exp(-near * 1.7) * 0.25) * border
    const way = march(x, 0.002, z, a, -b, c)
    const [r, g, blue] = way < 0 ? nothing : colourAt(x + a * way, -b * way, z + c * way, a, -b, c)
    const dim = 0.34 * border * Math.exp(-Math.max(0, way) * 0.35)
    const shadow = 0.75 * Math.exp(-near * 3) * border
    return [lamps[0] * glow + r * dim, lamps[1] * glow + g * dim, lamps[2] * glow + blue * dim, shadow]
  }

  function see(px: number, py: number): Look {
    const [x, y] = [(px / width - 0.5) * across, (0.5 - py / height) * across * (height / width)]
    const size = long(x, y, away)
    const [a, b, c] = toModel(x / size, y / size, -away / size)
    const way = march(ex, ey, ez, a, b, c)
    if (way >= 0) return [...colourAt(ex + a * way, ey + b * way, ez + c * way, a, b, c), 1]
    // Whatever leans has left the floor.
    if (!floor || b >= 0 || view.lean) return nothing
    const down = -ey / b
    return floorAt(ex + a * down, ez + c * down, a, b, c, floor(ex + a * down))
  }

  const looks = Array.from({ length: width * height }, (_, i) => see((i % width) + 0.5, Math.floor(i / width) + 0.5))
  for (const [i, look] of looks.entries()) {
    const around = [i - 1, i + 1, i - width, i + width].map((at) => looks[at] ?? nothing)
    const isEven = around.every((other) => other.every((n, k) => Math.abs(n - (look[k] ?? 0)) < 0.05))
    const seen = isEven ? [look] : corners.map(([x, y]) => see((i % width) + x, Math.floor(i / width) + y))
    for (let k = 0; k < 4; k++) {
      canvas.data[i * 4 + k] = seen.reduce((sum, one) => sum + Math.min(1, one[k] ?? 0), 0) / seen.length
    }
  }
  return canvas
}

/** What one ray sees: red, green and blue, multiplied by their opacity, and that. */
type Look = readonly [number, number, number, number]
const nothing: Look = [0, 0, 0, 0]

/** Where colours change, four looks at one point keep edges smooth. */
const corners = [
  [0.375, 0.125],
  [0.875, 0.375],
  [0.125, 0.625],
  [0.625, 0.875],
] as const

/** Painted points as a part of a drawing. */
export async function pictureOf(pixels: Pixels): Promise<Picture> {
  const { width, height } = pixels
  const png = await sharp(toBytes(pixels), { raw: { width, height, channels: 4 } })
    .png()
    .toBuffer()
  const image = `<image width="${width}" height="${height}" href="data:image/png;base64,${png.toString('base64')}"/>`
  return {
    width,
    height,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${image}</svg>`,
  }
}

/** A model as a part of a movie. */
export const sculpture = (model: Model, view: View): Promise<Picture> => pictureOf(sculpt(model, view))
