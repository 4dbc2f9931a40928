/*
 * Fills everything below a ridge line with rock and patchy snow, pixel by pixel, and leaves what
 * is above it blank for other layers.
 */
import { blank, type Pixels } from '../canvas'
import { type Colour, clouds, heightOf, ramp, rise, WIDTH } from './paint'

/** Rocks below a ridge. Snow lies where the slope looks at the light, and thins out further down. */
export function mountains(
  width: number,
  top: (x: number) => number,
  [dark, stone, snow]: [Colour, Colour, Colour],
  deep = 46,
): Pixels {
  const picture = blank(width, heightOf(width))
  const unit = WIDTH / width
  const shades = [
    [0, dark],
    [0.5, stone],
    [1, snow],
  ] as const
  for (let column = 0; column < width; column++) {
    const x = column * unit
    const ridge = top(x)
    // A ridge above the picture starts at row 0; one below it leaves the column empty.
    for (let row = Math.max(0, Math.ceil(ridge / unit)); row < picture.height; row++) {
      const y = row * unit
      const slope = clouds((x + y * 0.55) / 9, (y - x * 0.2) / 26, 5)
      // With a `deep` of 46, snow thins from 16 units below the ridge and ends at 46.
      const cover = rise(slope, 0.47, 0.56) * (1 - rise(y, ridge + deep * 0.35, ridge + deep))
      const colour = ramp(shades, 0.25 * (1 - rise(y, ridge, ridge + 2 * deep)) + 0.6 * cover)
      picture.data.set([...colour, 1], (row * width + column) * 4)
    }
  }
  return picture
}
