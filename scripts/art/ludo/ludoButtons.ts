/*
 * Draws the controls of the Ludo screen as SVG text and hands each to `ludoStill` with its name
 * and pixel size. Round buttons put a glyph on shared glass, long ones stretch a plate to their
 * width, and the microphone and volume pictures vary one shape by colour. Drawings without a
 * `size` are laid out on 100 × 100 units.
 */
import { around, type Drawing } from '../style'
import { brassy, ludoStill } from './ludoStyle'

/**
 * Without `fill="none"` the open strokes would be filled in black. The stroke's width is left to
 * each glyph.
 */
const white = 'fill="none" stroke="#fff" stroke-linecap="round" stroke-linejoin="round"'

/**
 * Each glyph is centred near (50, 50), the middle of the glass. The gear's teeth begin 17 units
 * out, while its ring reaches 19, so they overlap and leave no seam.
 */
const glyphs = {
  book: `<path ${white} stroke-width="5.500" d="M50 35C43 28 33 27 24 28.500V68C33 66.500 43 67.500 50 74C57 67.500 67 66.500 76 68V28.500C67 27 57 28 50 35ZM50 35V74"/>`,
  gear: `<g fill="#fff">${around(8, 50, 50, '<path d="M44.500 33L46 21.500H54L55.500 33Z"/>')}</g><circle cx="50" cy="50" r="14.500" ${white} stroke-width="9"/>`,
  back: `<path ${white} stroke-width="9" d="M55 28L33 50 55 72M35 50H70"/>`,
  question: `<g transform="translate(50 50) scale(0.82) translate(-50 -52)"><path ${white} stroke-width="10" d="M35 39C35 21 66 22 65 41C64 52 50 51 50 63"/><circle cx="50" cy="78" r="6.500" fill="#fff"/></g>`,
}

/** Blue glass in a ring of brass. */
const round = (glyph: string) => `${brassy}
  <radialGradient id="glass" cx="0.5" cy="0.2" r="0.9"><stop offset="0" stop-color="#63b4ff"/><stop offset="0.55" stop-color="#1d5fd8"/><stop offset="1" stop-color="#0a2a80"/></radialGradient>
  <filter id="low" x="-20%" y="-20%" width="140%" height="150%"><feDropShadow dx="0" dy="2" stdDeviation="1.500" flood-color="#04103a" flood-opacity="0.800"/></filter>
  <circle cx="50" cy="50" r="46" fill="#2c1400"/><circle cx="50" cy="50" r="42" fill="url(#glass)" stroke="url(#brassy)" stroke-width="5.500"/>
  <path d="M17 44A34 34 0 0 1 83 44Q50 30 17 44Z" fill="#fff" opacity="0.28"/><g filter="url(#low)">${glyph}</g>`

type Candy = { light: string; middle: string; dark: string; edge: string }

const candies: Record<'yellow' | 'blue', Candy> = {
  yellow: { light: '#fff27a', middle: '#ffc81e', dark: '#f08a00', edge: '#9a4a00' },
  blue: { light: '#7fd4ff', middle: '#2a8cff', dark: '#1450d0', edge: '#0a2470' },
}

/** Behind a label. Labels differ in length, so its corners bear to be stretched a little. */
function plate({ light, middle, dark, edge }: Candy, width: number): string {
  // Only the length follows `width`, less the inset `x` at both ends; heights and corners stay
  // fixed. An inset of 5 on 280 units leaves 270, and a longer button keeps the same round ends.
  const bar = (x: number, y: number, height: number, round: number, rest: string) =>
    `<rect x="${x}" y="${y}" width="${width - 2 * x}" height="${height}" rx="${round}" ${rest}/>`
  // Painted from back to front: shadow, edge, body, rim light, gloss. The body ends at 86 and the
  // edge at 95, which leaves a lip of 9 units below against 3 above, so the button looks raised.
  return `<linearGradient id="candy" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${light}"/><stop offset="0.45" stop-color="${middle}"/><stop offset="1" stop-color="${dark}"/></linearGradient>
    <linearGradient id="gloss" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.85"/><stop offset="1" stop-color="#fff" stop-opacity="0.1"/></linearGradient>
    ${bar(1, 3, 96, 34, 'fill="#05081e" opacity="0.35"')}${bar(1, 1, 94, 34, `fill="${edge}"`)}${bar(5, 4, 82, 30, 'fill="url(#candy)"')}
    ${bar(5, 4, 82, 30, 'fill="none" stroke="#fff" stroke-opacity="0.45" stroke-width="2.500"')}${bar(16, 9, 27, 15, 'fill="url(#gloss)" opacity="0.55"')}`
}

/**
 * Pixels grow with the units, 480 to 720 and 280 to 420, so long and short plates come out equally
 * sharp.
 */
const button = (name: string, colour: keyof typeof candies, width: number) =>
  ludoStill({ name: `ic_new_ludo_btn_${name}`, size: [width, 100], pixels: width * 1.5 }, () =>
    plate(candies[colour], width),
  )

/**
 * The head undoes the group's stroke and fills itself instead; its corner radius of 14 is half its
 * width, which rounds both ends fully.
 */
const microphone = (colour: string) =>
  `<g fill="none" stroke="${colour}" stroke-width="9" stroke-linecap="round"><rect x="36" y="10" width="28" height="46" rx="14" fill="${colour}" stroke="none"/><path d="M22 46C22 82 78 82 78 46M50 74V90M34 90H66"/></g>`

/**
 * Whether `fill` holds anything decides name, paint and opacity together: with it the bar is
 * opaque, without it white at 0.28. A gradient passed in must use the id `lit` defined here.
 */
const bar = (fill: string) =>
  ludoStill(
    { name: fill ? 'ic_volume_fill' : 'ic_volume_empty', size: [80, 40], pixels: 48 },
    () =>
      `<linearGradient id="lit" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#c8ff5a"/><stop offset="1" stop-color="#22d860"/></linearGradient><rect x="2" y="2" width="76" height="36" rx="14" fill="${fill || '#fff'}" fill-opacity="${fill ? 1 : 0.28}"/>`,
  )

export const drawings: Drawing[] = [
  ludoStill({ name: 'btn_game_rule', pixels: 144 }, () => round(glyphs.book)),
  ludoStill({ name: 'btn_game_set', pixels: 144 }, () => round(glyphs.gear)),
  ludoStill({ name: 'btn_game_back', pixels: 144 }, () => round(glyphs.back)),
  ludoStill({ name: 'ic_props_rule', pixels: 84 }, () => round(glyphs.question)),
  button('yellow_long', 'yellow', 480),
  button('yellow', 'yellow', 280),
  button('blue', 'blue', 280),
  ludoStill({ name: 'ic_live_mic_open', pixels: 60 }, () => microphone('#4dff84')),
  ludoStill(
    { name: 'ic_live_mic_off', pixels: 60 },
    () => `${microphone('#b9c4e0')}<path d="M14 14L86 88" stroke="#ff4a5a" stroke-width="11" stroke-linecap="round"/>`,
  ),
  bar(''),
  bar('url(#lit)'),
]
