/*
 * The props that both stages, native and web, take.
 */
import type { Movie } from './readMovie'

export type MovieStageProps = {
  movie: Movie
  scale: number
  /** 0: for ever. */
  loops: number
  /**
   * Not called for a movie that loops for ever.
   */
  onEnd?: () => void
}
