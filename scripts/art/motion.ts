import type { Movie, Pose } from './svga'

/** How a share from 0 to 1 goes on its way. */
export const soften = (share: number) => 1 - (1 - share) ** 3
export const gather = (share: number) => share ** 3
export const glide = (share: number) => share * share * (3 - 2 * share)
export const overshoot = (share: number) => 1 + 2.7 * (share - 1) ** 3 + 1.7 * (share - 1) ** 2

/** Falls to the ground at 0.36 of its way, then bounces lower and lower. */
export function bounce(share: number): number {
  if (share < 0.36) return (share / 0.36) ** 2
  if (share < 0.73) return 1 - 0.25 * (1 - ((share - 0.545) / 0.185) ** 2)
  if (share < 0.91) return 1 - 0.06 * (1 - ((share - 0.82) / 0.09) ** 2)
  return 1
}

/** How much of the time between two moments has passed. */
export const span = (time: number, from: number, to: number) => Math.min(1, Math.max(0, (time - from) / (to - from)))

/** Comes within `fade` seconds, stays, and is gone at the end. */
export const shown = (time: number, from: number, to: number, fade = 0.3, fadeOut = fade) =>
  Math.min(glide(span(time, from, from + fade)), 1 - glide(span(time, to - fadeOut, to)))

/** From 0 to 1, always the same for the same number: art must not change from run to run. */
export function chance(seed: number): number {
  let n = Math.imul(Math.round(seed * 1000) ^ 0x9e3779b9, 0x85ebca6b)
  n = Math.imul(n ^ (n >>> 13), 0xc2b2ae35)
  return ((n ^ (n >>> 16)) >>> 0) / 2 ** 32
}

export const between = (from: number, to: number, seed: number) => from + (to - from) * chance(seed)

/** Somebody on the stage: where it is at a time in seconds. `scale` counts for both directions. */
export type Actor = {
  picture: string
  size: number | [width: number, height: number]
  light?: boolean
  move: (time: number) => Pose & { scale?: number }
}

type Stage = { width: number; height?: number; fps: number; seconds: number }

/** A movie of actors, the hindmost first. */
export const stage = ({ seconds, ...stage }: Stage, actors: Actor[]): Movie => ({
  ...stage,
  frames: Math.round(seconds * stage.fps),
  sprites: actors.map(({ picture, size, light, move }) => {
    const [width, height] = typeof size === 'number' ? [size, size] : size
    const pose = (frame: number): Pose => {
      const { scale = 1, scaleX = 1, scaleY = 1, ...rest } = move(frame / stage.fps)
      return { ...rest, scaleX: scaleX * scale, scaleY: scaleY * scale }
    }
    return { picture, width, height, light, pose }
  }),
})

type Range = [from: number, to: number]
type Spot = [x: number, y: number, aroundX?: number, aroundY?: number]

export type Spray = {
  pictures: string[]
  count: number
  seed?: number
  /** Where they set out, and how far around. Something that moves leaves them behind. */
  from: Spot | ((time: number) => Spot)
  /** When, in seconds. */
  at: Range
  life: Range
  size: Range
  /** Units a second, towards degrees from the top, clockwise. */
  speed: Range
  towards?: Range
  /** What pulls them down, and what slows them. */
  gravity?: number
  drag?: number
  /** Turns a second. */
  spin?: number
  /** Coins and paper tumble: their width comes and goes. */
  tumble?: boolean
  light?: boolean
  /** Smoke: how much larger it gets while it fades. */
  grow?: number
  alpha?: number
}

/** Many small things that fly apart: sparks, coins, paper. */
export function spray(what: Spray): Actor[] {
  const { pictures, count, seed = 1, from, at, life, size, speed, towards = [0, 360], light, alpha = 1 } = what
  const { gravity = 0, drag = 0, spin = 0, tumble = false, grow = light ? -0.6 : 0 } = what
  return Array.from({ length: count }, (_, i) => {
    const pick = ([low, high]: Range, key: number) => between(low, high, seed * 97 + i * 13.7 + key)
    const [start, lasts, fast] = [pick(at, 1), pick(life, 2), pick(speed, 3)]
    const turn = (pick(towards, 4) * Math.PI) / 180
    const [x, y, aroundX = 0, aroundY = 0] = typeof from === 'function' ? from(start) : from
    const [x0, y0] = [x + pick([-aroundX, aroundX], 5), y + pick([-aroundY, aroundY], 6)]
    const [whirl, phase] = [pick([-spin, spin], 7), pick([0, 1], 8)]
    return {
      picture: pictures[i % pictures.length] ?? '',
      size: pick(size, 9),
      light,
      move: (time) => {
        const age = time - start
        if (age < 0 || age > lasts) return { x: x0, y: y0, alpha: 0 }
        const way = drag ? (1 - Math.exp(-drag * age)) / drag : age
        return {
          x: x0 + Math.sin(turn) * fast * way,
          y: y0 - Math.cos(turn) * fast * way + (gravity * age * age) / 2,
          turn: 360 * (whirl * age + (spin ? phase : 0)),
          scaleX: tumble ? Math.cos(2 * Math.PI * (phase + age * (0.8 + phase))) : 1,
          // Light and smoke fade. Things shrink instead: nobody has seen a glassy coin.
          scale: grow ? 1 + grow * (age / lasts) : Math.min(1, age / 0.08, (lasts - age) / (lasts * 0.3)),
          alpha: grow ? alpha * Math.min(1, age / 0.08, (lasts - age) / (lasts * 0.35)) : alpha,
        }
      },
    }
  })
}

/** Stars that flash up at given places, again and again. */
export const twinkles = (
  picture: string,
  spots: [x: number, y: number, size: number][],
  [from, to]: Range,
  pace = 1.4,
): Actor[] =>
  spots.map(([x, y, size], i) => ({
    picture,
    size,
    light: true,
    move: (time) => {
      const light = Math.max(0, Math.sin(2 * Math.PI * (time * pace + chance(i + 3)))) * shown(time, from, to)
      return { x, y, turn: 40 * light, scale: 0.4 + 0.6 * light, alpha: light }
    },
  }))
