/*
 * Holds the scenery for photos as data: for each place four colours, a function that writes the
 * background as SVG, and emojis to set into it. drawPhoto picks a place by the first part of the
 * photo's name, calls back once with its random source and composites the emojis on the result.
 * Small helpers write what recurs, such as stars, houses and lamps. Chance enters only through the
 * function handed in, so the order and number of calls to it are part of how a photo looks.
 */
import { type Colours, light, shadow } from '../covers/scene'
import type { Placed } from '../scene'

/** Where photos are taken. Drawn 512 wide, as covers are. */
export type Place = {
  /**
   * From dark to light. drawPhoto shades people with the first and lights them with the last,
   * which it reads as six hex digits after the #.
   */
  colours: Colours
  /** `random`: between 0 and 1, the same ones for the same photo. */
  back: (random: () => number) => string
  /** Behind people, or alone in the picture. */
  things: Placed[]
  /** So near that it blurs. */
  near: Placed[]
}

/**
 * The pieces are joined without a gap, and a count of 0 gives an empty text.
 */
const many = (count: number, draw: (i: number) => string) => Array.from({ length: count }, (_, i) => draw(i)).join('')

/**
 * Seventy dots of radius 0.4 to 1.7 between the top and the height given. Each takes four random
 * numbers, so another count shifts everything that is drawn by chance after them.
 */
const stars = (random: () => number, below: number, glow: string) =>
  `<g fill="${glow}">${many(70, () => `<circle cx="${random() * 512}" cy="${random() * below}" r="${0.4 + 1.3 * random()}" opacity="${0.4 + 0.6 * random()}"/>`)}</g>`

/**
 * Twelve houses, 44 apart from -8 to 476 and 38 to 46 wide, so neighbours may overlap a little or
 * leave a gap of up to 6. They grow upwards from the ground, 70 to 220 high.
 */
const houses = (random: () => number, ground: number, dark: string, glow: string) =>
  many(12, (i) => {
    const [x, height] = [i * 44 - 8, 70 + 150 * random()]
    // Three windows to a row, rows 16 apart, and fewer than half of them lit. A house 150 high has
    // room for 16, in six rows; the last row ends 97 below the roof, well above the ground.
    const windows = many(Math.floor(height / 9), (at) =>
      random() < 0.45
        ? `<rect x="${x + 7 + (at % 3) * 11}" y="${ground - height + 9 + Math.floor(at / 3) * 16}" width="6" height="8" fill="${glow}" opacity="${0.4 + 0.6 * random()}"/>`
        : '',
    )
    return `<rect x="${x}" y="${ground - height}" width="${38 + 8 * random()}" height="${height}" fill="${dark}"/>${windows}`
  })

/**
 * Starts 12 wide just above the picture and opens to 180 at a height of 430; x is its middle at
 * the top, to its middle at the bottom.
 */
const beam = (x: number, to: number, colour: string) =>
  `<polygon points="${x - 6},-10 ${x + 6},-10 ${to + 90},430 ${to - 90},430" fill="${colour}" opacity="0.24"/>`

/**
 * Nine lamps along half a sine wave. For y 80 they hang at 80 at the ends and at 106 in the
 * middle, close to the wire of the roof, which sinks to 110 there.
 */
const lamps = (y: number) => many(9, (i) => light(i * 62 + 8, y + 26 * Math.sin((i / 8) * Math.PI), 26, 1))

const fill = (colour: string) => `<rect width="512" height="512" fill="${colour}"/>`
/**
 * Refers to a gradient by its id, so it needs an SVG that defines one called "sky". drawPhoto
 * writes materials(colours) ahead of the background.
 */
const sky = fill('url(#sky)')

/**
 * Keys must not contain "_", because drawPhoto splits the photo's name there. In each entry later
 * things cover earlier ones, and whatever is in near shows only when there are people.
 */
