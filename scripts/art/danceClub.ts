/*
 * Sets up a dance floor as a list of actors and a table of the pictures they name. An actor's move
 * turns a time in seconds into place, turn, scale and alpha, without any memory of earlier frames.
 * Most of the movement comes from swing or from BEAT, which keeps floor, lamps and speakers in
 * step. The list runs from the back wall to the confetti in front, and its picture names have to
 * match the keys of clubPictures.
 */
import { emoji, glow, paper, star } from './glow'
import { type Actor, between, chance, twinkles } from './motion'
import { SECONDS } from './posts/postFilm'
import { type Picture, svg } from './style'

/** A dance floor with its lights, its speakers and paper in the air, all in time. */

export const SIDE = 480
export const MIDDLE = SIDE / 2
/**
 * In seconds. The slowest swing here spans 8 beats, or 4 seconds, so the end of a film meets its
 * start without a jump only where SECONDS is a multiple of 4.
 */
export const BEAT = 0.5

const whole = (content: string): Picture => ({ width: SIDE, svg: svg(SIDE, content) })

/** Up and down once in two beats. It begins at its height: the first picture shows the cat in full swing. */
export const swing = (time: number, beats = 2) => Math.cos((2 * Math.PI * time) / (BEAT * beats))

const club = whole(`
  <defs><radialGradient id="wall" cx="0.5" cy="0.42" r="0.75"><stop offset="0" stop-color="#8b2fd6"/><stop offset="0.45" stop-color="#451690"/><stop offset="1" stop-color="#12063a"/></radialGradient>
  <linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#2a0f66"/><stop offset="1" stop-color="#0e0430"/></linearGradient></defs>
  <rect width="480" height="480" fill="url(#wall)"/>
  ${Array.from({ length: 26 }, (_, i) => `<circle cx="${between(0, 480, i)}" cy="${between(20, 300, i + 40)}" r="${between(3, 15, i + 80)}" fill="${['#ff5aa8', '#50e0ff', '#ffd25e'][i % 3]}" opacity="${between(0.08, 0.28, i + 120)}"/>`).join('')}
  <rect y="346" width="480" height="134" fill="url(#ground)"/>`)

/** Every second field of a floor that runs into the distance. */
const tiles = (colours: string[], odd: number): Picture => {
  // The edges of four rows, 18, 26, 36 and 56 high, so that nearer fields look larger.
  const rows = [346, 364, 390, 426, 482]
  // Column edge 4 stays on the middle line and the others fan out from it. A field is 34 wide at
  // the far edge, y = 346, and about 118 at y = 482.
  const x = (column: number, y: number) => MIDDLE + (column - 4) * (34 + (y - 346) * 0.62)
  const fields = rows.slice(1).flatMap((bottom, row) =>
    Array.from({ length: 8 }, (_, column) => {
      const top = rows[row] ?? 0
      if ((row + column) % 2 !== odd) return ''
      const points = [x(column, top), top, x(column + 1, top), top, x(column + 1, bottom), bottom, x(column, bottom)]
      const fill = colours[(column + row * 3) % colours.length]
      return `<polygon points="${[...points, bottom].join(' ')}" fill="${fill}" stroke="#12063a" stroke-width="3"/>`
    }),
  )
  return whole(fields.join(''))
}

const part = (width: number, content: string): Picture => ({ width, svg: svg(200, content) })

const speaker = part(
  200,
  `<rect x="34" y="4" width="132" height="192" rx="14" fill="#1b0d44" stroke="#7d5cff" stroke-width="5"/><circle cx="100" cy="52" r="26" fill="#0a0420" stroke="#50e0ff" stroke-width="5"/><circle cx="100" cy="134" r="48" fill="#0a0420" stroke="#ff5aa8" stroke-width="6"/>`,
)
const cone = part(
  120,
  '<circle cx="100" cy="100" r="92" fill="#3b2384"/><circle cx="100" cy="100" r="60" fill="#1c0c4c"/><circle cx="100" cy="100" r="30" fill="#ff8ac4"/>',
)

/**
 * The light starts at the centre of its picture and falls to the lower border. Turning the picture
 * about its middle therefore swings the beam around its lamp.
 */
