/*
 * Makes the pouch pictures of the app. Pouches and coins are sculpted once for each width and kept
 * by drawTreasure, which other modules call as well. The collages lay them over a halo and put
 * stars or a face on top, while the card, the button and the cross are plain SVG. Collages fetch
 * their pictures through a function, so sculpting begins when one is drawn and not when the list
 * is built.
 */
import { coinColours, upright } from './coins'
import { collage } from './collage'
import { glow, star } from './glow'
import { ring } from './light'
import { gleam, lamp } from './plaque'
import { coin, type PouchLook, pouch } from './sculpt/pouch'
import { sculpture } from './sculpt/sculpt'
import { around, type Drawing, type Picture, polygon, solid, svg } from './style'

const folder = 'assets/images/pouch'

/**
 * Colours are red, green and blue from 0 to 1. Because satisfies checks the entries without
 * widening their type, drawTreasure accepts exactly these names and the coin.
 */
const looks = {
  red: { velvet: [0.72, 0.02, 0.12], sheen: [1, 0.3, 0.35] },
  violet: {
    velvet: [0.3, 0.03, 0.72],
    sheen: [0.8, 0.4, 1],
    stones: [
      [0.1, 0.8, 1],
      [1, 0.15, 0.5],
      [0.1, 0.9, 0.5],
    ],
  },
  empty: { velvet: [0.34, 0.33, 0.6], sheen: [0.62, 0.62, 0.95], isEmpty: true },
} satisfies Record<string, PouchLook>

/**
 * Holds promises, not finished pictures: whoever asks while a pouch is still being sculpted gets
 * the same work instead of starting it again.
 */
const drawn = new Map<string, Promise<Picture>>()

/** A pouch or a coin, from the front. Banners and cards show them too. */
export function drawTreasure(what: keyof typeof looks | 'coin', width: number): Promise<Picture> {
  // The width belongs to the key, so "red 336" for the bag and "red 200" for a banner are two
  // sculptures.
  const key = `${what} ${width}`
  // A square view from the front; the empty pouch is tilted a little more. The coin takes this
  // view too and overrides turn, tilt and across, which works because its own values come after
  // the spread.
  const view = { width, height: width, tilt: what === 'empty' ? 18 : 14, turn: 0, across: 2.45, sweep: -0.42 }
  // Sculpts when nothing is kept under the key. The coin has to be told apart first, since looks
  // has no entry for it.
  const picture =
    drawn.get(key) ??
    (what === 'coin'
      ? sculpture(coin, { ...view, turn: -22, tilt: 8, across: 2.15 })
      : sculpture(pouch(looks[what]), view))
  // Stored before anything is awaited, so the very next call already finds it. If it was there
  // before, the same promise is put back.
  drawn.set(key, picture)
  return picture
}

/** Nobody could be angry with it. */
const sadFace: Picture = {
  width: 200,
  svg: svg(
    200,
    `<g fill="none" stroke="#12102a" stroke-width="6" stroke-linecap="round">
      <path d="M42 66Q52 56 66 56M158 66Q148 56 134 56"/><path d="M80 128Q100 108 120 128"/></g>
    ${[58, 142].map((x) => `<ellipse cx="${x}" cy="88" rx="12" ry="15" fill="#12102a"/><circle cx="${x - 4}" cy="82" r="5" fill="#fff"/><circle cx="${x + 4}" cy="94" r="2.500" fill="#fff"/>`).join('')}
    <path d="M150 106C156 118 162 124 162 132A11 11 0 0 1 140 132C140 124 146 118 150 106Z" fill="#8fe4ff" stroke="#1a6fa8" stroke-width="2"/><circle cx="147" cy="131" r="3" fill="#fff"/>`,
  ),
}

