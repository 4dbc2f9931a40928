import { type RocketLook, rocket } from '../sculpt/rocket'
import { sculpture } from '../sculpt/sculpt'
import type { Colour } from '../sculpt/studio'
import { spot } from '../sculpt/view'
import type { Picture } from '../style'

const GOLD: Colour = [1, 0.66, 0.14]
const plain = (colour: Colour): RocketLook['paint'] => [colour, colour, colour]

type Step = Partial<RocketLook> & Pick<RocketLook, 'paint' | 'trim'>

/** The ten rockets of a room. Each has all that the one before has, and one thing more. */
const steps: Step[] = [
  { paint: plain([0.95, 0.42, 0.14]), trim: [0.55, 0.17, 0.05] },
  { paint: plain([0.8, 0.87, 0.98]), trim: [0.3, 0.42, 0.66], fins: 1.08 },
  { paint: plain([1, 0.68, 0.12]), trim: [0.9, 0.16, 0.06], belts: 2 },
  { paint: plain([0.03, 0.7, 0.95]), trim: [0.9, 0.97, 1], hasBoosters: true },
  { paint: plain([0.03, 0.68, 0.33]), trim: GOLD, wings: 0.85 },
  { paint: plain([0.5, 0.2, 1]), trim: [0.93, 0.85, 1], orbit: [0.9, 0.5, 1.3] },
  { paint: plain([1, 0.1, 0.5]), trim: [1, 0.85, 0.93], orbit: [1.3, 0.5, 0.9], wings: 1.15, belts: 3 },
  { paint: plain([0.88, 0.03, 0.06]), trim: GOLD, orbit: [1.3, 0.8, 0.2], hasCrown: true },
  {
    paint: [
      [0.03, 0.06, 0.34],
      [0.06, 0.1, 0.42],
      [0.2, 0.12, 0.6],
    ],
    trim: GOLD,
    orbit: [0.5, 0.9, 1.4],
    hasStars: true,
  },
  {
    paint: [
      [0, 0.85, 1],
      [0.42, 0.35, 1],
      [1, 0.25, 0.62],
    ],
    trim: [1, 0.97, 0.9],
    orbit: [0.4, 1.2, 1.5],
    wings: 1.3,
    feathers: [
      [0, 0.85, 1],
      [0.6, 0.4, 1],
      [1, 0.25, 0.62],
    ],
  },
]

const looks = steps.map((_, i): RocketLook => Object.assign({ metal: 0.22, fins: 0.82 }, ...steps.slice(0, i + 1)))

/** The colours of each one's light: near it, and farther out. */
const lights = [
  ['#ff9d4d', '#ff5a2a'],
  ['#cfe6ff', '#7fa8ff'],
  ['#ffc93d', '#ff6a1f'],
  ['#35dcff', '#3f7bff'],
  ['#3dffa0', '#12d8a0'],
  ['#b57dff', '#7a4dff'],
  ['#ff5fae', '#d04dff'],
  ['#ff5a3d', '#ff2a5a'],
  ['#7db4ff', '#6a5cff'],
  ['#50e0ff', '#ff5aa8'],
] as const

/** What every level has, from 1: its place among them, and its light. */
export const rocketLights = lights.map(([near, far], i) => ({ level: i + 1, near, far }))

/** From a little to one side, in the light of a long lamp. */
const view = { turn: -18, tilt: 8, across: 2.9, sweep: -0.42 }

const drawn = new Map<string, Promise<Picture>>()

/** `level` counts from 1. Its film, its icon and the sheet of all pictures ask for the same. */
export function drawRocket(level: number, width: number): Promise<Picture> {
  const key = `${level} ${width}`
  const picture = drawn.get(key) ?? sculpture(rocket(lookAt(level)), { ...view, width, height: width })
  drawn.set(key, picture)
  return picture
}

function lookAt(level: number): RocketLook {
  const look = looks[level - 1]
  if (!look) throw new Error(`No rocket has level ${level}.`)
  return look
}

/** Where its fire comes out, in widths of its picture from the middle: below the hull, and below its boosters. */
export function nozzles(level: number): { x: number; y: number; size: number }[] {
  const look = lookAt(level)
  const places: [x: number, y: number, z: number, size: number][] = [[0, -1.08, 0, 1]]
  if (look.hasBoosters) places.push([-0.74, -1.06, 0.12, 0.5], [0.74, -1.06, 0.12, 0.5])
  return places.map(([x, y, z, size]) => ({ ...spot(rocket(look), view, [x, y, z]), size }))
}
