import type { Actor } from './motion'
import { type Drawing, type Picture, svg } from './style'
import type { Pose } from './svga'

/** All that moves on VIP badges and frames begins again after this time. */
export const SECONDS = 3

/** Up and down `times` during the movie, so that its end meets its beginning. */
export const swing = (time: number, times: number, delay = 0) =>
  Math.sin(2 * Math.PI * ((time / SECONDS) * times + delay))

export type Box = readonly [x: number, y: number, width: number, height: number]

/** That part of a drawing on 200 × 200 units: players pay for empty space too. */
export const cutOut = (content: string, [x, y, width, height]: Box, sharpness: number): Picture => ({
  width: Math.round(width * sharpness),
  height: Math.round(height * sharpness),
  svg: svg(width, `<g transform="translate(${-x} ${-y})">${content}</g>`, height),
  fewColours: true,
})

/** Such a part in its old place. It turns and grows about `hinge`. */
export function placed(
  picture: string,
  [x, y, width, height]: Box,
  move: (time: number) => Partial<Pose> = () => ({}),
  hinge: readonly [number, number] = [100, 100],
): Actor {
  const [right, down] = [x + width / 2 - hinge[0], y + height / 2 - hinge[1]]
  return {
    picture,
    size: [width, height],
    move: (time) => {
      const { turn = 0, scaleX = 1, scaleY = 1, ...rest } = move(time)
      const [sin, cos] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)]
      const [u, v] = [right * scaleX, down * scaleY]
      return { x: hinge[0] + u * cos - v * sin, y: hinge[1] + u * sin + v * cos, turn, scaleX, scaleY, ...rest }
    },
  }
}

/** The same on the other side. */
export const mirrored = ({ move, ...actor }: Actor): Actor => ({
  ...actor,
  move: (time) => {
    const { x, turn = 0, scaleX = 1, ...rest } = move(time)
    return { ...rest, x: 200 - x, turn: -turn, scaleX: -scaleX }
  },
})

/** A light with its tail, on its way along `path` from 0 to 1. */
export const runner = (picture: string, size: number, path: (share: number) => readonly [number, number]): Actor[] =>
  Array.from({ length: 10 }, (_, i) => ({
    picture,
    size: size * (1 - i * 0.07),
    move: (time) => {
      const [x, y] = path(time / SECONDS - i * 0.007)
      return { x, y, alpha: (1 - i / 10) ** 1.5 }
    },
  }))

/** Flashes up once in each movie. */
export const flash = (x: number, y: number, size: number, delay: number): Actor => ({
  picture: 'star',
  size,
  move: (time) => {
    const light = Math.max(0, swing(time, 1, delay)) ** 2
    return { x, y, turn: 45 * light, scale: light, alpha: light > 0.02 ? 1 : 0 }
  },
})

/** Fly up along their paths and burn out, each at its own time. `i` is from 0 to 1. */
export const embers = (count: number, path: (i: number, share: number) => readonly [number, number]): Actor[] =>
  Array.from({ length: count }, (_, i) => ({
    picture: 'ember',
    size: 10 + (i % 3) * 3,
    move: (time) => {
      const share = (time / SECONDS + i * 0.618) % 1
      const [x, y] = path(i / (count - 1), share)
      return { x, y, alpha: Math.sin(Math.PI * share) }
    },
  }))

type Show = Extract<Drawing, { movie: unknown }>

/** One moment of a movie as a picture of its own. */
export const stillOf = ({ movie, ...show }: Show, path: string, time: number, pixels: number): Show => ({
  ...show,
  path,
  pixels,
  quality: 90,
  movie: {
    ...movie,
    frames: 1,
    sprites: movie.sprites.map((sprite) => ({ ...sprite, pose: () => sprite.pose(Math.round(time * movie.fps)) })),
  },
})
