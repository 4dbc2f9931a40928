/*
 * Makes a loop of light: a glow that breathes, two fans of rays turning against each other, ten
 * rising hearts and some stars. Every actor written here works out its pose from the time alone
 * and keeps no state. The film repeats without a jump only as long as each motion is back where it
 * began, or invisible, after `SECONDS`; a new actor has to keep to that.
 */
import { glow, star } from './glow'
import { wave } from './light'
import { type Actor, between, stage, twinkles } from './motion'
import { drawHeart } from './pairs/hearts'
import { around, type Drawing, type Picture, polygon, svg } from './style'

/** Turns behind the heart of a new level, for ever. On 260 × 260 units, and gone before its edges. */
const SECONDS = 4
const SIZE = 260
const MIDDLE = SIZE / 2

/** A wide and a narrow ray take turns, so a sixth of a turn leads back to where it began. */
const rays = (colour: string, width: number): Picture => ({
  width,
  svg: svg(
    200,
    `<defs>
      <radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="98"><stop offset="0.1" stop-color="#fff" stop-opacity="0.75"/><stop offset="0.42" stop-color="${colour}" stop-opacity="0.45"/><stop offset="0.74" stop-color="${colour}" stop-opacity="0.13"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>
      <filter id="soft"><feGaussianBlur stdDeviation="1.600"/></filter>
    </defs>
    <g fill="url(#ray)" filter="url(#soft)">${[
      [0, 13],
      [30, 6],
    ]
      .map(([start = 0, half = 0]) =>
        around(
          6,
          100,
          100,
          polygon([
            [100, 100],
            [100 - half, 0],
            [100 + half, 0],
          ]),
          start,
        ),
      )
      .join('')}</g>`,
  ),
})

const turning = (picture: string, side: 1 | -1): Actor => ({
  picture,
  size: SIZE,
  // A sixth of a turn in the whole loop: 15 degrees after one second, 60 after four.
  move: (time) => ({ x: MIDDLE, y: MIDDLE, turn: (side * 60 * time) / SECONDS }),
})

/** Rises from behind the large heart, sways and fades. */
const rising = (i: number): Actor => ({
  picture: i % 2 ? 'rose' : 'ruby',
  size: between(15, 29, i + 40),
  // `share` is how far the heart has come, from 0 to 1, and 0.382 spreads the starts: at time 0,
  // heart 1 is at 0.382 and heart 3 at 0.146. Opacity is 0 at both ends, so nobody sees the leap
  // from y 18 back down to 214.
  move: (time) => {
    const share = (time / SECONDS + i * 0.382) % 1
    const side = i % 2 ? 1 : -1
    return {
      x: MIDDLE + side * (between(34, 100, i) + 7 * wave(share * 1.5 + i / 5)),
      y: 214 - 196 * share,
      turn: 14 * wave(share + i / 3),
      scale: 0.55 + 0.45 * Math.min(1, share * 3),
      alpha: Math.min(1, share * 6, (1 - share) * 3),
    }
  },
})

const actors: Actor[] = [
  {
    picture: 'glow',
    size: SIZE,
    move: (time) => ({ x: MIDDLE, y: MIDDLE, scale: 0.94 + 0.06 * wave((2 * time) / SECONDS) }),
  },
  turning('pink', -1),
  turning('gold', 1),
  ...Array.from({ length: 10 }, (_, i) => rising(i)),
  ...twinkles(
    'star',
    [
      [48, 70, 34],
      [206, 52, 28],
      [222, 150, 36],
      [40, 168, 26],
    ],
    [-1, SECONDS + 1],
    2 / SECONDS,
  ),
]

export const drawings: Drawing[] = [
  {
    path: 'server/art/pairs/level_up_light.svga',
    movie: stage({ width: SIZE, fps: 30, seconds: SECONDS }, actors),
    // The keys have to match the `picture` names of the actors. As a function, it draws the hearts
    // only when it is called, not when the module loads.
    pictures: async () => ({
      glow: glow('#ff6ab4', 0.95, '#c83aff', 130),
      pink: rays('#ff6ac0', 260),
      gold: rays('#ffe2b0', 260),
      rose: await drawHeart('rose', 72),
      ruby: await drawHeart('ruby', 72),
      star: star('#ffe6a8', 72),
    }),
  },
]
