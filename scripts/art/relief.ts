import sharp from 'sharp'
import { slopesOf } from './edges'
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
