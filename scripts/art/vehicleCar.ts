/*
 * Stages a short film of a sports car that arrives, drifts through a turn, stands and races off.
 * `place` and `look` give its position and its angle as functions of time; `acting` makes the body
 * from them, and `part` uses the same two to find lamps, wheels and exhaust, so light, smoke and
 * sparks stick to the car. `DRIFTS`, `STANDS` and `LEAVES` time both picture and sound. The
 * `actors` then go to `stage` in a set order, while `drawings` supplies pictures under the names
 * they use.
 */
import { engine, screech } from './engineSound'
import { flash, HEIGHT, lights, MIDDLE, motes, SECONDS, shine, WIDTH } from './giftStage'
import { glow, plume } from './glow'
import { type Actor, gather, glide, shown, soften, span, spray, stage, twinkles } from './motion'
import { acting } from './sculpt/acting'
import { spot } from './sculpt/sculpt'
import { type Point, step } from './sculpt/shapes'
import { sportsCar } from './sculpt/sportsCar'
import { mix, thud, whoosh } from './sound'
import type { Drawing } from './style'

/** Comes out of the night, turns once around itself, shows off, and is gone past the viewer. */
const FPS = 25
const HORIZON = 330
/**
 * In seconds, like the next two. They have to stay in this order, since movements run from one to
 * the next.
 */
const DRIFTS = 0.8
const STANDS = 1.6
const LEAVES = 2.95

/**
 * Built once and shared, so that `spot` measures the very model that `acting` shows.
 */
const car = sportsCar(
  [1, 0.45, 0.015],
  [
    [0.05, 0.75, 1],
    [1, 0.1, 0.7],
  ],
)

/** On the road and in the picture: the farther away, the smaller and the nearer to the horizon. */
function place(time: number) {
  const come = soften(span(time, 0.1, 1))
  const go = gather(span(time, LEAVES, 3.75))
  // Like perspective, it grows slowly at first and then fast: with `come` at 0, 0.5 and 1 it is
  // 0.1, 0.18 and 1. Leaving adds up to 1.7 more.
  const scale = 1 / (1 + 9 * (1 - come)) + 1.7 * go
  // A swell around the start, from 2.5 to 3.05 seconds. It pulls the car back by up to 10 and
  // shakes it by up to 3 before it shoots forward.
  const rev = Math.sin(Math.PI * span(time, LEAVES - 0.45, LEAVES + 0.1))
  const shake = rev * 3 * Math.sin(time * 95)
  const drift = Math.sin(Math.PI * span(time, DRIFTS, STANDS))
  // The scale is capped at 1 for y, because past that `go` already drives the car down the
  // picture.
  return {
    x: MIDDLE + 46 * drift + 980 * go - 10 * rev,
    y: HORIZON + 215 * Math.min(1, scale) + 520 * go + shake,
    scale,
  }
}

/** Its nose points at the viewer at 90 degrees, and to the right at 0. */
function look(time: number) {
  // Two easings mixed, both from 0 to 1, so the turn still ends exactly where it should.
  const spin = glide(span(time, DRIFTS, STANDS)) * 0.6 + soften(span(time, DRIFTS, STANDS)) * 0.4
  const calm = glide(span(time, STANDS, LEAVES))
  // Runs from -1.5 to 1.5 between 1.7 and 2.6 seconds. At both ends the strict test below fails
  // and gives -9, so frames without a sweep share one value.
  const sweep = 3 * span(time, 1.7, 2.6) - 1.5
  // The spin adds 322 degrees to 90, which makes 412, or 52 after the remainder. While it stands
  // the car eases on by 12 more, to 40.
  return {
    turn: Math.round(90 + 322 * spin - 12 * calm) % 360,
    tilt: 14,
    across: 5.6,
    sweep: Math.abs(sweep) < 1.5 ? Math.round(sweep * 100) / 100 : -9,
  }
}

const { actors: body, draw } = acting({
  name: 'car',
  model: () => car,
  size: [WIDTH, 360],
  fps: FPS,
  seconds: SECONDS,
  look,
  move: (time) => ({ ...place(time), alpha: shown(time, 0.1, 3.8, 0.15, 0.05) }),
})

