/*
 * Draws the pictures for the card that follows a launch: its background, a button, a pill, the
 * cells for rewards and a crying rocket. The flat pieces are SVG strings in small units of their
 * own, enlarged two to four times in the list at the end. Cells share one frame and differ in
 * colours and ornaments. The crying rocket is a collage of a sculpture, a drawn face and soft
 * light.
 */
import { collage } from '../collage'
import { crown, stone } from '../gems'
import { glow } from '../glow'
import { between } from '../motion'
import { gleam, lamp } from '../plaque'
import { rocket } from '../sculpt/rocket'
import { sculpture } from '../sculpt/sculpt'
import { around, type Drawing, type Picture, polygon, sparkle, svg } from '../style'

/** What a launch brings: the card, its button, and the cells of the rewards. */
const folder = 'assets/room-fx/rocket'

/**
 * The last argument of each call picks the value, and the steps of 50 keep the four series apart:
 * 0 to 39, 50 to 89, 100 to 139 and 150 to 189. With more than 50 stars the series would run into
 * each other, and places would begin to depend on sizes.
 */
const stars = Array.from({ length: 40 }, (_, i) => {
  // Keeps the middle of a star 14 units from the edges of the card, which is 300 by 380.
  const [x, y, size] = [between(14, 286, i), between(14, 366, i + 50), between(3, 10, i + 100)]
  return sparkle(x, y, size, `fill="#fff" opacity="${between(0.2, 0.65, i + 150)}"`)
}).join('')

/**
 * Drawn for the top left. The card mirrors it into the other corners by matrices that hold its
 * width and height: with 300 - x the stone at 17 moves to 283, with 380 - y to 363. If the card
 * changes its size, those numbers must change too.
 */
const corner = `<path d="M8 66V30Q8 8 30 8H66" fill="none" stroke="url(#gold)" stroke-width="4" stroke-linecap="round"/>${stone('magenta', 17, 17, 6, 1.4)}`

/** The rocket stands in the light at its top, words below. Phones stretch it a little. */
const card = `
  <defs>
    <radialGradient id="space" gradientUnits="userSpaceOnUse" cx="150" cy="112" r="300"><stop offset="0" stop-color="#5b3df0"/><stop offset="0.3" stop-color="#2e1a8f"/><stop offset="0.65" stop-color="#15104a"/><stop offset="1" stop-color="#0a0a26"/></radialGradient>
    <radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="150" cy="112" r="190"><stop offset="0.1" stop-color="#9fe9ff" stop-opacity="0.32"/><stop offset="1" stop-color="#7c6ef9" stop-opacity="0"/></radialGradient>
  </defs>
  <rect width="300" height="380" rx="24" fill="url(#space)"/>
  <g fill="url(#beam)">${around(
    14,
    150,
    112,
    polygon([
      [150, 112],
      [134, -90],
      [166, -90],
    ]),
  )}</g>
  ${lamp('stage', 150, 112, 100, '#50e0ff', 0.3)}${lamp('left', 60, 350, 130, '#ff5aa8', 0.28)}${lamp('right', 262, 330, 110, '#22b8ff', 0.2)}
  ${stars}
  <rect x="2" y="2" width="296" height="376" rx="22.500" fill="none" stroke="#3a1c00" stroke-width="4"/>
  <rect x="2" y="2" width="296" height="376" rx="22.500" fill="none" stroke="url(#gold)" stroke-width="2.600"/>
  ${['', 'matrix(-1 0 0 1 300 0)', 'matrix(1 0 0 -1 0 380)', 'matrix(-1 0 0 -1 300 380)'].map((place) => `<g transform="${place}">${corner}</g>`).join('')}`

/**
 * Layers from the outside in: a dark rim, gold, the coloured face, then light from above and shade
 * below over the same shape. Each radius is half the height, 46 / 2 = 23, 44 / 2 = 22 and 38 / 2 =
 * 19, so the ends stay round. The face begins 3 units inside the gold, and that is the width of
 * the golden rim.
 */
const button = `
  <linearGradient id="lit" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.6"/><stop offset="0.5" stop-color="#fff" stop-opacity="0.05"/><stop offset="1" stop-color="#000" stop-opacity="0.25"/></linearGradient>
  <linearGradient id="face" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#7a3bff"/><stop offset="0.5" stop-color="#d62fb4"/><stop offset="1" stop-color="#ff3f7f"/></linearGradient>
  <rect x="1" y="1" width="178" height="46" rx="23" fill="#3a1c00"/><rect x="2" y="2" width="176" height="44" rx="22" fill="url(#gold)"/>
  <rect x="5" y="5" width="170" height="38" rx="19" fill="url(#face)"/><rect x="5" y="5" width="170" height="38" rx="19" fill="url(#lit)"/>
  <rect x="18" y="7.500" width="144" height="9" rx="4.500" fill="#fff" opacity="0.25"/>${sparkle(26, 12, 12)}${sparkle(158, 36, 9)}`

/**
 * On 46 by 16 units. The golden line is 1.3 wide around a path at 1.2, so it begins at 0.55, just
 * inside the dark shape that begins at 0.5.
 */
const pill = `
  <rect x="0.500" y="0.500" width="45" height="15" rx="7.500" fill="#12082e"/>
  <rect x="1.200" y="1.200" width="43.600" height="13.600" rx="6.800" fill="none" stroke="url(#gold)" stroke-width="1.300"/>
  <rect x="7" y="2.400" width="32" height="3" rx="1.500" fill="#fff" opacity="0.14"/>`

