import { flash } from '../gifts/giftStage'
import { type Actor, gather, overshoot, span, spray, twinkles } from '../motion'
import { nozzles } from './rocketModels'

/** A room's rocket until it bursts: it shakes and climbs on its own light. Films want even numbers of points. */
export const launchStage = { width: 376, height: 668, fps: 25, seconds: 3 }
const HEIGHT = launchStage.height
const MIDDLE = launchStage.width / 2
/** Where it stands, and where it bursts: the film ends above that, and nothing bright may be cut there. */
const [PAD, SKY] = [478, 212]
export const burstPlace = { x: MIDDLE, y: SKY }
export const LIFTS = 0.95
export const BURSTS = 1.75

/** Each one is a little larger than the last. */
const sizeOf = (level: number) => 196 + 6 * level

const strain = (time: number) => span(time, 0.25, LIFTS) * (time < BURSTS ? 1 : 0)
const place = (time: number) => {
  const come = overshoot(span(time, 0, 0.4))
  const crouch = 12 * Math.sin(Math.PI * span(time, LIFTS - 0.25, LIFTS + 0.1))
  return {
    x: MIDDLE + 3.4 * strain(time) * Math.sin(time * 67),
    y:
      HEIGHT +
      150 -
      (HEIGHT + 150 - PAD) * come +
      crouch -
      (PAD - SKY) * gather(span(time, LIFTS - 0.05, BURSTS)) ** 0.7,
  }
}

const flames = (level: number): Actor[] =>
  nozzles(level).map(({ x, y, size }, i) => ({
    picture: 'plume',
    size: [78 * size ** 0.7, 156 * size],
    light: true,
    move: (time) => {
      const flicker = 1 + 0.14 * Math.sin(time * 47 + i) + 0.1 * Math.sin(time * 83 + i)
      const thrust = (0.3 + 0.4 * strain(time) + 0.7 * span(time, LIFTS - 0.1, LIFTS + 0.15)) * flicker
      const now = place(time)
      return {
        x: now.x + x * sizeOf(level),
        y: now.y + y * sizeOf(level) + 60 * size * thrust,
        scaleY: thrust,
        alpha: time < BURSTS ? 1 : 0,
      }
    },
  }))

/** Hangs in the air where the rocket has been. */
const trail = (picture: string, thick: number, lasts: number): Actor => ({
  picture,
  size: [400, thick],
  light: true,
  move: (time) => {
    const [foot, head] = [PAD + 110, place(Math.min(time, BURSTS)).y + 30]
    const fade = 1 - span(time, BURSTS, BURSTS + lasts)
    return {
      x: MIDDLE,
      y: (foot + head) / 2,
      turn: 90,
      scaleX: (1.5 * (foot - head)) / 400,
      scaleY: 0.4 + 0.6 * fade,
      alpha: time < LIFTS ? 0 : fade * span(time, LIFTS, LIFTS + 0.2),
    }
  },
})

const smoke = spray({
  pictures: ['smoke'],
  count: 46,
  seed: 5,
  from: [MIDDLE, PAD + 112, 26, 6],
  at: [0.3, LIFTS + 0.35],
  life: [0.7, 1.15],
  size: [50, 92],
  speed: [60, 210],
  towards: [-100, 100],
  drag: 1.4,
  grow: 1.1,
  alpha: 0.42,
})

const fire = spray({
  pictures: ['near', 'gold', 'far'],
  count: 70,
  seed: 8,
  from: (time) => [place(time).x, place(time).y + 92, 14, 6],
  at: [0.4, BURSTS],
  life: [0.3, 0.75],
  size: [10, 30],
  speed: [120, 420],
  towards: [150, 210],
  light: true,
})

/** Light gathers around the rocket before it lifts off. */
const charge: Actor[] = [
  {
    picture: 'rays',
    size: 470,
    light: true,
    move: (time) => ({
      ...place(time),
      turn: 40 * time,
      scale: 0.6 + 0.4 * strain(time),
      alpha: 0.75 * strain(time) * (1 - span(time, BURSTS - 0.3, BURSTS)),
    }),
  },
  { picture: 'halo', size: 380, light: true, move: (time) => ({ ...place(time), alpha: 0.85 * strain(time) }) },
]

/** Everything up to the moment when it is gone. */
export const flight = (level: number): Actor[] => [
  ...charge,
  trail('streak', 150, 0.7),
  trail('beam', 60, 0.5),
  ...smoke,
  ...fire,
  ...flames(level),
  {
    picture: 'rocket',
    size: sizeOf(level),
    move: (time) => ({ ...place(time), turn: 1.6 * strain(time) * Math.sin(time * 53), alpha: time < BURSTS ? 1 : 0 }),
  },
  ...twinkles(
    'star',
    [
      [MIDDLE - 40, PAD - 52, 66],
      [MIDDLE + 46, PAD + 8, 52],
    ],
    [0.35, LIFTS],
  ),
  flash('wave', { x: MIDDLE, y: PAD + 100, size: 420, from: LIFTS, until: LIFTS + 0.6 }),
]
