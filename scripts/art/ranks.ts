/*
 * Builds the emblems of the five ranks as SVG fragments, put together once when the module loads.
 * The larger pieces (cut stone, crystals, laurel, flame, neon ring) are strings of their own,
 * which the table at the end joins with ready-made lamps, gems and crowns. What comes later in a
 * string is painted over what comes before. The fragments have no svg element around them: the
 * ribbons set them into a larger drawing, moved to their place.
 */
import { crown, stone } from './gems'
import { leaf } from './ornaments'
import { gleam, lamp, spread } from './plaque'
import { at, type Material, materials, polygon, solid } from './style'

/** What stands for each rank, the higher the richer: around (0, 0), 48 units wide with its light. */

const star = polygon(Array.from({ length: 10 }, (_, i) => at(0, 0, i % 2 ? 3.6 : 7.8, i * 36)))

/** The faces of a cut stone, 100 wide: those above its widest line, then those below. */
const faces = {
  'M-26-36L-30-12H-50Z': '#8fe9ff',
  'M-26-36H-9L-30-12Z': '#ffffff',
  'M-9-36L-10-12H-30Z': '#d8f8ff',
  'M-9-36H9L10-12H-10Z': '#4fc8f5',
  'M9-36L30-12H10Z': '#f2fdff',
  'M9-36H26L30-12Z': '#7fdcff',
  'M26-36L50-12H30Z': '#2aa5ea',
  'M-50-12H-30L0 46Z': '#c9f5ff',
  'M-30-12H-10L0 46Z': '#3cb8f0',
  'M-10-12H10L0 46Z': '#a6ecff',
  'M10-12H30L0 46Z': '#1686d8',
  'M30-12H50L0 46Z': '#0b5fb4',
}

/**
 * The outline goes first and the faces cover the inner half of its stroke, so 3.5 of the 7 units
 * stay visible as a rim. Its fill shows through where two faces meet.
 */
const brilliant = `<path d="M-26-36H26L50-12 0 46-50-12Z" fill="#5fd0f8" stroke="#03315c" stroke-width="7" stroke-linejoin="round"/>
  ${Object.entries(faces)
    .map(([d, colour]) => `<path d="${d}" fill="${colour}"/>`)
    .join('')}`

/** They stand behind a stone like the feathers of a peacock, the middle one in front. */
const crystals = [-84, 84, -56, 56, -28, 28, 0]
  .map((turn) => {
    // Negative is upwards. The outer crystals are shorter: 84 degrees gives 84 / 14 - 24 = -18,
    // the middle one -24.
    const tip = Math.abs(turn) / 14 - 24
    const edge = tip * 0.7
    // Colours take turns: 84 and 28 leave a remainder and are violet, 56 and 0 leave none and are
    // cyan.
    const material: Material = turn % 56 ? 'violet' : 'cyan'
    const [light, , dark] = materials[material]
    return `<g transform="translate(0 6) rotate(${turn})">
      ${solid(material, `<path d="M-3 0L-3.400 ${edge}L0 ${tip}L3.400 ${edge}L3 0Z"/>`, 0.8)}
      <path d="M-3 0V${edge}L0 ${tip}L-0.600 0Z" fill="${light}" opacity="0.75"/><path d="M1.200 0L0 ${tip}L3.200 ${edge}L3 0Z" fill="${dark}" opacity="0.5"/></g>`
  })
  .join('')

const branch = Array.from({ length: 6 }, (_, i) => {
  // Six places from 194 to 319 degrees; the mirrored copy in the laurel fills the other side.
  const turn = 194 + i * 25
  const [x, y] = at(0, 0, 16.5, turn)
  return [36, -22]
    .map(
      (lean) =>
        `<g transform="translate(${x} ${y}) rotate(${turn + 90 + lean}) scale(${0.31 - i * 0.016})">${leaf}</g>`,
    )
    .join('')
}).join('')

/** Open at the top. */
const laurel = `${branch}<g transform="scale(-1 1)">${branch}</g>`

/**
 * The foot lies at y = 14, and the flame counts on it: each layer is scaled and then moved by 12 -
 * 14 × size, so all feet meet at y = 12.
 */
const tongue =
  'M0-17C1.500-9 10-6 10 4C10 10.500 5.500 14 0 14C-5.500 14-10 10.500-10 4C-10-2-6.500-4-5.500-9C-3-7-2-5.500-2-3C0-6 .8-11 0-17Z'

/** Whitest at its foot. */
const flame = Object.entries({ '#ff4a12': 0.86, '#ff9a1f': 0.67, '#ffd84a': 0.46, '#fffbe0': 0.26 })
  .map(
    ([colour, size], i) =>
      `<path transform="translate(0 ${12 - 14 * size}) scale(${size})" d="${tongue}" fill="${colour}" ${i ? '' : 'stroke="#4a0408" stroke-width="1.600"'}/>`,
  )
  .join('')

const neonRing = `
  <linearGradient id="neon-ring" x1="0" y1="0" x2="0.6" y2="1"><stop offset="0" stop-color="#50e0ff"/><stop offset="0.5" stop-color="#9a6bff"/><stop offset="1" stop-color="#ff5aa8"/></linearGradient>
  <g fill="none" stroke="url(#neon-ring)"><circle r="17" stroke-width="6" opacity="0.35"/><circle r="17" stroke-width="3.200"/></g>
  <circle r="17" fill="#200748" stroke="#fff" stroke-width="1" stroke-opacity="0.9"/>
  ${lamp('within', 0, 4, 17, '#ff5aa8', 0.55)}`

export type Rank = 'gold' | 'platinum' | 'diamond' | 'glory' | 'supreme'

/**
 * Light goes first and gleams go last.
 */
export const emblems: Record<Rank, string> = {
  gold: `${solid('gold', '<circle r="12.500"/>', 1)}<circle r="9.600" fill="url(#gold-back)"/>${solid('gold', star, 0.6)}`,
  platinum:
    lamp('shine', 0, 0, 21, '#a8c8ff', 0.6) +
    spread('silver', 0, 6, 21, 6, 1.1) +
    solid('silver', '<circle cy="3" r="9"/>', 1) +
    '<circle cy="3" r="7" fill="#12325c"/>' +
    stone('cyan', 0, 3, 6, 0.7) +
    gleam(14, -15, 10),
  diamond:
    lamp('shine', 0, 0, 21, '#50e0ff', 0.9) +
    crystals +
    `<g transform="translate(0 6) scale(0.27)">${brilliant}</g>` +
    gleam(-8, 2, 9) +
    gleam(14, 14, 11),
  glory: lamp('shine', 0, 0, 21, '#ff7a1f', 1) + laurel + flame + stone('ruby', 0, 17, 4, 0.7) + gleam(16, -16, 9),
  supreme:
    lamp('shine', 0, 0, 21, '#ff5aa8', 1) +
    neonRing +
    spread('magenta', 0, 12, 22, 6, 1) +
    crown('gold', 0, 14, 25, 5, { stroke: 0.9, height: 20 }) +
    stone('ruby', 0, 8.5, 4.2, 0.6) +
    stone('cyan', -7.5, 10, 2.5, 0.5) +
    stone('cyan', 7.5, 10, 2.5, 0.5) +
    gleam(-15, -13, 9) +
    gleam(14, -15, 12),
}
