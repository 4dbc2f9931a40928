/*
 * Drops a crown, lets it bounce, and hangs the rest of the film on the moment it hits the ground.
 * LANDS times the squash of the crown, the waves, the first burst of coins, the sparks, the thud
 * and the chord. The crown actor is used twice, once by itself and once by sweeping, which follows
 * the same motion.
 */
import { emoji, hero, sweep, sweeping } from '../glow'
import { type Actor, bounce, gather, span, spray, twinkles } from '../motion'
import { chime, chord, mix, thud, whoosh } from '../sound'
import type { Drawing } from '../style'
import { flash, giftFilm, MIDDLE, motes, pillar, rain, shine } from './giftStage'

/** The crown falls from the sky, bounces, and it rains coins and gems until it returns to the light. */
const GROUND = 430
/**
 * Chosen to meet the first impact and not computed from it: 0.57 lies 36% into the fall from 0.1
 * to 1.4. Change the fall or its easing and this has to be found again, or the thud and the squash
 * miss the ground.
 */
const LANDS = 0.57

const crown: Actor = {
  picture: 'crown',
  size: 360,
  // It starts at -230, above the picture, and the bounce carries it the whole way to GROUND. The
  // gentle bobbing is faded in from 1.5 to 1.9, after the fall has ended at 1.4, so that it
  // doesn't disturb the bounce.
  move: (time) => {
    const fall = span(time, 0.1, 1.4)
    const leave = gather(span(time, 3.45, 3.95))
    // A spike of 0.16 at the impact that is gone 0.09 seconds before and after. At 0.615 it is
    // 0.08, so the crown is 1.08 wide, 0.92 high and 7.2 pixels lower, pressed down and not merely
    // shrunk.
    const flat = Math.max(0, 1 - Math.abs(time - LANDS) / 0.09) * 0.16
    return {
      x: MIDDLE,
      y: -230 + (GROUND + 230) * bounce(fall) + 8 * Math.sin(time * 3) * span(time, 1.5, 1.9) + flat * 90,
      turn: 14 * (1 - fall) * Math.sin(time * 11) + 2 * Math.sin(time * 2.2),
      scaleX: (1 + flat) * (1 - leave),
      scaleY: (1 - flat) * (1 - leave),
    }
  },
}

/**
 * Coin stands three times among the five names to outnumber the gems. Give each call its own seed,
 * as the two below do with 3 and 4, or both bursts would scatter alike.
 */
const burst = (at: number, count: number, seed: number) =>
  spray({
    pictures: ['coin', 'gem', 'coin', 'coin', 'ruby'],
    count,
    seed,
    from: [MIDDLE, GROUND + 70, 90, 20],
    at: [at, at + 0.12],
    life: [1.3, 2],
    size: [34, 62],
    speed: [420, 980],
    towards: [-58, 58],
    gravity: 1300,
    spin: 0.5,
    tumble: true,
  })

/**
 * The closing flashes run from 3.6 to 3.94 and so cover the end of the crown's shrinking, which
 * finishes at 3.95.
 */
const actors: Actor[] = [
  pillar(0, 0.8),
  shine('goldGlow', { y: GROUND, size: 900, from: 0.5, until: 3.9 }, 0, 0.8),
  shine('magentaRays', { y: GROUND, size: 980, from: 0.6, until: 3.8 }, -16, 0.7),
  shine('goldRays', { y: GROUND, size: 860, from: 0.55, until: 3.8 }, 22, 0.9),
  flash('goldWave', { y: GROUND + 60, size: 800, from: LANDS, until: LANDS + 0.7 }),
  flash('magentaWave', { y: GROUND + 60, size: 700, from: LANDS + 0.2, until: LANDS + 1 }),
  ...rain(['coin', 'gem', 'coin', 'coin', 'ruby'], 46, [0.9, 2.5], [26, 50]),
  shine('white', { y: GROUND, size: 420, from: 0.5, until: 3.8 }, 0, 0.5),
  crown,
  ...sweeping(crown, [1.5, 2.6]),
  ...burst(LANDS, 26, 3),
  ...burst(1.9, 16, 4),
  ...spray({
    pictures: ['gold', 'star', 'magenta'],
    count: 70,
    seed: 8,
    from: [MIDDLE, GROUND + 40, 100, 40],
    at: [LANDS, LANDS + 0.1],
    life: [0.7, 1.4],
    size: [14, 38],
    speed: [300, 900],
    drag: 2.6,
    gravity: 200,
    light: true,
  }),
  ...motes(['gold', 'star', 'magenta'], 44, 0.7, 3.9),
  ...twinkles(
    'star',
    [
      [MIDDLE, GROUND - 112, 120],
      [MIDDLE - 160, GROUND - 36, 90],
      [MIDDLE + 160, GROUND - 36, 90],
      [MIDDLE - 82, GROUND - 62, 70],
      [MIDDLE + 84, GROUND - 62, 70],
      [MIDDLE, GROUND + 62, 100],
    ],
    [1.3, 3.5],
  ),
  flash('streak', { y: GROUND + 50, size: 1100, from: LANDS, until: LANDS + 0.8 }),
  flash('white', { y: GROUND, size: 900, from: 3.6, until: 3.94 }),
  flash('streak', { y: GROUND, size: 1000, from: 3.6, until: 3.94 }),
]

/**
 * The last chord starts at 3.45, exactly when the crown begins to leave, and the rising whoosh
 * leads into it from 3.3.
 */
const crownSound = () =>
  mix(4, [
    whoosh(0, 0.6, 0.5, [1800, 300]),
    thud(LANDS, 0.9),
    ...chord(LANDS, [523, 659, 784, 1047], 2.4, 0.5),
    ...chime(1.3, [1568, 1760, 2093, 2349, 2637, 3136], 0.09, 0.22),
    ...chime(2.4, [2093, 2637, 3136, 4186], 0.1, 0.2),
    ...chord(3.45, [1047, 1319, 1568], 0.55, 0.3),
    whoosh(3.3, 0.65, 0.3, [400, 3000]),
  ])

/**
 * The keys have to match the picture names in the actors; ruby is just the key under which emoji
 * 1f496 is stored.
 */
export const drawings: Drawing[] = [
  giftFilm('crown', actors, {
    mask: 'right',
    quality: 29,
    sound: crownSound,
    pictures: {
      crown: await hero('1f451', 400),
      coin: await emoji('1fa99', 96),
      gem: await emoji('1f48e', 96),
      ruby: await emoji('1f496', 96),
      ...(await sweep('1f451', 360)),
    },
  }),
]