/** Where a part of the car is in the picture, and whether it faces the viewer. */
function part(time: number, point: Point) {
  // `seen` is in shares of `WIDTH`, so it is stretched by the car's own scale before it is added.
  // This must use the same `place` and `look` as the body, or the lights would drift off it.
  const { x, y, scale } = place(time)
  const seen = spot(car, look(time), point)
  return { x: x + seen.x * WIDTH * scale, y: y + seen.y * WIDTH * scale, scale, near: seen.near }
}

const headlight = (side: 1 | -1): Actor[] =>
  (['white', 'streak'] as const).map((picture) => ({
    picture,
    size: picture === 'white' ? 190 : [620, 78],
    light: true,
    // The lights follow the lamp but shrink less than the car: their scale stops at 0.3, so they
    // can still be seen when the car is at 0.1.
    move: (time) => {
      const { x, y, scale, near } = part(time, [1.95, 0.53, side * 0.62])
      // Twice they flash at the viewer.
      const wink = Math.max(...[1.85, 2.15].map((start) => Math.sin(Math.PI * span(time, start, start + 0.24))))
      const far = 1 - span(scale, 0.1, 0.8)
      // Far away a lamp that faces the viewer has 0.96, close up 0.26, and 0.66 at the peak of a
      // flash. `step` dims it as the car turns away.
      const strength = step(0.3, 1.7, near) * (0.26 + 0.7 * far + 0.4 * wink)
      return {
        x,
        y,
        scale: Math.max(0.3, scale) * (1 + 0.25 * wink),
        alpha: Math.min(1, strength) * shown(time, 0, 3.75, 0.12, 0.1),
      }
    },
  }))

/** How far the road has run by, in strips. */
const road = (time: number) => 9 * soften(span(time, 0, 1.5)) + 12 * gather(span(time, LEAVES, 4))

const STRIPS = 12
const strips: Actor[] = [-1, 1].flatMap((side) =>
  Array.from({ length: STRIPS }, (_, i): Actor => {
    // About 34 degrees to either side, the slope of the line from the horizon along which the
    // strips come, so each lies along its own path.
    const lean = (Math.atan2(side * 330, 480) * 180) / Math.PI
    return {
      picture: side < 0 ? 'cyanStrip' : 'magentaStrip',
      size: [40, 190],
      light: true,
      move: (time) => {
        // 0 at the horizon, 1 nearest to the viewer, then from the start again. Strip 11 with the
        // road at 2.5 gives 1.5 / 12 = 0.125.
        const near = ((i + road(time)) % STRIPS) / STRIPS
        const size = 0.05 + 1.25 * near ** 2.4
        // Fading in over the first fifth hides the jump back to the horizon. The two spans show
        // the road while the car comes and goes, and leave it dark in between.
        const alpha = Math.min(1, near * 5) * Math.max(shown(time, 0, 1.7, 0.2, 0.5), shown(time, 2.8, 3.95, 0.3, 0.2))
        return { x: MIDDLE + side * 330 * size, y: HORIZON + 480 * size, turn: -lean, scale: size, alpha: 0.85 * alpha }
      },
    }
  }),
)

/** A ring that runs over the ground. */
const groundWave = (picture: string, size: number, from: number): Actor => {
  // Takes the timing of `flash` and overrides just the height, so the ring looks as if it lay
  // flat.
  const wave = flash(picture, { y: 590, size, from, until: from + 0.75 })
  return { ...wave, move: (time) => ({ ...wave.move(time), scaleY: 0.3 }) }
}

/**
 * Gives a function of time, since the wheel swings around with the car while smoke and sparks are
 * thrown.
 */
const rearWheel =
  (side: 1 | -1) =>
  (time: number): [number, number, number, number] => {
    const { x, y } = part(time, [-1.33, 0.05, side * 0.9])
    return [x, y, 10, 4]
  }

/**
 * The side 1 comes first with its 44 puffs. `actors` cuts the list at 44 to put one side behind
 * the body and the other in front, so the two numbers have to change together.
 */
