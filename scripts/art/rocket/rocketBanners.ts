/*
 * Draws two wide banners, each a plate with something large at its right end. The plate is one
 * SVG; the collage lays the rocket or the chest over it. Both share the same measures, since the
 * app writes its words and the face at fixed places.
 */
import { chest, coinColours } from '../coins'
import { collage, type Thing } from '../collage'
import { glow, plume } from '../glow'
import { gleam, lamp, type Plaque, plaque, socket } from '../plaque'
import { type Drawing, type Picture, sparkle, svg } from '../style'
import { drawRocket } from './rocketModels'

/**
 * Tell all rooms of a launch, on 360 × 120 units. The app writes on them: a face around (74, 60), two lines of words
 * from 104 to 306.
 */
const sky = [
  [118, 43, 3],
  [142, 78, 4],
  [170, 41, 2.5],
  [206, 79, 3],
  [236, 42, 4],
  [262, 77, 3],
  [288, 44, 3],
]
  .map(([x = 0, y = 0, size = 0]) => sparkle(x, y, size * 2, 'fill="#fff" opacity="0.7"'))
  .join('')

/** Light that the thing at the right end leaves behind it. */
const trail = (colour: string) => `
  <linearGradient id="trail"><stop offset="0" stop-color="${colour}" stop-opacity="0"/><stop offset="1" stop-color="${colour}" stop-opacity="0.55"/></linearGradient>
  <path d="M150 80Q250 82 316 66L312 81H150Z" fill="url(#trail)"/>`

/**
 * The box is left out of what callers choose, because face and words depend on it. The lamps come
 * before the plaque, to shine from behind it, and the socket comes after the trail and the stars.
 * 360 units become 1080 pixels.
 */
const plate = (look: Omit<Plaque, 'box'> & { halo: string }): Picture => ({
  width: 1080,
  height: 360,
  svg: svg(
    360,
    lamp('left', 74, 60, 58, look.halo, 0.45) +
      lamp('right', 316, 60, 44, look.halo, 0.9) +
      plaque({ ...look, box: [40, 35, 284, 50], isSolid: true }) +
      trail(look.halo) +
      sky +
      socket(74.4, 60, 22.4, look.metal, 2.4) +
      gleam(38, 34, 18) +
      gleam(112, 86, 12),
    120,
  ),
})

/**
 * The plate goes first and fills the whole banner, so the pictures must hold one called plate.
 */
const banner = (name: string, things: Thing[], pictures: () => Promise<Record<string, Picture>>) =>
  collage({
    path: `assets/room-fx/rocket/world_${name}.webp`,
    width: 360,
    height: 120,
    pixels: 1080,
    things: [['plate', [360, 120], 180, 60], ...things],
    pictures,
  })

/**
 * Fire and rocket share the turn of 26 degrees. The fire sits 17 to the left and 36 below, which
 * is about that same slant, so it stays behind the tail.
 */
export const drawings: Drawing[] = [
  banner(
    'rocket',
    [
      ['fire', [26, 50], 316, 94, { turn: 26 }],
      ['rocket', 78, 333, 58, { turn: 26 }],
    ],
    async () => ({
      plate: plate({ metal: 'cyan', light: 'magenta', velvet: '#3a1590', halo: '#7c6ef9', wealth: 0.9 }),
      rocket: await drawRocket(3, 320),
      fire: plume('#ffb01f', '#ff3a2f', 120),
    }),
  ),
  banner(
    'treasure',
    [
      ['shine', 60, 330, 58],
      ['chest', 60, 330, 60],
    ],
    async () => ({
      plate: plate({ metal: 'gold', light: 'gold', velvet: '#7a1670', halo: '#ff9a2f', wealth: 1 }),
      chest: { width: 300, svg: svg(200, coinColours + chest) },
      shine: glow('#ffc93d', 0.9, '#ff5aa8', 300),
    }),
  ),
]