/** On 120 units: the reward above, what it is called on the strip below. */
const cell = (rim: 'violet' | 'gold', [top, bottom]: [string, string], light: string, more = '') =>
  svg(
    120,
    `<linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>
    <clipPath id="within"><rect x="6" y="6" width="108" height="108" rx="15"/></clipPath>
    <rect x="2" y="2" width="116" height="116" rx="19" fill="#0a0618"/><rect x="3" y="3" width="114" height="114" rx="18" fill="url(#${rim})"/>
    <g clip-path="url(#within)"><rect width="120" height="120" fill="url(#ground)"/>${lamp('light', 60, 48, 52, light, 0.85)}
    <rect y="81" width="120" height="40" fill="#0a0618" opacity="0.55"/><rect y="80" width="120" height="1.500" fill="url(#${rim})" opacity="0.8"/></g>
    ${more}`,
  )

/** Whoever gave most gets gold. The smaller the cell, the less fits above the reward. */
const mvpCell = (pixels: number, size: number) =>
  cell(
    'gold',
    ['#c4341f', '#5a0a2c'],
    '#ffc93d',
    `${crown('gold', 60, 19, size, 5, { stroke: 1.6, height: size * 0.42 })}${stone('ruby', 60, 15.5, size * 0.1, 1)}
    ${stone('cyan', 6, 80, 5, 1.2)}${stone('cyan', 114, 80, 5, 1.2)}${pixels > 66 ? gleam(18, 24, 16) + gleam(102, 66, 13) : gleam(18, 24, 18)}`,
  )

/** It would have liked to bring something. */
const tears: Picture = {
  width: 220,
  svg: svg(
    200,
    `<g fill="none" stroke="#12163a" stroke-width="8" stroke-linecap="round">
      <path d="M36 58Q48 44 66 44M164 58Q152 44 134 44"/><path d="M44 84Q60 98 76 84M124 84Q140 98 156 84"/></g>
    <path d="M80 132Q100 104 120 132Q100 142 80 132Z" fill="#12163a"/><path d="M90 133Q100 124 110 133Q100 138 90 133Z" fill="#ff6a8a"/>
    ${[58, 142].map((x) => `<path d="M${x - 8} 96V150A10 10 0 0 0 ${x + 10} 150V94Q${x} 100 ${x - 8} 96Z" fill="#7fe0ff" stroke="#2a7fc0" stroke-width="2"/><path d="M${x - 2} 104V146" stroke="#fff" stroke-width="3" stroke-linecap="round"/>`).join('')}`,
  ),
}

/**
 * Sizes are in pixels, while the SVG keeps its own units: the card is 300 wide and saved at 600.
 * For the golden cells the first number is the side, used for the name and three times over for
 * the pixels; the second is the width of the crown on the 120 units of every cell. In the
 * smallest, 26 of 120 units on a side of 66 come to about 14.
 */
export const drawings: Drawing[] = [
  { path: `${folder}/card_bg.png`, width: 600, height: 760, svg: svg(300, card, 380), fewColours: true },
  { path: `${folder}/ic_treasure_box_btn.webp`, width: 540, height: 144, svg: svg(180, button, 48), photo: true },
  { path: `${folder}/ic_treasure_box_score_bg.webp`, width: 184, height: 64, svg: svg(46, pill, 16), photo: true },
  {
    path: `${folder}/ic_treasure_box_item_bg_120.webp`,
    width: 360,
    svg: cell('violet', ['#3a3fd0', '#1a1255'], '#8fd8ff', gleam(18, 22, 13)),
    photo: true,
  },
  ...(
    [
      [120, 34],
      [90, 32],
      [66, 26],
    ] as const
  ).map(([side, size]) => ({
    path: `${folder}/ic_treasure_box_mvp_item_bg_${side}.webp`,
    width: side * 3,
    svg: mvpCell(side, size),
    photo: true,
  })),
  collage({
    path: `${folder}/ic_red_rain_reward_cry.webp`,
    width: 360,
    things: [
      ['halo', 360, 180, 180],
      ['smoke', 90, 132, 312, { alpha: 0.8 }],
      ['smoke', 96, 226, 310, { alpha: 0.8 }],
      ['rocket', 360, 180, 172],
      ['tears', 148, 180, 176],
    ],
    // Made only when the file is rendered, under the names the things above use; the smoke is made
    // once and placed twice. The face isn't part of the sculpture: its 200 units are shrunk to 148
    // around (180, 176), which puts the eyes at about x = 150 and 210. Another turn, tilt or width
    // of the rocket shifts what lies beneath, and the tears have to be moved to match.
    pictures: async () => ({
      rocket: await sculpture(
        rocket({
          paint: [
            [0.35, 0.42, 0.72],
            [0.4, 0.48, 0.8],
            [0.5, 0.6, 0.9],
          ],
          trim: [0.24, 0.28, 0.6],
          fins: 0.95,
          hasFace: true,
        }),
        { width: 360, height: 360, turn: 45, tilt: 4, across: 2.75 },
      ),
      tears,
      smoke: glow('#c9d4f5', 0.9, '#6a78b8', 160),
      halo: glow('#6a78d8', 0.6, '#3d3b8f'),
    }),
  }),
]
