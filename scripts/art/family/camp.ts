import { between, chance } from '../motion'
import type { Surface } from '../sculpt/sculpt'
import { long } from '../sculpt/shapes'
import type { Colour } from '../sculpt/studio'
import { blurred } from '../themes/light'
import { clouds, lay, mix, ramp, rgb, rise } from '../themes/paint'
import { fir as drawnFir, hill, shine, stars } from '../themes/shapes'
import { air, built, finished, GROUND, shapes, TALL } from './banner'
import type { Part } from './estate'
import { flame } from './fire'
import { ball, fir, log } from './garden'
import { house } from './house'
import type { Style } from './masonry'

const sky = [
  [0, rgb('#04122c')],
  [60, rgb('#0b3350')],
  [110, rgb('#1c6a74')],
  [GROUND, rgb('#4aa08a')],
] as const

/** Where the fire burns: it lights whatever stands around. */
const [X, Z] = [0.64, 0.3]
const fireLight = (x: number, y: number, z: number): Colour => {
  const near = Math.exp(-2.6 * long(x - X, y - 0.12, z - Z)) * 1.1
  return [near, near * 0.42, near * 0.1]
}

const lit =
  (colour: Colour): Part['surface'] =>
  (x, y, z) => {
    const [r, g, b] = fireLight(x, y, z)
    return { colour, gloss: 0, lamp: [r * colour[0], g * colour[1], b * colour[2]] }
  }

const tent = (x: number, z: number, cloth: Colour, size = 1) => {
  const style: Style = { stone: cloth, tiles: cloth, trim: { colour: cloth, gloss: 0 }, lamp: [1, 0.6, 0.2] }
  const front = (at: number, y: number): Surface => {
    const isOpen = Math.abs(at - x) < (0.27 * size - y) * 0.42
    if (isOpen) return { colour: [0.2, 0.1, 0.04], lamp: [0.95 - y, 0.5 - y, 0.12], gloss: 0 }
    return lit(cloth)(at, y, z + 0.2)
  }
  return house(style, {
    x,
    z,
    half: 0.21 * size,
    deep: 0.24,
    height: 0.02,
    roof: 0.36 * size,
    gable: 'front',
    wall: front,
  })
}

const bark = lit([0.13, 0.09, 0.07])
const stone = lit([0.22, 0.22, 0.28])
const green: Colour = [0.03, 0.13, 0.11]

const woods = [
  [-1.28, 0.2, 1.2],
  [-1.05, -0.3, 0.95],
  [-0.62, -0.6, 0.72],
  [-0.38, -0.7, 0.84],
  [0.34, -0.7, 0.78],
  [0.62, -0.6, 0.9],
  [0.92, -0.4, 0.78],
  [1.14, -0.3, 1.05],
  [1.46, 0.1, 1.25],
].map(([x = 0, z = 0, height = 0]) => fir({ x, z, height, colour: green, light: fireLight }))

const parts = [
  ...woods,
  tent(-0.78, 0.1, [0.75, 0.26, 0.1]),
  tent(1.04, 0, [0.08, 0.42, 0.46], 0.8),
  ...Array.from({ length: 9 }, (_, i) => {
    const turn = (i / 9) * 2 * Math.PI
    return ball(X + 0.12 * Math.sin(turn), 0.015, Z + 0.12 * Math.cos(turn), [0.035, 0.03, 0.03], stone)
  }),
  log([X - 0.08, 0.02, Z + 0.03], [X + 0.05, 0.08, Z], 0.018, bark),
  log([X + 0.08, 0.02, Z + 0.04], [X - 0.05, 0.08, Z], 0.018, bark),
  log([X - 0.34, 0.03, Z - 0.02], [X - 0.2, 0.03, Z + 0.14], 0.028, bark),
  log([X + 0.2, 0.03, Z + 0.2], [X + 0.36, 0.03, Z + 0.06], 0.028, bark),
]

/** There in the picture: what stands nearer than its middle looks a little larger. */
const [left, foot] = [135 + X * 104, GROUND]

const ground = `
  <linearGradient id="floor" gradientUnits="userSpaceOnUse" x1="0" y1="${GROUND - 6}" x2="0" y2="${TALL}"><stop offset="0" stop-color="#12403c"/><stop offset="0.4" stop-color="#0a2428"/><stop offset="1" stop-color="#040e14"/></linearGradient>
  <g fill="url(#floor)">${hill((x) => GROUND - 4 + 2 * clouds(x / 14, 5))}</g>
  <g transform="translate(0 ${GROUND}) scale(1 0.24)">${shine(left, 8, 110, '#ff9a3c', 0.9)}</g>`

const sparks = Array.from({ length: 26 }, (_, i) => {
  const up = chance(i * 3.7)
  const x = left + between(-5, 5, i) + 22 * up * between(-1, 1, i * 2.3)
  return `<circle cx="${x.toFixed(1)}" cy="${(foot - 22 - 74 * up).toFixed(1)}" r="${(0.75 - 0.4 * up).toFixed(2)}" fill="#ffb04a" opacity="${(1 - 0.7 * up).toFixed(2)}"/>`
}).join('')

const fire = `${shine(left, foot - 10, 62, '#ff8a2c', 0.75)}${flame(left - 5, foot, 20, -10)}${flame(left + 5, foot, 18, 10)}${flame(left, foot + 1, 29)}${sparks}`

/** Tents around a fire in the woods. */
export async function camp(width: number) {
  const picture = air(width, (x, y) => {
    const band = rise(clouds((x + y) / 40, (x - y) / 90 + 5), 0.45, 0.8) * (1 - y / 130)
    return mix(ramp(sky, y), rgb('#6ab0c8'), Math.max(0, band) * 0.4)
  })
  const rows = [0, 1].map(
    (row) =>
      `<g fill="${row ? '#0e4048' : '#1c6468'}">${Array.from({ length: 34 }, (_, i) => drawnFir(i * 8.3 - 4 + row * 4, GROUND, between(34, 62, i + row * 50) - row * 8, i + row * 40)).join('')}</g>`,
  )
  lay(picture, await shapes(width, stars(260, 110, 5)))
  lay(picture, blurred(await shapes(width, rows.join('')), 0.4))
  lay(picture, await shapes(width, ground))
  lay(picture, built(width, parts, 6))
  lay(picture, await shapes(width, fire))
  return finished(picture)
}
