/*
 * Shapes two cars as distance functions, one with a closed cabin and one open, with seats. `car`
 * folds z into `side`, so left and right share one formula, and hands the point to the parts of a
 * `Build`, whose smallest result is the distance. Once a ray has landed, `surface` measures the
 * same parts again to tell which one was hit, then picks its material by position. The neon that
 * lines wheels and sills also lights the floor.
 */
import type { Model, Surface } from './sculpt'
import { box, clamp, curve, disc, egg, join, long, meet, mix, step } from './shapes'
import type { Colour } from './studio'

/** Drives towards x, 4.4 long. Heights and half widths along the way, from tail to nose. */
const deck = curve([
  [-2.2, 0.8],
  [-1.6, 0.86],
  [-0.9, 0.82],
  [0, 0.7],
  [0.9, 0.67],
  [1.6, 0.57],
  [2.2, 0.38],
])
const waist = curve([
  [-2.2, 0.86],
  [-1.4, 0.99],
  [-0.5, 0.9],
  [0.4, 0.88],
  [1.3, 0.96],
  [1.8, 0.9],
  [2.25, 0.6],
])
const roof = curve([
  [-2, 0.8],
  [-1.3, 0.98],
  [-0.6, 1.13],
  [-0.1, 1.16],
  [0.4, 1.04],
  [1.1, 0.68],
  [1.4, 0.5],
])
const AXLE = 1.33
const WHEEL = 0.35

/**
 * One disc serves all four wheels, since x and z come in without their sign. Its middle lies one
 * radius up, so the tyre touches the floor at y = 0.
 */
const wheels = (x: number, y: number, side: number) =>
  disc(Math.abs(x) - AXLE, y - WHEEL, side - 0.83, WHEEL, 0.14, 0.05)

/**
 * The half width shrinks from 0.82 at y = 0.62 to 0.5 at y = 1.17, so the windows lean inwards.
 * `Math.max` cuts the shape off below 0.55, inside the hull.
 */
const cabin = (x: number, y: number, side: number) =>
  meet(
    meet(y - roof(x), side - mix(0.82, 0.5, clamp((y - 0.62) / 0.55)), 0.16),
    Math.max(0.55 - y, Math.abs(x + 0.4) - 1.7),
    0.05,
  )

function shell(x: number, y: number, side: number): number {
  // Above the wheels the sides swell, and the bonnet between them lies lower.
  const arch = Math.exp(-(((Math.abs(x) - AXLE) / 0.46) ** 2))
  // Front arches rise by 0.27 and rear ones by 0.12. The switch at x = 0 leaves no ridge, because
  // `arch` is only about 0.0002 there.
  const top = deck(x) + arch * (x > 0 ? 0.27 : 0.12) * step(0.3, 0.78, side)
  // A groove 0.07 deep runs along y = 0.4 and fades out at the wheels. Above 0.6 the flank leans
  // in: at y = 0.8 by 0.05.
  const flank = waist(x) - 0.07 * Math.exp(-(((y - 0.4) / 0.11) ** 2)) * (1 - arch) - 0.25 * Math.max(0, y - 0.6)
  const nose = x - 2.2 + 0.22 * Math.abs(y - 0.34) + 0.2 * side * side
  const tail = -x - 2.12 - 0.12 * (y - 0.4)
  const block = meet(meet(y - top, side - flank, 0.14), meet(Math.max(nose, tail), 0.15 - y, 0.05), 0.09)
  // Negated below, this cuts the wheel housings out of the block, 0.035 wider than the wheels so
  // that a dark gap stays around them.
  const gap = disc(Math.abs(x) - AXLE, y - WHEEL, side - 0.95, WHEEL + 0.035, 0.4, 0.03)
  return meet(block, -gap, 0.03)
}

const mirrors = (x: number, y: number, side: number) => egg(x - 0.72, y - 0.86, side - 0.93, 0.07, 0.055, 0.13)

