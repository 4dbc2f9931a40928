import type { Drawing } from './style'

type Show = Extract<Drawing, { movie: unknown }>

/** One moment of something that moves, `time` in seconds: cards show that, and play nothing. */
export const stillOf = ({ movie, ...show }: Show, path: string, time: number, pixels = 400): Show => ({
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
