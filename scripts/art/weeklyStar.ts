/*
 * Draws the pictures of a weekly contest: a night sky, a hero with a trophy on a lit stage, a gold
 * title and five icons. Paths come from `WS_ART`, and so do the ratios from which the heights of
 * sky, hero and title are worked out. The sky is painted point by point. The others are collages,
 * which place named pictures by size and middle; those pictures are SVG texts, sculptures, emoji
 * and glows.
 */
import { WS_ART, WS_PAGE } from '../../src/features/rankings/weekly/starArt'
import { collage } from './collage'
import { emoji, glow, spark, star } from './glow'
import { letters } from './letters'
import { chance } from './motion'
import { relief } from './relief'
import { coin } from './sculpt/pouch'
import { diadem } from './sculpt/regalia'
import { sculpture } from './sculpt/sculpt'
import { trophy } from './sculpt/trophy'
import { type Drawing, polygon, svg } from './style'
import { bloom } from './themes/light'
import { clouds, drawn, lay, mix, ramp, rgb, rise, type Scene, shaded, speck, WIDTH } from './themes/paint'
import { shine, stars } from './themes/shapes'

/** One night in violet and gold. */

const air = [
  [0, rgb('#2c0f78')],
  [110, rgb('#3a1290')],
  [250, rgb('#210a5c')],
  [430, rgb(WS_PAGE)],
] as const

/** Ends in the page's colour, so that nobody sees where it does. */
const sky: Scene = async (width) => {
  // The height in the same units as `WIDTH`. Night and lights both get it, so that they cover the
  // same area.
  const units = WIDTH / WS_ART.bg.ratio
  const night = shaded(
    width,
    (x, y) => {
      // Clouds displaced by other clouds, which gives wisps rather than round spots. The last
      // factor depends on the height alone and takes the veil away further down, where the page's
      // colour has to remain.
      const veil =
        rise(clouds(x / 75 + 3, y / 95 + 1.5 * clouds(x / 60, y / 60, 3), 5), 0.42, 0.8) * (1 - rise(y, 150, 400))
      // The veil counts by half: where it is 1, the colour is an even mix of air and pink. The
      // grain is added after mixing, from the same point for all three channels.
      return mix(ramp(air, y), rgb('#b02fc4'), veil * 0.5).map((c) => c + speck(x, y) / 90) as [number, number, number]
    },
    units,
  )
  const lights = `${stars(260, 400, 4, ['#ffffff', '#ffe9b0', '#e6ccff'])}${shine(30, 60, 90, '#ff5ad0', 0.25)}${shine(246, 90, 110, '#7a5cff', 0.35)}`
  return bloom(lay(night, await drawn(width, lights, units)), 0.75, 3, 0.5)
}

/** From a lamp under the roof down to the floor. */
const beam = (x: number, to: number, half: number, light: string) =>
  polygon(
    [
      [x - 3, -6],
      [x + 3, -6],
      [to + half, 240],
      [to - half, 240],
    ],
    `fill="url(#${light})"`,
  )

/**
 * Lamps on the front half of an ellipse, from left to right: y grows downwards, so a positive sine
 * lies nearer to the viewer. `count` has to be at least 2, or 0 / 0 turns the positions into NaN.
 */
const bulbs = (cx: number, cy: number, rx: number, ry: number, count: number) =>
  Array.from({ length: count }, (_, i) => {
    // From 0.06π to 0.94π, which keeps the lamps off the outermost ends. Of 25 lamps the middle
    // one, i = 12, gets 0.06 + 0.44 = 0.5 and hangs right at the front.
    const turn = Math.PI * (0.06 + (0.88 * i) / (count - 1))
    return `<circle cx="${cx - rx * Math.cos(turn)}" cy="${cy + ry * Math.sin(turn)}" r="2.200"/>`
  }).join('')

/** A round step: its side, its floor, and lamps along its edge. */
const step = (cy: number, rx: number, height: number, count: number) => {
  // A circle seen from a low angle: a radius of 186 across becomes about 32 in height.
  const ry = rx * 0.17
  // The side goes down on the left, along the front arc and up on the right. Its straight upper
  // edge disappears under the floor, which therefore has to come after it. The lamps are drawn
  // twice, blurred for their glow and then sharp on top.
  return `<path d="M${200 - rx} ${cy}V${cy + height}A${rx} ${ry} 0 0 0 ${200 + rx} ${cy + height}V${cy}Z" fill="url(#side)"/>
    <ellipse cx="200" cy="${cy}" rx="${rx}" ry="${ry}" fill="url(#floor)"/>
    <ellipse cx="200" cy="${cy}" rx="${rx}" ry="${ry}" fill="none" stroke="url(#edge)" stroke-width="2.400"/>
    <g fill="#ffd36b" filter="url(#lit)" opacity="0.9">${bulbs(200, cy + height * 0.55, rx, ry, count)}</g><g fill="#fffbe6">${bulbs(200, cy + height * 0.55, rx * 1, ry, count)}</g>`
}

