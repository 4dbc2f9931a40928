/*
 * Poses a modelled horse over time and hangs light and stars on it. Its place and its slope are
 * separate functions of time, and on joins them, so that comets, trails and sparks follow the body
 * however it leans. The amount of rearing feeds the place, the slope, the pose and the pace of the
 * comets alike, which keeps them in step. The drawn poses and the light pictures are gathered at
 * the end under the names that the actors use.
 */
import { flash, HEIGHT, lights, MIDDLE, motes, shine, WIDTH } from '../gifts/giftStage'
import { type Actor, gather, glide, shown, soften, span, spray, stage, twinkles } from '../motion'
import { acting } from '../sculpt/acting'
import { horse } from '../sculpt/horse'
import type { Drawing } from '../style'
import { trail } from './vehicleParts'
import { cometTail, moon, trailLights } from './vehiclePictures'

/** A white horse gallops in with a comet's tail, rears up before the moon, and leaps into the sky. */
const FPS = 20
const SECONDS = 3.6
const REARS = 1.2
const LEAPS = 2.3
const Y = 610

/**
 * Is 0 in gallop and 1 when upright: it rises from 1.2 to 1.5, holds until 2, and is back at 0 for
 * the leap at 2.3.
 */
const rear = (time: number) => glide(span(time, REARS, REARS + 0.3)) - glide(span(time, LEAPS - 0.3, LEAPS))

function place(time: number) {
  const come = soften(span(time, 0, 1.1))
  const go = gather(span(time, LEAPS - 0.05, 3.4))
  const up = rear(time)
  // Drifts 60 to the left while it stands upright, before go carries it off to the right.
  const back = glide(span(time, REARS + 0.3, LEAPS))
  // The bounce peaks every 0.4 seconds (pi / 7.85), which is as long as eight pictures last at 20
  // a second, so body and legs keep one rhythm. Changing FPS or the count of pictures means
  // changing 7.85 too. The factor 1 - up stills the bounce while it rears.
  return {
    x: MIDDLE + 12 - 470 * (1 - come) - 60 * back + 380 * go,
    y: Y + 190 * (1 - come) - 12 * Math.abs(Math.sin(time * 7.85)) * (1 - up) - 40 * up - 370 * go,
    scale: (0.55 + 0.45 * come) * (1 + 0.08 * up) * (1 - 0.72 * go),
  }
}

/** Degrees that its nose points upwards. */
const climb = (time: number) =>
  12 * (1 - soften(span(time, 0, 1))) + 38 * rear(time) + 34 * glide(span(time, LEAPS - 0.15, 2.85))

/** The movie is larger than the file: these are the file's own points. */
const SIZE: [number, number] = [380, 330]
/**
 * Applied to the drawn body alone. The offsets given to on are already in the movie's points and
 * go without it.
 */
const LARGER = 1.42

const { actors: body, draw } = acting({
  name: 'horse',
  size: SIZE,
  fps: FPS,
  seconds: SECONDS,
  // Slope, rearing and stride are all rounded to steps, so that frames can share a pose. At 0.45
  // seconds the frame is 9, the ninth leaves 1 of 8, and the phase is 0.125.
  look: (time) => ({
    turn: 14,
    tilt: 5,
    across: 4.5,
    lean: 2 * Math.round(climb(time) / 2),
    // Eight pictures make one leap.
    phase: (Math.round(time * FPS) % 8) / 8,
    rear: Math.round(rear(time) * 8) / 8,
  }),
  model: ({ phase, rear }) => horse(phase, rear),
  move: (time) => {
    // Takes the scale out first, so that the enlarged one replaces it and the position passes
    // through unchanged.
    const { scale, ...rest } = place(time)
    return { ...rest, scale: scale * LARGER, alpha: shown(time, 0, 3.4, 0.1, 0.1) }
  },
})

/** A place on the horse, ahead of its middle and above it. */
function on(time: number, ahead: number, above: number): [number, number] {
  // Turns the offset by the slope and shrinks it with the horse. As y grows downwards, rising
  // means subtracting: with a slope of 30 degrees and scale 1, a point 30 ahead lies 26 to the
  // right and 15 higher.
  const { x, y, scale } = place(time)
  const angle = (climb(time) * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle) * scale, Math.sin(angle) * scale]
  return [x + ahead * cos - above * sin, y - ahead * sin - above * cos]
}

/** How fast the world runs by. */
const speed = (time: number) => 1 - 0.8 * rear(time)

