/*
 * Composes four gift banners, each richer than the last, from a table of ornaments. A banner's
 * entry holds finished markup for what goes under and over the plaque, and `draw` adds the lamps,
 * the plaque and the ring for the face at the places the app writes on. The emoji shapes are
 * awaited while the module loads, because the table already uses them.
 */
import { crown, stone } from '../gems'
import { emojiShape } from '../glow'
import { wings } from '../ornaments'
import { gleam, lamp, plaque, socket, spread } from '../plaque'
import { at, type Drawing, type Material, materials, polygon, svg } from '../style'

/**
 * Banners that tell the room of a gift, on 360 × 120 units. The app writes on them: a face around (69, 60), words from
 * 93 to 245, the gift around (275, 60).
 */
const coin = await emojiShape('1fa99')
const diamond = await emojiShape('1f48e')

/**
 * Transforms apply from right to left: the shape's middle at (100, 100) moves to the origin, is
 * scaled and turned there, and only then goes to (x, y). A `size` of 24 gives a scale of 0.12.
 */
const thing = (shape: string, x: number, y: number, size: number, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 200}) translate(-100 -100)">${shape}</g>`

/** Thin rays behind the gift. */
const rays = (colour: string, length: number) =>
  `<radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="275" cy="60" r="${length}"><stop offset="0.4" stop-color="${colour}" stop-opacity="0.6"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>` +
  Array.from({ length: 24 }, (_, i) =>
    polygon(
      [
        [275, 60],
        at(275, 60, length * (i % 2 ? 0.72 : 1), i * 15 - 2.2),
        at(275, 60, length * (i % 2 ? 0.72 : 1), i * 15 + 2.2),
      ],
      'fill="url(#ray)"',
    ),
  ).join('')

/**
 * `behind` and `before` are markup, painted under and over the plaque.
 */
type Banner = {
  metal: Material
  light: Material
  /**
   * Strengthens all three lamps and widens the socket's last measure from 2.5 at 0.5 to 3 at 1. It
   * also goes to the plaque.
   */
  wealth: number
  velvet?: string
  /**
   * Replaces the colour of `light` in the two large lamps, but not in the small one over the
   * plaque at the gift.
   */
  halo?: string
  behind: string
  before: string
}

/**
 * The order sets the file names, so an entry put in between would rename those after it. Within
 * `behind` the larger wings come first, or they would cover the smaller ones. `rays` defines the
 * id `ray`, so use it once in a banner. The last row of stones skips the middle, where the diamond
 * lies.
 */
const banners: Banner[] = [
  {
    metal: 'cyan',
    light: 'cyan',
    wealth: 0.5,
    behind: wings('cyan', 180, 60, 136, 30, 3),
    before: stone('cyan', 180, 37, 7, 1.4) + stone('cyan', 180, 83, 4.5, 1.1) + gleam(36, 34, 14) + gleam(318, 88, 16),
  },
  {
    metal: 'violet',
    light: 'violet',
    wealth: 0.7,
    behind: wings('violet', 180, 60, 133, 42, 4) + spread('violet', 180, 38, 46, 4),
    before:
      stone('magenta', 180, 34, 9, 1.6) +
      stone('cyan', 180, 83, 5.5, 1.2) +
      stone('violet', 160, 83, 4, 1) +
      stone('violet', 200, 83, 4, 1) +
      gleam(36, 28, 18) +
      gleam(322, 92, 20) +
      gleam(232, 30, 10),
  },
  {
    metal: 'gold',
    light: 'magenta',
    wealth: 0.88,
    behind:
      rays('#ff6ab4', 56) +
      wings('magenta', 180, 62, 130, 56, 5) +
      wings('gold', 180, 62, 130, 36, 4) +
      spread('magenta', 180, 39, 66, 5) +
      spread('gold', 180, 39, 44, 4),
    before:
      crown('gold', 180, 38, 36, 5, { stroke: 1.6 }) +
      stone('magenta', 180, 33, 5, 1) +
      [-44, -22, 0, 22, 44]
        .map((x, i) => stone(i % 2 ? 'gold' : 'magenta', 180 + x, 83, i % 2 ? 4 : 5.5, 1.1))
        .join('') +
      gleam(34, 24, 22) +
      gleam(330, 96, 22) +
      gleam(236, 28, 12) +
      gleam(120, 30, 10),
  },
  {
    metal: 'gold',
    light: 'gold',
    wealth: 1,
    velvet: '#7c1030',
    halo: '#ff8a1f',
    behind:
      rays('#ffd25e', 60) +
      wings('ruby', 180, 64, 126, 66, 6) +
      wings('gold', 180, 62, 126, 52, 6) +
      wings('ruby', 180, 62, 126, 30, 4) +
      spread('ruby', 180, 39, 80, 6, 0.48) +
      spread('gold', 180, 39, 62, 6, 0.54),
    before:
      crown('gold', 180, 39, 44, 5, { stroke: 1.6, height: 27 }) +
      [-13, 0, 13].map((x) => stone(x ? 'cyan' : 'ruby', 180 + x, 34, x ? 3.4 : 4.8, 1)).join('') +
      [-66, -44, -22, 22, 44, 66]
        .map((x, i) => stone(i % 2 ? 'gold' : 'ruby', 180 + x, 83, i % 2 ? 4 : 5, 1.1))
        .join('') +
      thing(diamond, 180, 87, 24) +
      thing(coin, 40, 92, 24, -14) +
      thing(coin, 24, 84, 16, 20) +
      thing(coin, 324, 92, 26, 12) +
      thing(diamond, 341, 80, 16, 14) +
      gleam(30, 22, 24) +
      gleam(334, 24, 22) +
      gleam(240, 26, 14) +
      gleam(118, 28, 12),
  },
]

/**
 * The gift's own lamp comes after the plaque, which would otherwise cover it, and `before` comes
 * last to lie over the socket too. At wealth 1 the lamps get 0.5, 0.8 and 0.9, at 0.5 half of
 * that.
 */
const draw = ({ metal, light, wealth, velvet, halo, behind, before }: Banner) =>
  svg(
    360,
    lamp('left', 69, 60, 58, halo ?? materials[light][1], wealth * 0.5) +
      lamp('right', 275, 60, 60, halo ?? materials[light][1], wealth * 0.8) +
      behind +
      plaque({ box: [46, 38, 268, 44], metal, light, wealth, velvet, halo, isSolid: true }) +
      lamp('gift', 275, 60, 34, materials[light][1], wealth * 0.9) +
      socket(69, 60, 22, metal, 2 + wealth) +
      before,
    120,
  )

/**
 * Three pixels for each unit: 360 × 120 becomes 1080 × 360.
 */
export const drawings: Drawing[] = banners.map((banner, i) => ({
  path: `assets/room-fx/gift/bg_lv${i + 1}.webp`,
  width: 1080,
  height: 360,
  photo: true,
  svg: draw(banner),
}))