const wing = (x: number, y: number, side: number) =>
  Math.min(
    meet(
      Math.abs(y - 1 + 0.12 * (x + 2) + 0.1 * side * side) - 0.02,
      Math.max(Math.abs(x + 2) - 0.13, side - 0.84),
      0.03,
    ),
    Math.max(Math.abs(x + 1.98) - 0.07, Math.abs(side - 0.55) - 0.02, Math.abs(y - 0.88) - 0.11),
  )

const ICE: Colour = [1.1, 1.9, 2.1]
const CHROME: Surface = { colour: [0.85, 0.88, 1], metal: 0.5, gloss: 1 }
const RED: Colour = [2, 0.12, 0.2]

function rim(x: number, y: number, side: number, neon: Colour): Surface {
  const [u, v] = [Math.abs(x) - AXLE, y - WHEEL]
  const radius = long(u, v)
  if (radius > 0.285 || side < 0.9) return { colour: [0.025, 0.025, 0.035], gloss: 0.25 }
  if (radius > 0.26) return { colour: [0, 0, 0], lamp: neon }
  // The cosine peaks five times in a full turn, which gives five spokes.
  const spoke = Math.cos(Math.atan2(v, u) * 5)
  return spoke > 0.35 || radius < 0.06 ? CHROME : { colour: [0.02, 0.02, 0.04], gloss: 0.3 }
}

/** Two slanted bands of light lie on the windows. */
function glass(across: number): Surface {
  const shine = Math.abs(across - 0.62) < 0.09 || Math.abs(across - 0.84) < 0.035 ? 1 : 0
  return { colour: [0.01, 0.03, 0.07], gloss: 1.3, lamp: [0.07 * shine, 0.12 * shine, 0.18 * shine] }
}

/**
 * The first match wins, so order matters: the neon line between 0.16 and 0.185 has to come before
 * the black that covers everything below 0.25.
 */
function paint(x: number, y: number, side: number, colour: Colour, neon: Colour): Surface {
  const black: Surface = { colour: [0.015, 0.015, 0.025], gloss: 0.5 }
  // Lamps like narrow eyes, on black glass.
  const [along, over] = [side - 0.6, y - 0.5 - 0.28 * (side - 0.6)]
  if (x > 1.5 && Math.abs(along) < 0.2 && Math.abs(over) < 0.055)
    return Math.abs(over - 0.015) < 0.016 ? { colour: [1, 1, 1], lamp: ICE } : black
  if (x > 1.9 && y < 0.34 && y > 0.2) return black
  if (x < -1.98 && Math.abs(y - 0.7) < 0.025) return { colour: [0, 0, 0], lamp: RED }
  if (x < -1.98 && y < 0.62 && y > 0.3 && side < 0.7) {
    const pipe = long(side - 0.34, y - 0.42)
    return pipe < 0.055 ? { colour: [0, 0, 0], lamp: [1.6, 0.5, 0.1] } : pipe < 0.085 ? CHROME : black
  }
  if (y < 0.185 && y > 0.16) return { colour: [0, 0, 0], lamp: neon }
  if (y < 0.25) return black
  // The air intake behind the doors.
  if (x > -0.95 && x < -0.5 && y > 0.42 && y < 0.68 && side > 0.6 && x + 0.95 < (y - 0.36) * 1.6) return black
  // Door seams 0.016 wide: the rear one upright at x = -0.42, the front one slanted, at x = 0.6
  // where y is 0.5.
  const isSeam =
    x < 0.75 && x > -0.6 && y < 0.66 && side > 0.7 && Math.min(Math.abs(x - 0.7 + 0.2 * y), Math.abs(x + 0.42)) < 0.008
  return isSeam ? black : { colour, gloss: 1 }
}

type Neon = [front: Colour, back: Colour]

