/*
 * Plays the castle gift as a list of actors, each of which turns a time in seconds into a place,
 * size and alpha. The shows table feeds both the fireworks and the cracks in the sound, so light
 * and noise share one set of times. The castle is also handed to sweeping, which works from the
 * same actor. Heights are offsets from GROUND, so the whole scene moves with that one number. The
 * emoji are awaited while the module loads, so importing it waits for them.
 */
import { emoji, hero, sweep, sweeping } from '../glow'
import { type Actor, gather, glide, overshoot, soften, span, spray, twinkles } from '../motion'
import { chime, chord, crack, mix, thud, whoosh } from '../sound'
import type { Drawing } from '../style'
import { flash, giftFilm, MIDDLE, motes, rain, shine, WIDTH } from './giftStage'

/** Clouds gather, a castle rises out of them, and the night above it fills with fireworks. */
const GROUND = 500

const castle: Actor = {
  picture: 'castle',
  size: 430,
  // One overshoot drives both height and scale. At 0 the castle is half size and 330 below its
  // place, so it grows while it rises. A leave of 1 brings the scale to 0, which is what hides it
  // at the end, as alpha has no way out.
  move: (time) => {
    const leave = gather(span(time, 3.4, 3.95))
    return {
      x: MIDDLE,
      y: GROUND + 330 * (1 - overshoot(span(time, 0.55, 1.3))) + 6 * Math.sin(time * 2) - 60 * leave,
      scale: (0.5 + 0.5 * overshoot(span(time, 0.55, 1.3))) * (1 - leave),
      alpha: span(time, 0.55, 0.65),
    }
  },
}

/** Come from the sides and leave to them. */
const cloud = (x: number, y: number, size: number, from: number): Actor => ({
  picture: 'cloud',
  size,
  move: (time) => {
    // Math.sign gives 0 for a cloud exactly at MIDDLE, and the fallback sends that one to the
    // right instead of leaving it without a side.
    const side = Math.sign(x - MIDDLE) || 1
    // The arrival is taken off 1 and the departure added, so 0 is the resting place and 1 is 560
    // pixels out to the cloud's own side. In the line below, x also shifts the sines, which keeps
    // the clouds from bobbing together.
    const away = 1 - soften(span(time, from, from + 0.8)) + glide(span(time, 3.4, 3.95))
    return { x: x + side * away * 560 + 9 * Math.sin(time * 1.6 + x), y: y + 5 * Math.sin(time * 2 + x), alpha: 0.97 }
  },
})

/**
 * The start is the moment of the burst, not of the launch: the streak sets off 0.35 seconds
 * earlier, so the first row is already climbing at 0.8.
 */
const shows: [x: number, y: number, size: number, start: number][] = [
  [120, 190, 330, 1.15],
  [420, 150, 380, 1.45],
  [270, 90, 300, 1.8],
  [90, 330, 260, 2.05],
  [450, 330, 300, 2.3],
  [180, 130, 380, 2.55],
  [390, 200, 340, 2.85],
]

const firework = ([x, y, size, start]: (typeof shows)[number], i: number): Actor[] => {
  // The colour is also the front half of picture names such as goldGlow and goldBlossom, so a new
  // one needs a whole family of pictures. The fourth row has i = 3 and is gold again.
  const colour = ['gold', 'magenta', 'cyan'][i % 3] ?? 'gold'
  return [
    {
      picture: 'streak',
      size: [170, 16],
      light: true,
      move: (time) => {
        // The rocket starts 420 below its burst and 40% of the way towards MIDDLE, then fans out
        // as up goes to 1. Its alpha sinks towards 0.5 and drops to 0 at the top, the moment the
        // two flashes begin.
        const up = soften(span(time, start - 0.35, start))
        return {
          x: x + (MIDDLE - x) * 0.4 * (1 - up),
          y: y + 420 * (1 - up),
          turn: 90,
          alpha: up > 0 && up < 1 ? 1 - up * 0.5 : 0,
        }
      },
    },
    flash(`${colour}Glow`, { x, y, size: size * 1.5, from: start, until: start + 0.55 }, 0.9),
    flash(`${colour}Blossom`, { x, y: y + 10, size, from: start, until: start + 0.95 }),
    ...spray({
      pictures: [colour, 'star'],
      count: 20,
      seed: i + 30,
      from: [x, y],
      at: [start, start + 0.05],
      life: [0.8, 1.2],
      size: [12, 30],
      speed: [size * 0.7, size * 1.6],
      drag: 2.8,
      gravity: 130,
      light: true,
    }),
  ]
}

