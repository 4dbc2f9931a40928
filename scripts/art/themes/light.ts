import { blank, type Pixels } from '../canvas'
import { type Colour, clouds, lay, noise, rise, WIDTH } from './paint'

/** Each point becomes the mean of its row or column nearby. Three times over it looks like a lens out of focus. */
function smear(data: Float32Array, lines: number, length: number, line: number, step: number, radius: number): void {
  const row = new Float32Array(length)
  for (let l = 0; l < lines; l++) {
    const read = (i: number) => data[l * line + Math.min(length - 1, Math.max(0, i)) * step] as number
    let sum = 0
    for (let i = -radius; i <= radius; i++) sum += read(i)
    for (let i = 0; i < length; i++) {
      row[i] = sum / (2 * radius + 1)
      sum += read(i + radius + 1) - read(i - radius)
    }
    for (let i = 0; i < length; i++) data[l * line + i * step] = row[i] as number
  }
}

/** `upright` is the radius from top to bottom, where it differs. */
export function blurred({ width, height, data }: Pixels, radius: number, upright = radius): Pixels {
  const soft = { width, height, data: data.slice() }
  const [across, down] = [radius, upright].map((units) => Math.round((units * width) / WIDTH / 1.7)) as [number, number]
  for (let c = 0; c < 4; c++) {
    const channel = soft.data.subarray(c)
    for (let i = 0; i < 3; i++) {
      smear(channel, height, width, width * 4, 4, across)
      smear(channel, width, height, 4, width * 4, down)
    }
  }
  return soft
}

/** What is brighter than `from` shines beyond its edges, as lamps do in a photo. */
export function bloom(picture: Pixels, from: number, radius: number, strength: number): Pixels {
  const bright = blank(picture.width, picture.height)
  for (let i = 0; i < picture.data.length; i += 4) {
    const [r, g, b] = [0, 1, 2].map((c) => picture.data[i + c] ?? 0) as [number, number, number]
    const share = rise(Math.max(r, g, b), from, 1)
    bright.data.set([r * share, g * share, b * share, 0], i)
  }
  return lay(picture, blurred(bright, radius), true, strength)
}

type Water = {
  /** Where it begins. */
  from: number
  /** How far waves throw a light aside, and how long it is drawn out. */
  waves: number
  smooth: number
  /** What is left of the light. */
  strength: number
  /** What it leaves of each colour. */
  tint?: Colour
}

const SAMPLES = 14

/** Everything above the water once more in it, upside down and broken by waves. */
export function reflect(picture: Pixels, { from, waves, smooth, strength, tint = [0.72, 0.84, 1.08] }: Water): Pixels {
  const { width, height, data } = picture
  const unit = WIDTH / width
  const shore = Math.round(from / unit)
  const source = data.slice()
  for (let row = shore; row < height; row++) {
    const depth = (row - shore) * unit
    // Seen from the bank, waves near it are large.
    const size = 3 + depth * 0.16
    for (let column = 0; column < width; column++) {
      const x = column * unit
      const slope = clouds(x / (size * 3.2), (depth * 9) / size, 3) - 0.5
      const to = (row * width + column) * 4
      const sum = [0, 0, 0]
      for (let i = 0; i < SAMPLES; i++) {
        const reach = (i / SAMPLES - 0.35) * smooth * (0.25 + depth / 60) + slope * waves * (0.3 + depth / 50)
        const y = Math.min(shore - 1, Math.max(0, Math.round(shore - (depth * 1.05 + reach) / unit)))
        const aside = Math.round(column + (slope * waves * 0.35 + (noise(i * 7.7, row) - 0.5) * 0.8) / unit)
        const at = (y * width + Math.min(width - 1, Math.max(0, aside))) * 4
        for (let c = 0; c < 3; c++) sum[c] = (sum[c] as number) + (source[at + c] as number)
      }
      // Near the bank one looks into the water, not along it.
      const light = (strength * (1 + slope * 0.5) * (1 - 0.85 * rise(depth, 70, 140))) / SAMPLES
      for (let c = 0; c < 3; c++) data[to + c] = (sum[c] as number) * light * (tint[c] as number)
    }
  }
  return picture
}

/** So much stronger are the colours than nature's: rooms lay a dark veil over them. */
const VIVID = 1.22

/** From the middle down people read: it gets dark there. Fine grain keeps soft colours free of steps. */
export function quiet(picture: Pixels, floor = 0.3, from = 215, to = 400): Pixels {
  const { width, height, data } = picture
  for (let i = 0; i < width * height; i++) {
    const y = (Math.floor(i / width) * WIDTH) / width
    const light = 1 - (1 - floor) * rise(y, from, to)
    const speck = (noise(i * 1.37, y * 91.7) - 0.5) / 110
    const [r, g, b] = [data[i * 4], data[i * 4 + 1], data[i * 4 + 2]] as unknown as [number, number, number]
    const grey = 0.3 * r + 0.59 * g + 0.11 * b
    for (const [c, colour] of [r, g, b].entries()) {
      data[i * 4 + c] = Math.min(1, Math.max(0, (grey + (colour - grey) * VIVID) * light + speck))
    }
  }
  return picture
}
