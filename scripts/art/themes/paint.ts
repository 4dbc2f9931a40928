import sharp from 'sharp'
import { blank, fromBytes, type Pixels } from '../canvas'
import { svg } from '../style'

/** A room's background, in units of this size whatever its width in pixels. Above the middle it shines, below it is quiet. */
export const WIDTH = 270
export const HEIGHT = 480

export type Colour = [red: number, green: number, blue: number]
export type Scene = (width: number) => Promise<Pixels>

/** In pixels. Lower pictures are as wide, and end after `units`. */
export const heightOf = (width: number, units = HEIGHT) => Math.round((width * units) / WIDTH)

export const rgb = (hex: string): Colour =>
  [1, 3, 5].map((i) => Number.parseInt(hex.slice(i, i + 2), 16) / 255) as Colour

export const mix = (from: Colour, to: Colour, share: number): Colour => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
  from[2] + (to[2] - from[2]) * share,
]

/** The colour at a place between stops, which are in order. */
export function ramp(stops: readonly (readonly [place: number, colour: Colour])[], place: number): Colour {
  const next = stops.findIndex(([at]) => at > place)
  const [to, from] = [stops.at(next) ?? stops[0], stops.at(next < 0 ? -1 : Math.max(0, next - 1))]
  if (!to || !from) return [0, 0, 0]
  return to === from ? to[1] : mix(from[1], to[1], (place - from[0]) / (to[0] - from[0]))
}

/** Softly from 0 to 1 while `value` goes from `from` to `to`. */
export function rise(value: number, from: number, to: number): number {
  const share = Math.min(1, Math.max(0, (value - from) / (to - from)))
  return share * share * (3 - 2 * share)
}

function grain(x: number, y: number): number {
  let n = Math.imul(x, 0x27d4eb2d) ^ Math.imul(y, 0x165667b1)
  n = Math.imul(n ^ (n >>> 15), 0x85ebca6b)
  n = Math.imul(n ^ (n >>> 13), 0xc2b2ae35)
  return ((n ^ (n >>> 16)) >>> 0) / 2 ** 32
}

/** Hills of chance, from 0 to 1, a unit apart. */
export function noise(x: number, y: number): number {
  const [left, top] = [Math.floor(x), Math.floor(y)]
  const [u, v] = [x - left, y - top]
  const [s, t] = [u * u * (3 - 2 * u), v * v * (3 - 2 * v)]
  const above = grain(left, top) * (1 - s) + grain(left + 1, top) * s
  const below = grain(left, top + 1) * (1 - s) + grain(left + 1, top + 1) * s
  return above * (1 - t) + below * t
}

/** Around 0. Such a fine grain keeps soft colours free of steps. */
export const speck = (x: number, y: number): number => noise(x * 97.3, y * 91.7) - 0.5

/** The same with ever finer hills on them: clouds, rock, smoke. */
export function clouds(x: number, y: number, steps = 5): number {
  let [sum, strength, size] = [0, 0.5, 1]
  for (let i = 0; i < steps; i++) {
    sum += strength * noise(x * size + i * 17.3, y * size - i * 9.1)
    strength /= 2
    size *= 2.03
  }
  return sum / (1 - 0.5 ** steps)
}

/** Every point by its place. */
export function shaded(width: number, colourAt: (x: number, y: number) => Colour, units = HEIGHT): Pixels {
  const pixels = blank(width, heightOf(width, units))
  const unit = WIDTH / width
  for (let i = 0; i < width * pixels.height; i++) {
    const colour = colourAt(((i % width) + 0.5) * unit, (Math.floor(i / width) + 0.5) * unit)
    pixels.data.set(colour, i * 4)
    pixels.data[i * 4 + 3] = 1
  }
  return pixels
}

/** Shapes, on 270 × 480 units. */
export async function drawn(width: number, content: string, units = HEIGHT): Promise<Pixels> {
  const picture = sharp(Buffer.from(svg(WIDTH, content, units)), { density: (72 * width) / WIDTH })
  const { data, info } = await picture
    .resize(width, heightOf(width, units), { fit: 'fill' })
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true })
  return fromBytes(data, info.width, info.height)
}

/** Lays one over the other. Light brightens what lies below, and never more than to white. */
export function lay(below: Pixels, above: Pixels, isLight = false, strength = 1): Pixels {
  const [to, from] = [below.data, above.data]
  for (let i = 0; i < to.length; i += 4) {
    const cover = (from[i + 3] ?? 0) * strength
    for (let c = i; c < i + 3; c++) {
      const [old, added] = [to[c] ?? 0, (from[c] ?? 0) * strength]
      to[c] = isLight ? old + added - old * added : old * (1 - cover) + added
    }
  }
  return below
}
