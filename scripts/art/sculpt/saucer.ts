/*
 * Models a flying saucer as the nearest of three pieces: a lens-shaped hull, a glass dome above
 * and a glowing belly below. The surface finds the piece again from the point itself, and its
 * tests run from the particular to the general, with plain metal left for the end.
 */
import type { Model } from './sculpt'
import { clamp, egg, join, long, meet, mix } from './shapes'

/** A flying saucer, 3 wide. Its lamps are drawn apart, so that they can run around it. */
const hull = (x: number, y: number, z: number) => {
  const out = long(x, z)
  const lens = join(egg(x, y, z, 1.5, 0.2, 1.5), egg(x, y - 0.08, z, 1, 0.36, 1), 0.2)
  // Below zero only within 0.012 of the circle at 1.12. Combined with -y, it cuts the hull on its
  // upper side alone.
  const groove = Math.abs(out - 1.12) - 0.012
  return meet(lens, -Math.max(groove, -y), 0.02)
}
const dome = (x: number, y: number, z: number) => egg(x, y - 0.34, z, 0.6, 0.56, 0.6)
const belly = (x: number, y: number, z: number) => egg(x, y + 0.17, z, 0.62, 0.16, 0.62)

export const saucer: Model = {
  middle: [0, 0.25, 0],
  radius: 1.7,
  distance: (x, y, z) => Math.min(hull(x, y, z), dome(x, y, z), belly(x, y, z)) * 0.8,
  surface: (x, y, z) => {
    const out = long(x, z)
    if (dome(x, y, z) < 0.004 && y > 0.3) {
      const up = clamp((y - 0.4) / 0.5)
      // The lowest strip of the dome is its metal collar; the glass begins above it.
      if (y < 0.43) return { colour: [1, 0.75, 0.3], metal: 0.8, gloss: 1 }
      return { colour: [0.02, 0.25, 0.4], gloss: 0.9, lamp: [mix(0.2, 0, up), mix(0.75, 0.1, up), mix(0.7, 0.35, up)] }
    }
    if (belly(x, y, z) < 0.004 && y < -0.1) return { colour: [0.9, 1, 1], lamp: [0.5, 0.95, 1] }
    if (Math.abs(y) < 0.025 && out > 1.3) return { colour: [0, 0, 0], lamp: [1, 0.25, 0.75] }
    if (out > 1.1 && out < 1.14) return { colour: [0, 0, 0], lamp: [0.1, 0.6, 0.8] }
    return { colour: [0.72, 0.74, 0.98], metal: 0.55, gloss: 1 }
  },
}