const comet = (picture: string, length: number, thick: number, sway: number): Actor => ({
  picture,
  size: [length, thick],
  light: true,
  move: (time) => {
    // Flutters between 0.8 and 1 of its length in gallop, and shrinks to a fifth of that when the
    // horse is upright.
    const long = speed(time) * (0.9 + 0.1 * Math.sin(time * 23 + sway))
    const lean = climb(time) + 4 + 3 * Math.sin(time * 6 + sway)
    const [x, y] = on(time, 30, 14)
    // An actor is placed by its middle, so the comet is moved back along its lean by half its
    // present length. That keeps the head at the horse while the tail grows or shrinks: 860 long
    // at full size is set back by 430.
    const half = (length / 2) * long * place(time).scale
    const angle = (lean * Math.PI) / 180
    return {
      x: x - half * Math.cos(angle),
      y: y + half * Math.sin(angle),
      turn: -lean,
      scaleX: long,
      scale: place(time).scale,
      alpha: (0.35 + 0.65 * speed(time)) * shown(time, 0, 3.45, 0.1, 0.15),
    }
  },
})

const trails = (['magentaTrail', 'violetTrail', 'cyanTrail'] as const).flatMap((picture, lane) =>
  trail(
    picture,
    (time) => {
      // Starts 60 behind the middle, with the lanes 60, 30 and 0 above it. The scale goes along so
      // that the trails get thinner as the horse shrinks into the distance.
      const [x, y] = on(time, -60, 60 - lane * 30)
      return { x, y, scale: place(time).scale }
    },
    [LEAPS + 0.3, 3.38],
    76,
    0.5,
    0.05,
  ),
)

/**
 * The count doubles as the seed, so the two calls, with 110 and 80, are seeded differently. The
 * stars start 170 behind the middle and are asked for by time, as the horse keeps moving.
 */
const wake = (from: number, until: number, count: number, towards: [number, number]) =>
  spray({
    pictures: ['cyanStar', 'magenta', 'cyan', 'star', 'violet'],
    count,
    seed: count,
    from: (time) => [...on(time, -170, 20), 40, 46],
    at: [from, until],
    life: [0.4, 0.85],
    size: [14, 46],
    speed: [180, 560],
    towards,
    light: true,
  })

/** Stars that its hooves strike. */
const hooves = spray({
  pictures: ['gold', 'star', 'gold'],
  count: 60,
  seed: 8,
  // Lies 150 below the middle in the horse's own directions, so the point swings along when the
  // body begins to rise.
  from: (time) => [...on(time, 20, -150), 110, 8],
  at: [0.1, REARS + 0.1],
  life: [0.3, 0.6],
  size: [10, 30],
  speed: [120, 380],
  towards: [-100, -20],
  gravity: 600,
  light: true,
})

const burst = spray({
  pictures: ['star', 'cyanStar', 'gold', 'magenta'],
  count: 70,
  seed: 15,
  from: [MIDDLE, Y - 20, 30, 30],
  at: [REARS + 0.2, REARS + 0.3],
  life: [0.7, 1.2],
  size: [16, 56],
  speed: [280, 540],
  drag: 1.2,
  gravity: 40,
  light: true,
})

/** Nothing reaches its upper and lower edge: phones are taller, and would show it. */
const actors: Actor[] = [
  shine('moon', { y: Y - 50, size: 560, from: 0.75, until: 2.95 }),
  shine('cyanRays', { y: Y - 50, size: 700, from: REARS + 0.1, until: 2.7 }, 18, 0.7),
  shine('magentaRays', { y: Y - 50, size: 640, from: REARS + 0.1, until: 2.7 }, -14, 0.6),
  flash('cyanWave', { y: Y - 50, size: 690, from: REARS + 0.2, until: REARS + 0.9 }),
  comet('violetComet', 860, 270, 0),
  comet('blueComet', 740, 190, 2),
  comet('whiteComet', 560, 90, 4),
  ...wake(0, REARS, 110, [255, 285]),
  ...trails,
  ...body,
  ...hooves,
  ...burst,
  ...wake(LEAPS - 0.1, 2.9, 80, [225, 260]),
  ...motes(['star', 'cyan'], 16, 0.5, 3.4),
  ...twinkles(
    'star',
    [
      [MIDDLE + 90, Y - 150, 110],
      [MIDDLE - 110, Y - 60, 90],
      [MIDDLE + 40, Y + 70, 80],
    ],
    [REARS, 2.5],
  ),
  flash('streak', { x: 505, y: 250, size: 760, from: 3.22, until: 3.58 }),
  flash('cyanStar', { x: 505, y: 250, size: 300, from: 3.22, until: 3.58 }),
]

export const drawings: Drawing[] = [
  {
    path: 'server/art/cars/horse.webp',
    movie: stage({ width: WIDTH, height: HEIGHT, fps: FPS, seconds: SECONDS }, actors),
    pixels: 330,
    quality: 42,
    // This drawing does not go through vehicleFilm, so the shared lights and trail colours have to
    // be added here, or the actors that name them would find no picture.
    pictures: async () => ({
      ...lights,
      ...trailLights,
      ...(await draw()),
      moon,
      violetComet: cometTail('#b48aff', '#a45cff', '#ff4fa6', 420, 126),
      blueComet: cometTail('#8fe9ff', '#35b8ff', '#7d6bff', 380, 114),
      whiteComet: cometTail('#ffffff', '#d4f4ff', '#8fd4ff', 300, 90),
    }),
  },
]
