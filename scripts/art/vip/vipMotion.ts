import { spark, star } from '../glow'
import { type Actor, stage } from '../motion'
import { type Drawing, type Picture, svg } from '../style'
import type { Pose } from '../svga'

/** All that moves on VIP badges and frames begins again after this time. */
const SECONDS = 3

/** Something on a drawing of 200 × 200 units, and how it is drawn. */
export type Part = { actors: Actor[]; pictures: Record<string, () => Picture | Promise<Picture>> }

export type Box = readonly [x: number, y: number, width: number, height: number]
export const everything: Box = [0, 0, 200, 200]

type Cut = {
  name: string
  /** What of the drawing is kept: players pay for empty space too. */
  box: Box
  /** Pixels for each unit. */
  sharpness: number
  draw: () => string | Promise<string>
  /** `share` of the movie goes from 0 to 1. */
  move?: (share: number) => Partial<Pose>
  /** It turns and grows about this point. */
  hinge?: readonly [x: number, y: number]
}

export function part({ name, box, sharpness, draw, move = () => ({}), hinge = [100, 100] }: Cut): Part {
  const [x, y, width, height] = box
  const [right, down] = [x + width / 2 - hinge[0], y + height / 2 - hinge[1]]
  const actor: Actor = {
    picture: name,
    size: [width, height],
    move: (time) => {
      const { turn = 0, scaleX = 1, scaleY = 1, ...rest } = move(time / SECONDS)
      const [sin, cos] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)]
      const [u, v] = [right * scaleX, down * scaleY]
      return { x: hinge[0] + u * cos - v * sin, y: hinge[1] + u * sin + v * cos, turn, scaleX, scaleY, ...rest }
    },
  }
  const picture = async (): Promise<Picture> => ({
    width: Math.round(width * sharpness),
    height: Math.round(height * sharpness),
    svg: svg(width, `<g transform="translate(${-x} ${-y})">${await draw()}</g>`, height),
    fewColours: true,
  })
  return { actors: [actor], pictures: { [name]: picture } }
}

/** The same on the left side too. */
export const pair = ({ actors, pictures }: Part): Part => ({
  pictures,
  actors: actors.flatMap((actor) => [
    actor,
    {
      ...actor,
      move: (time) => {
        const { x, turn = 0, scaleX = 1, ...rest } = actor.move(time)
        return { ...rest, x: 200 - x, turn: -turn, scaleX: -scaleX }
      },
    },
  ]),
})

/** Up and down so many `times` during the movie: its end meets its beginning. */
export const swing = (share: number, times: number, delay = 0) => Math.sin(2 * Math.PI * (share * times + delay))

/** A light with its tail, on its way along `path`. */
export const runner = (size: number, path: (share: number) => readonly [number, number]): Part => ({
  pictures: { runner: () => spark('#ffe9a0', 48) },
  actors: Array.from({ length: 10 }, (_, i) => ({
    picture: 'runner',
    size: size * (1 - i * 0.07),
    move: (time) => {
      const [x, y] = path(time / SECONDS - i * 0.007)
      return { x, y, alpha: (1 - i / 10) ** 1.5 }
    },
  })),
})

/** Flashes up once in each movie. */
export const flash = (x: number, y: number, size: number, delay: number): Part => ({
  pictures: { star: () => star('#ffffff', 90) },
  actors: [
    {
      picture: 'star',
      size,
      move: (time) => {
        const light = Math.max(0, swing(time / SECONDS, 1, delay)) ** 2
        return { x, y, turn: 45 * light, scale: light, alpha: light > 0.02 ? 1 : 0 }
      },
    },
  ],
})

/** Fly along their paths and burn out, each at its own time. `which` goes from 0 to 1. */
export const embers = (count: number, path: (which: number, share: number) => readonly [number, number]): Part => ({
  pictures: { ember: () => spark('#ff9a3a', 32) },
  actors: Array.from({ length: count }, (_, i) => ({
    picture: 'ember',
    size: 10 + (i % 3) * 3,
    move: (time) => {
      const share = (time / SECONDS + i * 0.618) % 1
      const [x, y] = path(i / (count - 1), share)
      return { x, y, alpha: Math.sin(Math.PI * share) }
    },
  })),
})

/** When the still is taken: the first star shines. */
const MOMENT = 13

/** The parts together, the hindmost first: a still, and a movie if they move. */
export function drawingsOf(name: string, parts: Part[], pixels: number, isMoving: boolean): Drawing[] {
  const draw = async () => {
    const all: Record<string, Picture> = {}
    for (const { pictures } of parts)
      for (const [key, picture] of Object.entries(pictures)) all[key] ??= await picture()
    return all
  }
  let drawn: ReturnType<typeof draw> | undefined
  const pictures = () => {
    drawn ??= draw()
    return drawn
  }
  const path = `server/art/vip/${name}`
  const movie = stage(
    { width: 200, fps: 30, seconds: SECONDS },
    parts.flatMap(({ actors }) => actors),
  )
  const sprites = movie.sprites.map((sprite) => ({ ...sprite, pose: () => sprite.pose(MOMENT) }))
  const still = { movie: { ...movie, frames: 1, sprites }, pictures, pixels, quality: 90 }
  return isMoving
    ? [
        { path: `${path}.svga`, movie, pictures },
        { path: `${path}_still.webp`, ...still },
      ]
    : [{ path: `${path}.webp`, ...still }]
}
