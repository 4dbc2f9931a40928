/*
 * Paints the backgrounds for rows of the gift list, from a plain plaque to one with a crown, wings
 * of light and many stones. Each entry of `rows` gives materials, a crest and a `wealth` from 0 to
 * 1; `draw` turns that into one SVG, and `drawings` names the file after the entry's position.
 */
import { crown, heart, stone } from './gems'
import { gleam, lamp, plaque, socket, spread } from './plaque'
import { type Drawing, type Material, materials, svg } from './style'

/** Behind a row of the gift list, on 185 × 60 units: a face at 27, names from 48 to 129, the gift at 150. */
type Row = { metal: Material; light: Material; wealth: number; velvet?: string; halo?: string; crest?: string }

const gem = (material: Material, x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 100})"><g fill="url(#${material})">${heart.shape}</g>${heart.light}</g>`

/** Small stones along the lower edge. */
const studs = (material: Material, count: number) =>
  Array.from({ length: count }, (_, i) => stone(material, 89 + (i - (count - 1) / 2) * 15, 49.5, i % 2 ? 2 : 2.8, 0.6))

/**
 * The order counts: inserting a row shifts the file numbers of all after it. Crests are centred on
 * x 89, and so are the studs: five of them lie from 59 to 119, 15 apart.
 */
const rows: Row[] = [
  { metal: 'silver', light: 'night', wealth: 0 },
  { metal: 'bronze', light: 'bronze', wealth: 0.2 },
  { metal: 'silver', light: 'emerald', wealth: 0.35, crest: stone('emerald', 89, 10.5, 4, 0.8) },
  {
    metal: 'cyan',
    light: 'cyan',
    wealth: 0.6,
    crest: spread('cyan', 89, 11, 17, 3) + stone('cyan', 89, 9.5, 5, 0.8) + studs('cyan', 3).join(''),
  },
  {
    metal: 'violet',
    light: 'violet',
    wealth: 0.75,
    crest: spread('violet', 89, 11, 22, 4, 0.5) + stone('magenta', 89, 9, 5.6, 0.8) + studs('violet', 5).join(''),
  },
  {
    metal: 'gold',
    light: 'magenta',
    wealth: 0.88,
    crest:
      spread('magenta', 89, 11, 27, 5, 0.42) +
      spread('gold', 89, 11.5, 17, 4, 0.5) +
      gem('magenta', 89, 8.5, 13) +
      studs('magenta', 5).join(''),
  },
  {
    metal: 'gold',
    light: 'gold',
    wealth: 1,
    velvet: '#7c1030',
    halo: '#ff8a1f',
    crest:
      spread('ruby', 89, 11, 34, 6, 0.35) +
      spread('gold', 89, 11.5, 26, 6, 0.4) +
      crown('gold', 89, 13, 17, 5, { stroke: 0.8 }) +
      stone('ruby', 89, 10.6, 2.4, 0.5) +
      studs('ruby', 7).join(''),
  },
]

/**
 * `wealth` sets the strength of the light: 0.6 gives the lamp 0.61 and the socket 1.72, and adds
 * three gleams, while above 0.8 there are five. The empty default for `crest` keeps the word
 * "undefined" out of the SVG.
 */
const draw = ({ metal, light, wealth, velvet, halo, crest = '' }: Row) =>
  svg(
    185,
    plaque({ box: [8, 11, 160, 38], metal, light, wealth, velvet, halo, isSolid: true }) +
      lamp('gift', 150, 30, 25, materials[light][1], 0.25 + wealth * 0.6) +
      socket(27, 30, 18, metal, 1 + wealth * 1.2) +
      crest +
      (wealth > 0.5 ? gleam(13, 14, 9) + gleam(164, 46, 10) + gleam(128, 11, 5) : '') +
      (wealth > 0.8 ? gleam(46, 49, 7) + gleam(52, 8, 4) : ''),
    60,
  )

/**
 * 555 × 180 is three times the drawing's units. Tiers 0 to 2 become PNG, and from 3 on WebP with
 * `photo` set; both conditions split at the same tier and should move together.
 */
export const drawings: Drawing[] = rows.map((row, tier) => ({
  path: `assets/room-fx/bg_${tier}.${tier < 3 ? 'png' : 'webp'}`,
  width: 555,
  height: 180,
  photo: tier > 2,
  svg: draw(row),
}))