/** "Aç" stands on it, or the time that is left. */
const button = `
  <radialGradient id="disc" cx="0.4" cy="0.3" r="0.8"><stop offset="0" stop-color="#fff6b8"/><stop offset="0.45" stop-color="#ffd23d"/><stop offset="1" stop-color="#f08a0c"/></radialGradient>
  <linearGradient id="shine" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.85"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
  <circle cx="100" cy="100" r="98" fill="#5a2600"/>
  ${ring(90, 13, ['#fff7c4', '#ffc02a', '#b35c00', '#ffd95a', '#fffbe0', '#d98a0a', '#8f4600', '#ffc93d'], -0.12)}
  <circle cx="100" cy="100" r="82" fill="url(#disc)" stroke="#a34d00" stroke-width="3"/>
  <circle cx="100" cy="100" r="73" fill="none" stroke="#fff3b0" stroke-width="2" opacity="0.7"/>
  <ellipse cx="100" cy="56" rx="54" ry="27" fill="url(#shine)"/>`

/**
 * The ring is 5 wide around a radius of 46 and so reaches 48.5 of 50; a wider one would soon be
 * cut off at the edge.
 */
const cross = `
  <circle cx="50" cy="50" r="46" fill="#1c0a2e" fill-opacity="0.85" stroke="url(#gold)" stroke-width="5"/>
  <path d="M34 34L66 66M66 34L34 66" stroke="#fff3d0" stroke-width="8" stroke-linecap="round"/>`

/**
 * Name of the picture, size and centre, on 400 units. Whoever spreads these into its things also
 * has to offer a picture called star.
 */
const gleams: [string, number, number, number][] = [
  ['star', 88, 92, 96],
  ['star', 64, 312, 150],
  ['star', 54, 106, 274],
]

/**
 * The halo's centre is 10 lower than the bag's, so more light shows beneath it. At 392 of 400
 * units the bag takes about 329 of the 336 pixels, so the sculpture is shrunk slightly rather than
 * enlarged.
 */
const bag = (name: string, what: 'red' | 'violet', light: [string, string]) =>
  collage({
    path: `${folder}/${name}.webp`,
    width: 400,
    pixels: 336,
    things: [['halo', 400, 200, 210], ['bag', 392, 200, 200], ...gleams],
    pictures: async () => ({
      bag: await drawTreasure(what, 336),
      halo: glow(light[0], 0.9, light[1]),
      star: star('#ffffff', 80),
    }),
  })

/** Three swags of velvet with a golden fringe, and a tassel where they meet. */
const swag = (x: number, width: number, depth: number) => {
  const right = x + width
  // A curve without its starting point, so it can follow both the outline of the cloth and a plain
  // move to (x, 12). It does not hang down to depth: the middle is at a quarter of 12 plus three
  // quarters of depth, which makes 81 for a depth of 104.
  const edge = `C${x + width * 0.2} ${depth} ${right - width * 0.2} ${depth} ${right} 12`
  // The same curve, hung less deep: with 0.3 of 104 a fold reaches about 26, well above the hem.
  const folds = [0.3, 0.55, 0.8]
    .map(
      (share) =>
        `<path d="M${x} 12C${x + width * 0.2} ${depth * share} ${right - width * 0.2} ${depth * share} ${right} 12" fill="none" stroke="#ff6a8a" stroke-opacity="0.35" stroke-width="3"/>`,
    )
    .join('')
  // The cloth begins at -4, above the picture, so no upper edge shows. The hem is drawn three
  // times on one line: brown 9 wide, gold 6 wide, which leaves a brown rim of 1.5 on both sides,
  // and light dashes as the fringe.
  return `<path d="M${x} -4V12${edge}V-4Z" fill="url(#velvet)"/>${folds}
    <path d="M${x} 12${edge}" fill="none" stroke="#3a1c00" stroke-width="9"/><path d="M${x} 12${edge}" fill="none" stroke="url(#gold)" stroke-width="6"/>
    <path d="M${x} 12${edge}" fill="none" stroke="#fff6c8" stroke-width="1.500" stroke-dasharray="3 5"/>`
}

/**
 * Set at 120 and 332, where the side swags end and the middle one begins, and drawn after them to
 * cover the joints.
 */
const tassel = (x: number) =>
  solid(
    'gold',
    `<path d="M${x - 5} 22L${x - 10} 58Q${x} 63 ${x + 10} 58L${x + 5} 22Z"/><circle cx="${x}" cy="17" r="10"/>`,
    2,
  )

