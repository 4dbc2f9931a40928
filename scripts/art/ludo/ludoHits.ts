/*
 * Makes the marks that five pranks leave on a player's picture. Egg and tomato are splashes
 * modelled in the round by `splat` and rendered through `solid`; slipper, kiss and rose are put
 * together from flat shapes and emoji. Each function returns the text of one picture, in which
 * what comes later covers what comes before, and `rimmed` puts a single rim around the group.
 * Wherever things are scattered, the numbers come from `between` with a seed built on the index.
 */
import { emojiShape } from '../glow'
import { between } from '../motion'
import type { Model } from '../sculpt/sculpt'
import { sculpture } from '../sculpt/sculpt'
import { type Blob, eggshell, splat } from '../sculpt/splat'
import { around, at, type Drawing, polygon, starShape } from '../style'
import { ludoStill, placed, rim } from './ludoStyle'

/** What pranks leave on somebody's picture. On 100 × 100 units. */

type Pose = { turn?: number; tilt?: number; lean?: number; across?: number }

/**
 * Renders four pixels for each unit of `size`. The pose may replace turn, tilt and across, but
 * width and height come after it and cannot be overridden.
 */
const solid = async (model: Model, [x, y, size]: [number, number, number], pose: Pose = {}) =>
  placed(await sculpture(model, { turn: 0, tilt: 0, across: 2.5, ...pose, width: size * 4, height: size * 4 }), [
    x,
    y,
    size,
  ])

const rimmed = (content: string) => `${rim(1.2)}<g filter="url(#rim)">${content}</g>`

/**
 * Two layers with a look of their own: the broad white with its three runs, and the yolk as one
 * blob with one run.
 */
const brokenEgg = splat([
  {
    look: { colour: [0.95, 0.97, 1], gloss: 0.8, lamp: [0.16, 0.17, 0.2] },
    blobs: [
      [0, 0.22, 0.62, 0.55, 0.12],
      [-0.5, 0.42, 0.34, 0.26, 0.1],
      [0.52, 0.46, 0.32, 0.24, 0.1],
      [0.1, 0.72, 0.3, 0.24, 0.1],
      [-0.62, 0, 0.26, 0.2, 0.09],
      [0.66, 0.06, 0.24, 0.22, 0.09],
    ],
    runs: [
      [-0.42, 0, -0.72, 0.12],
      [0.16, 0, -0.98, 0.14],
      [0.56, 0, -0.5, 0.1],
    ],
  },
  {
    look: { colour: [1, 0.52, 0.02], gloss: 1, lamp: [0.34, 0.13, 0] },
    blobs: [[-0.02, 0.26, 0.34, 0.33, 0.26]],
    runs: [[-0.08, 0.1, -0.5, 0.11]],
  },
])

/** The yolk runs, and the shell is still about to fall. */
const egg = async () =>
  rimmed(
    `${await solid(brokenEgg, [50, 50, 100])}${await solid(eggshell, [20, 24, 38], { tilt: 24, lean: 38, across: 1.9 })}${await solid(eggshell, [81, 25, 32], { tilt: 30, lean: -52, turn: 40, across: 1.9 })}`,
  )

/**
 * Twelve seeds stand 30 degrees apart, each off by 8 at most, so that two neighbours are never
 * closer than 14 degrees and none change places.
 */
const seeds = Array.from({ length: 12 }, (_, i): Blob => {
  const [x, y] = at(0, 0.16, between(0.5, 0.66, i * 3.1), i * 30 + between(-8, 8, i))
  return [x, y, 0.065, 0.05, 0.17]
})

const burstTomato = splat([
  {
    look: { colour: [0.9, 0.02, 0.13], gloss: 1, lamp: [0.16, 0, 0.03] },
    blobs: [
      [0, 0.2, 0.66, 0.58, 0.2],
      [-0.66, 0.5, 0.26, 0.2, 0.16],
      [0.62, 0.6, 0.28, 0.22, 0.16],
      [-0.1, 0.82, 0.24, 0.22, 0.16],
      [-0.74, 0.02, 0.24, 0.18, 0.15],
      [0.76, 0.1, 0.26, 0.18, 0.15],
      [0.36, -0.22, 0.3, 0.26, 0.14],
    ],
    runs: [
      [-0.36, 0, -0.92, 0.14],
      [0.06, 0, -0.66, 0.11],
      [0.46, 0, -0.98, 0.13],
    ],
  },
  { look: { colour: [1, 0.8, 0.3], gloss: 0.9, lamp: [0.3, 0.2, 0.04] }, blobs: seeds, soft: 0.01 },
])

/** It lies in its own juice, as flat as it has become. */
const tomato = async () =>
  rimmed(
    `${await solid(burstTomato, [50, 50, 100])}<g transform="translate(50 44) rotate(-12) scale(0.330 0.230) translate(-100 -108)">${await emojiShape('1f345')}</g>`,
  )

/**
 * Alternates between outer and inner points, 180 / `count` degrees apart: 13 spikes take 26
 * points. The factor of at most 1.04 keeps the outer radius of 48 below 50, within the picture.
 */
