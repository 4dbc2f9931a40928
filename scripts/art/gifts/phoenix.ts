/*
 * Puts together a phoenix around a ring, as a movie that repeats every four seconds, and a still
 * made from it. `swing` and `openness` turn the time into waves; feathers, tail, head, glow and
 * embers read them with different delays, so the motion travels through the bird. Whatever moves
 * has to be back where it began after `SECONDS`, or the loop would show a jump.
 */
import { featherPicture, rooted } from '../flames'
import { spark } from '../glow'
import { type Actor, stage } from '../motion'
import { stillOf } from '../stills'
import { at } from '../style'
import { drawHead, drawRing, heat, RING, RING_BOX, shine } from './phoenixParts'

/**
 * A phoenix that holds the picture in its wings, on 200 × 200 units with a hole of 100. Each feather turns by itself,
 * so that the wings open and close around it.
 */
const SECONDS = 4

const feathers = {
  long: featherPicture({ length: 58, width: 12.5, lean: 17, tongues: 5 }),
  short: featherPicture({ length: 32, width: 9, lean: 7, tongues: 4 }),
  tail: featherPicture({ length: 34, width: 8.5, lean: 0, tongues: 4 }),
}

/**
 * `rounds` has to be a whole number for the loop to close: 5 gives a wave of 0.8 seconds. `delay`
 * is a share of one wave, not seconds.
 */
const swing = (time: number, rounds: number, delay = 0) => Math.sin(2 * Math.PI * ((time / SECONDS) * rounds - delay))

/** 0 when the wings are closed, 1 when they are wide open. Those below follow a little later. */
const openness = (time: number, delay: number) => (0.5 - 0.5 * Math.cos(2 * Math.PI * (time / SECONDS - delay))) ** 1.3

/**
 * `root`, `closed` and `open` are degrees, with `root` counted clockwise from the top of the ring.
 * `open` is added to `closed` when the wing is wide. `delay` is a share of the whole loop, so 0.08
 * means 0.32 seconds.
 */
type Feather = { kind: keyof typeof feathers; root: number; size: number; delay: number; closed: number; open: number }

/** Right feathers for 1, left ones for -1. */
const feather = (side: 1 | -1, { kind, root, size, delay, closed, open }: Feather): Actor => ({
  picture: kind,
  size: feathers[kind].box,
  move: (time) => {
    const [x, y] = at(100, 100, RING + 2, root)
    // The lowest long feather, with root 150, swings from 79 degrees to 121; the highest, with
    // root 64, from -7 to 35.
    const turn = root - 90 + closed + open * openness(time, delay)
    const flicker = size * (1 + 0.035 * swing(time, 5, delay * 9))
    const pose = rooted(feathers[kind].box, x, y, turn, flicker)
    // The left feather is the right one mirrored at x 100. Place, turn and width all have to flip
    // together, or the wings would no longer match.
    return side > 0 ? { ...pose, scaleX: size } : { ...pose, x: 200 - pose.x, turn: -turn, scaleX: -size }
  },
})

/** From the lowest to the highest. */
const wing = (count: number, what: (share: number) => Feather) =>
  Array.from({ length: count }, (_, i) => what(i / (count - 1))).flatMap((one) => [feather(1, one), feather(-1, one)])

/**
 * `share` runs from 0 to 1 in steps of a fifth, so the roots go from 150 up to 64 while the size
 * grows from 0.56 to 1. `wing` divides by the count less one, so it needs at least two feathers.
 */
const primaries = wing(6, (share) => ({
  kind: 'long',
  root: 150 - 86 * share,
  size: 0.56 + 0.44 * share,
  delay: 0.08 * (1 - share),
  closed: 19,
  open: 42,
}))

/**
 * The extra 0.04 lets these trail the long feathers by 0.16 seconds at the same share.
 */
const coverts = wing(3, (share) => ({
  kind: 'short',
  root: 138 - 76 * share,
  size: 0.75 + 0.25 * share,
  delay: 0.04 + 0.08 * (1 - share),
  closed: 20,
  open: 34,
}))

/** The outermost first. `lean` is in degrees from straight down. */
const tail = [-46, 46, -23, 23, 0].map(
  (lean): Actor => ({
    picture: 'tail',
    size: feathers.tail.box,
    // The roots spread only half as far as the tips lean, which makes a fan: the outermost lean 46
    // degrees, start 23 from the bottom and have 0.62 of the size. The delay grows with `lean`, so
    // the sway runs across the tail.
    move: (time) => {
      const size = 1 - Math.abs(lean) / 120
      const [x, y] = at(100, 100, RING, 180 + lean * 0.5)
      const turn = 180 + lean + 4 * swing(time, 1, 0.2 + lean / 200)
      return { ...rooted(feathers.tail.box, x, y, turn, size), scaleX: size }
    },
  }),
)

const still = (picture: string, size: number, x = 100, y = 100): Actor => ({ picture, size, move: () => ({ x, y }) })

/** Embers that rise from the wings. */
const embers = [
  [22, 92, 0],
  [178, 84, 0.5],
  [36, 58, 0.7],
].map(
  ([x = 0, y = 0, delay = 0]): Actor => ({
    picture: 'ember',
    size: 13,
    // One climb of 44 units for each loop. `delay` sets where it begins: 0.5 starts 22 units up at
    // full brightness. The alpha is 0 at both ends of the climb, so the return to the bottom isn't
    // seen.
    move: (time) => {
      const share = (time / SECONDS + delay) % 1
      return {
        x: x + 5 * swing(time, 2, delay),
        y: y - 44 * share,
        scale: 1 - 0.5 * share,
        alpha: Math.sin(Math.PI * share),
      }
    },
  }),
)

/**
 * The shine makes exactly one turn in `SECONDS`, and the heat glows brightest when the wings are
 * open.
 */
const actors: Actor[] = [
  { picture: 'heat', size: 200, move: (time) => ({ x: 100, y: 100, alpha: 0.65 + 0.35 * openness(time, 0) }) },
  ...tail,
  ...primaries,
  ...coverts,
  { picture: 'head', size: 76, move: (time) => ({ x: 97, y: 19 + 0.8 * swing(time, 2), turn: 2 * swing(time, 1) }) },
  still('ring', RING_BOX),
  { picture: 'shine', size: RING_BOX, move: (time) => ({ x: 100, y: 100, turn: (360 * time) / SECONDS }) },
  ...embers,
]

const phoenix = {
  path: 'server/art/frames/phoenix.svga',
  movie: stage({ width: 200, fps: 24, seconds: SECONDS }, actors),
  // A function, so ring and head are drawn when it is called and not on import.
  pictures: async () => ({
    long: feathers.long.picture,
    short: feathers.short.picture,
    tail: feathers.tail.picture,
    ring: await drawRing(),
    head: await drawHead(),
    shine,
    heat,
    ember: spark('#ffb03a', 32),
  }),
}

export const drawings = [phoenix, stillOf(phoenix, 'server/art/frames/phoenix_still.webp', 1.7)]
