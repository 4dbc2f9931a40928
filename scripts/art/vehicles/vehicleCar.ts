/*
 * Stages the car's film from shared building blocks: `place` and `look` describe its movement,
 * `acting` turns them into the body, and the `part` it returns finds lamps, wheels and exhaust on
 * the moving car. Sprays, trails and lights are hung on those points. The turning points in time
 * come from the sound module, so picture and engine change together. The finished `actors` go to
 * `vehicleFilm` along with the sound and the pictures they need.
 */
import { flash, HEIGHT, MIDDLE, motes, SECONDS, shine, WIDTH } from '../gifts/giftStage'
import { glow, plume } from '../glow'
import { type Actor, gather, glide, shown, soften, span, spray, twinkles } from '../motion'
import { acting } from '../sculpt/acting'
import { orangeCar } from '../sculpt/garage'
import { step } from '../sculpt/shapes'
import type { Drawing } from '../style'
import { DRIFTS, LEAVES, STANDS, sound } from './vehicleCarSound'
import { FPS, groundWave, headlight, trail, vehicleFilm } from './vehicleParts'

/** Comes out of the night, turns once around itself, shows off, and is gone past the viewer. */
const HORIZON = 330
/** Tall phones cut a tenth off each side of a film. */
const SIZE = 0.82

/** On the road and in the picture: the farther away, the smaller and the nearer to the horizon. */
function place(time: number) {
  const come = soften(span(time, 0.1, 1))
  const go = gather(span(time, LEAVES, 3.75))
  // 0.1 at first, 0.18 when `come` is half way, and 1 on arrival. It does not include the
  // departure, so the height on the road and the size can each add `go` in their own measure.
  const near = 1 / (1 + 9 * (1 - come))
  // Zero at both ends, 2.5 and 3.05 seconds, so rocking back and shaking start and stop without a
  // jerk.
  const rev = Math.sin(Math.PI * span(time, LEAVES - 0.45, LEAVES + 0.1))
  const shake = rev * 3 * Math.sin(time * 95)
  const drift = Math.sin(Math.PI * span(time, DRIFTS, STANDS))
  // At rest the car is at y = 552 with scale 0.82. By the end of `go` it is 980 further right, 520
  // lower and at 2.42.
  return {
    x: MIDDLE + 46 * drift + 980 * go - 10 * rev,
    y: HORIZON + 222 * near + 520 * go + shake,
    scale: SIZE * near + 1.6 * go,
  }
}

/** Its nose points at the viewer at 90 degrees, and to the right at 0. */
function look(time: number) {
  const spin = glide(span(time, DRIFTS, STANDS)) * 0.6 + soften(span(time, DRIFTS, STANDS)) * 0.4
  const calm = glide(span(time, STANDS, LEAVES))
  // The test below drops both end values, -1.5 and 1.5, to the fixed -9, which stands for no
  // sweep.
  const sweep = 3 * span(time, 1.7, 2.6) - 1.5
  // After the drift 412 degrees leave 52, and standing brings that slowly to 40. The remainder is
  // taken after rounding, so 360 cannot come out.
  return {
    turn: Math.round(90 + 322 * spin - 12 * calm) % 360,
    tilt: 14,
    across: 5.6,
    sweep: Math.abs(sweep) < 1.5 ? Math.round(sweep * 100) / 100 : -9,
  }
}

/**
 * `part` comes from the same call as the body, so it follows the same movement and look without
 * repeating them.
 */
const {
  actors: body,
  draw,
  part,
} = acting({
  name: 'car',
  model: () => orangeCar,
  size: [WIDTH, 360],
  fps: FPS,
  seconds: SECONDS,
  look,
  // The car fades in from 0.1 seconds, while it is still tiny, and is hidden again from 3.8, when
  // it has run out of the picture.
  move: (time) => ({ ...place(time), alpha: shown(time, 0.1, 3.8, 0.15, 0.05) }),
})

/** Twice they flash at the viewer. */
const wink = (time: number) =>
  Math.max(...[1.85, 2.15].map((start) => Math.sin(Math.PI * span(time, start, start + 0.24))))

const headlights = ([-1, 1] as const).flatMap((side) =>
  headlight(
    (time) => part(time, [1.95, 0.53, side * 0.62]),
    (time, { scale, near }) => {
      // 1 up to a scale of 0.1, 0 from 0.8 on. The car stands at 0.82, so raising that bound or
      // lowering `SIZE` would leave it some of its distant glare at rest.
      const far = 1 - span(scale, 0.1, 0.8)
      // For a lamp turned to the viewer: 0.96 in the distance, 0.22 at rest and 0.52 at the height
      // of a wink.
      return step(0.3, 1.7, near) * (0.22 + 0.74 * far + 0.3 * wink(time)) * shown(time, 0, 3.75, 0.12, 0.1)
    },
  ),
)

