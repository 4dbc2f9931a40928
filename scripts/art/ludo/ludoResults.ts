/*
 * Builds the pictures for the end of a game: three wide banners and one small round badge. Each
 * drawing function returns SVG text painted back to front: light or a plate first, then scattered
 * paper or rain where there is any, then 3D figures that `solid` renders and embeds as images. The
 * filters are written into the same text that refers to them by id. Paper and rain are built once
 * on loading, the figures only when a drawing is asked for its pictures.
 */
import { glow, rays, spark, star } from '../glow'
import { between } from '../motion'
import { die } from '../sculpt/die'
import { diadem } from '../sculpt/regalia'
import { type Model, sculpture } from '../sculpt/sculpt'
import { token } from '../sculpt/token'
import { trophy } from '../sculpt/trophy'
import { type Drawing, sparkle } from '../style'
import { ludoStill, placed, rim } from './ludoStyle'

/** How a game ended. Words stand beside it, in everybody's own language. */

const BANNER = [360, 170] as const

type Look = { across: number; turn?: number; tilt?: number; lean?: number }

/**
 * `look` replaces the default turn and tilt, while the size is spread last and so follows the box.
 * The figure is ordered at twice its box, 260 for a box of 130, and `placed` fits it back around
 * (x, y), which is the middle and not a corner.
 */
const solid = async (
  model: Model,
  [x, y, width, height = width]: [number, number, number, number?],
  look: Look,
  rest = '',
) =>
  placed(
    await sculpture(model, { turn: 0, tilt: 10, ...look, width: width * 2, height: height * 2 }),
    [x, y, width, height],
    rest,
  )

/** Paper and stars in the air. */
const party = Array.from({ length: 34 }, (_, i) => {
  const [x, y, size] = [between(12, 348, i * 2.7), between(10, 150, i * 4.9), between(4, 9, i * 7.3)]
  const colour = ['#ffd23a', '#ff5aa8', '#50e0ff', '#8aff7a', '#b98aff'][i % 5]
  // Four and five share no factor, so the sparkles run through the whole palette: pieces 0, 4, 8,
  // 12 and 16 take colours 0, 4, 3, 2 and 1.
  if (i % 4 === 0) return sparkle(x, y, size * 2.2, `fill="${colour}"`)
  return `<rect x="${x}" y="${y}" width="${size}" height="${size * 0.6}" rx="1" fill="${colour}" transform="rotate(${between(0, 180, i)} ${x} ${y})"/>`
}).join('')

const won = async () => `${rim(2, '#7a3a00')}
  ${await placed(rays('#ffe48a', 14, 500, 6, '#ff9a2a'), [180, 86, 350, 170])}${await placed(glow('#ffd45a', 1, '#ff7a2a', 300), [180, 86, 330, 170])}
  ${party}<g filter="url(#rim)">${await solid({ ...trophy({ hasWings: true }), middle: [0, 0.1, 0] }, [180, 86, 312, 164], { across: 5.6 })}</g>`

/** The colours of a rainy day. */
const dull = (colour = 0.25) =>
  `<filter id="dull" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values="${colour}"/><feComponentTransfer><feFuncR type="linear" slope="0.780"/><feFuncG type="linear" slope="0.900"/><feFuncB type="linear" slope="1.150" intercept="0.060"/></feComponentTransfer></filter>`

const drops = Array.from({ length: 26 }, (_, i) => {
  const [x, y, long] = [between(30, 330, i * 3.1), between(6, 130, i * 5.7), between(8, 20, i)]
  // Each drop slants to the left by a quarter of its length: one 20 long ends 5 units aside.
  return `<path d="M${x} ${y}L${x - long * 0.25} ${y + long}" stroke="#9ac4ff" stroke-width="2" stroke-linecap="round" opacity="${between(0.25, 0.7, i * 9)}"/>`
}).join('')

/** Fallen over, beside a die that shows one. */
const lost = async () => `${rim(2, '#dfe9ff')}${dull()}
  ${await placed(glow('#6a9aff', 0.8, '#3a4ad0', 300), [180, 86, 350, 170])}${drops}
  <ellipse cx="184" cy="146" rx="120" ry="11" fill="#050a2c" opacity="0.5"/>
  <g filter="url(#rim)"><g filter="url(#dull)">${await solid(token(4), [158, 102, 130], { across: 2.5, lean: -76, turn: 12 })}</g>
  ${await solid(die(1, 2, 4), [258, 108, 80], { across: 3.5, turn: -30, tilt: 26 })}</g>`

/**
 * The stars and the spark come after the rimmed group, so they lie on top of the diadem and get no
 * outline.
 */
const crowned = async () => `${rim(2.4, '#7a3a00')}
  ${await placed(rays('#fff0a0', 12, 500, 9, '#ffb02a'), [180, 86, 350, 170])}${await placed(glow('#ffe07a', 1, '#ff8a2a', 300), [180, 86, 330, 170])}
  ${party}<g filter="url(#rim)">${await solid(diadem([0.95, 0.08, 0.35]), [180, 84, 170], { across: 1.34, tilt: 14 })}</g>
  ${await placed(star('#fff3c0', 90), [108, 46, 50])}${await placed(star('#fff3c0', 90), [254, 60, 40])}${await placed(spark('#ffd27a'), [232, 28, 22])}`

/**
 * With `dull(0)` no colour of the token survives, and the slopes then tint the grey blue: 0.5
 * becomes 0.39, 0.45 and 0.635. That filter sits inside the rim's group, so the outline keeps its
 * own colour.
 */
const consolation = async () => `${rim(1.4, '#0a1440')}${dull(0)}
  <radialGradient id="plate" cx="0.4" cy="0.3" r="0.8"><stop offset="0" stop-color="#8ea6e0"/><stop offset="1" stop-color="#2c3c7c"/></radialGradient>
  <circle cx="50" cy="50" r="42" fill="url(#plate)" stroke="#c9d6f8" stroke-width="4"/>
  <g filter="url(#rim)"><g filter="url(#dull)">${await solid(token(3), [50, 50, 70], { across: 2.5, lean: -64 })}</g></g>`

/**
 * A banner gets 900 / 360 = 2.5 pixels a unit. The last one has no size and falls back to 100 ×
 * 100 units, which is why its plate is centred on (50, 50).
 */
export const drawings: Drawing[] = [
  ludoStill({ name: 'ic_new_ludo_game_over', size: BANNER, pixels: 900 }, won),
  ludoStill({ name: 'ic_new_ludo_game_over_lose', size: BANNER, pixels: 900 }, lost),
  ludoStill({ name: 'ic_new_ludo_first_place_title', size: BANNER, pixels: 900 }, crowned),
  ludoStill({ name: 'ic_new_ludo_lose', pixels: 168 }, consolation),
]
