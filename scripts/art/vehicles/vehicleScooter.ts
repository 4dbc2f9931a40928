/*
 * Builds the film and sound of a scooter that rides in, rears up, turns once round, drops and
 * leaves. Time is the one input: `place` and `lifted` turn it into a position and a height,
 * `acting` poses the model with them, and the `part` it returns tells trails and sparks where a
 * point of the moving model lies. Picture and sound share LIFTS, LANDS and LEAVES, so they shift
 * together, but times written out, such as 2.7 or 3.04, stay behind and must be moved by hand.
 */
import { flash, MIDDLE, motes, shine, WIDTH } from '../gifts/giftStage'
import { emoji, glow } from '../glow'
import { type Actor, gather, glide, soften, span, spray, twinkles } from '../motion'
import { acting } from '../sculpt/acting'
import { neonScooter } from '../sculpt/garage'
import { chime, mix, thud, whoosh } from '../sound'
import type { Drawing } from '../style'
import { engine } from './engineSound'
import { FPS, groundWave, trail, vehicleFilm } from './vehicleParts'

/** Draws neon lines into the air, spins on its rear wheel, and rides off on it. */
const SECONDS = 3.2
/**
 * In seconds. The wheel comes down during the 0.2 before LANDS, so it touches the ground just as
 * the thud sounds; LANDS - 0.2 has to stay later than LIFTS + 0.25, or it falls before it is up.
 */
const LIFTS = 0.85
const LANDS = 1.95
const LEAVES = 2.3
const GROUND = 760

/** On its rear wheel it is 1. */
const lifted = (time: number) =>
  glide(span(time, LIFTS, LIFTS + 0.25)) -
  glide(span(time, LANDS - 0.2, LANDS)) +
  glide(span(time, LEAVES, LEAVES + 0.3))

/**
 * The hop fades out at both ends of the arrival: halfway, at `come` 0.5, it is 150 × 1 × 0.5 = 75
 * units high, and at 1 it is 0, so the scooter settles at y 595 without a jerk.
 */
const place = (time: number) => {
  const come = soften(span(time, 0, 0.95))
  const go = gather(span(time, LEAVES, 3))
  return {
    x: MIDDLE - 470 * (1 - come) + 560 * go,
    y: GROUND - 165 - 150 * Math.sin(Math.PI * come) * (1 - come) - 34 * lifted(time),
    scale: 0.68 + 0.26 * come,
  }
}

const {
  actors: body,
  draw,
  part,
} = acting({
  name: 'scooter',
  model: () => neonScooter,
  size: [450, 450],
  fps: FPS,
  seconds: SECONDS,
  // Both angles move in steps, which limits the number of different poses: `turn` in sixes from 24
  // to 384, which is 24 again, `lean` in twos up to 18 either way.
  look: (time) => ({
    turn: (6 * Math.round((24 + 360 * glide(span(time, LIFTS + 0.1, LANDS - 0.1))) / 6)) % 360,
    tilt: 10,
    across: 2.7,
    lean: 2 * Math.round(9 * lifted(time) * Math.cos(2 * Math.PI * span(time, LIFTS + 0.1, LANDS - 0.1))),
  }),
  move: (time) => ({ ...place(time), alpha: time < 3.04 ? 1 : 0 }),
})

const lines = (from: number, until: number, lasts: number) =>
  (['cyanTrail', 'magentaTrail', 'goldTrail'] as const).flatMap((picture, lane) =>
    trail(picture, (time) => part(time, [-0.95, 0.42 + 0.2 * lane, 0]), [from, until], 24, lasts),
  )

const sparks = spray({
  pictures: ['gold', 'magenta', 'star', 'cyan'],
  count: 110,
  seed: 3,
  // Worked out anew for a given time, so that the sparks keep to one low point of the model while
  // it spins.
  from: (time) => {
    const { x, y } = part(time, [-0.62, 0.03, 0])
    return [x, y, 8, 4]
  },
  at: [LIFTS + 0.05, LANDS],
  life: [0.35, 0.8],
  size: [10, 32],
  speed: [200, 620],
  towards: [-85, 85],
  gravity: 850,
  light: true,
})