export const places: Record<string, Place> = {
  stage: {
    colours: ['#150a2e', '#4b1c7a', '#c2378f', '#ffd0f2'],
    // The beams go to other places than they start above, so the second and third cross. The floor
    // comes after them and hides their lower ends from 400 on.
    back: (random) => `${fill('#150a2e')}${light(256, 150, 330, 0.45)}
      ${beam(60, 200, '#50e0ff')}${beam(190, 330, '#ff5aa8')}${beam(330, 170, '#8664f7')}${beam(460, 310, '#50e0ff')}
      ${many(6, (i) => light(40 + i * 86, 14, 34, 1))}
      <path d="M0 400 H512 V512 H0Z" fill="#2b1052"/><rect y="398" width="512" height="4" fill="#ff9fd8" opacity="0.8"/>
      <g fill="#ffd0f2">${many(40, () => `<circle cx="${random() * 512}" cy="${random() * 400}" r="${0.8 + 2 * random()}" opacity="${0.2 + 0.5 * random()}"/>`)}</g>`,
    things: [
      { emoji: '🥁', size: 150, x: 256, y: 424, stands: true },
      { emoji: '🎸', size: 190, x: 92, y: 436, stands: true, turn: -8 },
      { emoji: '🎹', size: 130, x: 424, y: 430, stands: true },
    ],
    near: [],
  },
  beach: {
    colours: ['#0a1640', '#274a8f', '#8f7fc4', '#ffe9c4'],
    // The strips of light on the water lie below the moon at x 350. Further down they grow wider
    // and fade from 0.75 to 0.22. The lowest would reach into the sand, which is drawn later and
    // covers them.
    back: (random) => `${sky}${stars(random, 250, '#fff')}${light(350, 130, 190, 0.8)}
      <circle cx="350" cy="130" r="42" fill="#fff3d9"/>
      <rect y="286" width="512" height="120" fill="#15306b"/>
      <g fill="#ffe9c4">${many(34, (i) => `<rect x="${350 - 46 + 60 * (random() - 0.5) - i}" y="${290 + i * 3.2}" width="${30 + 70 * random() + i}" height="1.6" opacity="${0.75 - i * 0.016}"/>`)}</g>
      <path d="M0 386 Q130 366 270 392 T512 384 V512 H0Z" fill="#8a7b8f"/><path d="M0 386 Q130 366 270 392 T512 384" fill="none" stroke="#fff" stroke-width="5" opacity="0.7"/>
      <path d="M0 440 Q200 410 512 452 V512 H0Z" fill="#6b5d7a"/>`,
    things: [
      { emoji: '🌴', size: 300, x: 70, y: 440, stands: true, turn: -6 },
      { emoji: '⛵', size: 54, x: 214, y: 300, stands: true },
      { emoji: '🐚', size: 52, x: 400, y: 470, stands: true },
    ],
    near: [],
  },
  cafe: {
    colours: ['#2b1710', '#7a4526', '#d39a5f', '#ffe2b0'],
    // The lights in the window come before its bars and frame, which therefore lie over them. The
    // shelves are lines at 176 and 262, and the things on them stand at 174 and 260; the shadows
    // on the table belong to the cup and the cake.
    back: (random) => `${fill('#6d3f26')}${light(400, 90, 330, 0.55)}
      <rect x="34" y="60" width="190" height="230" rx="8" fill="#23324f"/>${many(16, () => light(44 + 170 * random(), 90 + 180 * random(), 10 + 16 * random(), 0.9))}
      <path d="M34 172 H224 M129 60 V290" stroke="#3a2014" stroke-width="8"/><rect x="34" y="60" width="190" height="230" rx="8" fill="none" stroke="#3a2014" stroke-width="10"/>
      <path d="M280 176 H490 M280 262 H490" stroke="#3a2014" stroke-width="9"/>
      <path d="M300 0 V52 M384 0 V34 M468 0 V58" stroke="#23110a" stroke-width="3"/>${light(300, 62, 62, 1)}${light(384, 44, 62, 1)}${light(468, 68, 62, 1)}
      <rect y="392" width="512" height="120" fill="#4a2716"/><rect y="392" width="512" height="5" fill="#ffe2b0" opacity="0.5"/>
      ${shadow(150, 446, 150)}${shadow(340, 452, 170)}`,
    things: [
      { emoji: '🪴', size: 78, x: 318, y: 174, stands: true },
      { emoji: '🫙', size: 58, x: 396, y: 174, stands: true },
      { emoji: '📚', size: 70, x: 452, y: 260, stands: true },
      { emoji: '🫖', size: 64, x: 340, y: 260, stands: true },
      { emoji: '☕', size: 150, x: 150, y: 452, stands: true },
      { emoji: '🍰', size: 150, x: 340, y: 458, stands: true },
    ],
    near: [{ emoji: '☕', size: 150, x: 456, y: 520, stands: true }],
  },
  roof: {
    colours: ['#160f3d', '#59308a', '#ff7d7d', '#ffd9a0'],
    // The far houses are half transparent and stand higher, at 380; the near ones at 430 are drawn
    // over them. The dark roof from 416 on hides the feet of the near row.
    back: (random) => `${sky}${stars(random, 130, '#fff')}${light(130, 330, 260, 0.8)}
      <g opacity="0.55">${houses(random, 380, '#6b3a86', '#ffd9a0')}</g>${houses(random, 430, '#22134a', '#ffd27a')}
      <rect y="416" width="512" height="100" fill="#170c33"/><rect y="414" width="512" height="5" fill="#ff9f8a" opacity="0.7"/>
      <path d="M-10 70 Q256 150 522 70" fill="none" stroke="#120a2a" stroke-width="2.5"/>${lamps(80)}`,
    things: [
      { emoji: '🌵', size: 100, x: 70, y: 440, stands: true },
      { emoji: '🔭', size: 150, x: 420, y: 452, stands: true },
    ],
    near: [],
  },
  snow: {
    colours: ['#27508f', '#6ea3d8', '#cfe6fa', '#ffffff'],
    // The white caps repeat the peaks at 110,130 and 290,90 of the mountain line before them, so
    // both have to move together. Flakes fall over the whole background, but behind the trees and
    // the snowman, which are composited later.
    back: (random) => `${sky}${light(390, 110, 210, 0.9)}
      <path d="M-20 350 L110 130 L190 250 L290 90 L420 280 L470 210 L540 340 V512 H-20Z" fill="#5b86bd"/>
      <path d="M110 130 L64 208 L98 196 L118 216 L140 190 L152 192Z M290 90 L226 190 L262 176 L286 204 L316 172 L348 176Z" fill="#fff"/>
      <path d="M0 350 Q140 300 290 352 T512 330 V512 H0Z" fill="#dbeafa"/><path d="M0 430 Q220 372 512 436 V512 H0Z" fill="#f6fbff"/>
      <g fill="#fff">${many(70, () => `<circle cx="${random() * 512}" cy="${random() * 512}" r="${1 + 3.4 * random()}" opacity="${0.5 + 0.5 * random()}"/>`)}</g>`,
    things: [
      { emoji: '🌲', size: 190, x: 60, y: 410, stands: true },
      { emoji: '🌲', size: 130, x: 150, y: 384, stands: true },
      { emoji: '⛄', size: 150, x: 430, y: 448, stands: true },
    ],
    near: [],
  },
  fire: {
    colours: ['#081a1e', '#174048', '#3f7a6a', '#ffc670'],
    // The glow at 400,400 and the sparks between x 330 and 470 surround the spot of the flame in
    // the list below. The log follows the flame there and so lies in front of it.
    back: (random) => `${sky}${stars(random, 260, '#fff')}
      <path d="M0 330 L60 250 L110 320 L180 220 L250 330 L330 240 L400 320 L460 260 L512 320 V512 H0Z" fill="#0b2a2d"/>
      <path d="M0 400 Q250 350 512 404 V512 H0Z" fill="#102a22"/>${light(400, 400, 300, 0.95)}
      <g fill="#ffb44d">${many(34, () => `<circle cx="${330 + 140 * random()}" cy="${120 + 250 * random()}" r="${0.8 + 1.8 * random()}"/>`)}</g>`,
    things: [
      { emoji: '⛺', size: 210, x: 110, y: 428, stands: true },
      { emoji: '🔥', size: 130, x: 400, y: 440, stands: true },
      { emoji: '🪵', size: 110, x: 400, y: 468, stands: true },
    ],
    near: [],
  },
  studio: {
    colours: ['#081826', '#0f4a63', '#1ba9bd', '#a8f6ff'],
    // Takes no random numbers, so the wall is the same in every photo. Tiles run eight to a row:
    // number 10 lies at 134,69. Every third is lighter, and the sixth row ends at 386, above the
    // floor.
    back: () => `${fill('#0b2233')}
      ${many(48, (i) => `<rect x="${(i % 8) * 65 + 4}" y="${Math.floor(i / 8) * 65 + 4}" width="57" height="57" rx="6" fill="${i % 3 ? '#0f2f44' : '#143d57'}"/>`)}
      <path d="M70 96 H442" stroke="#ff5aa8" stroke-width="7" stroke-linecap="round"/><path d="M70 112 H442" stroke="#50e0ff" stroke-width="7" stroke-linecap="round"/>
      ${light(110, 100, 200, 0.55)}${light(410, 100, 200, 0.55)}
      <rect y="404" width="512" height="110" fill="#06131d"/><rect y="402" width="512" height="4" fill="#50e0ff" opacity="0.7"/>`,
    things: [
      { emoji: '🎛️', size: 140, x: 96, y: 452, stands: true },
      { emoji: '🎙️', size: 230, x: 256, y: 460, stands: true },
      { emoji: '🎧', size: 150, x: 420, y: 458, stands: true },
    ],
    near: [{ emoji: '🎙️', size: 170, x: 470, y: 530, stands: true, turn: -16 }],
  },
  party: {
    colours: ['#3a0a3f', '#a01e77', '#ff7db0', '#ffe6a8'],
    // The confetti turns about the middle of the picture, not about itself, so the angle also
    // moves each piece to another spot. Pieces that land below 420 vanish under the floor, which
    // is drawn last.
    back: (random) => `${sky}${light(256, 80, 330, 0.7)}
      ${many(44, () => `<rect x="${random() * 512}" y="${random() * 480}" width="9" height="5" transform="rotate(${Math.round(90 * random())} 256 256)" fill="${['#50e0ff', '#ffc233', '#fff', '#8664f7'][Math.floor(random() * 4)]}"/>`)}
      <path d="M0 420 H512 V512 H0Z" fill="#2a0630"/>`,
    things: [
      { emoji: '🪩', size: 150, x: 256, y: 110 },
      { emoji: '🎈', size: 160, x: 70, y: 170, turn: -8 },
      { emoji: '🎈', size: 130, x: 446, y: 210, turn: 10 },
      { emoji: '🎂', size: 190, x: 256, y: 462, stands: true },
    ],
    near: [],
  },
  garden: {
    colours: ['#1d6b5a', '#5fb37a', '#d9e88a', '#fff6c9'],
    // Flowers are strewn from 370 down to 510, on the nearer hill. Picking a colour relies on
    // random staying below 1: at 1 the index would be 3, past the end of the list.
    back: (random) => `${fill('#9fd6e8')}${light(400, 90, 300, 1)}
      <path d="M0 280 Q120 200 260 270 T512 240 V512 H0Z" fill="#6cb884"/><path d="M0 350 Q240 290 512 360 V512 H0Z" fill="#3f9468"/>
      ${many(60, () => `<circle cx="${random() * 512}" cy="${370 + 140 * random()}" r="${2 + 4 * random()}" fill="${['#ff8fb8', '#fff', '#ffd34d'][Math.floor(random() * 3)]}"/>`)}`,
    things: [
      { emoji: '🌳', size: 270, x: 80, y: 390, stands: true },
      { emoji: '🌷', size: 120, x: 330, y: 470, stands: true },
      { emoji: '🌻', size: 170, x: 436, y: 474, stands: true },
      { emoji: '🦋', size: 60, x: 290, y: 220, turn: 14 },
    ],
    near: [{ emoji: '🌷', size: 190, x: 40, y: 540, stands: true, turn: 8 }],
  },
}
