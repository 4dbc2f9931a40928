/*
 * Flies a sculpted dragon through a ring of fire, lets it roar and sends it off upwards. One
 * function of time, place, gives its path; the body and the fiery wake both read it, so they can't
 * drift apart. The body comes as pictures from acting, which also tells where a point of the model
 * is on the screen, and the flames start there. COMES, ROARS and LEAVES set the time for most of
 * the picture and much of the sound.
 */
import { emoji, glow, plume } from '../glow'
import { type Actor, gather, glide, shown, soften, span, spray, stage, twinkles } from '../motion'
import { acting } from '../sculpt/acting'
import { dragon } from '../sculpt/dragon'
import { bell, chime, chord, mix, thud, whoosh } from '../sound'
import { at, type Drawing } from '../style'
import { flash, HEIGHT, lights, MIDDLE, motes, rain, SECONDS, shine, WIDTH } from './giftStage'

/** The dearest gift: a dragon bursts out of a ring of fire, breathes flames, and takes its treasure home. */
const FPS = 25
const Y = 450
const COMES = 0.45
/**
 * Falls on a whole step of the body's pictures, 1.28 / 0.08 = 16, so the jaw opens exactly with
 * the sound and the wave.
 */
const ROARS = 1.28
const LEAVES = 3.2

/** Winds upwards when it comes and when it goes. */
function place(time: number): { x: number; y: number; scale: number; turn: number } {
  // The sway of the arrival is multiplied by what is left of it, so it dies out as the dragon
  // reaches its place. The end at 1.25 is also where the first wake stops.
  const come = soften(span(time, COMES, 1.25))
  const go = gather(span(time, LEAVES, 3.9))
  // Half a sine wave from 1.08 to 2.58 that starts and ends at 0, so leaning, shifting and
  // swelling set in without a jerk.
  const roar = Math.sin(Math.PI * span(time, ROARS - 0.2, ROARS + 1.3))
  return {
    x: MIDDLE + 8 + 150 * Math.sin((1 - come) * 5.2) * (1 - come) + 60 * Math.sin(go * 3.4) + 10 * roar,
    y: Y + 420 * (1 - come) - 760 * go + 10 * Math.sin(time * 3.1),
    scale: (0.2 + 0.8 * come) * (1 + 0.07 * roar) * (1 + 0.25 * go),
    turn: 50 * (1 - come) * Math.sin(time * 7) + 2.5 * Math.sin(time * 2.6) - 3 * roar + 16 * go,
  }
}

/** Of its pictures, which the movie shows larger. */
const SIZE: [number, number] = [440, 576]
/**
 * Applied in move and not in SIZE, so the pictures stay at 440 by 576 and are stretched to about
 * 510 by 668.
 */
const LARGER = 1.16

/** A picture for every second frame, 12 of them for a wave through its body. */
const STEP = 2 / FPS
/**
 * At 0.08 seconds a picture, one wave takes 0.96 seconds. The roar lasts just as long, since it is
 * measured with the same number.
 */
const WAVE = 12

const {
  actors: body,
  draw,
  part,
} = acting({
  name: 'dragon',
  size: SIZE,
  fps: FPS,
  seconds: SECONDS,
  // The result changes only from step to step and the phase repeats, so there are at most 24
  // different looks: 12 for the usual flight and 12 for the roar. Anything here that varied freely
  // with time would multiply them.
  look(time) {
    // The 0.01 guards against rounding: a quotient of 2.9999999 still counts as step 3 and doesn't
    // show the former picture once more.
    const step = Math.floor(time / STEP + 0.01)
    // Steps since the roar began, negative before it. Steps 16 to 27 roar, and the sweep then goes
    // from -1.2 to 1.0; the -9 otherwise is far outside that range.
    const roar = step - Math.round(ROARS / STEP)
    const isRoaring = roar >= 0 && roar < WAVE
    return {
      turn: 0,
      tilt: 4,
      across: 3.5,
      phase: (step % WAVE) / WAVE,
      jaw: isRoaring ? 1 : 0.25,
      // A lamp passes over its scales while it roars.
      sweep: isRoaring ? (roar / WAVE) * 2.4 - 1.2 : -9,
    }
  },
  // Only phase and jaw shape the body; the other values of the look don't reach the model.
  model: ({ phase, jaw }) => dragon(phase, jaw),
  move(time) {
    const { scale, ...rest } = place(time)
    return { ...rest, scale: scale * LARGER, alpha: shown(time, COMES, 3.94, 0.12, 0.1) }
  },
})