const party = spray({
  pictures: ['bolt', 'heart', 'gold', 'bolt', 'spark', 'magenta'],
  count: 34,
  seed: 17,
  from: [MIDDLE, GROUND - 170, 60, 40],
  at: [LANDS - 0.05, LANDS + 0.06],
  life: [0.8, 1.1],
  size: [30, 62],
  speed: [420, 900],
  towards: [-62, 62],
  gravity: 900,
  spin: 0.3,
})

const actors: Actor[] = [
  shine('violetGlow', { y: GROUND - 170, size: 1000, from: 0.2, until: 3 }, 0, 0.6),
  shine('cyanRays', { y: GROUND - 190, size: 1000, from: LIFTS, until: 2.7 }, 22, 0.65),
  shine('magentaRays', { y: GROUND - 190, size: 900, from: LIFTS, until: 2.7 }, -18, 0.65),
  shine('magentaWave', { y: GROUND - 190, size: 470, from: LIFTS + 0.1, until: 2.75 }, 0, 0.8),
  shine('cyanWave', { y: GROUND - 190, size: 410, from: LIFTS + 0.2, until: 2.7 }, 0, 0.7),
  groundWave('cyanWave', 1000, LIFTS, GROUND),
  groundWave('magentaWave', 1100, LANDS, GROUND),
  groundWave('goldWave', 900, LANDS + 0.12, GROUND),
  ...lines(0.02, 0.9, 0.55),
  ...lines(LEAVES + 0.15, 2.85, 0.3),
  {
    picture: 'pool',
    size: [560, 150],
    light: true,
    // Follows the scooter sideways but stays on the ground, and fades in as the wheel lifts.
    move: (time) => ({ x: place(time).x, y: GROUND - 22, alpha: 0.75 * lifted(time) }),
  },
  ...party,
  ...body,
  ...sparks,
  ...motes(['cyan', 'magenta', 'gold'], 26, 0.3, 3),
  ...twinkles(
    'star',
    [
      [MIDDLE + 70, GROUND - 330, 100],
      [MIDDLE - 110, GROUND - 200, 90],
    ],
    [1.9, 2.6],
  ),
  flash('streak', { x: WIDTH - 20, y: GROUND - 150, size: 900, from: 2.85, until: 3.16 }),
]

/**
 * The second curve of the engine falls from 0.6 to its floor of 0.12 by 1.12 seconds, leaving room
 * for the spin, and is back at 0.6 by 2.45.
 */
const sound = () =>
  mix(SECONDS, [
    engine(
      0,
      SECONDS,
      0.2,
      (time) => 260 + 240 * span(time, 0, 0.7) - 200 * span(time, LANDS - 0.2, LANDS) + 330 * span(time, LEAVES, 3),
      (time) => Math.max(0.12, 0.6 * (1 - span(time, 0.8, 1.2)), 0.6 * span(time, LEAVES, LEAVES + 0.15)),
    ),
    whoosh(LIFTS, 1, 0.7, [500, 1800]),
    thud(LANDS, 0.6, 110),
    ...chime(LANDS, [1175, 1568, 1976, 2349], 0.09, 0.2),
    whoosh(LEAVES, 0.85, 0.6, [500, 2600]),
  ])

export const drawings: Drawing[] = [
  vehicleFilm('scooter', {
    seconds: SECONDS,
    actors,
    sound,
    // Actors find these by key: `pool`, `bolt`, `heart` and `spark` must be spelt as they are
    // above.
    pictures: async () => ({
      ...(await draw()),
      pool: glow('#ff3fb0', 0.9, '#c13fff', 160),
      bolt: await emoji('26a1', 72),
      heart: await emoji('1f496', 64),
      spark: await emoji('2b50', 64),
    }),
  }),
]
