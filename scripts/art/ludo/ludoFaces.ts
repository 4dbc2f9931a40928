/*
 * Draws two films that loop, one of a laughing face and one of a weeping face. For each frame
 * `face` hands the same share of the round, from 0 to just below 1, to one function for the face
 * and another for its drops, and `frame` joins both under common gradients. Nothing is remembered
 * between frames: each position follows from the share alone. Every movement is back at its start
 * when the share reaches 1, so a new one has to be as well, or the loop will jump.
 */
import { type Drawing, svg } from '../style'
import { rim } from './ludoStyle'

/** Who has captured a piece laughs, and the piece that is back in its yard weeps. On 96 × 104 units. */
const WIDTH = 96
const HEIGHT = 104
/**
 * At 50 ms each, 18 frames make a round of 0.9 seconds.
 */
const FRAMES = 18
const FRAME_MS = 50

/**
 * Ends where it began if `rounds` is whole. Half rounds need the absolute value taken, as
 * `laughing` does with 1.5 to get three equal humps.
 */
const wave = (share: number, rounds = 1) => Math.sin(2 * Math.PI * rounds * share)
const two = (n: number) => n.toFixed(2)

const colours = `
  <radialGradient id="skin" cx="0.38" cy="0.26" r="0.8"><stop offset="0" stop-color="#fff07a"/><stop offset="0.45" stop-color="#ffc62a"/><stop offset="0.82" stop-color="#ff9a2a"/><stop offset="1" stop-color="#f2625a"/></radialGradient>
  <linearGradient id="throat" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#5a0a4e"/><stop offset="1" stop-color="#b0167e"/></linearGradient>
  <linearGradient id="water" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#c4f2ff"/><stop offset="0.5" stop-color="#4ab8ff"/><stop offset="1" stop-color="#1a6cf0"/></linearGradient>`

/**
 * Drawn around the origin, so that the caller's transform can move, tilt and squash it together
 * with eyes and mouth.
 */
const head = (radius: number) => `<circle r="${radius}" fill="url(#skin)"/>
  <ellipse cx="${two(-0.36 * radius)}" cy="${two(-0.62 * radius)}" rx="${two(0.34 * radius)}" ry="${two(0.16 * radius)}" fill="#fff" opacity="0.55" transform="rotate(-28 ${two(-0.36 * radius)} ${two(-0.62 * radius)})"/>`

const ink = 'fill="none" stroke="#3a1c28" stroke-linecap="round" stroke-linejoin="round"'

/** A tear, its point towards where it comes from. */
const drop = (x: number, y: number, size: number, turn: number) =>
  `<path transform="translate(${two(x)} ${two(y)}) rotate(${two(turn)}) scale(${two(size)})" d="M0-1.500C0.500-0.700 1-0.300 1 0.300A1 1 0 0 1-1 0.300C-1-0.300-0.500-0.700 0-1.500Z" fill="url(#water)" stroke="#fffaf0" stroke-width="0.700" paint-order="stroke"/>`

/** Tears of laughter jump off to both sides, one after another. */
const merryTears = (share: number) =>
  [0, 1, 2, 3].map((i) => {
    // Each tear is a quarter of a flight behind the one before, and flies twice in a round: at
    // share 0.5 tear 1 has age 1.25 % 1 = 0.25.
    const age = (2 * share + i / 4) % 1
    const side = i % 2 ? 1 : -1
    const x = 48 + side * (30 + 12 * age)
    // Rises from 44 to about 39 at age 0.3, then falls to 66.
    const y = 44 - 34 * age + 56 * age * age
    // The size is 0 at both ends of the flight, growing over the first sixth and shrinking from
    // age 0.7, so nobody sees a tear jump back to the eye.
    return drop(x, y, 4.6 * Math.min(1, 6 * age, 3.4 * (1 - age)), side * (60 + 100 * age))
  })

function laughing(share: number): string {
  // Three times "ha", and the whole of it shakes.
  const ha = Math.abs(wave(share, 1.5))
  // On each "ha" the head rises by 9 and stretches, from 1.05 wide and 0.93 high to 0.98 and 1.02.
  const move = `translate(${two(48 + 1.6 * wave(share, 9))} ${two(60 - 9 * ha)}) rotate(${two(10 * wave(share))}) scale(${two(1.05 - 0.07 * ha)} ${two(0.93 + 0.09 * ha)})`
  const jaw = 14 + 11 * ha
  // The minus signs are part of the text, so the numbers after them have to stay positive. As `ha`
  // goes from 0 to 1 the eye narrows from 13 units to 11.
  const eye = (side: number) =>
    `<path ${ink} stroke-width="5" d="M${side * 23}-17L${side * 10}-${two(10.5 + ha)}L${side * 23}-${two(4 + 2 * ha)}"/>`
  return `<g transform="${move}">${head(36)}
    ${[-25, 25].map((x) => `<ellipse cx="${x}" cy="5" rx="7" ry="4.500" fill="#ff4a5a" opacity="0.5"/>`).join('')}
    ${eye(-1)}${eye(1)}
    <clipPath id="mouth"><path d="M-21 3H21C21 ${two(3 + jaw)} 12 ${two(5 + jaw)} 0 ${two(5 + jaw)}S-21 ${two(3 + jaw)}-21 3Z"/></clipPath>
    <g clip-path="url(#mouth)"><rect x="-22" y="2" width="44" height="40" fill="url(#throat)"/><ellipse cy="${two(9 + jaw)}" rx="12" ry="10" fill="#ff6a8a"/><rect x="-22" y="2" width="44" height="6" fill="#fff"/></g>
  </g>`
}

