import type { Drawing } from './style'

type Show = Extract<Drawing, { movie: unknown }>

/** One moment of something that moves, beside its file: cards show that, and play nothing. */
export const stillOf = (show: Show, frame: number, pixels = 400): Drawing => ({
  ...show,
  path: show.path.replace(/\.\w+$/, '_still.webp'),
  pixels,
  quality: 88,
  movie: {
    ...show.movie,
    frames: 1,
    sprites: show.movie.sprites.map((sprite) => ({ ...sprite, pose: () => sprite.pose(frame) })),
  },
})
