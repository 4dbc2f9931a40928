/*
 * Draws the four banners from a table of looks. For each, plate joins SVG text from back to front:
 * lights, what lies behind, the plaque with its socket and stones, and what lies before it. The
 * pouch is a picture of its own, which collage sets on top of the plate. Everything is placed in
 * units of a 360 × 120 banner and comes out three times as large.
 */
import { coinColours, lying, upright } from './coins'
import { collage } from './collage'
import { stone } from './gems'
import { wings } from './ornaments'
import { gleam, lamp, type Plaque, plaque, socket, spread } from './plaque'
import { drawTreasure } from './pouches'
import { type Drawing, type Material, svg } from './style'

/**
 * Tell all rooms of a pouch, on 360 × 120 units. The app writes on them: a face around (80, 60), words from 104 to 268,
 * a sign from 270 to 300. The pouch itself sits on their upper edge.
 */
const coin = (x: number, y: number, size: number, turn: number, width = 0.82) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 48})">${upright(0, 0, 24, 0, width)}</g>`

/**
 * Four coins that overlap, the lowest one last so that it lies in front. The size scales the coins
 * but not the distances between them: at (32, 92) they lie at (20, 92), (44, 94), (30, 85) and
 * (32, 99) for any size.
 */
const pile = (x: number, y: number, size: number) =>
  [
    [-12, 0],
    [12, 2],
    [-2, -7],
    [0, 7],
  ]
    .map(([dx = 0, dy = 0]) => `<g transform="translate(${x + dx} ${y + dy}) scale(${size / 48})">${lying(0, 0)}</g>`)
    .join('')

/**
 * The box and isSolid are left out because plate sets them alike for all banners. Behind and
 * before are finished SVG text, joined before and after the plaque.
 */
type Banner = Omit<Plaque, 'box' | 'isSolid'> & {
  pouch: 'red' | 'violet'
  stones: Material[]
  behind: string
  before: string
}

/**
 * The order counts: the first becomes bg_lv1, the fourth bg_lv4. Wealth rises from 0.6 to 1 and
 * strengthens the lights and the socket.
 */
const banners: Banner[] = [
  {
    pouch: 'red',
    metal: 'gold',
    light: 'ruby',
    velvet: '#8a0a2c',
    halo: '#ff5a3d',
    wealth: 0.6,
    stones: ['gold'],
    behind: spread('gold', 186, 40, 46, 4, 0.5),
    before: coin(30, 58, 22, -18) + coin(334, 64, 22, 16) + gleam(44, 34, 14),
  },
  {
    pouch: 'red',
    metal: 'gold',
    light: 'emerald',
    velvet: '#065a3e',
    halo: '#2fe08a',
    wealth: 0.75,
    stones: ['emerald', 'gold'],
    behind: spread('emerald', 186, 40, 64, 5, 0.5) + spread('gold', 186, 40, 46, 4, 0.54),
    before: pile(32, 92, 20) + coin(26, 58, 20, -20) + pile(330, 92, 20) + coin(336, 58, 20, 18) + gleam(46, 32, 16),
  },
  {
    pouch: 'violet',
    metal: 'gold',
    light: 'violet',
    velvet: '#4a1ab0',
    halo: '#c45aff',
    wealth: 0.9,
    stones: ['cyan', 'magenta'],
    behind:
      wings('violet', 180, 62, 130, 54, 5) +
      wings('gold', 180, 62, 130, 34, 4) +
      spread('violet', 186, 40, 80, 6, 0.5) +
      spread('gold', 186, 40, 58, 5, 0.54),
    before: pile(30, 100, 18) + pile(332, 100, 18) + gleam(34, 26, 20) + gleam(330, 30, 18) + gleam(240, 28, 12),
  },
  {
    pouch: 'violet',
    metal: 'gold',
    light: 'gold',
    velvet: '#8f0f6a',
    halo: '#ff8a1f',
    wealth: 1,
    stones: ['ruby', 'cyan', 'emerald'],
    behind:
      wings('magenta', 180, 64, 126, 66, 6) +
      wings('gold', 180, 62, 126, 50, 6) +
      wings('magenta', 180, 62, 126, 30, 4) +
      spread('magenta', 186, 40, 92, 7, 0.48) +
      spread('gold', 186, 40, 72, 6, 0.54),
    before:
      pile(32, 98, 22) +
      coin(18, 74, 18, -18) +
      pile(332, 98, 22) +
      coin(344, 74, 18, 16) +
      gleam(30, 24, 24) +
      gleam(334, 24, 22) +
      gleam(246, 24, 14) +
      gleam(124, 28, 12),
  },
]

/**
 * Seven stones around 186, the middle of the words, from 120 to 252, large and small in turn.
 * Materials repeat: with three of them, the first, fourth and seventh stone are alike. An empty
 * list gives gold.
 */
const row = (materials: Material[]) =>
  [-66, -44, -22, 0, 22, 44, 66]
    .map((x, i) => stone(materials[i % materials.length] ?? 'gold', 186 + x, 83, i % 2 ? 3.6 : 4.8, 1))
    .join('')

/**
 * With a wealth of 0.6 the left lamp gets 0.24, the one at the crest 0.42 and the socket 2.36.
 */
const plate = ({ stones, behind, before, ...look }: Banner) =>
  svg(
    360,
    coinColours +
      lamp('left', 80, 60, 59, look.halo ?? '#ffb61f', look.wealth * 0.4) +
      lamp('crest', 186, 42, 42, look.halo ?? '#ffb61f', look.wealth * 0.7) +
      behind +
      plaque({ ...look, box: [46, 38, 268, 44], isSolid: true }) +
      socket(80, 60, 22, look.metal, 2 + look.wealth * 0.6) +
      row(stones) +
      before,
    120,
  )

/**
 * The pouch is 46 units wide with its centre at 23, so a square picture of it just touches the
 * upper edge.
 */
export const drawings: Drawing[] = banners.map((banner, i) =>
  collage({
    path: `assets/room-fx/pouch/bg_lv${i + 1}.webp`,
    width: 360,
    height: 120,
    pixels: 1080,
    things: [
      ['plate', [360, 120], 180, 60],
      ['pouch', 46, 186, 23],
    ],
    // Drawn when collage asks for it. Banners with the same pouch ask for the same width and so
    // share one picture.
    pictures: async () => ({
      plate: { width: 1080, height: 360, svg: plate(banner) },
      pouch: await drawTreasure(banner.pouch, 200),
    }),
  }),
)
