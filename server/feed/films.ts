/*
 * Describes the sample films and turns a name into the video of a post, with the aspect ratio
 * worked out from the size: 640 by 360 gives about 1.78.
 */
import type { PostVideo } from '@protocol/feed'

/** One of each form. `train` is wide, `rain` tall, `cat` square. */
const films = {
  train: { width: 640, height: 360, duration: 8 },
  rain: { width: 360, height: 640, duration: 8 },
  cat: { width: 480, height: 480, duration: 8 },
}

export type FilmName = keyof typeof films
export const filmNames = Object.keys(films) as FilmName[]

export const sampleFilm = (name: FilmName): PostVideo => ({
  url: `/art/posts/${name}.mp4`,
  metadata: {
    ...films[name],
    aspectRatio: films[name].width / films[name].height,
    thumbnail: `/art/posts/${name}.webp`,
  },
})
