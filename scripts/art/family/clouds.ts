import { blank, type Pixels } from '../canvas'
import { type Colour, heightOf, mix, noise, ramp, rise, WIDTH } from '../themes/paint'

/** Round heaps on round heaps, from 0 to 1. */
function heaps(x: number, y: number): number {
  let [sum, strength, size] = [0, 0.5, 1]
  for (let i = 0; i < 5; i++) {
    sum += strength * (1 - Math.abs(2 * noise(x * size + i * 19.7, y * size + i * 7.3) - 1))
    strength *= 0.5
    size *= 2.1
  }
  return sum
}

type Bank = {
  /** Where it begins, on the left and on the right of the middle. */
  top: (x: number) => number
  size: number
  seed: number
  /** In the shade, in the light, and where it is brightest. */
  colours: readonly [Colour, Colour, Colour]
}

/** Clouds seen from above, as far as the picture goes, lit from behind. */
export function cloudBank(width: number, units: number, { top, size, seed, colours }: Bank): Pixels {
  const picture = blank(width, heightOf(width, units))
  const unit = WIDTH / width
  const shades = colours.map((colour, i) => [i / 2, colour] as const)
  for (let i = 0; i < width * picture.height; i++) {
    const [x, y] = [(i % width) * unit, Math.floor(i / width) * unit]
    const depth = y - top(x)
    if (depth < -size) continue
    const here = heaps(x / size + seed, (y * 1.5) / size)
    const cover = rise(depth / size + here * 1.3, 0.75, 0.95)
    if (cover === 0) continue
    // Brighter where the heap falls away towards the light above.
    const slope = here - heaps(x / size + seed, (y * 1.5) / size - 0.14)
    const edge = 1 - rise(depth / size + here * 1.3, 0.8, 1.7)
    const colour = ramp(shades, Math.min(1, Math.max(0, 0.32 + slope * 1.5 + edge * 0.5)))
    picture.data.set([...mix([0, 0, 0], colour, cover), cover], i * 4)
  }
  return picture
}
