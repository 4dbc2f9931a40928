/*
 * Puts together four guide pictures as collages, one for each entry of `pages`. An entry holds
 * markup for its flat parts, such as bars, buttons and rings, and a list of pictures to place over
 * them; the final map adds the panel behind and loads the pictures. Coordinates are in units on a
 * width of 600. `pages` is evaluated on load and calls the helpers at once, so these constants
 * have to stand above it.
 */
import { collage, type Thing } from '../collage'
import { emoji, glow, star } from '../glow'
import { type Drawing, type Picture, svg } from '../style'
import { card, cardSize } from './coupleCards'
import { openPlace } from './coupleIcons'
import { drawHeart, levels } from './hearts'

/** The page of a couple in four pictures without words: lines stand for texts. 600 units are as wide as the page. */
const WIDTH = 600

/**
 * The same for every page but for its height. The 9 units on each side leave room for the outer
 * half of the stroke.
 */
const panel = (height: number) => `
  <linearGradient id="edge" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#ff6ab4"/><stop offset="0.5" stop-color="#8f6bff"/><stop offset="1" stop-color="#28c8f0"/></linearGradient>
  <rect x="9" y="9" width="${WIDTH - 18}" height="${height - 18}" rx="28" fill="#06202c" stroke="url(#edge)" stroke-width="3"/>`

/**
 * Placed by its upper left corner, whereas `button` and `ring` are placed by their centre.
 */
const text = (x: number, y: number, width: number, opacity = 0.8) =>
  `<rect x="${x}" y="${y}" width="${width}" height="13" rx="6.500" fill="#fff" opacity="${opacity}"/>`

/**
 * `sign` has to be drawn around (0, 0) as open lines, since it is moved to the centre and gets a
 * stroke but no fill.
 */
const button = (x: number, y: number, sign: string, isFull = true) =>
  `<rect x="${x - 58}" y="${y - 26}" width="116" height="52" rx="26" ${isFull ? 'fill="#d9267f"' : 'fill="none" stroke="#ff6ab4" stroke-width="3"'}/>
  <g transform="translate(${x} ${y})" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round">${sign}</g>`

const plus = '<path d="M0-11V11M-11 0H11"/>'
const swap = '<path d="M-17-7H15L7-15M17 8H-15L-7 16"/>'
const cross = '<path d="M-9-9L9 9M9-9L-9 9"/>'

const ring = (x: number, y: number, radius: number, colour: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}" stroke="#fff" stroke-opacity="0.8" stroke-width="3"/>`

/**
 * Centres of the three cards. They are 189 apart and a card is 168 wide, which leaves gaps of 21
 * and a margin of 27 at both ends.
 */
const columns = [111, 300, 489]
/**
 * Matched to `columns` by index, so a further column needs a further colour.
 */
const discs = ['#ffb45e', '#6fc3ff', '#b98cff']

/**
 * The inner `svg` scales the card from 208 × 280 to 168 × 226, and the clip inside it counts in
 * card units, hence the radius of 24. The card's ids occur three times, but with equal
 * definitions, so it doesn't matter which one is found.
 */
const cards = `<clipPath id="card-edge"><rect width="${cardSize.width}" height="${cardSize.height}" rx="24"/></clipPath>${columns
  .map(
    (
      x,
      i,
    ) => `<svg x="${x - 84}" y="64" width="168" height="226" viewBox="0 0 ${cardSize.width} ${cardSize.height}"><g clip-path="url(#card-edge)">${card}</g></svg>
    ${text(x - 42, 84, 84)}${ring(x, 152, 46, discs[i] ?? '')}${text(x - 32, 208, 64, 0.7)}`,
  )
  .join('')}`

/**
 * `ground` leaves out the panel, which is added when the page is drawn.
 */
type Page = { height: number; ground: string; things: Thing[] }

/**
 * The order gives the numbers in the file names. On the last page the bar ends at 52 + 330 = 382,
 * where its knob and the winged heart stand too; they have to move together.
 */
const pages: Page[] = [
  {
    height: 210,
    ground: `<g transform="translate(32 49) scale(0.56)">${openPlace}</g>${text(172, 76, 190)}${text(172, 102, 224, 0.45)}${text(172, 126, 150, 0.45)}${button(494, 105, plus)}`,
    things: [['hand', 74, 520, 158]],
  },
  {
    height: 450,
    ground: `${text(36, 34, 160)}${cards}${ring(78, 368, 42, '#ff8fb8')}${text(144, 346, 150)}${text(144, 374, 210, 0.45)}${button(510, 368, plus)}`,
    things: [
      ['woman', 84, 111, 154],
      ['man', 84, 300, 154],
      ['redhead', 84, 489, 154],
      ...columns.map((x): Thing => ['winged', 70, x, 258]),
      ['curly', 76, 78, 370],
      ['winged', 66, 404, 368],
    ],
  },
  {
    height: 210,
    ground: `${ring(88, 105, 48, '#6fc3ff')}${text(160, 78, 130)}${text(160, 106, 90, 0.45)}${button(372, 105, swap)}${button(506, 105, cross, false)}`,
    things: [
      ['man', 88, 88, 107],
      ['winged', 56, 126, 142],
      ['hand', 74, 528, 158],
    ],
  },
  {
    height: 210,
    ground: `<linearGradient id="way" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#ff9fd0"/><stop offset="1" stop-color="#ff3f8f"/></linearGradient>
      <rect x="52" y="160" width="496" height="14" rx="7" fill="#fff" opacity="0.15"/><rect x="52" y="160" width="330" height="14" rx="7" fill="url(#way)"/><circle cx="382" cy="167" r="13" fill="#fff"/><circle cx="382" cy="167" r="7" fill="#ff3f8f"/>`,
    things: [
      ['shine', 180, 510, 88],
      ['glass', 78, 70, 94],
      ['star', 30, 72, 96],
      ['rose', 88, 166, 93],
      ['ruby', 98, 270, 92],
      ['winged', 120, 382, 88],
      ['crowned', 130, 510, 88],
      ['star', 36, 554, 44],
    ],
  },
]

const faces = {
  woman: '1f469-1f3fc',
  man: '1f468-1f3fc',
  redhead: '1f469-1f3fb-200d-1f9b0',
  curly: '1f468-1f3fd-200d-1f9b1',
  hand: '1f446',
}

/**
 * Rendered at 1.8 points per unit: 1080 wide, and 378 high for a page of 210.
 */
export const drawings: Drawing[] = pages.map(({ height, ground, things }, i) =>
  collage({
    path: `server/art/pairs/guide_cp_level_0${i + 1}.webp`,
    width: WIDTH,
    height,
    pixels: WIDTH * 1.8,
    things: [['ground', [WIDTH, height], WIDTH / 2, height / 2], ...things],
    pictures: async () => {
      // The panel comes before the page's own markup, or it would cover it.
      const pictures: Record<string, Picture> = {
        ground: { width: WIDTH * 1.8, height: height * 1.8, svg: svg(WIDTH, panel(height) + ground, height) },
        shine: glow('#ff8fcb', 0.8, '#ff4f9f', 160),
        star: star('#ffffff', 80),
      }
      // Loads every level for every page, one after the other. A face with the name of a level
      // would replace it, since faces are added afterwards.
      for (const { name } of levels) pictures[name] = await drawHeart(name, 180)
      for (const [name, code] of Object.entries(faces)) pictures[name] = await emoji(code, 160)
      return pictures
    },
  }),
)
