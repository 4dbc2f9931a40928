import sharp from 'sharp'
import { blank, type Pixels, toBytes } from '../canvas'
import type { Picture } from '../style'
import { clamp, long, type Point, step } from './shapes'

/** Red, green and blue from 0 to 1, and brighter for lamps. */
export type Colour = readonly [number, number, number]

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

export type View = {
  width: number
  height: number
  /** Degrees: around the model, and down on it. */
  turn: number
  tilt: number
  /** How many of the model's units fit into the width. */
  across: number
  /** Leans to one side, in degrees. */
  lean?: number
  /** Where a lamp passes over it, from -1 on the left to 1 on the right. */
  sweep?: number
}

/** What the model mirrors: a studio at night, a long white lamp above, cyan from the left and pink from the right. */
function studio(x: number, y: number, z: number, sweep: number): Colour {
  const lamps = step(0.4, 0.44, y) * (1 - step(0.5, 0.56, y)) + 0.75 * step(0.66, 0.7, y) * (1 - step(0.78, 0.95, y))
  const top = lamps * (1.5 + 0.5 * x) + 2 * step(0.16, 0.08, Math.abs(x + 0.35 * y - sweep))
  const sky = step(-0.05, 0.12, y) * 0.2
  const rim = step(-0.04, 0.03, y) * (1 - step(0.12, 0.3, y))
  const left = step(0.35, 0.85, -x) * rim * 1.7
  const right = step(0.35, 0.85, x) * rim * 1.7
  const front = rim * 0.35 * step(0, 0.6, z)
  return [
    0.015 + top + sky * 0.7 + right + front + left * 0.05,
    0.015 + top + sky * 0.75 + left * 0.8 + right * 0.2 + front,
    0.03 + top * 1.04 + sky + left + right * 0.65 + front,
  ]
}

const SUN = [-0.42, 0.78, 0.46] as const
const SUNLIGHT = [0.98, 0.93, 0.86] as const
/** What falls into the shadows: white things look blue there, not dirty. */
const NIGHT = [0.92, 0.94, 1.3] as const

/** The way between the viewer's directions (right, up, towards the viewer) and the model's. */
function turned({ turn, tilt, lean = 0 }: Pick<View, 'turn' | 'tilt' | 'lean'>) {
  const [yaw, pitch, roll] = [turn, tilt, lean].map((degrees) => (degrees * Math.PI) / 180) as [number, number, number]
  const [sy, cy, sp, cp] = [Math.sin(yaw), Math.cos(yaw), Math.sin(pitch), Math.cos(pitch)]
  const [sr, cr] = [Math.sin(roll), Math.cos(roll)]
  return {
    toModel: (x: number, y: number, z: number): Point => {
      const [u, v] = [cr * x + sr * y, cr * y - sr * x]
      const [up, near] = [cp * v + sp * z, cp * z - sp * v]
      return [cy * u + sy * near, up, cy * near - sy * u]
    },
    toViewer: (x: number, y: number, z: number): Point => {
      const [u, near] = [cy * x - sy * z, sy * x + cy * z]
      const [v, w] = [cp * y - sp * near, cp * near + sp * y]
      return [cr * u - sr * v, cr * v + sr * u, w]
    },
  }
}

/** How many widths of the picture away the viewer stands. */
const AWAY = 3.4

/** Where a point of the model is seen, in widths of the picture from its middle. `near` is above 0 on this side. */
export function spot({ middle }: Model, view: Omit<View, 'width' | 'height'>, [x, y, z]: Point) {
  const [right, up, near] = turned(view).toViewer(x - middle[0], y - middle[1], z - middle[2])
  const size = AWAY / (AWAY * view.across - near)
  return { x: right * size, y: -up * size, near }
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

  /** Adds what one ray sees: colours, already multiplied by their opacity. */
  function see(px: number, py: number, to: Float32Array, at: number): void {
    const [x, y] = [(px / width - 0.5) * across, (0.5 - py / height) * across * (height / width)]
    const size = long(x, y, away)
    const [a, b, c] = toModel(x / size, y / size, -away / size)
    const way = march(ex, ey, ez, a, b, c)
    let [colour, cover]: [Colour, number] = [[0, 0, 0], 0]
    if (way >= 0) [colour, cover] = [colourAt(ex + a * way, ey + b * way, ez + c * way, a, b, c), 1]
    else if (floor && b < 0) {
      const down = -ey / b
      const [fx, fz] = [ex + a * down, ez + c * down]
      const border = 1 - step(radius * 0.75, radius * 1.25, long(fx - middle[0], fz - middle[2]))
      if (border === 0) return
      const near = distance(fx, 0, fz)
      const glow = (Math.exp(-near * 5) * 0.85 + Math.exp(-near * 1.7) * 0.25) * border
      const lamps = floor(fx)
      const back = march(fx, 0.002, fz, a, -b, c)
      const seen = back < 0 ? [0, 0, 0] : colourAt(fx + a * back, -b * back, fz + c * back, a, -b, c)
      const dim = 0.34 * border * Math.exp(-Math.max(0, back) * 0.35)
      colour = [0, 1, 2].map((i) => (lamps[i] ?? 0) * glow + (seen[i] ?? 0) * dim) as unknown as Colour
      cover = 0.75 * Math.exp(-near * 3) * border
    }
    for (let i = 0; i < 3; i++) to[at + i] = (to[at + i] ?? 0) + Math.min(1, colour[i as 0 | 1 | 2]) / 4
    to[at + 3] = (to[at + 3] ?? 0) + cover / 4
  }

  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = (y * width + x) * 4
      for (const [dx, dy] of corners) see(x + dx, y + dy, canvas.data, at)
    }
  }
  return canvas
}

/** Four looks at each point keep edges smooth. */
const corners = [
  [0.375, 0.125],
  [0.875, 0.375],
  [0.125, 0.625],
  [0.625, 0.875],
] as const

/** A model as a part of a movie. */
export async function sculpture(model: Model, view: View): Promise<Picture> {
  const { width, height } = view
  const png = await sharp(toBytes(sculpt(model, view)), { raw: { width, height, channels: 4 } })
    .png()
    .toBuffer()
  const image = `<image width="${width}" height="${height}" href="data:image/png;base64,${png.toString('base64')}"/>`
  return {
    width,
    height,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${image}</svg>`,
  }
}
