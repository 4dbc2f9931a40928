/*
 * Shapes and colours the dragon's head in a space of its own, with x ahead, y up and z to the
 * side. Both functions use |z|, so each part is described once and appears on both sides.
 * `distance` blends skull and lower jaw and takes the nearest of the rest, while `surface` looks
 * for the closest entry of `parts` and colours by its name. The opening of the mouth is worked out
 * once, as `drop` and `reach`, and is shared by chin, lower teeth and throat, which therefore turn
 * together.
 */
import type { Surface } from './sculpt'
import { chain, egg, join, limb, long, mix, type Point } from './shapes'
import type { Colour } from './studio'

const HORN: Surface = { colour: [1, 0.78, 0.34], metal: 0.3, gloss: 0.9 }
const TOOTH: Surface = { colour: [1, 0.96, 0.86], gloss: 0.8 }
const HIDE: Colour = [0.02, 0.5, 0.42]

/** Hair of fire: from its root, streaming towards the tail. Each strand waves more the farther it is from the skin. */
function strand([x, y, z]: Point, length: number, thick: number, phase: number) {
  // At the root `out` is 0, so the hair stays attached there whatever the phase. Towards the tip z
  // grows to 2.4 times its value, which spreads the mane.
  const points = Array.from({ length: 5 }, (_, k): Point => {
    const out = k / 4
    const wave = Math.sin(phase - out * 4) * 0.16 * out
    return [x - length * out, y + 0.3 * length * Math.sin(out * 2) + wave, z * (1 + 1.4 * out)]
  })
  // Dividing by 4.3 rather than 4 leaves the last point about 12 % of the thickness instead of
  // none.
  return chain(
    points,
    points.map((_, k) => thick * (1 - k / 4.3) ** 0.8),
    0.03,
  )
}

