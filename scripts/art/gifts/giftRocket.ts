/*
 * Flies a rocket through a four-second film. `height` and `side` give its place at any moment, and
 * the rocket, its jet, fire and smoke all read them, so they stay together without sharing state.
 * `CRUISE` and `LEAVES` also place the lights behind it, the bursts at its departure and the last
 * sounds, so a change to either moves most of the scene along. Stars, streaks and planets run
 * downwards past it on their own times.
 */
import { emoji, glow, hero, plume, sweep, sweeping } from '../glow'
import { type Actor, between, chance, gather, overshoot, span, spray, twinkles } from '../motion'
import { bell, chime, chord, mix, thud, whoosh } from '../sound'
import type { Drawing } from '../style'
import { flash, giftFilm, HEIGHT, MIDDLE, motes, shine, WIDTH } from './giftStage'

/** The rocket climbs into the picture, races past stars and planets, and leaves for good. */
const CRUISE = 400
/**
 * In seconds. The last burst starts 0.3 later and has to end before the film does at 4, so there
 * is little room to move this back.
 */
const LEAVES = 3.1

/**
 * The middle of the rocket, with y growing downwards. It starts at 1220, below the picture, climbs
 * 820 to 400 within 1.3 seconds, and finally goes 1300 up to -900. Before it leaves it sinks by up
 * to 46: that half wave runs from 2.75 to 3.3 seconds, so it overlaps the start of the departure
 * at 3.1.
 */
const height = (time: number) => {
  const up = overshoot(span(time, 0, 1.3))
  const crouch = 46 * Math.sin(Math.PI * span(time, LEAVES - 0.35, LEAVES + 0.2))
  return HEIGHT + 260 - (HEIGHT + 260 - CRUISE) * up + crouch - 1300 * gather(span(time, LEAVES, LEAVES + 0.6))
}
const side = (time: number) => MIDDLE + 12 * Math.sin(time * 2.4)
/**
 * Full strength, 2.5 units, at the start and from 2.8 seconds on; a single unit while cruising.
 */
const shake = (time: number) => 2.5 * Math.sin(time * 61) * (time < 1 || time > LEAVES - 0.3 ? 1 : 0.4)

const rocket: Actor = {
  picture: 'rocket',
  size: 330,
  // The emoji flies to the upper right.
  move: (time) => ({ x: side(time) + shake(time), y: height(time), turn: -45 + 3 * Math.sin(time * 2.4) }),
}

const fire = (pictures: string[], count: number, size: [number, number], speed: [number, number], spread: number) =>
  spray({
    pictures,
    count,
    seed: count,
    // A function rather than a fixed place, so that sparks start wherever the rocket is by then.
    // The seed is the count, so two calls with the same count would share one seed.
    from: (time) => [side(time), height(time) + 150, 13, 6],
    at: [0, LEAVES + 0.5],
    life: [0.22, 0.5],
    size,
    speed,
    towards: [180 - spread, 180 + spread],
    light: true,
  })

/** Flickers below the nozzle. */
const jet: Actor = {
  picture: 'plume',
  size: [150, 300],
  light: true,
  move: (time) => {
    const flicker = 1 + 0.14 * Math.sin(time * 47) + 0.1 * Math.sin(time * 83)
    // Thrust is stronger at the climb and the departure. The plume grows from its middle, so the
    // middle moves down with it: at 1.35 it lies 260.8 below the rocket and its upper edge 58, at
    // 0.95 the edge is at 67. The flame thus lengthens downwards and stays at the nozzle.
    const thrust = (time < 1.1 || time > LEAVES ? 1.35 : 0.95) * flicker
    return {
      x: side(time) + shake(time),
      y: height(time) + 88 + 128 * thrust,
      scaleX: 0.9 + 0.1 * flicker,
      scaleY: thrust,
    }
  },
}

/** What races past downwards shows how fast it is. */
const lines: Actor[] = Array.from({ length: 34 }, (_, i) => {
  // Offsets of 50 and 90 keep the keys for place, start and length apart for 34 streaks.
  const [x, start, length] = [chance(i) * WIDTH, between(0.5, 3.2, i + 50), between(140, 420, i + 90)]
  return {
    picture: 'streak',
    size: [length, 12],
    light: true,
    // Turned upright, the longest streak reaches 210 units either way, so -250 and 1210 both lie
    // outside the picture and no fading is needed.
    move: (time) => ({ x, y: -250 + (HEIGHT + 500) * span(time, start, start + 0.42), turn: 90, alpha: 0.7 }),
  }
})