/** Above the pouch: light rises from where it lies, and ends softly below. */
const cardTop = `
  <defs>
    <linearGradient id="velvet" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#5a0322"/><stop offset="0.6" stop-color="#d3123f"/><stop offset="1" stop-color="#8a0a2c"/></linearGradient>
    <radialGradient id="stage" gradientUnits="userSpaceOnUse" cx="226" cy="215" r="300"><stop offset="0" stop-color="#ffb23d"/><stop offset="0.3" stop-color="#e0344f"/><stop offset="0.62" stop-color="#7a1470"/><stop offset="1" stop-color="#2a0a4a"/></radialGradient>
    <radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="226" cy="215" r="290"><stop offset="0.1" stop-color="#fff3b0" stop-opacity="0.8"/><stop offset="1" stop-color="#ffb01a" stop-opacity="0"/></radialGradient>
    <linearGradient id="falling" x1="0" y1="0" x2="0" y2="1"><stop offset="0.7" stop-color="#fff"/><stop offset="0.98" stop-color="#000"/></linearGradient>
    <mask id="soft"><rect width="452" height="295" fill="url(#falling)"/></mask>
  </defs>
  <g mask="url(#soft)"><rect width="452" height="295" fill="url(#stage)"/>
    <g fill="url(#beam)">${around(
      18,
      226,
      215,
      polygon([
        [226, 215],
        [210, -90],
        [242, -90],
      ]),
    )}</g>
    ${lamp('heart', 226, 215, 130, '#ffe08a', 0.9)}
  </g>
  ${coinColours}
  ${upright(52, 176, 22, -20)}${upright(398, 168, 24, 18)}${upright(96, 112, 14, 26, 0.5)}${upright(352, 106, 15, -30, 0.6)}${upright(30, 112, 11, 12, 0.7)}${upright(424, 112, 10, -14, 0.5)}
  ${swag(-70, 190, 104)}${swag(332, 190, 104)}${swag(120, 212, 84)}${tassel(120)}${tassel(332)}
  ${gleam(150, 130, 34)}${gleam(310, 148, 26)}${gleam(76, 206, 22)}${gleam(374, 212, 30)}${gleam(226, 98, 20)}`

/**
 * The card is drawn on 452 × 295 units and comes out at twice that. Its swags and tassels mirror
 * each other around 226, half its width, so a change on one side needs its match on the other.
 */
export const drawings: Drawing[] = [
  bag('bag_lv1', 'red', ['#ff8a3d', '#ff2f5f']),
  bag('bag_lv4', 'violet', ['#ff6ae0', '#7a3bff']),
  collage({
    path: `${folder}/coin_large.webp`,
    width: 400,
    pixels: 336,
    things: [
      ['halo', 400, 200, 200],
      ['coin', 120, 70, 268, { turn: -24 }],
      ['coin', 104, 330, 284, { turn: 20 }],
      ['coin', 290, 200, 186],
      ['star', 110, 118, 92],
      ['star', 70, 300, 232],
    ],
    // One coin, sculpted once and placed three times: two small ones turned apart, then the large
    // one, which overlaps them. At 290 units that one needs about 244 pixels, so a width of 300 is
    // enough.
    pictures: async () => ({
      coin: await drawTreasure('coin', 300),
      halo: glow('#ffb52e', 0.9, '#ff5a1f'),
      star: star('#ffffff', 100),
    }),
  }),
  collage({
    path: `${folder}/unlucky.webp`,
    width: 400,
    pixels: 336,
    things: [
      ['halo', 400, 200, 230],
      ['bag', 440, 200, 176],
      ['face', 250, 200, 262],
    ],
    // The face is a picture of its own, placed last and lower than the bag's centre so that it
    // lies on the belly. The bag is 440 units on a canvas of 400, so its picture reaches 20 past
    // the left and right edges.
    pictures: async () => ({
      bag: await drawTreasure('empty', 380),
      face: sadFace,
      halo: glow('#7d84c8', 0.6, '#3d3b8f'),
    }),
  }),
  { path: `${folder}/card_top.webp`, width: 904, height: 590, svg: svg(452, cardTop, 295), photo: true },
  { path: `${folder}/open_btn.webp`, width: 276, svg: svg(200, button), photo: true },
  { path: `${folder}/close.png`, width: 90, svg: svg(100, cross) },
]
