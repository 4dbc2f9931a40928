import { step } from './shapes'

/** Red, green and blue from 0 to 1, and brighter for lamps. */
export type Colour = readonly [number, number, number]

/** So many times as bright. */
export const times = ([r, g, b]: Colour, by: number): [number, number, number] => [r * by, g * by, b * by]

/** What the model mirrors: a studio at night, a long white lamp above, cyan from the left and pink from the right. */
export function studio(x: number, y: number, z: number, sweep: number): Colour {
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

export const SUN = [-0.42, 0.78, 0.46] as const
export const SUNLIGHT = [0.98, 0.93, 0.86] as const
/** What falls into the shadows: white things look blue there, not dirty. */
export const NIGHT = [0.92, 0.94, 1.3] as const
