/*
 * Makes two animated frames on 200 × 200 units: rings that run outwards, with a still taken at
 * time 0, and a film of 14 drawings of petals. The three rings share one picture, and only the
 * delay given to `running` tells them apart.
 */
import { glowing, ring, wave } from './light'
import { stillOf } from './stills'
import { around, type Drawing, sparkle, svg } from './style'
import type { Movie, Pose } from './svga'

/** Rings that run outwards from a speaker's picture, each a third later than the one before. */
const FRAMES = 45
const running =
  (delay: number) =>
  (frame: number): Pose => {
    // `% 1` starts a ring again from the inside: at frame 30 a delay of 2/3 gives 1.33, so a share
    // of 0.33 and a scale of about 0.75.
    const share = (frame / FRAMES + delay) % 1
    const scale = 0.62 + 0.38 * share
    // The alpha is 0 at both ends of the run, which hides the jump from full size back to 0.62.
    return { x: 100, y: 100, scaleX: scale, scaleY: scale, alpha: Math.sin(Math.PI * share) }
  }

const movie: Movie = {
  width: 200,
  fps: 30,
  frames: FRAMES,
  sprites: [0, 1 / 3, 2 / 3].map((delay) => ({ picture: 'ring', width: 200, height: 200, pose: running(delay) })),
}

const ringOfLight =
  glowing(ring(92, 6, ['#50e0ff', '#8664f7', '#ff5aa8', '#50e0ff']), 4) + ring(92, 2, ['#ffffff', '#bff4ff'])

/** Petals that breathe, for those who like it quieter. */
const flower = (share: number) =>
  svg(
    200,
    around(
      10,
      100,
      100,
      `<ellipse cx="100" cy="${16 - 7 * wave(share)}" rx="9" ry="${13 + 4 * wave(share)}" fill="#ff7ab8" opacity="${0.75 + 0.2 * wave(share)}"/>`,
    ) +
      ring(76, 4, ['#ffd070', '#ff5aa8', '#ffd070']) +
      sparkle(100, 12, 10 + 6 * wave(share)) +
      sparkle(178, 140, 9 - 5 * wave(share)),
  )

const neonWaves = {
  path: 'server/art/frames/wave.svga',
  movie,
  pictures: { ring: { width: 200, svg: svg(200, ringOfLight) } },
}

export const drawings: Drawing[] = [
  neonWaves,
  stillOf(neonWaves, 'server/art/frames/wave_still.webp', 0),
  {
    path: 'server/art/frames/wave.webp',
    width: 200,
    ms: 80,
    film: Array.from({ length: 14 }, (_, i) => flower(i / 14)),
  },
]