/** How far the road has run by, in strips. */
const road = (time: number) => 9 * soften(span(time, 0, 1.5)) + 12 * gather(span(time, LEAVES, 4))

const STRIPS = 12
/**
 * Twelve on each side, evenly spaced along the road.
 */
const strips: Actor[] = [-1, 1].flatMap((side) =>
  Array.from({ length: STRIPS }, (_, i): Actor => {
    // The path drops 480 for each 330 it goes sideways, about 34 degrees. Below, the sign is
    // reversed to turn the strip along it.
    const lean = (Math.atan2(side * 330, 480) * 180) / Math.PI
    return {
      picture: side < 0 ? 'cyanStrip' : 'magentaStrip',
      size: [40, 190],
      light: true,
      move: (time) => {
        // Strip 3 is back at the horizon once the road has run 9, where it rests while the car
        // stands. The 12 of the departure take each strip once through the whole round.
        const near = ((i + road(time)) % STRIPS) / STRIPS
        // The power bunches the strips near the horizon: half way down the round the size is 0.29,
        // at its end 1.3.
        const size = 0.05 + 1.25 * near ** 2.4
        // Dark at both the horizon and the rest in the middle, so neither the jump back nor the
        // standing strips show.
        const alpha = Math.min(1, near * 5) * Math.max(shown(time, 0, 1.7, 0.2, 0.5), shown(time, 2.8, 3.95, 0.3, 0.2))
        return { x: MIDDLE + side * 330 * size, y: HORIZON + 480 * size, turn: -lean, scale: size, alpha: 0.85 * alpha }
      },
    }
  }),
)

const rearWheel =
  (side: 1 | -1) =>
  (time: number): [number, number, number, number] => {
    const { x, y } = part(time, [-1.33, 0.05, side * 0.9])
    return [x, y, 10, 4]
  }

/**
 * 44 puffs for side 1, then 44 for side -1. `actors` relies on this order and count when it splits
 * them around the body.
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
 * They start with the drift and last a little past its end, falling back under gravity, while the
 * smoke hangs in the air.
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
    from: [MIDDLE + side * 190, 630, 8, 4],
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
 * Burns from 0.4 seconds before the start until 3.5, the last of it as the car leaves the picture.
 */
const exhaust = spray({
  pictures: ['fire', 'magenta', 'gold', 'fire'],
  count: 90,
  seed: 33,
  // Follows the rear of the car, which is growing and moving fast by then.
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
const trails = (['cyanTrail', 'goldTrail', 'magentaTrail'] as const).flatMap((picture, lane) =>
  trail(picture, (time) => part(time, [-2, 0.3, 0.8 * (lane - 1)]), [LEAVES + 0.12, 3.58], 18, 0.36),
)

/**
 * Later actors lie over earlier ones: road and rings under the car, one wheel's smoke behind it
 * and the other's in front, and the last white flash over everything.
 */
const actors: Actor[] = [
  shine('violetGlow', { y: 520, size: 1050, from: 0.5, until: 3.5 }, 0, 0.55),
  shine('cyanWave', { y: 420, size: 470, from: STANDS, until: 3.3 }, 0, 0.75),
  shine('magentaWave', { y: 420, size: 420, from: STANDS + 0.1, until: 3.25 }, 0, 0.8),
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
  ...headlights,
  ...trails,
  ...motes(['gold', 'cyan', 'magenta'], 34, 0.6, 3.8),
  ...twinkles(
    'star',
    [
      [MIDDLE - 98, 500, 110],
      [MIDDLE + 25, 478, 90],
      [MIDDLE + 140, 550, 100],
    ],
    [1.75, 2.9],
  ),
  flash('white', { x: 500, y: HEIGHT - 160, size: 1100, from: 3.5, until: 3.94 }, 0.8),
]

const strip = (colour: string) => plume(colour, colour, 40)

export const drawings: Drawing[] = [
  vehicleFilm('sports_car', {
    seconds: SECONDS,
    actors,
    sound,
    // Awaits the views of the car and adds the smoke, fire and strips under the names the actors
    // above use.
    pictures: async () => ({
      ...(await draw()),
      smoke: glow('#d9dcf5', 0.6, '#b9b4e8', 140),
      pinkSmoke: glow('#f0a6dc', 0.6, '#c874d8', 140),
      blueSmoke: glow('#a6e2f5', 0.6, '#74b4e8', 140),
      fire: glow('#ff9a3f', 0.9, '#ff3f9c', 100),
      cyanStrip: strip('#35dcff'),
      magentaStrip: strip('#ff5aa8'),
    }),
  }),
]