/**
 * Height of the hero in units when it is 400 wide. The mask, the ground and the collage all use it
 * and have to agree.
 */
const HERO = 400 / WS_ART.hero.ratio

/**
 * Later shapes cover earlier ones: first the beams under one common blur, then the wide step, then
 * the narrower one that stands on it. The mask keeps everything down to 72% of the height and lets
 * it fade out by 99%, so that the ground has no hard lower edge. The ids ending in `-beam` are
 * made from the list of colours; a beam whose light is not in that list would find no gradient.
 */
const stageGround = `
  <defs>
    ${[
      ['gold', '#ffe08a'],
      ['pink', '#ff7ae0'],
      ['blue', '#9a7bff'],
    ]
      .map(
        ([id, colour]) =>
          `<linearGradient id="${id}-beam" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${colour}" stop-opacity="0.75"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>`,
      )
      .join('')}
    <linearGradient id="side" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#2a0c70"/><stop offset="0.5" stop-color="#8a2fd0"/><stop offset="1" stop-color="#2a0c70"/></linearGradient>
    <radialGradient id="floor"><stop offset="0" stop-color="#ffe6a8"/><stop offset="0.35" stop-color="#e05ad8"/><stop offset="1" stop-color="#4a159c"/></radialGradient>
    <linearGradient id="edge" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#b86a10"/><stop offset="0.3" stop-color="#fff0b0"/><stop offset="0.5" stop-color="#ffc83a"/><stop offset="0.75" stop-color="#fff6cc"/><stop offset="1" stop-color="#b86a10"/></linearGradient>
    <filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="3"/></filter>
    <filter id="lit" x="-20%" y="-80%" width="140%" height="260%"><feGaussianBlur stdDeviation="2.500"/></filter>
    <linearGradient id="down" x1="0" y1="0" x2="0" y2="1"><stop offset="0.72" stop-color="#fff"/><stop offset="0.99" stop-color="#fff" stop-opacity="0"/></linearGradient>
    <mask id="fade"><rect width="400" height="${HERO}" fill="url(#down)"/></mask>
  </defs>
  <g mask="url(#fade)">
    <g filter="url(#soft)">${beam(26, 150, 46, 'gold-beam')}${beam(374, 250, 46, 'gold-beam')}${beam(96, 60, 34, 'pink-beam')}${beam(304, 340, 34, 'pink-beam')}${beam(150, 250, 40, 'blue-beam')}${beam(250, 150, 40, 'blue-beam')}</g>
    ${step(232, 186, 24, 25)}${step(208, 128, 17, 17)}
  </g>`

/** Paper and stars that sink through the light. */
const falling = Array.from(
  { length: 26 },
  (_, i): [string, number, number, number, { turn: number; alpha: number }] => [
    ['gold', 'pink', 'violet'][i % 3] ?? 'gold',
    5 + 7 * chance(i * 3.1),
    14 + 372 * chance(i + 0.4),
    20 + 200 * chance(i * 1.7 + 9),
    { turn: 360 * chance(i * 2.2), alpha: 0.55 + 0.45 * chance(i * 5) },
  ],
)

/**
 * A tilted scrap of paper on 100 units, only 40 pixels wide because it is shown small. The half
 * transparent white triangle looks like a fold that catches the light.
 */
const slip = (colour: string) => ({
  width: 40,
  svg: svg(
    100,
    `<path d="M22 8L84 22 76 92 14 78Z" fill="${colour}"/><path d="M22 8L84 22 49 50Z" fill="#fff" opacity="0.45"/>`,
  ),
})

/**
 * An icon on 100 units, in which `things` gives sizes and middles: a coin of 74 at 37 reaches from
 * 0 to 74, one at 62 from 25 to 99, so two overlap and still fit. The trophy gets 288 pixels, the
 * others 120.
 */
const icon = (
  name: 'iconCoins' | 'iconUsd' | 'iconVip' | 'iconGift' | 'iconTrophy',
  things: Parameters<typeof collage>[0]['things'],
  pictures: Parameters<typeof collage>[0]['pictures'],
): Drawing =>
  collage({ path: WS_ART[name].art, width: 100, pixels: name === 'iconTrophy' ? 288 : 120, things, pictures })

/** Golden, on its own shadow: it has to stand out from the stage. */
async function title(): Promise<string> {
  const height = 400 / WS_ART.titleTr.ratio
  // These outlines serve twice, for the gold relief and for the rim behind it, so that the two
  // always match.
  const words = (await letters('HAFTALIK', 200, 14, 214)) + (await letters('YILDIZ SAVAŞI', 200, 64, 372))
  const gold = await relief(400, 1000, words, { material: 'gold', bevel: 3.4, light: -0.02 })
  // The filter takes only the alpha of the letters and widens it by 4.5. From that shape it makes
  // a dark glow, a shadow 3 units lower and a violet rim, merged in this order from back to front.
  // The letters themselves are not merged; the gold lies on top because it follows the filtered
  // group. The filter's region is larger than the letters, or the glow would be cut off.
  return svg(
    400,
    `<filter id="rim" x="-10%" y="-10%" width="120%" height="130%">
      <feMorphology in="SourceAlpha" operator="dilate" radius="4.500" result="wide"/><feGaussianBlur in="wide" stdDeviation="0.800" result="even"/>
      <feOffset in="even" dy="3" result="low"/><feFlood flood-color="#16023a"/><feComposite in2="low" operator="in" result="shadow"/>
      <feFlood flood-color="#3d0a8c"/><feComposite in2="even" operator="in" result="rim"/>
      <feGaussianBlur in="wide" stdDeviation="5" result="far"/><feFlood flood-color="#1a0440" flood-opacity="0.85"/><feComposite in2="far" operator="in" result="light"/>
      <feMerge><feMergeNode in="light"/><feMergeNode in="shadow"/><feMergeNode in="rim"/></feMerge>
    </filter><g filter="url(#rim)">${words}</g>${gold}`,
    height,
  )
}

export const drawings: Drawing[] = [
  { path: WS_ART.bg.art, width: 720, scene: sky },
  collage({
    path: WS_ART.hero.art,
    width: 400,
    height: HERO,
    pixels: 1080,
    things: [
      ['ground', [400, HERO], 200, HERO / 2],
      ['light', 330, 200, 110],
      ['trophy', [270, 200], 200, 105],
      ...falling,
      ['star', 38, 158, 42],
      ['star', 30, 292, 58],
      ['star', 22, 96, 92],
      ['star', 20, 322, 30],
      ['spark', 18, 62, 60],
      ['spark', 14, 344, 120],
    ],
    // The keys have to be the names used in `things`, also those that `falling` brings along. At
    // 1080 pixels for 400 units a unit has 2.7 pixels, so the trophy of 270 × 200 units is made at
    // 729 × 540: neither stretched nor enlarged.
    pictures: async () => ({
      ground: { width: 1080, height: 900, svg: svg(400, stageGround, HERO) },
      light: glow('#ffcf6a', 0.8, '#ff4fd0', 500),
      trophy: await sculpture(
        { ...trophy({ hasWings: true }), middle: [0, 0.3, 0] },
        { turn: 0, tilt: 8, across: 4.2, width: 729, height: 540 },
      ),
      gold: slip('#ffc83a'),
      pink: slip('#ff6ac8'),
      violet: slip('#9a6bff'),
      star: star('#fff3c0', 150),
      spark: spark('#ffb0f0'),
    }),
  }),
  collage({
    path: WS_ART.titleTr.art,
    width: 400,
    height: 400 / WS_ART.titleTr.ratio,
    pixels: 786,
    things: [['title', [400, 400 / WS_ART.titleTr.ratio], 200, 200 / WS_ART.titleTr.ratio]],
    // Made as wide as its collage, 786 pixels. Its middle in `things` is half the width and half
    // the height, so it fills the collage.
    pictures: async () => ({ title: { width: 786, height: 290, svg: await title() } }),
  }),
  icon(
    'iconCoins',
    [
      ['coin', 74, 37, 40],
      ['coin', 74, 62, 60],
    ],
    async () => ({ coin: await sculpture(coin, { turn: 24, tilt: 12, across: 2.2, width: 120, height: 120 }) }),
  ),
  icon('iconUsd', [['note', 100, 50, 50]], async () => ({ note: await emoji('1f4b5', 120) })),
  icon('iconVip', [['crown', 100, 50, 50]], async () => ({
    crown: await sculpture(diadem([0.6, 0.1, 1]), { turn: 0, tilt: 14, across: 1.25, width: 120, height: 120 }),
  })),
  icon('iconGift', [['box', 100, 50, 50]], async () => ({ box: await emoji('1f381', 120) })),
  icon('iconTrophy', [['trophy', 100, 50, 50]], async () => ({
    trophy: await sculpture(trophy(), { turn: 0, tilt: 10, across: 2.78, width: 288, height: 288 }),
  })),
]
