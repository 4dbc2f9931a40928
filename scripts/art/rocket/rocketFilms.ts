/*
 * Builds one launch film for each rocket level. The actors of `flight` carry the rocket up to
 * BURSTS, where flashes, one large firework, smaller later ones, sparks and coins take over, all
 * placed around `burstPlace`. The sound is mixed from the same LIFTS, BURSTS and `laterBursts`, so
 * a change of timing moves picture and noise together. Actors refer to their images by name, and
 * those names, including the ones used in `flight`, must be keys of `pictures`.
 */
import { firework } from '../fireworks'
import { flash } from '../gifts/giftStage'
import { glow, plume, rays, shockwave, spark, star, streak } from '../glow'
import { type Actor, between, spray, stage } from '../motion'
import { drawTreasure } from '../pouches'
import { bell, chord, crack, mix, thud, whoosh } from '../sound'
import type { Drawing } from '../style'
import { BURSTS, burstPlace, flight, LIFTS, launchStage } from './rocketFlight'
import { drawRocket, rocketLights } from './rocketModels'

/** The launch of a room's rocket, for everybody in the room. */
const { x: MIDDLE, y: SKY } = burstPlace
/**
 * The flashes start 0.04 seconds early, one frame at 25 a second, so there is already light at the
 * place when the rocket's alpha drops to 0 at BURSTS.
 */
const burstsAt = { ...burstPlace, from: BURSTS - 0.04 }

/** Higher levels have more fireworks, each a moment after the one before. */
const laterBursts = (level: number) => Array.from({ length: Math.ceil(level / 2) }, (_, i) => BURSTS + 0.16 + i * 0.1)

/**
 * Level 1 has one later burst, at 1.91 seconds; level 10 has five, the last at 2.31. `lasts` is
 * counted back from 2.94, so a later start means a shorter firework and none runs past the 3
 * seconds of the film.
 */
const fireworks = (level: number): Actor[] =>
  laterBursts(level).flatMap((from, i) => {
    // Bursts alternate, the first to the right of the middle and the next to the left.
    const side = i % 2 ? 1 : -1
    const [x, y] = [MIDDLE + side * between(58, 112, i + 3), between(130, 410, i + 21)]
    const colours = i % 2 ? ['nearComet', 'goldComet'] : ['farComet', 'nearComet']
    return [
      flash('halo', { x, y, size: 200, from, until: from + 0.5 }),
      flash('white', { x, y, size: 90, from, until: from + 0.22 }),
      ...firework(colours, { x, y, from, lasts: 2.94 - from, reach: 84 + 3 * level, count: 36, seed: i + 5 }),
    ]
  })

/**
 * The last sparks are born at 1.81 and live 1.18 seconds at most, so they are gone at 2.99, just
 * before the film ends. The coins have a seed of their own, 40 higher.
 */
const sparks = (level: number): Actor[] => [
  ...spray({
    pictures: ['near', 'star', 'far', 'gold'],
    count: 30 + 3 * level,
    seed: level,
    from: [MIDDLE, SKY, 14, 14],
    at: [BURSTS, BURSTS + 0.06],
    life: [0.7, 1.18],
    size: [12, 36],
    speed: [130, 620],
    drag: 2,
    gravity: 260,
    light: true,
  }),
  ...spray({
    pictures: ['coin'],
    count: level * 2,
    seed: 40 + level,
    from: [MIDDLE, SKY, 20, 10],
    at: [BURSTS, BURSTS + 0.08],
    life: [0.95, 1.18],
    size: [20, 34],
    speed: [160, 460],
    towards: [-110, 110],
    gravity: 760,
    drag: 0.6,
    spin: 0.4,
    tumble: true,
  }),
]

const actors = (level: number): Actor[] => [
  ...flight(level),
  flash('halo', { ...burstsAt, size: 424, until: BURSTS + 1 }),
  ...firework(['nearComet', 'goldComet', 'nearComet', 'farComet'], {
    ...burstPlace,
    from: BURSTS,
    lasts: 1.2,
    reach: 150 + 4 * level,
    count: 66 + 4 * level,
    seed: level,
  }),
  flash('wave', { ...burstsAt, size: 420, until: BURSTS + 0.6 }),
  flash('white', { ...burstsAt, size: 420, until: BURSTS + 0.36 }),
  flash('streak', { ...burstsAt, size: 560, until: BURSTS + 0.46 }),
  ...fireworks(level),
  ...sparks(level),
]

/** Higher levels sound higher. */
const sound = (level: number) => () => {
  // One semitone for each level: level 1 keeps the written pitches, and level 10 multiplies them
  // by about 1.68, which takes 523 to about 880.
  const key = 2 ** ((level - 1) / 12)
  return mix(launchStage.seconds, [
    whoosh(0, 0.5, 0.4, [300, 900]),
    whoosh(0.2, 1.1, 0.8, [240, 620]),
    thud(0.32, 0.35, 90),
    thud(LIFTS, 0.9, 120),
    whoosh(LIFTS - 0.1, 1, 1.1, [420, 3600]),
    ...crack(BURSTS, 0.9),
    ...laterBursts(level).flatMap((from) => crack(from, 0.3)),
    ...chord(
      BURSTS + 0.03,
      [523, 659, 784, 1047].map((pitch) => pitch * key),
      1.15,
      0.5,
    ),
    bell(BURSTS + 0.3, 1568 * key, 0.85, 0.2),
  ])
}

export const drawings: Drawing[] = rocketLights.map(({ level, near, far }) => ({
  path: `assets/room-fx/rocket/launch_lv${level}.mp4`,
  mask: 'left',
  quality: 30,
  sound: sound(level),
  movie: stage(launchStage, actors(level)),
  pictures: async () => ({
    rocket: await drawRocket(level, 320),
    coin: await drawTreasure('coin', 64),
    plume: plume('#ffa51f', '#ff2f5f', 140),
    smoke: glow('#e6ebff', 0.9, '#8f9be0', 120),
    halo: glow(near, 0.95, far, 240),
    white: glow('#ffffff', 1, near, 240),
    gold: spark('#ffc93d'),
    near: spark(near),
    far: spark(far),
    star: star(near, 80),
    rays: rays(near, 22, 480, level, far),
    wave: shockwave(near, 360),
    streak: streak(near, 400),
    beam: streak('#fff3c0', 300),
    nearComet: streak(near, 160),
    farComet: streak(far, 160),
    goldComet: streak('#ffc93d', 160),
  }),
}))
