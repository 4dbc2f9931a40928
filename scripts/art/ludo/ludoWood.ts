import { times } from '../sculpt/studio'
import { type Colour, clouds, mix, noise, rgb, rise } from '../themes/paint'

/** What the board is made of, point by point. Lengths are in cells of the board. */

export const maple = [rgb('#f3dcae'), rgb('#d8ae74')] as const
export const walnut = [rgb('#8a5a34'), rgb('#57321c')] as const

/** A line's half width. */
const BRASS = 0.045

/** Veneer: `seed` gives each piece its own grain. */
export function wood([light, dark]: readonly [Colour, Colour], x: number, y: number, seed: number): Colour {
  const lies = seed % 2 > 1 ? [x, y] : [y, x]
  const [along, across] = [(lies[0] ?? 0) + seed * 7.3, (lies[1] ?? 0) + seed * 3.1]
  const rings = clouds(along * 0.5, across * 3.4 + 0.9 * noise(along * 0.7, across), 3)
  const pores = noise(along * 5, across * 46) ** 3
  return mix(light, dark, 0.9 * rise(rings, 0.25, 0.8) + 0.22 * pores)
}

/** Distance to a rectangle around (0, 0), below 0 inside. */
export const box = (x: number, y: number, half: number, round: number, high = half) => {
  const [u, v] = [Math.abs(x) - half + round, Math.abs(y) - high + round]
  return Math.hypot(Math.max(u, 0), Math.max(v, 0)) + Math.min(Math.max(u, v), 0) - round
}

/** Bright along its middle. */
const brass = (away: number, x: number, y: number): Colour =>
  mix(rgb('#ffeeb4'), rgb('#a8681c'), rise(Math.abs(away) / BRASS, 0.1, 1) + 0.25 * (noise(x * 30, y * 30) - 0.5))

/** How much of a point lies inside, where `distance` is below 0: edges stay smooth. */
export const inside = (distance: number) => rise(-distance, -0.012, 0.012)

/** A line of brass where `distance` is 0, in its own shadow. */
export function lined(under: Colour, distance: number, x: number, y: number): Colour {
  const shaded = times(under, 1 - 0.42 * Math.exp(-((Math.max(0, Math.abs(distance) - BRASS) / 0.07) ** 2)))
  return mix(shaded, brass(distance, x, y), inside(Math.abs(distance) - BRASS))
}

/** A round button of brass: `out` counts from its middle. */
export const dome = (out: number, radius: number): Colour =>
  mix(rgb('#fff0b8'), rgb('#b87a22'), rise(out, radius * 0.2, radius * 1.05))
