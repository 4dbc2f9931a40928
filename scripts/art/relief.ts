import sharp from 'sharp'
import { chance } from './motion'
import { type Material, materials } from './style'

/**
 * Metal and stones that stand out of the picture: flat shapes get slopes along their edges, and light falls on those.
 * Drawn once for a file, point by point, because outlines and gradients alone look like paper.
 */
export type Relief = {
  material: Material
  /** How far the slope reaches inwards, in units of the drawing. */
  bevel: number
  /** Blades rise evenly to their ridge, cushions are round, stones are cut in steps around a flat table. */
  cut?: 'blade' | 'cushion' | 'stone'
  /** Brighter above 0, darker below. */
  light?: number
}

/** Points of the finished picture, each made of four. */
const SHARPER = 2

/** The mean of each point's neighbours, along the rows and then down the columns. */
function smooth(field: ArrayLike<number>, size: number, reach: number): Float32Array {
  let from = field
  for (const step of [1, size, 1, size]) {
    const to = new Float32Array(field.length)
    for (let i = 0; i < field.length; i++) {
      let sum = 0
      for (let k = -reach; k <= reach; k++) sum += from[i + k * step] ?? 0
      to[i] = sum / (2 * reach + 1)
    }
    from = to
  }
  return Float32Array.from(from)
}

/** The edge of the shape as many short lines, each with x, y, x, y. Finer than the points are: steps would show as creases. */
function edgesOf(cover: Float32Array, size: number): Float32Array {
  const edges: number[] = []
  const at = (i: number) => (cover[i] ?? 0) - 127.5
  for (let i = 0; i < size * (size - 1); i++) {
    const [x, y] = [i % size, Math.floor(i / size)]
    const [a, b, c, d] = [at(i), at(i + 1), at(i + size), at(i + size + 1)]
    const ends: number[] = []
    if (a > 0 !== b > 0) ends.push(x + a / (a - b), y)
    if (a > 0 !== c > 0) ends.push(x, y + a / (a - c))
    if (b > 0 !== d > 0) ends.push(x + 1, y + b / (b - d))
    if (c > 0 !== d > 0) ends.push(x + c / (c - d), y + 1)
    // Two corners that only touch have four ends. Their lines are so short that any two will do.
    if (x < size - 1) edges.push(...ends.slice(0, 4))
  }
  return Float32Array.from(edges)
}

/** For each point: how far the nearest edge is, and the way from there, x and y. */
function slopesOf(cover: Uint8Array, size: number): { depth: Float32Array; ways: Float32Array } {
  const edges = edgesOf(smooth(cover, size, 3), size)
  const nearest = new Int32Array(size * size).fill(-1)
  const depth = new Float32Array(size * size).fill(size)
  const ways = new Float32Array(size * size * 2)
  const offer = (i: number, edge: number) => {
    if (edge < 0 || nearest[i] === edge) return
    const [x = 0, y = 0, x2 = 0, y2 = 0] = [edges[edge], edges[edge + 1], edges[edge + 2], edges[edge + 3]]
    const [a, b, u, v] = [x2 - x, y2 - y, (i % size) - x, Math.floor(i / size) - y]
    const share = Math.min(1, Math.max(0, (u * a + v * b) / (a * a + b * b + 1e-9)))
    const [right, down] = [u - a * share, v - b * share]
    const far = Math.sqrt(right * right + down * down)
    if (far >= (depth[i] ?? 0)) return
    depth[i] = far
    nearest[i] = edge
    ways[i * 2] = right / (far + 1e-9)
    ways[i * 2 + 1] = down / (far + 1e-9)
  }
  for (let edge = 0; edge < edges.length; edge += 4) {
    const x = Math.floor(Math.min(edges[edge] ?? 0, edges[edge + 2] ?? 0))
    const corner = Math.floor(Math.min(edges[edge + 1] ?? 0, edges[edge + 3] ?? 0)) * size + x
    for (const i of [corner, corner + 1, corner + size, corner + size + 1]) offer(i, edge)
  }
  // Each point asks its neighbours for their nearest edge, down the picture and up again, then some farther away.
  const ask = (i: number, step: number) => {
    if (cover[i] === 0) return
    for (const row of [-size, 0, size])
      for (const column of [-1, 0, 1]) offer(i, nearest[i + (row + column) * step] ?? -1)
  }
  for (let i = 0; i < cover.length; i++) ask(i, 1)
  for (let i = cover.length - 1; i >= 0; i--) ask(i, 1)
  for (const step of [64, 32, 16, 8, 4, 2, 1]) for (let i = 0; i < cover.length; i++) ask(i, step)
  return { depth, ways }
}

