/** A Lottie file. Its length is that of `ip` to `op`, in frames, at `fr` a second. */
export type LottieMovie = { fr: number; ip: number; op: number }

export type LottieStageProps = {
  movie: LottieMovie
  /** Again and again, or once and then its last frame. */
  loop: boolean
  play: boolean
}