const mixed = ([front, back]: Neon, x: number): Colour => {
  const share = step(-1.3, 1.3, x)
  return [mix(back[0], front[0], share), mix(back[1], front[1], share), mix(back[2], front[2], share)]
}

type Part = (x: number, y: number, side: number) => number

type Build = {
  hull: Part
  /** What stands out of it, and what that is made of. */
  top: Part
  dress: (x: number, y: number, z: number) => Surface
  /** Black parts. */
  extras: Part
}

const car = (colour: Colour, neon: Neon, { hull, top, dress, extras }: Build): Model => ({
  middle: [0, 0.5, 0],
  radius: 2.5,
  floor: (x) => mixed(neon, x),
  distance: (x, y, z) => {
    const side = Math.abs(z)
    // Far away one box stands in for all parts and spares their curves. The parts themselves take
    // over within 0.25 of it.
    const far = box(x, y - 0.55, z, 2.3, 0.6, 1.1, 0.01)
    if (far > 0.25) return far
    // Slopes and curves make these values grow faster than the true distance. Scaling them down
    // keeps a ray from stepping through the body; the wheels are plain discs and need none.
    const body = join(hull(x, y, side), top(x, y, side), 0.05) * 0.7
    return Math.min(body, wheels(x, y, side), extras(x, y, side) * 0.9)
  },
  surface: (x, y, z) => {
    const side = Math.abs(z)
    // Rays stop a little before a surface, at less than 0.0015, so the tolerances here must stay
    // above that, even after the scaling in `distance`.
    if (wheels(x, y, side) < 0.004) return rim(x, y, side, mixed(neon, x))
    if (extras(x, y, side) < 0.006) return { colour: [0.02, 0.02, 0.03], gloss: 1 }
    if (top(x, y, side) < hull(x, y, side)) return dress(x, y, z)
    return paint(x, y, side, colour, mixed(neon, x))
  },
})

export const sportsCar = (colour: Colour, neon: Neon) =>
  car(colour, neon, {
    hull: shell,
    top: cabin,
    // Takes z with its sign, so the bands of light cross the car instead of being mirrored: the
    // one at 0.62 lies at x = 0.27 for z = 0.5, and at 0.97 for z = -0.5.
    dress: (x, _y, z) => glass(x + 0.7 * z),
    extras: (x, y, side) => Math.min(mirrors(x, y, side), wing(x, y, side)),
  })

const LEATHER: Surface = { colour: [1, 0.86, 0.68], gloss: 0.35 }

/** Two seats with their headrests, and a windscreen. */
const seats: Part = (x, y, side) =>
  Math.min(
    join(
      box(x + 0.5 + 0.3 * (y - 0.7), y - 0.72, side - 0.34, 0.1, 0.3, 0.23, 0.09),
      box(x + 0.25, y - 0.5, side - 0.34, 0.3, 0.1, 0.23, 0.08),
      0.05,
    ),
    box(x + 0.6, y - 1.06, side - 0.34, 0.06, 0.08, 0.12, 0.05),
  )
/**
 * `Math.abs` turns the solid cabin into a skin 0.032 thick, of which only the front below y = 1.02
 * is kept.
 */
const windscreen: Part = (x, y, side) =>
  meet(Math.abs(cabin(x, y, side)) - 0.016, Math.max(0.42 + 0.2 * side - x, y - 1.02), 0.01)

const tub: Part = (x, y, side) => meet(shell(x, y, side), -box(x + 0.14, y - 0.85, side, 0.78, 0.42, 0.66, 0.16), 0.04)

export const convertible = (colour: Colour, neon: Neon) =>
  car(colour, neon, {
    hull: tub,
    top: (x, y, side) => Math.min(seats(x, y, side), windscreen(x, y, side)),
    // `top` holds both glass and seats, so the windscreen is measured again to tell them apart.
    dress: (x, y, z) => (windscreen(x, y, Math.abs(z)) < 0.005 ? glass(x + 0.7 * z) : LEATHER),
    extras: mirrors,
  })