const jagged = (outer: number, inner: number, count: number, seed: number) =>
  polygon(
    Array.from({ length: count * 2 }, (_, i) =>
      at(50, 50, (i % 2 ? inner : outer) * between(0.86, 1.04, seed + i * 1.7), (i * 180) / count),
    ),
  )

/** From a slipper to its print: the outline of the sole, and within it the profile. */
const print = `<filter id="dust"><feFlood flood-color="#7c2f14"/><feComposite in2="SourceAlpha" operator="in"/></filter>
  <filter id="white"><feMorphology in="SourceAlpha" operator="erode" radius="10" result="small"/><feFlood flood-color="#fff"/><feComposite in2="small" operator="in"/></filter>`

const slipper = async () => {
  const shape = await emojiShape('1fa74')
  // Nine waves, 21 units apart from y = 22 to 190 and 120 wide. They are drawn larger than needed,
  // and the mask cuts them to the sole.
  const treads = Array.from({ length: 9 }, (_, i) => `<path d="M40 ${22 + i * 21}q15-12 30 0t30 0t30 0t30 0"/>`)
  const star = (x: number, y: number, size: number, turn: number) =>
    `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 50}) translate(-50 -50)">${starShape(50, 50, 50)}</g>`
  // The one shape serves twice, filled with brown as the sole and turned to white as the mask. It
  // has to be white, as a mask lets through by brightness and the slipper's own colours would dim
  // the treads; being eroded by 10, it keeps them off the edge. Both are drawn in the emoji's own
  // units, so they fit each other under the one transform.
  return `${print}<mask id="sole"><g filter="url(#white)">${shape}</g></mask>
    ${rimmed(`<g fill="#ff5a1f">${jagged(48, 33, 13, 1)}</g><g fill="#ffd22e">${jagged(40, 28, 13, 5)}</g>
    <g transform="translate(50 50) rotate(14) scale(0.390) translate(-102 -100)"><g filter="url(#dust)">${shape}</g><g mask="url(#sole)" fill="none" stroke="#ffc98a" stroke-width="9" stroke-linecap="round">${treads.join('')}</g></g>
    <g fill="#fff" stroke="#ff8a1f" stroke-width="7">${star(18, 24, 10, -12)}${star(84, 30, 8, 16)}${star(80, 80, 10, 30)}</g>`)}`
}

const kiss = async () => {
  const [lips, heart] = [await emojiShape('1f48b'), await emojiShape('2764')]
  // Place, scale and turn of each heart; they share the one emoji loaded above.
  const hearts = [
    [8, 12, 0.1, -18],
    [73, 2, 0.12, 14],
    [78, 70, 0.1, 22],
    [2, 70, 0.08, -24],
  ].map(([x, y, size, turn]) => `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${heart}</g>`)
  return rimmed(`<g transform="translate(10 15) scale(0.380)">${lips}</g>${hearts.join('')}`)
}

/**
 * Its point is at the origin and it grows upwards to y = -25, so `rose` moves it down by 12 to
 * turn it about its middle.
 */
const petal = '<path d="M0 0C-13-7-13-21-5-25Q0-22 5-25C13-21 13-7 0 0Z" fill="url(#petal)"/>'

/** Seen from above: so many petals, so far out. */
const ring = (count: number, out: number, size: number, start: number) =>
  around(
    count,
    50,
    50,
    `<ellipse cx="50" cy="${50 - out}" rx="${size * 1.12}" ry="${size}" fill="url(#petal)" stroke="#8e0626" stroke-width="0.700"/>`,
    start,
  )

const rose = async () => {
  // Loose petals lie outermost, 40 degrees apart and by turns 33 and 37 from the middle, each with
  // its own tilt and size.
  const petals = Array.from({ length: 9 }, (_, i) => {
    const [x, y] = at(50, 50, i % 2 ? 37 : 33, i * 40 + between(-8, 8, i))
    return `<g transform="translate(${x} ${y}) rotate(${i * 40 + between(-70, 70, i * 5)}) scale(${between(0.55, 0.72, i * 9).toFixed(2)}) translate(0 12)">${petal}</g>`
  })
  // The rings must go from wide to narrow, 15, 10, 6 and 3 units out, since each one covers the
  // inner part of the ring before it. They and the loose petals share the gradient defined here.
  return rimmed(`<linearGradient id="petal" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ff8a9a"/><stop offset="0.3" stop-color="#f52a4e"/><stop offset="1" stop-color="#9a0a2c"/></linearGradient>
    ${petals.join('')}${ring(6, 15, 13, 0)}${ring(5, 10, 11.5, 24)}${ring(4, 6, 9, 10)}${ring(3, 3, 6, 50)}
    <path d="M47 50a3.500 3.500 0 1 1 4 3.600" fill="none" stroke="#7a0420" stroke-width="1.500" stroke-linecap="round"/>`)
}

/**
 * The names of the functions become part of the file names, as in `prank_rose_hit`, so renaming
 * one of them renames its picture.
 */
export const drawings: Drawing[] = Object.entries({ rose, egg, tomato, slipper, kiss }).map(([id, draw]) =>
  ludoStill({ name: `prank/prank_${id}_hit`, pixels: 320 }, draw),
)