/** Looks towards x, its neck begins at 0. `jaw` opens its mouth, from 0 to 1. */
export function dragonHead(phase: number, jaw: number) {
  // An angle in radians. Even a closed mouth stays open by 0.12, about 7 degrees; fully open it is
  // 0.62, about 36.
  const open = 0.12 + 0.5 * jaw
  const [drop, reach] = [Math.sin(open), Math.cos(open)]
  // The jaw turns around (0.06, -0.1) with a length of 0.5. Closed, the chin is near (0.56,
  // -0.16); open, near (0.47, -0.39).
  const chin: Point = [0.06 + 0.5 * reach, -0.1 - 0.5 * drop, 0]
  const horn = chain(
    [
      [0.02, 0.17, 0.1],
      [-0.16, 0.33, 0.17],
      [-0.4, 0.4, 0.24],
      [-0.64, 0.56, 0.24],
    ],
    [0.065, 0.052, 0.034, 0.006],
    0.02,
  )
  const whisker = chain(
    Array.from({ length: 10 }, (_, k): Point => {
      // The power puts the points closer together near the root of the whisker.
      const out = (k / 9) ** 1.4
      return [
        0.62 + 0.16 * Math.sin(out * 3.1) - 0.85 * out * out,
        -0.02 + 0.34 * Math.sin(out * 3.4 + 0.3 * Math.sin(phase)) + 0.09 * Math.sin(phase - out * 5) * out,
        0.09 + 0.5 * out,
      ]
    }),
    Array.from({ length: 10 }, (_, k) => 0.022 - 0.0018 * k),
    0.01,
  )
  const mane = [
    strand([-0.02, 0.2, 0.03], 0.8, 0.075, phase),
    strand([-0.06, 0.12, 0.13], 0.72, 0.08, phase + 0.9),
    strand([-0.06, 0.0, 0.17], 0.66, 0.08, phase + 1.7),
    strand([-0.04, -0.12, 0.15], 0.58, 0.07, phase + 2.6),
    strand([0.02, -0.2, 0.08], 0.46, 0.055, phase + 3.4),
  ]

  const skull = (x: number, y: number, z: number) => {
    const crown = egg(x - 0.04, y - 0.03, z, 0.27, 0.2, 0.2)
    // Stretching y and shrinking z before measuring makes the snout flatter and wider than a round
    // limb.
    const snout = limb(x, y * 1.15, z * 0.9, [0.16, 0.02, 0], [0.6, -0.005, 0], 0.145, 0.095)
    const nostril = egg(x - 0.63, y - 0.055, z - 0.062, 0.075, 0.055, 0.05)
    const brow = limb(x, y, z, [-0.04, 0.15, 0.13], [0.31, 0.135, 0.1], 0.045, 0.03)
    return join(join(join(crown, snout, 0.12), nostril, 0.05), brow, 0.04)
  }
  const chops = (x: number, y: number, z: number) => {
    const low = limb(x, y, z * 0.9, [0.02, -0.1, 0], chin, 0.115, 0.062)
    const beard = limb(x, y, z, chin, [chin[0] - 0.12, chin[1] - 0.2, 0], 0.045, 0.004)
    return join(low, beard, 0.03)
  }
  const teeth = (x: number, y: number, z: number) => {
    // A ball around all the teeth; farther than 0.1 from it, its own distance is enough.
    const away = long(x - 0.45, y + 0.15, z) - 0.4
    if (away > 0.1) return away
    let near = 9
    for (const [at, size] of [
      [0.62, 0.13],
      [0.54, 0.07],
      [0.46, 0.1],
      [0.38, 0.06],
    ] as const) {
      near = Math.min(near, limb(x, y, z, [at, -0.07, 0.075], [at + 0.01, -0.07 - size, 0.07], 0.022, 0.003))
      // Turns the tooth's x into a distance from the hinge, so that a lower tooth stands below its
      // upper one when the mouth is closed. The root is then shifted 0.04 at a right angle to the
      // jaw, and the tip points the same way, so the teeth tilt with it.
      const along = at - 0.06
      const root: Point = [0.06 + along * reach + 0.04 * drop, -0.1 - along * drop + 0.04 * reach, 0.06]
      const tip: Point = [root[0] + size * drop * 0.7, root[1] + size * reach * 0.7, 0.06]
      near = Math.min(near, limb(x, y, z, root, tip, 0.02, 0.003))
    }
    return near
  }
  const eye = (x: number, y: number, z: number) => long(x - 0.225, y - 0.085, z - 0.145) - 0.046
  const hair = (x: number, y: number, z: number) => {
    let near = 9
    for (const one of mane) near = Math.min(near, one(x, y, z))
    return near
  }

  // `surface` compares these names, so a renamed or added part must be handled there; without a
  // case of its own it is coloured like hide.
  const parts = { skull, chops, teeth, eye, hair, horn, whisker }
  const far = (x: number, y: number, z: number) => long(x + 0.02, y - 0.05, z) - 1.15

  return {
    distance(x: number, y: number, side: number): number {
      const away = far(x, y, side)
      if (away > 0.3) return away
      const z = Math.abs(side)
      const flesh = join(skull(x, y, z), chops(x, y, z), 0.03)
      return Math.min(flesh, teeth(x, y, z), eye(x, y, z), hair(x, y, z), horn(x, y, z), whisker(x, y, z))
    },
    surface(x: number, y: number, side: number): Surface {
      const z = Math.abs(side)
      // Measures all the parts and keeps the name of the closest. This ignores the blending of
      // skull and chops, which only matters along their seam.
      const [[part]] = Object.entries(parts)
        .map(([name, shape]) => [name, shape(x, y, z)] as const)
        .sort((a, b) => a[1] - b[1]) as [[keyof typeof parts, number]]
      if (part === 'teeth') return TOOTH
      if (part === 'horn' || part === 'whisker') return HORN
      // A slit in a burning eye.
      if (part === 'eye') {
        const isSlit = Math.abs(x - 0.235 + 0.2 * (y - 0.085)) < 0.009
        return isSlit ? { colour: [0, 0, 0], gloss: 1 } : { colour: [1, 0.6, 0.1], gloss: 1, lamp: [0.9, 0.5, 0.04] }
      }
      if (part === 'hair') {
        // 0 at the root and in front of it, 1 from 0.7 behind the neck's start.
        const tip = Math.min(1, Math.max(0, -x / 0.7))
        const colour: Colour = [1, mix(0.28, 0.74, tip), mix(0.1, 0.2, tip)]
        return { colour, gloss: 0.4, lamp: [0.45, mix(0.06, 0.3, tip), 0.03] }
      }
      // Fire waits in its throat.
      const isInside = y < -0.045 && y > -0.1 - (x + 0.02) * (drop / reach) + 0.075 && x > 0.06 && z < 0.09
      // The glow follows the jaw: with a closed mouth only a trace of blue light is left.
      if (isInside) return { colour: [0.7, 0.08, 0.05], gloss: 0.5, lamp: [0.9 * jaw, 0.3 * jaw, 0.03] }
      const isLip = part === 'chops' ? y < -0.16 - 0.5 * (x * drop) : x > 0.12 && y < -0.035
      if (isLip || y > 0.15) return HORN
      // The product of both waves passes 0.72 only near their shared peaks, which gives small
      // separate spots.
      const freckles = Math.sin(x * 60) * Math.sin(y * 60 + x * 20)
      return { colour: freckles > 0.72 ? [0.4, 0.75, 0.4] : HIDE, gloss: 0.8, metal: 0.25 }
    },
  }
}
