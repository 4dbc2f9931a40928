/*
 * Turns the room's dice into the pictures that the game needs: single faces, the roll, a burst
 * over a six, the tray beneath, and tiles and signs made of several dice. Most of it starts from
 * `dice(face)`, drawn on 100 units, which `die` shrinks and moves to its place in a larger
 * picture. Stills go through `ludoStill`, while the roll is a film of ready frames and the six a
 * movie of moving actors. Gradients and filters are plain text found by their id, so a picture
 * that refers to one has to carry its text as well.
 */
import { glow, rays, shockwave, spark, star } from '../glow'
import { type Actor, glide, overshoot, shown, span, spray, stage } from '../motion'
import { dice, rolling } from '../room'
import { type Drawing, svg } from '../style'
import { brassy, ludoStill, rim } from './ludoStyle'

const file = (name: string) => `assets/images/ludo106/${name}`

/**
 * Keeps 2 units free on all sides of the 60 × 54 field, since half of the dark 3.6 stroke, 1.8,
 * lies outside the line. The joins must stay round: a mitred one would reach about 2.8 beyond the
 * tip at x = 58 and be cut off.
 */
const outline = 'M11 2H42Q51 2 51 11V21L58 27 51 33V43Q51 52 42 52H11Q2 52 2 43V11Q2 2 11 2Z'

/** Lined with felt, its tail to the right. On 60 × 54 units. */
const tray = `${brassy}
  <radialGradient id="felt" cx="0.44" cy="0.45" r="0.7"><stop offset="0" stop-color="#3a7cf0"/><stop offset="0.6" stop-color="#17409c"/><stop offset="1" stop-color="#081c52"/></radialGradient>
  <g stroke-linejoin="round"><path d="${outline}" fill="url(#felt)" stroke="#2c1400" stroke-width="3.600"/>
  <path d="${outline}" fill="none" stroke="url(#brassy)" stroke-width="2.200"/></g>`

/** A die of `size` units around (x, y). */
const die = (face: number, x: number, y: number, size: number) =>
  `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${size / 100})">${dice(face)}</g>`

/** Smaller than by itself: it has to come to rest in its tray. */
const inTray = (moment: string) => svg(100, `<g transform="translate(10 11) scale(0.8)">${moment}</g>`)

/** A filter that turns ivory into gold. */
const gilt =
  '<filter id="gilt" color-interpolation-filters="sRGB"><feColorMatrix values="1 0 0 0 0.04 0 0.82 0 0 0 0 0 0.22 0 0 0 0 0 1 0"/></filter>'

/** All that can come, on a tile of its own colour. */
function payItem(name: string, [light, dark]: [string, string], [top, left, right]: [number, number, number]): Drawing {
  // Three dice of 36 fill the tile closely: the upper one ends at y = 49, where the lower two
  // begin, and those leave 4 units between them, from x = 48 to 52.
  return ludoStill(
    { name: `payitem/ic_payitem_${name}`, pixels: 160 },
    () => `${brassy}<radialGradient id="tile" cx="0.5" cy="0.3" r="0.8"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>
    <rect x="4" y="4" width="92" height="92" rx="22" fill="url(#tile)" stroke="#2c1400" stroke-width="6"/><rect x="4" y="4" width="92" height="92" rx="22" fill="none" stroke="url(#brassy)" stroke-width="4"/>
    ${die(top, 50, 31, 36)}${die(left, 30, 67, 36)}${die(right, 70, 67, 36)}`,
  )
}

/**
 * Has the same rounded square as the tiles of `payItem`, and is nearly clear inside, so the dice
 * show through when it is laid over one.
 */
const tick = `
  <linearGradient id="leaf" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#7dff9a"/><stop offset="1" stop-color="#08a83e"/></linearGradient>
  <rect x="4" y="4" width="92" height="92" rx="22" fill="#18e05a" fill-opacity="0.16" stroke="#063d18" stroke-width="8"/><rect x="4" y="4" width="92" height="92" rx="22" fill="none" stroke="#4dff84" stroke-width="5"/>
  <circle cx="80" cy="20" r="18" fill="url(#leaf)" stroke="#fff" stroke-width="3.500"/><path d="M71 20.500L77.500 27 89 14.500" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`

/**
 * Times given to the actors below are in seconds and have to end before 1.2; the latest is 1.16,
 * for the die.
 */
