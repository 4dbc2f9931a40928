/*
 * Paints one of four fixed pictures, 540 by 810, chosen by name. Each entry pairs a function that
 * writes the background as SVG shapes with a list of emojis laid over it. The functions share bar,
 * which stands for a line of text wherever words would be. Positions in the emoji lists are tied
 * by hand to the shapes of their background, so the two have to be changed together.
 */
import sharp from 'sharp'
import { type Placed, place } from './scene'

const [WIDTH, HEIGHT] = [540, 810]

/**
 * Corners rounded by half the height give the bar round ends.
 */
const bar = (x: number, y: number, width: number, colour: string, height = 14) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${height / 2}" fill="${colour}"/>`

/** A slip of paper on a table, with lines for words. */
function receipt(): string {
  // The torn lower edge, from right to left: 410,690, then 379,704, then 348,690, down to 100,690.
  // The paper and its shadow use the same points.
  const teeth = Array.from({ length: 11 }, (_, i) => `L${425 - i * 31 - 15},${690 + (i % 2 ? 14 : 0)}`).join(' ')
  // Each row is a long bar on the left, 130, 154 and 178 wide, and a short one for the price at
  // 354.
  const lines = [330, 372, 414].map((y, i) => bar(126, y, 130 + 24 * i, '#b9c2c9') + bar(354, y, 58, '#8d99a3'))
  return `<defs><linearGradient id="table" x2="0.4" y2="1"><stop stop-color="#8a5a3b"/><stop offset="1" stop-color="#4c2d1c"/></linearGradient></defs>
    <rect width="100%" height="100%" fill="url(#table)"/>
    <g transform="rotate(-4 270 405)">
      <path d="M110,86 H440 V690 ${teeth} L95,690 V86 Z" fill="#000" opacity="0.35"/>
      <path d="M100,76 H430 V684 ${teeth} L100,690 Z" fill="#f7f5ef"/>
      ${bar(170, 232, 200, '#6b7780', 18)}${bar(205, 266, 130, '#b9c2c9')}
      ${lines.join('')}
      <path d="M126,462 H412" stroke="#8d99a3" stroke-width="3" stroke-dasharray="8 7"/>
      ${bar(126, 492, 110, '#3d4850', 22)}${bar(322, 492, 90, '#3d4850', 22)}
      ${Array.from({ length: 34 }, (_, i) => `<rect x="${130 + i * 8.3}" y="566" width="${2 + ((i * 7) % 4)}" height="70" fill="#3d4850"/>`).join('')}
    </g>`
}

/** A room on a phone, where nothing moves any more. */
function frozenRoom(): string {
  const seats = Array.from({ length: 8 }, (_, i) => {
    // Two rows of four: seat 5 lies in the second row at 210,390.
    const [x, y] = [90 + (i % 4) * 120, 250 + Math.floor(i / 4) * 140]
    return `<circle cx="${x}" cy="${y}" r="42" fill="#fff" opacity="0.12"/>${bar(x - 28, y + 56, 56, '#ffffff55', 10)}`
  })
  // The last rectangle tints the whole room pale blue. Emojis are composited afterwards and keep
  // their own colours.
  return `<defs><linearGradient id="room" x2="0.5" y2="1"><stop stop-color="#2b1c66"/><stop offset="1" stop-color="#08203a"/></linearGradient></defs>
    <rect width="100%" height="100%" fill="url(#room)"/>
    ${bar(32, 60, 190, '#ffffffaa', 22)}${bar(32, 96, 110, '#ffffff55')}${seats.join('')}
    ${[560, 600, 640].map((y, i) => bar(32, y, 300 - 60 * i, '#ffffff44', 18)).join('')}
    ${bar(32, 730, 476, '#ffffff22', 44)}
    <rect width="100%" height="100%" fill="#9fdcff" opacity="0.16"/>`
}

/** A chat on a phone that is full of links. */
function linksEverywhere(): string {
  // One width for each bubble, and as many as there are emojis in the "links" entry, since each
  // emoji sits beside a bubble.
  const widths = [300, 230, 318, 190, 280, 250]
  const bubbles = widths.map((width, i) => {
    // Steps of 96 leave 18 between bubbles 78 high; the last one ends at 708, within the 810 of
    // the picture.
    const y = 150 + i * 96
    return `<rect x="24" y="${y}" width="${width + 96}" height="78" rx="22" fill="#fff"/>
      ${bar(44, y + 18, width, '#2f7cf6', 16)}<rect x="44" y="${y + 38}" width="${width}" height="3" fill="#2f7cf6"/>
      ${bar(44, y + 52, width * 0.6, '#c3ccd4', 11)}`
  })
  return `<rect width="100%" height="100%" fill="#dfe7ee"/><rect width="100%" height="118" fill="#1d8a6b"/>
    ${bar(96, 48, 170, '#ffffffdd', 20)}${bar(96, 80, 90, '#ffffff88', 12)}${bubbles.join('')}`
}

/** A sofa in the evening. */
const sofa =
  () => `<defs><linearGradient id="wall" x2="0.3" y2="1"><stop stop-color="#ffb38a"/><stop offset="1" stop-color="#b7487a"/></linearGradient></defs>
  <rect width="100%" height="100%" fill="url(#wall)"/><circle cx="430" cy="150" r="120" fill="#ffe9b8" opacity="0.45"/>
  <rect x="-20" y="470" width="580" height="260" rx="60" fill="#4a2f7d"/><rect x="-20" y="640" width="580" height="200" rx="40" fill="#5d3d99"/>
  <rect x="262" y="490" width="6" height="150" fill="#3a2466"/>`

/**
 * The first bubble reaches from 150 to 228, so 188 is about its middle. The step of 96 must stay
 * equal to the one in linksEverywhere.
 */
const beside = (emoji: string, i: number): Placed => ({ emoji, size: 54, x: 478, y: 188 + i * 96 })

/**
 * Things are painted in list order: the glasses come after the cat, the hourglass after the faces.
 * The faces in "frozen" repeat the x and y of the upper row of seats.
 */
const photos = new Map<string, { back: () => string; things: Placed[] }>([
  ['receipt', { back: receipt, things: [{ emoji: '🪙', size: 84, x: 262, y: 170 }] }],
  ['links', { back: linksEverywhere, things: ['💰', '🎁', '🔥', '💎', '👇', '🤑'].map(beside) }],
  [
    'cat',
    {
      back: sofa,
      things: [
        { emoji: '🐱', size: 400, x: 270, y: 450 },
        { emoji: '🕶️', size: 300, x: 270, y: 440 },
      ],
    },
  ],
  [
    'frozen',
    {
      back: frozenRoom,
      things: [
        ...['👩', '🧔', '👱', '🧑'].map((emoji, i) => ({ emoji, size: 78, x: 90 + i * 120, y: 250 })),
        { emoji: '⏳', size: 130, x: 270, y: 420 },
      ],
    },
  ],
])

/** What people send to the staff: the "receipt" of a purchase, a "frozen" room; a "cat" and "links" to be approved. */
export async function drawSupportPhoto(name: string): Promise<Buffer | undefined> {
  // A map finds only its own entries, so a name such as "constructor" gives undefined.
  const photo = photos.get(name)
  if (!photo) return undefined
  // The percentages in the backgrounds are measured against this width and height.
  const back = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">${photo.back()}</svg>`
  return sharp(Buffer.from(back))
    .composite(await Promise.all(photo.things.map(place)))
    .removeAlpha()
    .webp({ quality: 82, effort: 2 })
    .toBuffer()
}