/**
 * Follows the head through flight and sway, where a fixed point would leave the flames hanging in
 * the air.
 */
function mouth(time: number): [number, number] {
  const { x, y } = part(time, [-0.36, 0.84, 0.8])
  return [x, y]
}

/**
 * The count doubles as seed, so two calls with the same count would scatter alike; 90 and 80 keep
 * flames and sparks apart. They leave between 1.33 and 2.18, while the jaw is open.
 */
const breath = (pictures: string[], count: number, size: [number, number], speed: [number, number], spread: number) =>
  spray({
    pictures,
    count,
    seed: count,
    from: (time) => [...mouth(time), 6, 6],
    at: [ROARS + 0.05, ROARS + 0.9],
    life: [0.35, 0.75],
    size,
    speed,
    towards: [232 - spread, 232 + spread],
    gravity: -300,
    grow: 1.3,
    light: true,
    alpha: 0.6,
  })

/** Flames all around the ring that the dragon comes through. */
const ring: Actor[] = Array.from({ length: 26 }, (_, i) => {
  const turn = (i * 360) / 26
  return {
    picture: 'plume',
    size: [84, 168],
    light: true,
    // The ring turns 55 degrees a second and opens to a radius of 235. Flicker runs from 0.5 to
    // 1.1, with 2.4 radians between neighbours so that they don't pulse together. Each flame
    // lights 0.008 seconds after the one before, the last at 0.25, and the extra 24 degrees lean
    // them all to one side.
    move: (time) => {
      const now = turn + time * 55
      const [x, y] = at(MIDDLE, Y, 235 * soften(span(time, 0.05, 0.6)) + 8 * Math.sin(time * 9 + i), now)
      const flicker = 0.8 + 0.3 * Math.sin(time * 31 + i * 2.4)
      return { x, y, turn: now + 180 + 24, scale: flicker, alpha: 0.8 * shown(time, 0.05 + i * 0.008, 3.6, 0.25, 0.5) }
    },
  }
})

/** Fire that it draws behind itself while it flies. */
const wake = (from: number, until: number, count: number) =>
  spray({
    pictures: ['flame', 'gold', 'flame', 'star'],
    count,
    seed: count + 2,
    // Taken from the path itself, 40 pixels below the dragon's centre, so the trail bends with
    // every change to place.
    from: (time) => [place(time).x, place(time).y + 40, 60, 60],
    at: [from, until],
    life: [0.3, 0.6],
    size: [30, 120],
    speed: [40, 260],
    gravity: 160,
    light: true,
  })

