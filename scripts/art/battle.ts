import { stone } from './gems'
import { leaf } from './ornaments'
import { gleam, lamp } from './plaque'
import { around, at, bothSides, type Drawing, polygon, svg } from './style'

/** Behind the two who are celebrated when a team has won. */
const folder = 'assets/images/battle'

/** On 300 × 210 units: from below their faces it grows around them, and stays open above. */
const [width, height] = [300, 210]

/** A point of the left branch and the way it grows there, from 0 (below) to 1 (its tip). */
function grow(share: number) {
  const turn = ((188 + share * 138) * Math.PI) / 180
  const [x, y] = [width / 2 + 128 * Math.sin(turn), height / 2 - 84 * Math.cos(turn)]
  return { x, y, turn: (Math.atan2(128 * Math.cos(turn), -84 * Math.sin(turn)) * 180) / Math.PI }
}

const stem = Array.from({ length: 30 }, (_, i) => grow(i / 29))
  .map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`)
  .join('L')

const LEAVES = 15
const leaves = Array.from({ length: LEAVES }, (_, i) => {
  const { x, y, turn } = grow(i / (LEAVES - 1))
  const size = 1.05 - 0.35 * (i / LEAVES)
  return [34, -30]
    .map((lean) => `<g transform="translate(${x} ${y}) rotate(${turn + lean}) scale(${size})">${leaf}</g>`)
    .join('')
}).join('')

const branch = `<path d="M${stem}" fill="none" stroke="#3a1c00" stroke-width="5"/><path d="M${stem}" fill="none" stroke="url(#gold)" stroke-width="3"/>${leaves}`

const laurel = `${bothSides(branch, width)}${stone('magenta', width / 2, 187, 13)}${gleam(38, 60, 22)}${gleam(268, 128, 18)}${gleam(232, 24, 14)}`

/** Broad beams and thin ones in turn, in soft light. */
const beams = [6.5, 2.5]
  .map((half, i) =>
    polygon([[100, 100], at(100, 100, 100, -half), at(100, 100, 100, half)], `opacity="${1 - i * 0.4}"`),
  )
  .map((beam, i) => around(12, 100, 100, beam, i * 15))
  .join('')

const rays = `
  <radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="100"><stop offset="0.1" stop-color="#fff0b8" stop-opacity="0.85"/><stop offset="0.5" stop-color="#ffb01a" stop-opacity="0.55"/><stop offset="1" stop-color="#ff7a1f" stop-opacity="0"/></radialGradient>
  <filter id="soft"><feGaussianBlur stdDeviation="0.7"/></filter>
  ${lamp('sun', 100, 100, 78, '#ffa91a', 0.6)}<g fill="url(#beam)" filter="url(#soft)">${beams}</g>`

export const drawings: Drawing[] = [
  { path: `${folder}/rays.webp`, width: 570, photo: true, svg: svg(200, rays) },
  { path: `${folder}/laurel.webp`, width: 900, height: 630, photo: true, svg: svg(width, laurel, height) },
]
