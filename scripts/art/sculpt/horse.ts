/*
 * Builds a horse out of distance formulas for one moment of its gallop. The phase first fixes the
 * joints of the legs, the nod of the head and the strands of hair; the formulas then close over
 * these, so a new pose needs a new model. Flesh and hair are measured apart, and the surface asks
 * both again to choose a colour by which is nearer and by where the point lies.
 */
import type { Model, Surface } from './sculpt'
import { chain, clamp, egg, join, limb, long, mix, type Point } from './shapes'
import type { Colour } from './studio'

/** The end of a bone that leads downwards, `turn` degrees towards the head. */
function bone([x, y, z]: Point, length: number, turn: number): Point {
  // At 0 degrees the bone hangs straight down, at 90 it points along x towards the head, and below
  // 0 it points backwards.
  const angle = (turn * Math.PI) / 180
  return [x + length * Math.sin(angle), y - length * Math.cos(angle), z]
}

/** Legs reach farthest back at phase 0, and bend while they swing forward. */
const gait = (phase: number) => ({ swing: -Math.cos(phase), bend: Math.max(0, Math.sin(phase)) ** 0.8 })

/**
 * Each angle has a galloping value and a rearing one, and `rear` mixes them. Galloping, the upper
 * bone goes from 8 - 46 = -38 degrees at phase 0 to 54 at half a turn. Halfway between, bend is 1
 * and the lower bone folds back to 8 - 6 - 88 = -86. `side` is 1 or -1: it places the leg and
 * lifts one foreleg higher than the other when rearing.
 */
function foreleg(phase: number, side: number, rear: number) {
  const { swing, bend } = gait(phase)
  const upper = mix(8 + 46 * swing, 70 + 8 * side, rear)
  const lower = mix(upper - 6 - 88 * bend, upper - 100 - 12 * side, rear)
  const shoulder: Point = [0.52, 1.14, side * 0.17]
  const knee = bone(shoulder, 0.5, upper)
  const ankle = bone(knee, 0.4, lower)
  const hoof = bone(ankle, 0.13, lower + 22 - 40 * bend)
  return { hoof, leg: chain([shoulder, knee, ankle, hoof], [0.17, 0.085, 0.06, 0.085], 0.05) }
}

function hindleg(phase: number, side: number, rear: number) {
  const { swing, bend } = gait(phase)
  // Fades the bend out as the horse rears. At rear 1 the hind legs no longer depend on the phase
  // and stand still.
  const fold = bend * (1 - rear)
  const hip = mix(8 + 40 * swing, -22 + 9 * side, rear)
  const from: Point = [-0.58, 1.18, side * 0.17]
  const stifle = bone(from, 0.42, hip + 16)
  const hock = bone(stifle, 0.42, hip - 34 - 26 * fold)
  const ankle = bone(hock, 0.36, hip + 4 - 34 * fold)
  const hoof = bone(ankle, 0.13, hip + 24 - 64 * fold)
  return { hoof, leg: chain([from, stifle, hock, ankle, hoof], [0.25, 0.14, 0.075, 0.058, 0.085], 0.05) }
}

/** Hair in the wind: each strand waves more the farther it is from the skin. */
const strands = (roots: readonly Point[], length: number, thick: number, phase: number) =>
  roots.map(([x, y, z], i) => {
    const points = Array.from({ length: 7 }, (_, k): Point => {
      const out = k / 6
      // Scaled by `out`, so the root stays fixed to the skin while the tip swings by up to 0.13.
      // The share of `i` keeps neighbours out of step.
      const wave = Math.sin(phase - out * 4.4 + i * 0.6) * 0.13 * out
      return [x - length * out * (1 - 0.1 * (i % 3)), y + 0.16 * out - 0.24 * out * out + wave, z * (1 + out)]
    })
    return chain(
      points,
      points.map((_, k) => thick * (1 - k / 6.5) ** 0.7),
      0.02,
    )
  })

const COAT: Surface = { colour: [0.93, 0.94, 1], gloss: 0.5 }
const GOLD: Surface = { colour: [1, 0.74, 0.25], metal: 0.25, gloss: 0.8 }
const MANE: Colour = [0.2, 0.72, 1]
const TAIL: Colour = [0.9, 0.38, 1]

function hairColour(x: number): Surface {
  // Mane and tail share one blend along x: about 0.04 at the top of the crest, x = 1.02, and about
  // 0.9 at the root of the tail, x = -0.9.
  const far = clamp(0.5 - x * 0.45)
  const [r, g, b] = [mix(MANE[0], TAIL[0], far), mix(MANE[1], TAIL[1], far), mix(MANE[2], TAIL[2], far)]
  return { colour: [r, g, b], gloss: 0.5, lamp: [r * 0.4, g * 0.4, b * 0.4] }
}