const actors: Actor[] = [
  shine('emberGlow', { y: Y, size: 1200, from: 0, until: 3.9 }, 0, 0.85),
  shine('goldRays', { y: Y, size: 1080, from: 0.5, until: 3.7 }, 20, 0.9),
  shine('magentaRays', { y: Y, size: 960, from: 0.5, until: 3.7 }, -16, 0.7),
  flash('white', { y: Y, size: 620, from: 0.3, until: 0.95 }),
  ...ring,
  flash('goldWave', { y: Y, size: 980, from: 0.5, until: 1.2 }),
  flash('magentaWave', { y: Y, size: 900, from: ROARS, until: ROARS + 0.7 }),
  flash('goldWave', { y: Y, size: 1050, from: ROARS + 0.25, until: ROARS + 1 }),
  ...rain(['coin', 'gem', 'coin', 'coin', 'ruby', 'coin'], 50, [0.9, 2.5], [28, 56]),
  ...wake(COMES, 1.25, 80),
  ...body,
  ...breath(['flame', 'blaze', 'flame', 'hot'], 90, [50, 120], [300, 680], 13),
  ...breath(['gold', 'star'], 80, [16, 46], [320, 820], 20),
  ...spray({
    pictures: ['coin', 'gem', 'coin', 'ruby', 'coin'],
    count: 34,
    seed: 21,
    from: [MIDDLE, Y + 150, 120, 20],
    at: [ROARS, ROARS + 0.15],
    life: [1.3, 1.9],
    size: [34, 66],
    speed: [480, 1050],
    towards: [-62, 62],
    gravity: 1350,
    spin: 0.5,
    tumble: true,
  }),
  ...motes(['gold', 'star', 'ember', 'magenta'], 44, 0.1, 3.9),
  ...twinkles(
    'star',
    [
      [MIDDLE - 70, Y - 190, 120],
      [MIDDLE + 130, Y - 20, 100],
      [MIDDLE - 20, Y + 120, 90],
      [MIDDLE + 60, Y - 110, 80],
    ],
    [1.3, 3.2],
  ),
  flash('streak', { y: Y, size: 1150, from: 0.45, until: 1.2 }),
  ...wake(LEAVES, 3.7, 90),
  flash('white', { y: 60, size: 900, from: 3.55, until: 3.94 }),
  flash('goldBlossom', { y: 90, size: 760, from: 3.5, until: 3.94 }),
  {
    picture: 'emberGlow',
    size: [900, 420],
    light: true,
    move: (time) => ({ x: MIDDLE, y: HEIGHT, alpha: 0.9 * glide(shown(time, 0, 3.9, 0.5)) }),
  },
]

/**
 * Roar and departure follow their constants, but the thud at 0.45 and the chord at 0.5 are plain
 * numbers that must be moved along with COMES.
 */
const sound = () =>
  mix(4, [
    whoosh(0, 0.9, 0.8, [160, 1300]),
    thud(0.45, 1, 70),
    ...chord(0.5, [196, 294, 392, 587, 784], 3, 0.6),
    whoosh(ROARS - 0.05, 1.4, 1.2, [700, 240]),
    thud(ROARS, 1, 62),
    thud(ROARS + 0.3, 0.7, 55),
    ...chime(1.6, [1175, 1568, 1760, 2349, 2637, 3136, 3520], 0.11, 0.2),
    ...chime(2.5, [1568, 2093, 2637, 3136, 4186], 0.09, 0.2),
    whoosh(LEAVES - 0.1, 0.85, 0.9, [300, 2800]),
    ...chord(3.4, [784, 1175, 1568, 2349], 0.6, 0.4),
    bell(3.5, 3136, 0.5, 0.2),
  ])

/**
 * The pictures are given as a function, so importing this module doesn't start the slow drawing;
 * it runs when the function is called. The lights are spread first, so a later key of the same
 * name would win.
 */
export const drawings: Drawing[] = [
  {
    path: 'server/art/gifts/dragon.mp4',
    movie: stage({ width: WIDTH, height: HEIGHT, fps: FPS, seconds: SECONDS }, actors),
    pixels: 720,
    mask: 'right',
    quality: 33,
    sound,
    // The dragon takes some minutes.
    pictures: async () => ({
      ...lights,
      ...(await draw()),
      coin: await emoji('1fa99', 128),
      gem: await emoji('1f48e', 128),
      ruby: await emoji('1f496', 128),
      flame: glow('#ff8a1f', 0.5, '#ff2f4f', 140),
      hot: glow('#ffd070', 0.45, '#ff7a1f', 140),
      blaze: glow('#ff5a1f', 0.5, '#e01f4f', 140),
      ember: glow('#ff5a1f', 1, '#ff2f4f', 40),
      emberGlow: glow('#ff7a1f', 0.8, '#c2186b', 300),
      plume: plume('#ffa51f', '#ff2f3f', 110),
    }),
  },
]