const beam = (colour: string): Picture => ({
  width: 400,
  svg: svg(
    200,
    `<defs><radialGradient id="b" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="100"><stop offset="0" stop-color="#fff" stop-opacity="0.7"/><stop offset="0.3" stop-color="${colour}" stop-opacity="0.4"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient></defs><path d="M98 100h4l20 100H78Z" fill="url(#b)"/>`,
  ),
})

const swaying = (picture: string, x: number, lean: number): Actor => ({
  picture,
  size: 1000,
  light: true,
  move: (time) => ({ x, y: -30, turn: lean + 16 * swing(time, 8), alpha: 0.8 }),
})

const lit = (picture: string, isFirst: boolean): Actor => ({
  picture,
  size: SIDE,
  // The two sets of tiles take opposite halves of the swing, from 0.2 up to 0.9. The negative half
  // is cut to 0 before the root, which would otherwise give NaN. The root brightens early: a swing
  // of 0.25 already yields 0.55.
  move: (time) => ({ x: MIDDLE, y: MIDDLE, alpha: 0.2 + 0.7 * Math.max(0, (isFirst ? 1 : -1) * swing(time)) ** 0.5 }),
})

/**
 * The speaker maps 200 units to 140, so its lower ring, 34 below the centre, lies at 300 + 23.8.
 * That is where the 324 of the cone comes from; move both together.
 */
const loud = (x: number): Actor[] => [
  { picture: 'speaker', size: 140, move: () => ({ x, y: 300 }) },
  {
    picture: 'cone',
    size: 52,
    // Jumps to 1.22 on the beat and dies away within it, down to about 1.02 at half time.
    move: (time) => ({ x, y: 324, scale: 1 + 0.22 * Math.exp(-5 * ((time / BEAT) % 1)) }),
  },
]

/** Falls all the time, each piece a whole number of times. */
const confetti = Array.from({ length: 34 }, (_, i): Actor => {
  // falls is 2 or 3, a whole number, so a piece is back at its starting height after SECONDS.
  const [x, start, falls] = [between(0, SIDE, i + 7), chance(i + 60), 2 + (i % 2)]
  return {
    picture: ['gold', 'cyan', 'rose'][i % 3] ?? '',
    size: between(9, 17, i + 200),
    move: (time) => {
      // The share wraps from 1 to 0 while the piece is outside the picture, between y = 500 and y
      // = -20. The sway and the turns use whole multiples of the share, so they don't jump there
      // either.
      const share = (start + (time * falls) / SECONDS) % 1
      return {
        x: x + 14 * Math.sin(2 * Math.PI * (start + share * 2)),
        y: -20 + 520 * share,
        turn: 360 * (share * 2 + start),
        scaleX: Math.cos(2 * Math.PI * (share * 3 + start)),
      }
    },
  }
})

export const clubActors: Actor[] = [
  { picture: 'club', size: SIDE, move: () => ({ x: MIDDLE, y: MIDDLE }) },
  lit('even tiles', true),
  lit('odd tiles', false),
  ...loud(56),
  ...loud(424),
  swaying('cyan beam', 70, -18),
  swaying('rose beam', 410, 18),
  {
    picture: 'halo',
    size: 470,
    light: true,
    // Swings once a beat, twice as fast as the tiles, between 0.84 and 1 of its size.
    move: (time) => ({ x: MIDDLE, y: 250, scale: 0.92 + 0.08 * swing(time, 1), alpha: 0.75 }),
  },
  { picture: 'ball', size: 96, move: (time) => ({ x: MIDDLE, y: 44, turn: 5 * swing(time, 8) }) },
  ...twinkles(
    'star',
    [
      [214, 38, 58],
      [262, 58, 50],
      [246, 22, 44],
    ],
    [-1, SECONDS + 1],
    1.5,
  ),
  ...confetti,
]

export const clubPictures: Record<string, Picture> = {
  club,
  'even tiles': tiles(['#ff5aa8', '#50e0ff', '#ffd25e'], 0),
  'odd tiles': tiles(['#8f7bff', '#35e0a0', '#ff8a4c'], 1),
  speaker,
  cone,
  'cyan beam': beam('#35dcff'),
  'rose beam': beam('#ff5aa8'),
  halo: glow('#ff7ac8', 0.7, '#7a4dff', 300),
  ball: await emoji('1faa9', 140),
  star: star('#ffffff'),
  gold: paper('#ffc233'),
  cyan: paper('#35dcff'),
  rose: paper('#ff5aa8'),
}