/** A white horse that gallops towards x, 2 tall. `phase` counts leaps; with `rear` at 1 it lifts its forelegs. */
export function horse(phase: number, rear = 0): Model {
  // Whole leaps give the same pose, since everything below takes `turn` through sines and cosines
  // with whole multiples. A film that ends one leap later therefore closes without a jump.
  const turn = phase * 2 * Math.PI
  const legs = [
    foreleg(turn, 1, rear),
    foreleg(turn + 0.75, -1, rear),
    hindleg(turn + 2.7, 1, rear),
    hindleg(turn + 3.3, -1, rear),
  ]
  const nod = 0.05 * Math.sin(turn + 0.6)
  const poll: Point = [1.05, 2.02 + nod, 0]
  // Its head stays level when it rears.
  const nose: Point = [1.42 - 0.14 * rear, 1.72 + nod * 1.6 - 0.1 * rear, 0]
  // The roots climb the neck and alternate between its two sides; the upper ones follow the nod,
  // or the mane would come off the head.
  const crest = Array.from({ length: 9 }, (_, i): Point => {
    const up = i / 8
    return [mix(0.34, 1.02, up), mix(1.6, 2.2 + nod, up), i % 2 ? 0.05 : -0.05]
  })
  const dock = [0.07, -0.07, 0.03, -0.03, 0].map((z, i): Point => [-0.9, 1.48 - 0.035 * i, z])
  const hair = [...strands(crest, 0.72, 0.085, turn), ...strands(dock, 1.2, 0.1, turn + 1)]

  const trunk = (x: number, y: number, z: number) => {
    const chest = egg(x - 0.42, y - 1.26, z, 0.42, 0.39, 0.3)
    const belly = egg(x + 0.05, y - 1.24, z, 0.62, 0.32, 0.28)
    return join(join(chest, belly, 0.12), egg(x + 0.55, y - 1.31, z, 0.42, 0.37, 0.31), 0.15)
  }
  const head = (x: number, y: number, z: number) => {
    const jaw = egg(x - 1.13, y - 1.9 - nod, z, 0.15, 0.15, 0.12)
    const ear = limb(x, y, Math.abs(z), [0.99, 2.15 + nod, 0.07], [0.97, 2.36 + nod, 0.09], 0.055, 0.012)
    return join(join(limb(x, y, z * 1.15, poll, nose, 0.165, 0.088), jaw, 0.06), ear, 0.03)
  }
  const flesh = (x: number, y: number, z: number) => {
    const neck = limb(x, y, z * 1.25, [0.56, 1.42, 0], poll, 0.29, 0.16)
    const body = join(join(trunk(x, y, z), neck, 0.16), head(x, y, z), 0.05)
    let near = body
    // Each leg is joined to the body by itself before the nearest is kept, so legs that pass one
    // another don't melt together.
    for (const { leg } of legs) near = Math.min(near, join(body, leg(x, y, z), 0.16))
    return near
  }
  const locks = (x: number, y: number, z: number) => {
    let near = 9
    for (const strand of hair) near = Math.min(near, strand(x, y, z))
    return near
  }

  return {
    middle: [0.05, 1.2, 0],
    radius: 2.1,
    // Squashed and blended pieces can report more than the true distance. The factor shortens
    // every value but leaves the surface where it is, as zero stays zero.
    distance: (x, y, z) => Math.min(flesh(x, y, z), locks(x, y, z)) * 0.85,
    surface: (x, y, z) => {
      if (locks(x, y, z) < flesh(x, y, z)) return hairColour(x)
      if (legs.some(({ hoof }) => long(x - hoof[0], y - hoof[1], z - hoof[2]) < 0.115)) return GOLD
      // Along the head from its top to the nose, and across it.
      const along = (x - poll[0]) * 0.77 - (y - poll[1]) * 0.63
      // Both axes start at the poll and move with the nod. Without nod or rearing, the nose lies
      // at along 0.47 and over 0, right on the axis; if poll or nose moves, these factors need to
      // follow.
      const over = (x - poll[0]) * 0.63 + (y - poll[1]) * 0.77
      if (Math.abs(z) > 0.06 && long(along - 0.12, over - 0.06) < 0.036)
        return { colour: [0.03, 0.02, 0.1], gloss: 1.3 }
      // The bands are endless planes by themselves. The limits on x and y keep them on the head,
      // and those of the strap keep it on the chest.
      const isBridle = x > 1 && y > 1.55 && Math.min(Math.abs(along - 0.33), Math.abs(along - 0.02)) < 0.02
      const isStrap = y > 0.95 && y < 1.75 && Math.abs(x - 0.62 + 0.9 * (y - 1.25)) < 0.025
      return isBridle || isStrap ? GOLD : COAT
    },
  }
}
