/*
 * Puts together a scooter from small distance formulas, grouped by what they are made of: painted
 * body, bare metal, wheels and seat. The nearest group gives the distance. The surface compares
 * the same groups to pick a material, then paints lamps and neon lines on the body by position
 * alone. Both wheels share one formula, and parts that come in pairs are measured once with the
 * absolute z.
 */
import type { Model, Surface } from './sculpt'
import { box, curve, disc, egg, join, limb, long, meet } from './shapes'
import type { Colour } from './studio'

/** A scooter that drives towards x, 1.9 long. */
const FRONT = 0.72
const REAR = -0.62
/**
 * Both the radius and the height of the axle, so the tyres stand on y = 0.
 */
const WHEEL = 0.25

const wheel = (x: number, y: number, z: number) => disc(x, y - WHEEL, z, WHEEL, 0.085, 0.06)
const wheels = (x: number, y: number, z: number) => Math.min(wheel(x - FRONT, y, z), wheel(x - REAR, y, z))

/**
 * Pairs of height and how far forward the shield stands there.
 */
const bend = curve([
  [0.24, 0.1],
  [0.32, 0.3],
  [0.45, 0.4],
  [0.75, 0.42],
  [1.1, 0.36],
])
/** The shield that keeps the wind off the legs leans back, and bends into the floor. */
const shield = (x: number, y: number, z: number) => {
  const wide = 0.3 - 0.1 * Math.max(0, y - 0.75) - 0.06 * Math.max(0, 0.45 - y)
  // The square of z sweeps the sides back: 0.3 from the middle, the plate stands about 0.03
  // farther back.
  const plate = Math.abs(x - bend(y) + 0.35 * z * z) - 0.035
  return meet(plate, Math.max(long(0, z) - wide, y - 1.06, 0.26 - y), 0.06) * 0.7
}
const board = (x: number, y: number, z: number) => box(x + 0.06, y - 0.27, z, 0.4, 0.045, 0.24, 0.04)
/**
 * The slanted plane leaves only the upper part of the egg, everything above 0.3 right over the
 * axle. Its 0.72 repeats FRONT and has to move with it.
 */
const mudguard = (x: number, y: number, z: number) =>
  meet(egg(x - 0.72, y - 0.3, z, 0.36, 0.31, 0.15), 0.3 - y + 0.3 * (x - 0.72), 0.04)
const tail = (x: number, y: number, z: number) => {
  const cheeks = egg(x + 0.6, y - 0.5, Math.abs(z) - 0.1, 0.46, 0.27, 0.17)
  const back = join(cheeks, limb(x, y, z, [-0.28, 0.62, 0], [-0.86, 0.66, 0], 0.15, 0.1), 0.12)
  // Cuts room for the rear wheel, 0.04 wider all around than the wheel. The 0.62 here is REAR
  // without its sign.
  return meet(back, -disc(x + 0.62, y - WHEEL, z, WHEEL + 0.04, 0.4, 0.02), 0.03)
}
const seat = (x: number, y: number, z: number) =>
  join(egg(x + 0.36, y - 0.8, z, 0.25, 0.085, 0.17), egg(x + 0.76, y - 0.84, z, 0.25, 0.085, 0.16), 0.08)
const column = (x: number, y: number, z: number) => limb(x, y, z, [0.68, 0.36, 0], [0.34, 1.14, 0], 0.05, 0.05)
const head = (x: number, y: number, z: number) => egg(x - 0.38, y - 1.14, z, 0.17, 0.14, 0.17)
const bars = (x: number, y: number, z: number) =>
  limb(x, y, Math.abs(z), [0.33, 1.17, 0], [0.22, 1.2, 0.4], 0.034, 0.036)
const mirrors = (x: number, y: number, z: number) =>
  Math.min(
    limb(x, y, Math.abs(z), [0.3, 1.18, 0.2], [0.25, 1.42, 0.32], 0.012, 0.012),
    egg(x - 0.25, y - 1.46, Math.abs(z) - 0.34, 0.03, 0.075, 0.085),
  )

const CHROME: Surface = { colour: [0.85, 0.88, 1], metal: 0.45, gloss: 1 }
const LEATHER: Surface = { colour: [0.5, 0.22, 0.12], gloss: 0.4 }
const DARK: Surface = { colour: [0.03, 0.03, 0.05], gloss: 0.3 }

export const scooter = (colour: Colour, neon: Colour): Model => {
  const glowing: Surface = { colour: [0, 0, 0], lamp: neon }
  const body = (x: number, y: number, z: number) =>
    Math.min(shield(x, y, z), board(x, y, z), mudguard(x, y, z), tail(x, y, z), head(x, y, z))
  const metal = (x: number, y: number, z: number) => Math.min(column(x, y, z), bars(x, y, z), mirrors(x, y, z))
  return {
    middle: [0.03, 0.72, 0],
    radius: 1.3,
    floor: () => neon,
    distance: (x, y, z) => Math.min(body(x, y, z), metal(x, y, z), wheels(x, y, z), seat(x, y, z)) * 0.85,
    surface: (x, y, z) => {
      const here = body(x, y, z)
      // Seat and metal aren't compared here, so the point must also lie practically on a wheel.
      // Otherwise a spot on the seat could be taken for tyre.
      if (wheels(x, y, z) < Math.min(here, 0.004)) {
        const [along, up] = [x > 0 ? x - FRONT : x - REAR, y - WHEEL]
        const out = long(along, up)
        // From the outside in: tyre, a neon ring between 0.185 and 0.16, then the spokes and the
        // hub.
        if (out > 0.16) return out > 0.185 ? DARK : glowing
        // The cosine is positive six times in a turn, which gives six spokes 30 degrees wide with
        // gaps as wide between them.
        return out < 0.05 || Math.cos(Math.atan2(up, along) * 6) > 0 ? CHROME : DARK
      }
      if (seat(x, y, z) < here) return LEATHER
      // The outer ends of the bars are dark grips. The limit on height keeps the mirrors, which
      // reach just as far out, in chrome.
      if (metal(x, y, z) < here) return Math.abs(z) > 0.27 && y < 1.25 ? DARK : CHROME
      if (x > 0.47 && long(y - 1.14, z) < 0.1) return { colour: [1, 1, 1], lamp: [1.5, 1.6, 1.4] }
      if (x < -0.95 && long(y - 0.62, z) < 0.08) return { colour: [0, 0, 0], lamp: [2, 0.12, 0.2] }
      // A neon line along the flank that climbs slightly towards the front; x < -0.2 keeps it off
      // the shield.
      if (Math.abs(y - 0.5 - 0.12 * (x + 0.6)) < 0.014 && x < -0.2) return glowing
      if (x > 0.3 && x < 0.5 && y > 0.4 && Math.abs(Math.abs(z) - 0.2) < 0.012) return glowing
      return { colour, gloss: 0.9 }
    },
  }
}