const smoke = ([1, -1] as const).flatMap((side) =>
  spray({
    pictures: ['smoke', 'pinkSmoke', 'blueSmoke'],
    count: 44,
    seed: 5 + side,
    from: rearWheel(side),
    at: [DRIFTS + 0.05, STANDS + 0.1],
    life: [0.6, 1.3],
    size: [70, 150],
    speed: [30, 130],
    towards: [-80, 80],
    drag: 2,
    grow: 1.5,
    alpha: 0.32,
  }),
)

/**
 * The seeds 10 and 8 keep the two wheels from throwing the same sparks.
 */
const sparks = ([1, -1] as const).flatMap((side) =>
  spray({
    pictures: ['gold', 'star', 'gold', 'magenta'],
    count: 70,
    seed: 9 + side,
    from: rearWheel(side),
    at: [DRIFTS, STANDS + 0.05],
    life: [0.35, 0.8],
    size: [9, 30],
    speed: [220, 640],
    towards: [-85, 85],
    gravity: 900,
    light: true,
  }),
)

/** Two fountains beside the car, when it stands. */
const fountains = ([-1, 1] as const).flatMap((side) =>
  spray({
    pictures: side < 0 ? ['cyan', 'gold', 'cyanStar'] : ['magenta', 'gold', 'star'],
    count: 80,
    seed: 20 + side,
    from: [MIDDLE + side * 225, 640, 8, 4],
    at: [STANDS + 0.1, 2.6],
    life: [0.75, 1.3],
    size: [12, 36],
    speed: [620, 1150],
    towards: [-side * 4 - 9, -side * 4 + 9],
    gravity: 950,
    light: true,
  }),
)

/**
 * Starts 0.4 seconds before the car leaves, so it already spits while the engine revs.
 */
const exhaust = spray({
  pictures: ['fire', 'magenta', 'gold', 'fire'],
  count: 90,
  seed: 33,
  // Placed anew for each time, because the car moves off while this burns.
  from: (time) => {
    const { x, y } = part(time, [-2.25, 0.42, 0.34])
    return [x, y, 8, 8]
  },
  at: [LEAVES - 0.4, 3.5],
  life: [0.2, 0.5],
  size: [22, 84],
  speed: [160, 520],
  towards: [276, 300],
  light: true,
})

/** What its lamps leave in the air while it races off. */
const trail: Actor[] = [-0.8, 0, 0.8].flatMap((side, lane) =>
  Array.from({ length: 26 }, (_, i): Actor => {
    const start = LEAVES + 0.12 + i * 0.026
    // Where the lamp is shortly before and after this mark. The mark lies halfway, turned along
    // the line between them and as long as the lamp is fast, so the marks join up into a streak.
    const [before, now] = [part(start - 0.02, [-2, 0.3, side]), part(start + 0.02, [-2, 0.3, side])]
    const length = Math.hypot(now.x - before.x, now.y - before.y)
    return {
      picture: ['cyanTrail', 'goldTrail', 'magentaTrail'][lane] ?? '',
      size: [30 + length * 1.9, 16 + 12 * now.scale],
      light: true,
      // A mark stays put: it appears at its start and fades within 0.42 seconds, and the last ones
      // are gone by 3.95.
      move: (time) => ({
        x: (before.x + now.x) / 2,
        y: (before.y + now.y) / 2,
        turn: (Math.atan2(now.y - before.y, now.x - before.x) * 180) / Math.PI,
        alpha: time < start ? 0 : (1 - span(time, start, start + 0.42)) * (1 - span(time, 3.75, 3.95)),
      }),
    }
  }),
)

/**
 * From back to front: light and road, the smoke of one wheel, the car, then the other smoke,
 * sparks and lamps.
 */
