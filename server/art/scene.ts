import sharp, { type OverlayOptions, type Sharp } from 'sharp'
import { codeOf, readEmoji } from './emoji'

export type Palette = readonly [from: string, to: string, light: string]

/** Deep enough for white words, bright enough for a dark page. */
export const palettes: Palette[] = [
  ['#6a1fd0', '#ff4f9f', '#ffd1f0'],
  ['#0b5cc4', '#18d6e8', '#c9fbff'],
  ['#c2185b', '#ff8a3c', '#ffe3a8'],
  ['#1b1f6b', '#7c4dff', '#b7c8ff'],
  ['#00695c', '#3ddc84', '#e4ffc2'],
  ['#7a1fa2', '#2f8cff', '#d3c4ff'],
  ['#b3261e', '#ff5aa8', '#ffd7b8'],
  ['#0d3b66', '#00b3a4', '#a8fff0'],
  ['#a8500a', '#ffc233', '#fff3c4'],
  ['#35106e', '#e0409a', '#ffc2e6'],
]

type Light = [x: number, y: number, radius: number, strength: number]

/** Beams that widen from a point, `turn` in degrees. */
const beams = (x: number, y: number, turn: number) =>
  Array.from({ length: 10 }, (_, i) => {
    const points = [0, 13].map((width) => {
      const angle = ((i * 36 + turn + width) * Math.PI) / 180
      return `${Math.round(x + 1200 * Math.cos(angle))},${Math.round(y + 1200 * Math.sin(angle))}`
    })
    return `<polygon points="${x},${y} ${points.join(' ')}"/>`
  }).join('')

/** A gradient with soft circles of light; beams come from the first of them. */
export function backdrop(width: number, height: number, [from, to, light]: Palette, lights: Light[], turn = 0): Buffer {
  const [x, y] = lights[0] ?? [0, 0]
  const circles = lights.map(
    ([x, y, radius, strength]) =>
      `<circle cx="${x}" cy="${y}" r="${radius}" fill="url(#light)" opacity="${strength}"/>`,
  )
  return Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <defs>
      <linearGradient id="sky" x1="0" y1="0" x2="1" y2="1">
        <stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/>
      </linearGradient>
      <radialGradient id="light">
        <stop offset="0" stop-color="${light}"/><stop offset="0.55" stop-color="${light}" stop-opacity="0.45"/>
        <stop offset="1" stop-color="${light}" stop-opacity="0"/>
      </radialGradient>
    </defs>
    <rect width="100%" height="100%" fill="url(#sky)"/>
    <g fill="${light}" opacity="0.13">${beams(x, y, turn)}</g>${circles.join('')}
  </svg>`)
}

export type Placed = {
  emoji: string
  /** Of its longer side. */
  size: number
  /** Where its middle is. */
  x: number
  y: number
  turn?: number
  /** `y` is the ground below it. */
  stands?: boolean
}

/** People end at the chest, so they have to stand on an edge. */
export const isCutOff = (emoji: string) => /^(👩|👨|🧑|👸|👰|💁|🕵|🙆|🙋|🧕|🧙|🧛|🥷)/u.test(emoji)

/** Handed on as they are: packing and unpacking would take longer than the drawing. */
export type Pixels = { input: Buffer; raw: { width: number; height: number; channels: 1 | 2 | 3 | 4 } }

export async function pixelsOf(picture: Sharp): Promise<Pixels> {
  const { data, info } = await picture.raw().toBuffer({ resolveWithObject: true })
  return { input: data, raw: { width: info.width, height: info.height, channels: info.channels } }
}

export async function cutOut(emoji: string, size: number): Promise<Pixels> {
  const found = sharp(await readEmoji(codeOf(emoji))).trim()
  return pixelsOf(found.resize(size, size, { fit: 'inside', kernel: 'cubic' }))
}

export const turnBy = (turn: number, pixels: Pixels): Pixels | Promise<Pixels> =>
  turn ? pixelsOf(sharp(pixels.input, pixels).rotate(turn, { background: '#0000' })) : pixels

export const layer = (pixels: Pixels, { x, y, stands }: Pick<Placed, 'x' | 'y' | 'stands'>) => ({
  ...pixels,
  left: Math.round(x - pixels.raw.width / 2),
  top: Math.round(stands ? y - pixels.raw.height : y - pixels.raw.height / 2),
})

/** Puts a thing at its place in a picture. */
export const place = async (thing: Placed): Promise<OverlayOptions> =>
  layer(await turnBy(thing.turn ?? 0, await cutOut(thing.emoji, thing.size)), thing)

/** What of it lies inside a picture, usually a square one: layers must not stand over the edge. */
export async function clip(
  side: number,
  pixels: Pixels,
  place: Pick<Placed, 'x' | 'y' | 'stands'>,
  below = side,
): Promise<OverlayOptions[]> {
  const { input, raw, left, top } = layer(pixels, place)
  const [x, y] = [Math.max(0, -left), Math.max(0, -top)]
  const [width, height] = [Math.min(raw.width, side - left) - x, Math.min(raw.height, below - top) - y]
  if (width <= 0 || height <= 0) return []
  const isWhole = width === raw.width && height === raw.height
  const part = () => pixelsOf(sharp(input, { raw }).extract({ left: x, top: y, width, height }))
  return [{ ...(isWhole ? pixels : await part()), left: left + x, top: top + y }]
}

/** So much smaller is it blurred, which nobody sees and takes a tenth of the time. */
const COARSE = 6
const EDGE = 6
/** So far its edge reaches beyond the thing. */
export const SOFT_EDGE = COARSE * EDGE

/** The soft shape of a thing, in one colour: its shadow, or the light around it. */
export async function softShape(
  { input, raw }: Pixels,
  [red = 0, green = 0, blue = 0]: number[] = [],
  strength = 0.5,
): Promise<Pixels> {
  const small = await pixelsOf(sharp(input, { raw }).resize(Math.round(raw.width / COARSE)))
  const edge = { top: EDGE, bottom: EDGE, left: EDGE, right: EDGE, background: '#0000' }
  const wide = await pixelsOf(sharp(small.input, small).linear([0, 0, 0, strength], [red, green, blue, 0]).extend(edge))
  const soft = await pixelsOf(sharp(wide.input, wide).blur(2.6))
  return pixelsOf(sharp(soft.input, soft).resize(wide.raw.width * COARSE, wide.raw.height * COARSE, { fit: 'fill' }))
}
