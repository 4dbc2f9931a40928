/*
 * Makes the still pictures for party pages: a crown, a cup, two scenes for empty lists and a stamp
 * for parties that are over. All but the stamp are collages, which place named pictures on a
 * square of 100 or 200 units. Their pictures come from functions, so sculptures and emoji are made
 * only when somebody calls for them. The stamp is a single SVG put together from strings as the
 * module loads. It draws its content twice, first as a blurred shadow and then sharp, and a mask
 * of random spots wears both away.
 */
import { collage } from './collage'
import { emoji, glow, hero, spark, star } from './glow'
import { chance } from './motion'
import { diadem } from './sculpt/regalia'
import { sculpture } from './sculpt/sculpt'
import { podium, trophy } from './sculpt/trophy'
import { type Drawing, polygon, sparkle, svg } from './style'

/** What party pages show beside the parties themselves. */

const party = (name: string) => `assets/images/party/${name}.webp`

/** From a lamp above down to (x, y). */
const spotlight = (x: number, y: number, half: number, colour: string) => `
  <defs><linearGradient id="beam" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${colour}" stop-opacity="0.85"/><stop offset="1" stop-color="${colour}" stop-opacity="0.05"/></linearGradient>
  <filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="2.500"/></filter></defs>
  ${polygon(
    [
      [x - 7, 4],
      [x + 7, 4],
      [x + half, y],
      [x - half, y],
    ],
    'fill="url(#beam)" filter="url(#soft)"',
  )}`

/**
 * The flag, the hoops and the stamp's group share this colour, so that all of it looks like one
 * print.
 */
const INK = '#ffe3ee'

/** Waves from (0, 0), four by five squares, every second one inked. */
const finishFlag = Array.from({ length: 20 }, (_, i) => {
  // Square 7, for example, is in column 2 of row 1.
  const [column, row] = [i % 5, Math.floor(i / 5)]
  // Height depends on the column through the sine, but x doesn't depend on the row. Neighbours
  // therefore share their corners exactly, and the upright edges stay straight. The last term
  // lifts the free end by 6 units.
  const at = (x: number, y: number): [number, number] => [x * 13, y * 12 + 6 * Math.sin(x * 1.25) - x * 1.2]
  // The corners go round the square. In another order its sides would cross.
  const corners = [at(column, row), at(column + 1, row), at(column + 1, row + 1), at(column, row + 1)]
  // Squares with an even sum, like the one at the top left, get no fill of their own here and rely
  // on the group around the flag.
  return (column + row) % 2 ? polygon(corners, `stroke="${INK}" stroke-width="1.500" fill="none"`) : polygon(corners)
}).join('')

/** Ink that didn't take everywhere. */
const worn = Array.from({ length: 150 }, (_, i) => {
  // The third power keeps most spots small: a chance of 0.5 gives about 0.8, and only a chance
  // near 1 comes close to 3.1.
  const size = 0.5 + 2.6 * chance(i * 3.3) ** 3
  return `<ellipse cx="${200 * chance(i * 1.1)}" cy="${200 * chance(i * 2.7)}" rx="${size * 1.6}" ry="${size}" transform="rotate(${180 * chance(i)} 100 100)"/>`
}).join('')

/**
 * The group around the hoops has a fill, so without "none" they would become full discs.
 */
const hoop = (radius: number, width: number) =>
  `<circle cx="100" cy="100" r="${radius}" fill="none" stroke="${INK}" stroke-width="${width}"/>`

/** Says "over" in every language: the flag at the end of a race. */
const stamp = `
  <defs><mask id="worn"><rect width="200" height="200" fill="#fff"/><g fill="#000">${worn}</g></mask>
  <filter id="under" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur in="SourceAlpha" stdDeviation="2.500"/><feComponentTransfer><feFuncA type="linear" slope="0.7"/></feComponentTransfer></filter></defs>
  <g transform="rotate(-14 100 100)" mask="url(#worn)">
    <circle cx="100" cy="100" r="88" fill="#14040f" opacity="0.5"/>
    ${['filter="url(#under)"', '']
      .map(
        (rest) => `<g ${rest} fill="${INK}">${hoop(86, 6)}${hoop(76, 1.8)}
        ${Array.from({ length: 20 }, (_, i) => `<g transform="rotate(${i * 18} 100 100)">${i % 2 ? '<circle cx="100" cy="30.500" r="1.800"/>' : sparkle(100, 30.5, 11, '')}</g>`).join('')}
        <rect x="64" y="62" width="5.500" height="84" rx="2.700"/><circle cx="66.700" cy="59" r="5"/><g transform="translate(70 66)">${finishFlag}</g></g>`,
      )
      .join('')}
  </g>`

