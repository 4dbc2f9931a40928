/*
 * Paints the picture of one game, 618 by 456, as WebP, or gives undefined for a name that has no
 * entry in the table. An entry holds plain data: colours, emoji with their places, and SVG
 * fragments built by small helpers when the module loads. The things are cut out, turned and
 * shadowed side by side, then stacked in their listed order between the back and the front
 * drawing. Depth comes from that order alone.
 */
import sharp from 'sharp'
import { backdrop, clip, cutOut, type Palette, type Placed, softShape, turnBy } from '../scene'

const WIDTH = 618
const HEIGHT = 456

/** `front` is drawn over the things, as the inside of an SVG. The first thing lies at the back. */
type GamePoster = { colours: Palette; turn?: number; back?: string; things: Placed[]; front?: string }

/**
 * A band of water from about `y` down to the lower edge. Each crest is 120 wide and swings 13
 * above and below `y`, as a quadratic curve reaches half the height of its control point. Seven
 * make 840, so with `shift` 50 the band runs from -110 to 730; past 162 it would end before the
 * right edge at 618.
 */
const wave = (y: number, colour: string, shift = 0) => {
  const crests = Array.from({ length: 7 }, () => 'q 30 -26 60 0 t 60 0').join(' ')
  return `<path d="M${-60 - shift} ${y} ${crests} V${HEIGHT} H${-60 - shift} Z" fill="${colour}"/>`
}
const tile = (x: number, y: number, colour: string) =>
  `<rect x="${x}" y="${y}" width="150" height="150" rx="26" fill="${colour}"/><rect x="${x + 26}" y="${y + 26}" width="98" height="98" rx="20" fill="#fff" opacity="0.86"/>`

/**
 * Four tiles, 18 apart, turned about 309 228, the middle of the picture.
 */
const board = (turn: number) =>
  `<g transform="rotate(${turn} 309 228)">${tile(150, 70, '#2fb457')}${tile(318, 70, '#f7b928')}${tile(150, 238, '#e8453c')}${tile(318, 238, '#2b8cf0')}</g>`

const posters: Record<string, GamePoster> = {
  'fruit-slots': {
    colours: ['#5b0f6e', '#ff3f8e', '#ffd9f0'],
    things: [
      { emoji: '🍇', size: 190, x: 112, y: 128, turn: -14 },
      { emoji: '🍋', size: 180, x: 510, y: 118, turn: 16 },
      { emoji: '🎰', size: 330, x: 309, y: 236 },
      { emoji: '🍒', size: 196, x: 108, y: 344, turn: -8 },
      { emoji: '🍉', size: 190, x: 516, y: 348, turn: 10 },
      { emoji: '🪙', size: 84, x: 400, y: 414, turn: 12 },
      { emoji: '🪙', size: 66, x: 236, y: 420, turn: -18 },
    ],
  },
  'pirate-king': {
    colours: ['#04334a', '#12a4ae', '#ffe9a8'],
    turn: 9,
    back: wave(330, '#0b6f86', 30),
    things: [
      { emoji: '🏴‍☠️', size: 250, x: 150, y: 168, turn: -10 },
      { emoji: '🦜', size: 250, x: 476, y: 176, turn: 6 },
      { emoji: '💰', size: 230, x: 300, y: 292 },
      { emoji: '👑', size: 150, x: 300, y: 128, turn: -6 },
      { emoji: '⚓', size: 130, x: 524, y: 366, turn: 18 },
      { emoji: '💎', size: 104, x: 110, y: 372, turn: -14 },
    ],
    front: wave(424, '#0fb3bd'),
  },
  ludo106: {
    colours: ['#3a1f8f', '#8c5cf0', '#e9dcff'],
    back: board(-8),
    things: [
      { emoji: '🏆', size: 190, x: 500, y: 140, turn: 12 },
      { emoji: '🎲', size: 250, x: 262, y: 244, turn: -10 },
      { emoji: '🎲', size: 168, x: 430, y: 342, turn: 20 },
      { emoji: '🪙', size: 90, x: 110, y: 356, turn: -14 },
    ],
  },
  newludo: {
    colours: ['#0d5c3a', '#3fbf74', '#f2ffd9'],
    back: board(6),
    things: [
      { emoji: '👑', size: 170, x: 116, y: 130, turn: -14 },
      { emoji: '🎲', size: 270, x: 330, y: 250, turn: 12 },
      { emoji: '🪙', size: 96, x: 512, y: 360, turn: 14 },
    ],
  },
  kano: {
    colours: ['#0a7fa8', '#5fe0d3', '#f4ffe0'],
    turn: 4,
    back: `<path d="M0 150 Q110 84 230 138 T470 118 T618 142 V240 H0Z" fill="#2f9d57"/>${wave(226, '#1490b4', 20)}${wave(276, '#18a9c4', 50)}`,
    things: [
      { emoji: '🌲', size: 170, x: 84, y: 124 },
      { emoji: '🌲', size: 130, x: 180, y: 128 },
      { emoji: '🌴', size: 180, x: 540, y: 112, turn: 5 },
      { emoji: '🛶', size: 400, x: 306, y: 276, turn: -6 },
      { emoji: '🦆', size: 96, x: 536, y: 300 },
      { emoji: '🏁', size: 120, x: 402, y: 108, turn: 6 },
    ],
    front: `${wave(376, '#2cc5d6', 10)}${wave(416, '#7fe9e6', 44)}`,
  },
}

/**
 * An empty `inside` still gives a full-sized transparent layer, so posters without `back` or
 * `front` need no branch of their own.
 */
const drawing = (inside: string) =>
  Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">${inside}</svg>`)

/** In colour, over its own shadow. */
async function draw(thing: Placed) {
  const pixels = await turnBy(thing.turn ?? 0, await cutOut(thing.emoji, thing.size))
  // Made from pixels that are already turned, so the shadow has the same tilt. It falls 6 to the
  // right and 16 down: a thing at 309, 236 has its shadow at 315, 252.
  const shadow = await clip(WIDTH, await softShape(pixels), { x: thing.x + 6, y: thing.y + 16 }, HEIGHT)
  return [...shadow, ...(await clip(WIDTH, pixels, thing, HEIGHT))]
}

/** What a game looks like among the others. */
export async function drawGamePoster(name: string): Promise<Buffer | undefined> {
  // A bare lookup would also find inherited members, so a name like 'constructor' would give a
  // function instead of undefined.
  const poster = Object.hasOwn(posters, name) ? posters[name] : undefined
  if (!poster) return undefined
  const { back = '', colours, front = '', things, turn } = poster
  // The results keep the order of `things`, whichever is ready first, and so the first one stays
  // at the back.
  const layers = await Promise.all(things.map(draw))
  return sharp(backdrop(WIDTH, HEIGHT, colours, [[309, 210, 300, 0.75]], turn))
    .composite([{ input: drawing(back) }, ...layers.flat(), { input: drawing(front) }])
    .removeAlpha()
    .webp({ quality: 84, effort: 2, smartSubsample: true })
    .toBuffer()
}