const slopes = {
  blade: (share: number) => (share < 1 ? 0.85 : 0),
  cushion: (share: number) => (share < 1 ? 1.5 * (1 - share) ** 0.8 : 0),
  stone: (share: number) => (share < 0.3 ? 1.5 : share < 0.64 ? 0.8 : share < 1 ? 0.4 : 0),
}

const channels = (colour: string) => [1, 3, 5].map((i) => Number.parseInt(colour.slice(i, i + 2), 16))

/** From the deepest shadow to the brightest light. */
function palette(material: Material): Uint8Array {
  const [light, middle, dark, ink] = materials[material]
  const stops: [number, number[]][] = [
    [0, channels(ink)],
    [0.24, channels(dark)],
    [0.58, channels(middle)],
    [0.86, channels(light)],
    [1, [255, 255, 255]],
  ]
  return Uint8Array.from({ length: 256 * 3 }, (_, i) => {
    const tone = Math.floor(i / 3) / 255
    const next = Math.max(
      1,
      stops.findIndex(([place]) => tone <= place),
    )
    const [[from, a], [to, b]] = [stops[next - 1] ?? [0, []], stops[next] ?? [1, []]]
    return (a[i % 3] ?? 0) + ((b[i % 3] ?? 0) - (a[i % 3] ?? 0)) * ((tone - from) / (to - from))
  })
}

/** Light falls from the top left, and a little comes back from below, as between polished things. */
const metalTone = (facing: number) =>
  facing > 0 ? 0.55 + 0.52 * facing ** 0.9 : Math.max(0.1, 0.55 + 0.95 * facing) + 0.5 * Math.max(0, -facing - 0.5)

/** A cut stone lets light through: it glows where the lamp doesn't reach. */
const stoneTone = (facing: number, facet: number) =>
  0.42 + (facing > 0 ? 0.5 * facing : -0.24 * facing) + 0.26 * (chance(facet) - 0.5)

const FACETS = 14

/** The shape as an `<image>` over the whole drawing of `side` units, `pixels` wide. */
export async function relief(side: number, pixels: number, shape: string, look: Relief): Promise<string> {
  const { material, bevel, cut = 'blade', light = 0 } = look
  const size = pixels * SHARPER
  const bare = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${side} ${side}"><g fill="#fff">${shape}</g></svg>`
  const { data: cover } = await sharp(Buffer.from(bare), { density: (72 * size) / side })
    .resize(size, size)
    .ensureAlpha()
    .extractChannel(3)
    .raw()
    .toBuffer({ resolveWithObject: true })
  const unit = size / side
  const { depth, ways } = slopesOf(cover, size)
  const colours = palette(material)
  const slopeAt = slopes[cut]
  const bytes = new Uint8Array(size * size * 4)
  for (let i = 0; i < cover.length; i++) {
    const alpha = cover[i] ?? 0
    if (alpha === 0) continue
    const here = depth[i] ?? 0
    let [a, b] = [ways[i * 2] ?? 0, ways[i * 2 + 1] ?? 0]
    const share = here / unit / bevel
    const slope = slopeAt(share)
    let facet = 0
    if (cut === 'stone' && slope > 0) {
      const row = share < 0.3 ? 0 : share < 0.64 ? 1 : 2
      facet = Math.round((Math.atan2(b, a) / (2 * Math.PI)) * FACETS + row / 2) - row / 2
      const turn = (facet / FACETS) * 2 * Math.PI
      ;[a, b] = [Math.cos(turn), Math.sin(turn)]
      facet += row * 31
    }
    const up = 1 / Math.sqrt(1 + slope * slope * (a * a + b * b))
    const facing = (0.55 * a + 0.83 * b) * slope * up
    const [x, y] = [(i % size) / size - 0.5, Math.floor(i / size) / size - 0.5]
    // Nothing that mirrors is of one colour, not even where it is flat.
    const sheen = cut === 'stone' ? 0.3 * (x + y) : 0.1 * Math.sin(9 * (x * 0.6 + y)) - 0.12 * y
    const tone = (cut === 'stone' ? stoneTone(facing, facet) : metalTone(facing)) + sheen + light
    const from = Math.round(Math.min(1, Math.max(0, tone)) * 255) * 3
    for (let c = 0; c < 3; c++) bytes[i * 4 + c] = colours[from + c] ?? 0
    bytes[i * 4 + 3] = alpha
  }
  const png = await sharp(bytes, { raw: { width: size, height: size, channels: 4 } })
    .resize(pixels, pixels)
    .png()
    .toBuffer()
  return `<image width="${side}" height="${side}" href="data:image/png;base64,${png.toString('base64')}"/>`
}
