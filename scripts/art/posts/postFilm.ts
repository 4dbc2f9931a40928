import { type Actor, stage } from '../motion'
import type { Drawing } from '../style'

const FPS = 24
/** The feed shows them again and again, so everything is back where it was by then. */
export const SECONDS = 8

type Film = Pick<Extract<Drawing, { movie: unknown }>, 'pictures' | 'sound'> & {
  name: string
  size: [width: number, height: number]
  actors: Actor[]
  seconds?: number
}

/** A short video as people post it, and its first picture. */
export function postFilm({ name, size: [width, height], actors, seconds = SECONDS, ...rest }: Film): Drawing[] {
  const movie = stage({ width, height, fps: FPS, seconds }, actors)
  const path = `server/art/posts/${name}`
  return [
    { path: `${path}.mp4`, movie, quality: 25, ...rest },
    { path: `${path}.webp`, movie: { ...movie, frames: 1 }, quality: 82, pictures: rest.pictures },
  ]
}