/**
 * A thing names a key of its own collage's pictures, then its size and its middle. The same
 * picture may appear several times, as the stars and sparks do.
 */
export const drawings: Drawing[] = [
  collage({
    path: party('rank_crown'),
    width: 100,
    pixels: 120,
    things: [
      ['crown', 100, 50, 50],
      ['star', 30, 70, 30],
    ],
    // The crown fills the whole width, so it is made at the collage's own 120 pixels.
    pictures: async () => ({
      crown: await sculpture(diadem([0.95, 0.06, 0.4]), { turn: 0, tilt: 14, across: 1.25, width: 120, height: 120 }),
      star: star('#ffffff', 60),
    }),
  }),
  collage({
    path: party('leaderboard'),
    width: 100,
    pixels: 108,
    things: [['cup', 100, 50, 50]],
    pictures: async () => ({
      cup: await sculpture(trophy(), { turn: 0, tilt: 10, across: 2.78, width: 108, height: 108 }),
    }),
  }),
  collage({
    path: party('empty_rank'),
    width: 200,
    pixels: 420,
    things: [
      ['glow', 200, 100, 128],
      ['steps', 190, 100, 132],
      ['light', 200, 100, 100],
      ['star', 24, 66, 40],
      ['star', 16, 140, 58],
      ['spark', 10, 84, 74],
      ['spark', 8, 118, 36],
    ],
    // The steps take 190 of 200 units, which is 399 of the 420 pixels, hence a sculpture of 400.
    // The light ends 80 units wide at a height of 112, where the steps are.
    pictures: async () => ({
      glow: glow('#ff8ad0', 0.5, '#8a5cff', 300),
      steps: await sculpture(podium, { turn: 0, tilt: 16, across: 3.5, width: 400, height: 400 }),
      light: { width: 420, svg: svg(200, spotlight(100, 112, 40, '#ffe9b0')) },
      star: star('#fff3c0', 90),
      spark: spark('#ffb0e0'),
    }),
  }),
  collage({
    path: party('empty_list'),
    width: 200,
    pixels: 480,
    things: [
      ['glow', 200, 100, 96],
      ['rays', 200, 100, 100, { alpha: 0.8 }],
      ['ball', 118, 100, 88],
      ['balloon', 78, 42, 144, { turn: -14 }],
      ['popper', 82, 152, 152],
      ['star', 20, 50, 62],
      ['spark', 12, 150, 70],
      ['spark', 9, 30, 84],
    ],
    // Widths are a little above what the collage needs: the ball covers 118 of 200 units, or 283
    // of 480 pixels, and is made at 290. The rays turn around (100, 84), the middle of their
    // gradient, so all of them fade alike.
    pictures: async () => ({
      glow: glow('#ff7ac8', 0.65, '#7a5cff', 300),
      rays: {
        width: 480,
        svg: svg(
          200,
          `<defs><filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="2"/></filter>
          <radialGradient id="out" gradientUnits="userSpaceOnUse" cx="100" cy="84" r="98"><stop offset="0.4" stop-color="#fff" stop-opacity="0.8"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
          <path d="M100 0V34" stroke="#d8c8f0" stroke-width="1.500"/>
          <g fill="url(#out)" filter="url(#soft)">${[20, 62, 105, 150, 205, 248, 292, 335].map((turn) => `<path d="M100 84L94 -16H106Z" transform="rotate(${turn} 100 84)"/>`).join('')}</g>`,
        ),
      },
      ball: await hero('1faa9', 290, [1.25, 1, 1.4]),
      balloon: await emoji('1f388', 190),
      popper: await emoji('1f389', 200),
      star: star('#ffffff', 120),
      spark: spark('#ffb0e0'),
    }),
  }),
  { path: party('ended'), width: 240, svg: svg(200, stamp) },
]