const passing = (picture: string, size: number, x: number, from: number, lasts: number): Actor => ({
  picture,
  size,
  // Starts and ends a whole `size` beyond the edges, so nothing pops in. Larger things get more
  // time: the planet covers 1300 units in 1.7 seconds, the small star 1080 in 1.1.
  move: (time) => ({ x, y: -size + (HEIGHT + size * 2) * span(time, from, from + lasts), turn: 20 * (time - from) }),
})

const actors: Actor[] = [
  shine('violetGlow', { y: CRUISE, size: 1100, from: 0.3, until: 3.8 }, 0, 0.7),
  shine('cyanRays', { y: CRUISE, size: 980, from: 0.8, until: 3.5 }, 14, 0.7),
  ...lines,
  ...motes(['cyanStar', 'violet', 'cyan'], 40, 0.4, 3.8),
  passing('planet', 170, 92, 0.9, 1.7),
  passing('moon', 96, 452, 1.5, 1.3),
  passing('earth', 130, 470, 2.1, 1.5),
  passing('shining', 60, 70, 2.2, 1.1),
  ...spray({
    pictures: ['smoke'],
    count: 90,
    seed: 5,
    // Starts 60 units below the fire, and stops at `LEAVES` while the fire burns on for half a
    // second.
    from: (time) => [side(time), height(time) + 210, 22, 10],
    at: [0, LEAVES],
    life: [0.5, 0.85],
    size: [60, 130],
    speed: [120, 330],
    towards: [140, 220],
    grow: 1.3,
    alpha: 0.34,
  }),
  ...fire(['flame'], 240, [70, 150], [320, 820], 9),
  ...fire(['gold'], 150, [40, 90], [300, 900], 7),
  ...fire(['star', 'gold', 'magenta'], 120, [10, 26], [300, 900], 26),
  shine('white', { y: CRUISE, size: 380, from: 0.9, until: 3.3 }, 0, 0.35),
  jet,
  rocket,
  ...sweeping(rocket, [1.4, 2.3]),
  flash('cyanWave', { y: CRUISE + 120, size: 760, from: 0.95, until: 1.7 }),
  ...twinkles(
    'cyanStar',
    [
      [MIDDLE + 4, CRUISE - 150, 110],
      [MIDDLE - 60, CRUISE + 40, 70],
      [MIDDLE + 66, CRUISE + 70, 80],
    ],
    [1.2, 3],
  ),
  flash('goldWave', { y: CRUISE + 190, size: 900, from: LEAVES + 0.05, until: LEAVES + 0.75 }),
  flash('white', { y: CRUISE + 200, size: 800, from: LEAVES + 0.05, until: LEAVES + 0.5 }),
  ...spray({
    pictures: ['star', 'cyan', 'magenta', 'gold', 'shining'],
    count: 80,
    seed: 12,
    from: [MIDDLE, 150, 30, 30],
    at: [LEAVES + 0.3, LEAVES + 0.36],
    life: [0.35, 0.56],
    size: [16, 44],
    speed: [300, 1300],
    drag: 2,
    light: true,
  }),
  flash('magentaGlow', { y: 150, size: 900, from: LEAVES + 0.3, until: 3.94 }),
  flash('goldBlossom', { y: 150, size: 640, from: LEAVES + 0.3, until: 3.94 }),
]

/**
 * Timed by hand against the picture: the whoosh begins as the rocket crouches, the thud falls on
 * `LEAVES`, and the chord on the burst 0.3 later. The 4 matches the film's length.
 */
const sound = () =>
  mix(4, [
    whoosh(0, 1.5, 0.9, [180, 900]),
    whoosh(0.6, 2.6, 0.35, [500, 420]),
    thud(0.05, 0.6, 80),
    ...chime(1, [784, 988, 1175, 1568, 1976], 0.08, 0.22),
    bell(2.1, 1568, 0.9, 0.16),
    whoosh(LEAVES - 0.3, 1.1, 1, [250, 3200]),
    thud(LEAVES, 0.8),
    ...chord(LEAVES + 0.3, [1047, 1319, 1568, 2093], 0.6, 0.4),
  ])

/**
 * The sweep has to be made from the same emoji as the rocket, because its bands copy the rocket's
 * pose and size.
 */
export const drawings: Drawing[] = [
  giftFilm('rocket', actors, {
    mask: 'left',
    sound,
    pictures: {
      rocket: await hero('1f680', 380),
      planet: await emoji('1fa90', 200),
      moon: await emoji('1f319', 120),
      earth: await emoji('1f30d', 150),
      shining: await emoji('1f31f', 80),
      smoke: glow('#dfe6ff', 0.9, '#8f9be0', 160),
      flame: glow('#ff9a1f', 0.8, '#ff2f4f', 120),
      plume: plume('#ffa51f', '#ff2f5f', 180),
      ...(await sweep('1f680', 330)),
    },
  }),
]
