import { between, chance } from './motion'

/** Cherry blossom for the corners of a chat bubble of 420 × 130 units. */

type Bloom = [x: number, y: number, size: number]

/** A petal that grows upwards from (0, 0), with the notch that cherry blossoms have. */
const petal =
  'M0 0C-5.500-2-7-8.500-4.500-12.500C-3.400-14.200-1.600-14.400 0-12.600C1.600-14.400 3.400-14.200 4.500-12.500C7-8.500 5.500-2 0 0Z'

const shades = [
  ['#c2286e', '#ff8fc0', '#ffe6f1'],
  ['#a81f66', '#f572b0', '#ffc9e2'],
  ['#8a1a62', '#d8529c', '#f59ac8'],
].map((colours) => colours.map((colour, i) => `<stop offset="${[0, 0.42, 1][i]}" stop-color="${colour}"/>`).join(''))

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
  const key = x * 3 + y
  const petals = [0, 72, 144, 216, 288].map(
    (turn, i) =>
      `<path transform="rotate(${turn + between(-5, 5, key + i)}) scale(${between(0.9, 1.06, key * 2 + i)})" d="${petal}"/>`,
  )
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

const bud = (x: number, y: number, turn: number, size = 1) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})"><path d="M0 0V-6" stroke="#7a3a4c" stroke-width="1"/><path d="M0-5C-4-7-3.500-12 0-14.500C3.500-12 4-7 0-5Z" fill="url(#petal1)" stroke="#7a1450" stroke-width="0.500"/><path d="M-2.200-6.500Q0-3.500 2.200-6.500L0-9Z" fill="#6a2040"/></g>`

const falling = (x: number, y: number, turn: number, size: number) =>
  `<path transform="translate(${x} ${y}) rotate(${turn}) scale(${size} ${size * 0.6})" d="${petal}" fill="url(#petal0)"/>`

const wood = (...paths: [d: string, width: number][]) =>
  `<g fill="none" stroke-linecap="round">${paths.map(([d, width]) => `<path d="${d}" stroke="#1c0716" stroke-width="${width + 1.4}"/>`).join('')}${paths
    .map(([d, width]) => `<path d="${d}" stroke="url(#wood)" stroke-width="${width}"/>`)
    .join('')}</g>`

const behind: Bloom[] = [
  [13, 45, 17],
  [33, 12, 19],
  [62, 8, 16],
  [386, 121, 16],
  [408, 92, 15],
]
const middle: Bloom[] = [
  [12, 27, 22],
  [48, 14, 22],
  [400, 108, 19],
]
const front: Bloom[] = [
  [26, 22, 30],
  [407, 118, 23],
]

export const cherryBranch =
  defs +
  wood(['M2 62Q6 30 24 18Q50 4 98 7', 4], ['M50 9Q66 16 76 15', 2], ['M418 82Q414 106 398 118Q380 125 352 124', 3]) +
  bud(100, 8, 78) +
  bud(78, 15, 105, 0.8) +
  bud(86, 6, 30, 0.7) +
  bud(4, 62, 190, 0.8) +
  bud(350, 124, -82, 0.9) +
  bud(417, 82, 12, 0.8) +
  behind.map((one) => bloom(one, 2)).join('') +
  middle.map((one) => bloom(one, 1)).join('') +
  front.map((one) => bloom(one, 0)).join('') +
  falling(392, 17, 40, 0.7) +
  falling(404, 34, 110, 0.5) +
  falling(20, 106, 70, 0.65) +
  falling(36, 118, 200, 0.45)
