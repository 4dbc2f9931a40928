/*
 * Builds one string of SVG markup: two branches in opposite corners, with twigs, buds, open
 * blossoms and loose petals. Small helpers turn a place, a turn and a size into markup, and
 * cherryBranches joins their results in painting order. The helpers refer to the gradients and the
 * blur in defs by id, so their output needs defs in the same drawing. The string has no root
 * element of its own; whoever uses it has to supply one.
 */
import { between, chance } from './motion'

/** Cherry blossom for the corners of a chat bubble of 420 × 130 units. */

type Bloom = [x: number, y: number, size: number]

/** A petal that grows upwards from (0, 0), with the notch that cherry blossoms have. */
const petal =
  'M0 0C-5.500-2-7-8.500-4.500-12.500C-3.400-14.200-1.600-14.400 0-12.600C1.600-14.400 3.400-14.200 4.500-12.500C7-8.500 5.500-2 0 0Z'

/**
 * A row's index becomes the number in the ids petal0 to petal2. Its three colours run from the
 * heart of the flower to the tip, and the rows go from light to dark.
 */
const shades = [
  ['#c2286e', '#ff8fc0', '#ffe6f1'],
  ['#a81f66', '#f572b0', '#ffc9e2'],
  ['#8a1a62', '#d8529c', '#f59ac8'],
].map((colours) => colours.map((colour, i) => `<stop offset="${[0, 0.42, 1][i]}" stop-color="${colour}"/>`).join(''))

/**
 * The gradients are measured in user space around (0, 0), where petals grow from, and 14 units
 * reach about to their tips. Measured by bounding box, the dark heart would sit in the middle of a
 * petal instead.
 */
const defs = `<defs>${shades
  .map(
    (stops, i) =>
      `<radialGradient id="petal${i}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="14">${stops}</radialGradient>`,
  )
  .join('')}
  <linearGradient id="wood" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#8a4a5c"/><stop offset="1" stop-color="#2e0f26"/></linearGradient>
  <filter id="shade" x="-40%" y="-40%" width="180%" height="180%"><feGaussianBlur stdDeviation="1.600"/></filter></defs>`

/** Those of a low `shade` lie in front. */
function bloom([x, y, size]: Bloom, shade: number): string {
  // Made from the place alone, so moving a bloom also changes the keys for its petals, stamens and
  // tilt.
  const key = x * 3 + y
  const petals = [0, 72, 144, 216, 288].map(
    (turn, i) =>
      `<path transform="rotate(${turn + between(-5, 5, key + i)}) scale(${between(0.9, 1.06, key * 2 + i)})" d="${petal}"/>`,
  )
  // The same length ends the thread and places the dot, which keeps the dot on the tip.
  const stamens = Array.from({ length: 8 }, (_, i) => {
    const turn = i * 45 + between(-9, 9, key + i * 2)
    const long = between(4, 6.2, key + i * 5)
    return `<g transform="rotate(${turn})"><path d="M0 0V${-long}" stroke="#fff0c8" stroke-width="0.450"/><circle cy="${-long}" r="0.850" fill="#ffd25e"/></g>`
  })
  // Seen a little from the side, each from another one.
  return `<g transform="translate(${x} ${y}) rotate(${360 * chance(key)}) scale(${size / 28} ${(size / 28) * between(0.82, 1, key * 7)})">
    <circle r="12" cy="2" fill="#12041c" opacity="0.55" filter="url(#shade)"/>
    <g fill="url(#petal${shade})" stroke="#7a1450" stroke-width="0.500" stroke-opacity="0.7">${petals.join('')}</g>
    ${stamens.join('')}<circle r="1.500" fill="#a3154f"/></g>`
}

/**
 * Turn 0 points up and 90 to the right. The green-room of the shape is its foot, painted last to
 * cover where stem and petals meet.
 */
const bud = (x: number, y: number, turn: number, size = 1) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})"><path d="M0 0V-6" stroke="#7a3a4c" stroke-width="1"/><path d="M0-5C-4-7-3.500-12 0-14.500C3.500-12 4-7 0-5Z" fill="url(#petal1)" stroke="#7a1450" stroke-width="0.500"/><path d="M-2.200-6.500Q0-3.500 2.200-6.500L0-9Z" fill="#6a2040"/></g>`

const falling = (x: number, y: number, turn: number, size: number) =>
  `<path transform="translate(${x} ${y}) rotate(${turn}) scale(${size} ${size * 0.6})" d="${petal}" fill="url(#petal0)"/>`

/**
 * The dark line below is 2.6 wide and the light one 1.3, which leaves an outline of 0.65 on either
 * side.
 */
const twig = (d: string) =>
  `<path d="${d}" fill="none" stroke="#1c0716" stroke-width="2.600" stroke-linecap="round"/><path d="${d}" fill="none" stroke="#7a4252" stroke-width="1.300" stroke-linecap="round"/>`

/** Thick in its corner, and thin at both ends. */
const branch = (d: string) => `<path d="${d}" fill="url(#wood)" stroke="#1c0716" stroke-width="1.200"/>`

/** From the farthest to the nearest. */
const blooms: Bloom[][] = [
  [
    [9, 58, 15],
    [22, 9, 19],
    [60, 13, 15],
    [88, 7, 15],
    [412, 76, 14],
    [392, 106, 17],
    [352, 121, 14],
  ],
  [
    [11, 45, 18],
    [37, 15, 18],
    [72, 9, 19],
    [409, 94, 18],
    [372, 118, 18],
  ],
  [
    [11, 28, 23],
    [45, 9, 22],
    [24, 17, 29],
    [390, 119, 21],
    [405, 111, 27],
  ],
]

/**
 * x, y, turn and size. Three of them sit on the ends of the twigs, such as 102, 14 on the first
 * one; move a twig and its bud together.
 */
const buds = [
  [122, 9, 94, 0.9],
  [102, 14, 112, 0.65],
  [4, 78, 184, 0.8],
  [17, 72, 160, 0.6],
  [416, 56, 4, 0.8],
  [318, 121, -88, 0.85],
  [334, 114, -62, 0.65],
]

const petals = [
  [386, 15, 40, 0.75],
  [404, 30, 110, 0.55],
  [366, 9, 200, 0.45],
  [19, 105, 70, 0.7],
  [36, 119, 200, 0.5],
]

/**
 * Later parts cover earlier ones. Blooms in row 0 get shade 2, the darkest, and those in row 2 get
 * shade 0.
 */
export const cherryBranches =
  defs +
  twig('M84 9Q94 11 102 14') +
  twig('M10 50Q16 60 17 72') +
  twig('M352 122Q342 119 334 114') +
  branch('M3 80C-2 40 12 17 40 10C66 5 94 5 124 9C96 10 70 12 46 18C23 24 10 40 3 80Z') +
  branch('M417 54C423 92 411 113 385 120C362 126 340 125 314 121C340 121 361 119 380 113C402 106 414 90 417 54Z') +
  buds.map(([x = 0, y = 0, turn = 0, size]) => bud(x, y, turn, size)).join('') +
  blooms.map((row, i) => row.map((one) => bloom(one, 2 - i)).join('')).join('') +
  petals.map(([x = 0, y = 0, turn = 0, size = 1]) => falling(x, y, turn, size)).join('')