const SIX = { width: 200, fps: 24, seconds: 1.2 }

const bursting = (picture: string, size: number, from: number, to: number, light = true): Actor => ({
  picture,
  size,
  light,
  move: (time) => {
    // Runs from 0 to 1 between `from` and `to`, and drives both the size and the fading.
    const share = span(time, from, to)
    // Grows fast at first and then slowly: at half its time the ring has 0.25 + 0.75 × 0.875 =
    // 0.91 of its size and 0.57 of its strength. At share 0 the power would give full strength, so
    // the test hides a ring that has yet to start.
    return { x: 100, y: 100, scale: 0.25 + 0.75 * (1 - (1 - share) ** 3), alpha: share > 0 ? (1 - share) ** 0.8 : 0 }
  },
})

/** Over a die that shows six: it leaps up in gold. */
const six: Drawing = {
  path: file('ic_ludo_dice_point_6.webp'),
  quality: 62,
  movie: stage(SIX, [
    {
      picture: 'glow',
      size: 200,
      light: true,
      move: (time) => ({ x: 100, y: 100, alpha: 0.9 * shown(time, 0, 1.15, 0.1, 0.5) }),
    },
    {
      picture: 'rays',
      size: 196,
      light: true,
      move: (time) => ({ x: 100, y: 100, turn: 70 * time, alpha: shown(time, 0.05, 1.1, 0.15, 0.45) }),
    },
    bursting('ring', 200, 0.08, 0.6),
    bursting('ring', 150, 0.2, 0.75),
    {
      picture: 'die',
      size: 92,
      // The leap takes half a second, up 8 units and back by half a sine. The scale swells from
      // 0.7 to 1.2 meanwhile, and the last term takes it down to 1 while the die fades out.
      move: (time) => ({
        x: 100,
        y: 100 - 8 * Math.sin(Math.PI * span(time, 0, 0.5)),
        scale: 0.7 + 0.5 * overshoot(span(time, 0, 0.35)) - 0.2 * glide(span(time, 0.75, 1.15)),
        alpha: shown(time, 0, 1.16, 0.04, 0.2),
      }),
    },
    ...spray({
      pictures: ['star', 'spark'],
      count: 22,
      from: [100, 100, 16, 16],
      at: [0.06, 0.2],
      life: [0.5, 0.9],
      size: [20, 44],
      speed: [90, 190],
      drag: 2.4,
      light: true,
    }),
  ]),
  pictures: {
    glow: glow('#ffe27a', 1, '#ffab2a', 200),
    rays: rays('#ffe890', 9, 200, 4, '#ffb02a'),
    ring: shockwave('#ffcf4a', 200),
    die: { width: 120, svg: svg(100, `${gilt}<g filter="url(#gilt)">${dice(6)}</g>`) },
    star: star('#ffe890', 40),
    spark: spark('#ffc23a', 32),
  },
}

/**
 * In the entry for the roll, `film` has to follow the spread of `rolling`, as it replaces those
 * frames with ones at 0.8 of their size.
 */
export const drawings: Drawing[] = [
  ...[0, 1, 2, 3, 4, 5, 6].map((face) => ({ path: file(`ic_ludo_dice_${face}.png`), width: 144, svg: dice(face) })),
  { path: file('rolling_dice.webp'), ...rolling, film: rolling.film.map(inTray) },
  six,
  ludoStill({ name: 'img_dice_background', size: [60, 54], pixels: 240 }, () => tray),
  payItem('small', ['#49b8ff', '#0b3a9c'], [1, 2, 3]),
  payItem('big', ['#ff9a4a', '#a82208'], [4, 5, 6]),
  payItem('odd', ['#c98aff', '#4a1a9c'], [1, 3, 5]),
  payItem('even', ['#5fe08a', '#06603c'], [2, 4, 6]),
  ludoStill({ name: 'payitem/ic_payitem_checked', pixels: 160 }, () => tick),
  ludoStill(
    { name: 'ic_props', pixels: 160 },
    () => `${rim(2.4, '#7a2c00')}${gilt}
    <g filter="url(#rim)"><g transform="rotate(-10 40 58)" filter="url(#gilt)">${die(5, 40, 58, 62)}</g><g transform="rotate(12 68 36)" filter="url(#gilt)">${die(6, 68, 36, 50)}</g></g>`,
  ),
]