/**
 * Position and size of each twinkle. They are fixed points and don't follow the castle's sway of 6
 * pixels.
 */
const windows: [number, number, number][] = [
  [MIDDLE, GROUND - 58, 70],
  [MIDDLE, GROUND - 206, 110],
  [MIDDLE - 118, GROUND - 118, 90],
  [MIDDLE + 118, GROUND - 118, 90],
  [MIDDLE, GROUND + 130, 120],
]

const actors: Actor[] = [
  shine('violetGlow', { y: GROUND - 90, size: 1150, from: 0.3, until: 3.9 }, 0, 0.85),
  shine('goldRays', { y: GROUND - 40, size: 1050, from: 1, until: 3.7 }, 12, 0.85),
  shine('magentaRays', { y: GROUND - 40, size: 940, from: 1, until: 3.7 }, -10, 0.6),
  ...shows.flatMap(firework),
  cloud(70, GROUND + 80, 250, 0.05),
  cloud(480, GROUND + 90, 260, 0),
  shine('goldGlow', { y: GROUND - 40, size: 640, from: 0.8, until: 3.8 }, 0, 0.5),
  castle,
  ...sweeping(castle, [1.3, 2.5], 0.7),
  ...twinkles('star', windows, [1.2, 3.5], 0.9),
  cloud(170, GROUND + 178, 300, 0.1),
  cloud(400, GROUND + 186, 310, 0.05),
  cloud(WIDTH / 2 + 6, GROUND + 226, 330, 0.2),
  cloud(20, GROUND + 214, 250, 0.15),
  cloud(525, GROUND + 220, 250, 0.12),
  ...rain(['coin', 'shining', 'gem', 'heart'], 34, [1.2, 2.4], [24, 44]),
  ...motes(['star', 'gold', 'magenta'], 40, 0.8, 3.9),
  flash('goldWave', { y: GROUND, size: 960, from: 0.95, until: 1.7 }),
  flash('streak', { y: GROUND + 110, size: 1100, from: 0.95, until: 1.5 }, 0.6),
  flash('white', { y: GROUND - 60, size: 1000, from: 3.55, until: 3.94 }),
]

/**
 * The thud and the first chord fall on 0.95, together with the golden wave, and the last chord on
 * 3.4, when castle and clouds begin to leave. These are plain numbers, so they must be moved by
 * hand with the picture.
 */
const sound = () =>
  mix(4, [
    whoosh(0, 1, 0.5, [300, 900]),
    thud(0.95, 0.8, 90),
    ...chord(0.95, [392, 523, 659, 784, 1047], 2.6, 0.55),
    ...shows.flatMap(([, , , start]) => crack(start, 0.5)),
    ...chime(1.5, [1047, 1319, 1568, 2093, 1568, 2093, 2637], 0.16, 0.17),
    ...chord(3.4, [1047, 1319, 1568], 0.6, 0.3),
  ])

export const drawings: Drawing[] = [
  giftFilm('castle', actors, {
    mask: 'topright',
    sound,
    pictures: {
      castle: await hero('1f3f0', 460, [1.1, 0.97, 1.08]),
      cloud: await hero('2601', 320, [0.7, 0.64, 1]),
      coin: await emoji('1fa99', 80),
      gem: await emoji('1f48e', 80),
      heart: await emoji('1f496', 80),
      shining: await emoji('1f31f', 80),
      ...(await sweep('1f3f0', 430)),
    },
  }),
]
