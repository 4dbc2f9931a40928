/*
 * Describes the alien and its loose arm as distance functions, which tell how far a point is from
 * the skin, plus a colour for points on that skin. `distance` takes the nearest of the parts, and
 * `surface` asks the same parts again, in a fixed order, to find out which one was hit. Both must
 * therefore use the same shapes. Feelers, legs and eyes are mirrored by passing |x|, while the arm
 * gets the real x and so exists on one side only.
 */
import type { Model, Surface } from './sculpt'
import { egg, join, limb, long } from './shapes'
import type { Colour } from './studio'

/** The saucer's passenger, 2 tall, looking at the viewer. One arm is a model of its own: it waves. */
const SKIN: Colour = [0.36, 0.95, 0.38]
const SUIT: Surface = { colour: [0.56, 0.42, 1], gloss: 0.6 }
const TRIM: Surface = { colour: [1, 0.72, 0.2], metal: 0.25, gloss: 0.8 }

const head = (x: number, y: number, z: number) =>
  join(egg(x, y - 1.5, z, 0.56, 0.44, 0.46), egg(x, y - 1.24, z - 0.03, 0.32, 0.26, 0.3), 0.25)

const feelers = (side: number, y: number, z: number) =>
  Math.min(
    limb(side, y, z, [0.16, 1.85, 0], [0.3, 2.14, 0], 0.035, 0.028),
    egg(side - 0.31, y - 2.18, z, 0.085, 0.085, 0.085),
  )

const body = (x: number, y: number, z: number) => {
  const side = Math.abs(x)
  const torso = join(
    egg(x, y - 0.72, z, 0.3, 0.36, 0.24),
    limb(side, y, z, [0.13, 0.5, 0], [0.16, 0.13, 0], 0.13, 0.11),
    0.1,
  )
  return join(torso, egg(side - 0.17, y - 0.08, z - 0.06, 0.14, 0.09, 0.2), 0.04)
}

const arm = (x: number, y: number, z: number) => limb(x, y, z, [0.22, 0.9, 0], [0.52, 0.6, 0.06], 0.1, 0.075)
const hand = (x: number, y: number, z: number) => egg(x - 0.55, y - 0.56, z - 0.06, 0.11, 0.11, 0.1)

function face(x: number, y: number): Surface {
  // The shapes of the face are mirrored by `side`; only the lights in the eyes use the real x.
  const side = Math.abs(x)
  // Slanted, and with a light in each eye on the same side.
  const [u, v] = [(side - 0.23) * 0.86 + (y - 1.42) * 0.5, (y - 1.42) * 0.86 - (side - 0.23) * 0.5]
  if (long(u / 0.125, v / 0.17) < 1) {
    // Both lights shift the same way: the large one sits 0.04 to the left of either eye's middle,
    // at 0.19 for the eye at 0.23 and at -0.27 for the one at -0.23.
    const isLit =
      long(x - (x > 0 ? 0.19 : -0.27), y - 1.49) < 0.042 || long(x - (x > 0 ? 0.27 : -0.19), y - 1.36) < 0.02
    return { colour: [0.02, 0.01, 0.06], gloss: 1.2, lamp: isLit ? [1, 1, 1] : undefined }
  }
  // A ring of radius 0.1 around y = 1.235, of which only the part below 1.18 is kept, leaving an
  // arc that curves upwards at its ends.
  const smile = Math.abs(long(x, y - 1.235) - 0.1) < 0.017 && y < 1.18
  if (smile) return { colour: [0.05, 0.2, 0.12] }
  const blush = long(side - 0.36, y - 1.22) < 0.075
  return blush ? { colour: [0.98, 0.5, 0.55], gloss: 0.4 } : { colour: SKIN, gloss: 0.45 }
}

export const alien: Model = {
  middle: [0, 1.1, 0],
  radius: 1.35,
  // The factor makes the reported distance shorter than the computed one, but leaves the skin,
  // where it is 0, in place.
  distance: (x, y, z) =>
    Math.min(head(x, y, z), feelers(Math.abs(x), y, z), body(x, y, z), arm(x, y, z), hand(x, y, z)) * 0.85,
  surface: (x, y, z) => {
    if (feelers(Math.abs(x), y, z) < 0.004)
      return y > 2.1 ? { colour: [1, 0.9, 0.4], lamp: [0.9, 0.55, 0.1] } : { colour: SKIN, gloss: 0.45 }
    if (head(x, y, z) < 0.004) return z > 0 ? face(x, y) : { colour: SKIN, gloss: 0.45 }
    if (hand(x, y, z) < 0.004) return { colour: SKIN, gloss: 0.45 }
    if (arm(x, y, z) < 0.004) return SUIT
    if (y < 0.15 || Math.abs(y - 0.55) < 0.035) return TRIM
    return long(x, y - 0.82) < 0.07 ? { colour: [1, 1, 1], lamp: [0.1, 0.9, 1] } : SUIT
  },
}

/** Its shoulder lies in the middle; the hand points upwards. */
export const wavingArm: Model = {
  middle: [0, 0, 0],
  radius: 0.7,
  distance: (x, y, z) =>
    Math.min(limb(x, y, z, [0, 0, 0], [0, 0.42, 0], 0.1, 0.075), egg(x, y - 0.48, z, 0.11, 0.12, 0.1)),
  surface: (_x, y) => (y > 0.4 ? { colour: SKIN, gloss: 0.45 } : SUIT),
}
