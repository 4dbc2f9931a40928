/*
 * Composes an animated frame of three seconds, 90 frames at 30 a second. `movie` picks drawings by
 * key and gives each a pose per frame, while `halo.pictures` holds the SVG under those same keys,
 * so a key renamed in one must change in the other. Each motion is back where it began by frame
 * 90, or the loop would jump.
 */
import { crown, stone } from './gems'
import { comet, glowing, outside, ring, wave } from './light'
import { ringWing } from './ornaments'
import { stillOf } from './stills'
import { around, sparkle, svg } from './style'
import type { Movie, Pose } from './svga'

/** fs 1.6: a hole of 187 of these 300 units. */
const movie: Movie = {
  width: 300,
  fps: 30,
  frames: 90,
  sprites: [
    // An eighth of a turn looks like none at all, so that the end meets the beginning.
    { picture: 'rays', width: 300, height: 300, pose: (i) => ({ x: 150, y: 150, turn: i / 2 }) },
    { picture: 'wing', width: 300, height: 300, pose: (i) => ({ x: 150, y: 150, turn: 3 * wave(i / 45) }) },
    {
      picture: 'wing',
      width: 300,
      height: 300,
      // The same drawing mirrored, its swing reversed: near frame 11 one wing is turned by 3
      // degrees, the other by -3.
      pose: (i) => ({ x: 150, y: 150, turn: -3 * wave(i / 45), scaleX: -1 }),
    },
    { picture: 'ring', width: 240, height: 240, pose: () => ({ x: 150, y: 150 }) },
    { picture: 'shine', width: 240, height: 240, pose: (i) => ({ x: 150, y: 150, turn: i * 4 }) },
    { picture: 'crown', width: 100, height: 100, pose: (i) => ({ x: 150, y: 33 + 2 * wave(i / 45) }) },
    { picture: 'star', width: 40, height: 40, pose: twinkle(66, 62, 0) },
    { picture: 'star', width: 40, height: 40, pose: twinkle(244, 88, 1 / 3) },
    { picture: 'star', width: 40, height: 40, pose: twinkle(206, 246, 2 / 3) },
  ],
}

function twinkle(x: number, y: number, delay: number) {
  return (frame: number): Pose => {
    // Cut off at zero, since a negative scale would mirror the star. With a delay of 1/3 it is
    // dark from frame 15 to 60 and brightest around frame 82.
    const light = Math.max(0, wave(frame / 90 + delay))
    return { x, y, alpha: light, scaleX: light, scaleY: light }
  }
}

const beams = `
  <defs>
    <radialGradient id="fade" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="100">
      <stop offset="0.6" stop-color="#fff3b0"/><stop offset="0.75" stop-color="#ffc933" stop-opacity="0.7"/><stop offset="0.97" stop-color="#ff5aa8" stop-opacity="0"/>
    </radialGradient>
    <filter id="soft"><feGaussianBlur stdDeviation="1.2"/></filter>
  </defs>
  <g fill="url(#fade)" filter="url(#soft)">
    ${around(8, 100, 100, '<path d="M96 40L88 0H112L104 40Z"/>')}
    ${around(8, 100, 100, '<path d="M98 40L94 10H106L102 40Z"/>', 22.5)}
  </g>`

const band =
  glowing(ring(80, 10, ['#ff5aa8', '#8664f7']), 6) +
  ring(80, 13, ['#3a1c00']) +
  ring(80, 9, ['#ffc933', '#fffad0', '#ffc933', '#c26a00']) +
  ring(76.5, 1.5, ['#fffad0', '#c26a00'])

const part = (width: number, side: number, content: string) => ({ width, svg: svg(side, content) })

/**
 * Drawings of 200 units are shown at 300 or 240, so the holes of 62 and 66 in rays and wings
 * become radii of 93 and 99. Both end within the ring, which spans about 88 to 104, so no gap
 * opens beside it.
 */
const halo = {
  path: 'server/art/frames/halo.svga',
  movie,
  pictures: {
    rays: part(180, 200, outside(62, beams)),
    wing: part(300, 200, outside(66, ringWing('silver', 64, 44) + ringWing('gold', 64, 26))),
    ring: part(240, 200, band + around(4, 100, 100, stone('ruby', 100, 20, 9) + stone('cyan', 100, 180, 7), 45)),
    shine: part(240, 200, glowing(comet(80, 0, 110, 6, '#ffffff'), 2)),
    crown: part(100, 100, crown('gold', 50, 88, 74, 5) + stone('violet', 50, 72, 8)),
    star: part(40, 40, sparkle(20, 20, 38)),
  },
}

export const drawings = [halo, stillOf(halo, 'server/art/frames/halo_still.webp', 0.4)]