/** Water that shoots up from an eye, and falls beside the face. */
function fountain(side: 1 | -1, share: number): string {
  // Starts at the eye, 20 from the middle at y = 55, peaks near y = 45 and lands 37 from the
  // middle at y = 92, about where `splashes` begin.
  const at = (way: number) => [48 + side * (20 + 17 * way), 55 - 62 * way + 99 * way * way] as const
  const path = `d="M${Array.from({ length: 13 }, (_, i) =>
    at(i / 12)
      .map(two)
      .join(' '),
  ).join('L')}" fill="none" stroke-linecap="round"`
  // Glints run along with it.
  const glints = `stroke-dasharray="7 11" stroke-dashoffset="${two(-36 * share)}"`
  // One path in three widths gives the jet a dark edge and a bright core. A dash and its gap
  // measure 18, so a shift of 36 in a round is two whole patterns and the loop stays closed.
  return `<path ${path} stroke="#1f7cf0" stroke-width="10"/><path ${path} stroke="#58c0ff" stroke-width="7.500"/><path ${path} stroke="#f0fcff" stroke-width="2.600" ${glints}/>`
}

/** Where it hits the ground. */
const splashes = (share: number) =>
  [0, 1, 2, 3, 4, 5].map((i) => {
    const age = (2 * share + i / 6) % 1
    const side = i % 2 ? 1 : -1
    // Drops on the left fly straight up or outwards, those on the right inwards: drop 1 goes from
    // x = 84 to 76.
    const x = 48 + side * (36 + (i % 3) * 4 * age - 12 * age * (i % 2))
    return drop(
      x,
      92 - 44 * age + 44 * age * age,
      3.4 * Math.min(1, 6 * age, 3.4 * (1 - age)),
      side * 30 * (1 - 2 * age),
    )
  })

function weeping(share: number): string {
  const sob = Math.abs(wave(share))
  const move = `translate(48 ${two(62 - 3 * sob)}) rotate(${two(4 * wave(share))}) scale(${two(1.02 - 0.04 * sob)} ${two(0.97 + 0.05 * sob)})`
  // Opens from 9 to 13 with each sob, and trembles by 0.8 besides. The tongue hangs on the same
  // number, so its lower edge stays on that of the mouth.
  const mouth = 9 + 4 * sob + 0.8 * wave(share, 6)
  const eye = (side: number) => `<g transform="scale(${side} 1)">
    <path ${ink} stroke-width="4" d="M4-25Q13-24 18-17"/><path ${ink} stroke-width="4.800" d="M4-12Q8-3 17-6"/></g>`
  // The pool comes first to lie beneath the face. The fountains are outside the moving group and
  // keep their place while the head rocks.
  return `<ellipse cx="48" cy="96" rx="${two(41 + 2 * wave(share))}" ry="5.500" fill="url(#water)"/>
    <g transform="${move}">${head(33)}${eye(-1)}${eye(1)}
      <ellipse cy="14" rx="${two(10 + 1.5 * sob)}" ry="${two(mouth)}" fill="url(#throat)"/><ellipse cy="${two(10 + mouth)}" rx="6" ry="4" fill="#ff6a8a"/></g>
    ${fountain(-1, share)}${fountain(1, share)}`
}

/** Seen on wood as well as on every colour of the board. */
const frame = (content: string, tears: string[]) =>
  svg(WIDTH, `${colours}${rim(1.6)}<g filter="url(#rim)">${content}</g>${tears.join('')}`, HEIGHT)

/**
 * The pixels are 1.75 times the 96 × 104 units, so both sides must change together.
 */
const face = (name: string, draw: (share: number) => string, tears: (share: number) => string[]): Drawing => ({
  path: `assets/images/ludo106/${name}.webp`,
  width: 168,
  height: 182,
  ms: FRAME_MS,
  film: Array.from({ length: FRAMES }, (_, i) => frame(draw(i / FRAMES), tears(i / FRAMES))),
})

export const drawings: Drawing[] = [face('piece_laugh', laughing, merryTears), face('piece_cry', weeping, splashes)]