const actors: Actor[] = [
  shine('violetGlow', { y: 520, size: 1050, from: 0.5, until: 3.5 }, 0, 0.55),
  shine('cyanWave', { y: 420, size: 560, from: STANDS, until: 3.3 }, 0, 0.75),
  shine('magentaWave', { y: 420, size: 500, from: STANDS + 0.1, until: 3.25 }, 0, 0.8),
  shine('cyanRays', { y: 470, size: 1250, from: STANDS, until: 3.2 }, 16, 0.75),
  shine('magentaRays', { y: 470, size: 1120, from: STANDS, until: 3.2 }, -20, 0.75),
  ...strips,
  flash('white', { y: 480, size: 700, from: STANDS - 0.08, until: STANDS + 0.5 }, 0.8),
  groundWave('cyanWave', 1150, STANDS),
  groundWave('magentaWave', 1000, STANDS + 0.14),
  groundWave('goldWave', 1000, LEAVES),
  ...smoke.slice(0, 44),
  ...exhaust,
  ...body,
  ...smoke.slice(44),
  ...sparks,
  ...fountains,
  ...headlight(-1),
  ...headlight(1),
  ...trail,
  ...motes(['gold', 'cyan', 'magenta'], 34, 0.6, 3.8),
  ...twinkles(
    'star',
    [
      [MIDDLE - 120, 480, 110],
      [MIDDLE + 30, 452, 90],
      [MIDDLE + 170, 540, 100],
    ],
    [1.75, 2.9],
  ),
  flash('white', { x: 500, y: HEIGHT - 160, size: 1100, from: 3.5, until: 3.94 }, 0.8),
]

/** Rises within each gear and falls back between them. */
function pitch(time: number): number {
  // The tests run in order, so each needs just its upper end. The pitch climbs to 410 as the car
  // comes, sinks to 95 at rest, and drops from 490 to 330 at 3.42, where it changes gear.
  if (time < 0.85) return 150 + 260 * span(time, 0, 0.8)
  if (time < STANDS) return 330 + 60 * Math.sin(time * 16)
  if (time < 2.45) return 150 - 55 * soften(span(time, STANDS, 2.1))
  if (time < LEAVES) return 95 + 300 * soften(span(time, 2.45, 2.65)) - 190 * span(time, 2.68, LEAVES)
  return time < 3.42 ? 200 + 290 * span(time, LEAVES, 3.42) : 330 + 110 * span(time, 3.42, 4)
}

/**
 * The floor of 0.12 keeps the engine idling. The first span begins before 0, so the car can be
 * heard working from the outset.
 */
const load = (time: number) =>
  Math.max(
    0.12,
    shown(time, -0.4, 1.5, 0.9, 0.3),
    shown(time, 2.42, 2.8, 0.06, 0.2),
    shown(time, LEAVES - 0.04, 4.3, 0.08, 0.9),
  )

const sound = () =>
  mix(SECONDS, [
    engine(0, SECONDS, 0.75, pitch, load),
    screech(DRIFTS, 0.85, 0.2),
    whoosh(0.3, 0.9, 0.5, [300, 1500]),
    thud(STANDS, 0.8, 80),
    whoosh(LEAVES, 1, 0.9, [500, 2600]),
    thud(LEAVES, 0.7, 70),
  ])

const strip = (colour: string) => plume(colour, colour, 40)

export const drawings: Drawing[] = [
  {
    path: 'server/art/cars/sports_car.mp4',
    mask: 'right',
    quality: 30,
    sound,
    movie: stage({ width: WIDTH, height: HEIGHT, fps: FPS, seconds: SECONDS }, actors),
    // A picture that an actor names has to be a key here or come from `lights` or `draw`.
    pictures: async () => ({
      ...lights,
      ...(await draw()),
      smoke: glow('#d9dcf5', 0.6, '#b9b4e8', 140),
      pinkSmoke: glow('#f0a6dc', 0.6, '#c874d8', 140),
      blueSmoke: glow('#a6e2f5', 0.6, '#74b4e8', 140),
      fire: glow('#ff9a3f', 0.9, '#ff3f9c', 100),
      cyanStrip: strip('#35dcff'),
      magentaStrip: strip('#ff5aa8'),
      cyanTrail: glow('#35dcff', 1, '#2f8bff', 80),
      magentaTrail: glow('#ff4fa6', 1, '#c13fff', 80),
      goldTrail: glow('#ffb52e', 0.9, '#ff5a3f', 80),
    }),
  },
]
