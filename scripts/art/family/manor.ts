import { clouds, lay, mix, ramp, rgb, rise } from '../themes/paint'
import { hill, shine, stars } from '../themes/shapes'
import { air, built, finished, GROUND, shapes, TALL } from './banner'
import { mirrored } from './estate'
import { ball, fir } from './garden'
import { house } from './house'
import { bricks, type Style, tower } from './masonry'

const sky = [
  [0, rgb('#0b1040')],
  [50, rgb('#2c2478')],
  [100, rgb('#8a449e')],
  [GROUND, rgb('#f59aa0')],
] as const

const style: Style = {
  stone: [0.5, 0.38, 0.5],
  tiles: [0.07, 0.11, 0.34],
  trim: { colour: [0.72, 0.6, 0.68], gloss: 0.2 },
  lamp: [1.25, 0.75, 0.28],
  ground: [0.4, 0.18, 0.1],
}
const wall = (x: number, y: number) => bricks(style, x, y)

const row = (from: number, to: number, count: number, y: number) =>
  Array.from({ length: count }, (_, i) => [from + ((to - from) * i) / (count - 1), y, 0.045] as const)

const hedge = { colour: [0.02, 0.13, 0.1], gloss: 0 } as const
const lantern = { colour: [1, 0.8, 0.4], lamp: [1.2, 0.8, 0.35] } as const
const post = { colour: [0.05, 0.05, 0.1] } as const

const parts = mirrored([
  house(style, { x: 0, z: 0, half: 0.34, deep: 0.3, height: 0.5, roof: 0.3, windows: row(-0.24, 0.24, 4, 0.14), wall }),
  house(style, {
    x: 0.55,
    z: -0.02,
    half: 0.32,
    deep: 0.2,
    height: 0.36,
    roof: 0.22,
    gable: 'side',
    windows: [...row(-0.13, 0.13, 3, 0.11), ...row(-0.13, 0.13, 3, 0.26)],
    wall,
  }),
  house(style, {
    x: 1,
    z: 0.05,
    half: 0.17,
    deep: 0.24,
    height: 0.4,
    roof: 0.25,
    gable: 'front',
    windows: [...row(-0.08, 0.08, 2, 0.1), ...row(-0.08, 0.08, 2, 0.31), [0, 0.47, 0.04]],
    wall,
  }),
  tower(style, { x: 0.78, z: 0.12, radius: 0.075, height: 0.5, roof: 0.32, windows: [0.4] }),
  ...[0.38, 0.52, 0.66, 0.95, 1.09].map((x) => ball(x, 0.04, 0.42, [0.065, 0.06, 0.06], () => hedge)),
  ...[0.26, 0.8, 1.22].flatMap((x) => [
    ball(x, 0.07, 0.45, [0.007, 0.09, 0.007], () => post),
    ball(x, 0.17, 0.45, [0.019, 0.024, 0.019], () => lantern),
  ]),
  fir({ x: 1.3, z: 0.1, height: 0.55, colour: [0.02, 0.1, 0.13] }),
  fir({ x: 1.2, z: -0.3, height: 0.78, colour: [0.03, 0.09, 0.16] }),
])

/** Beneath the lanterns. They stand nearer than the house, and so a little farther apart. */
const pools = [0.26, 0.8, 1.22]
  .flatMap((x) => [135 - x * 104, 135 + x * 104])
  .map((x) => `<g transform="translate(0 ${GROUND}) scale(1 0.25)">${shine(x, 50, 34, '#ffb45a', 0.7)}</g>`)
  .join('')

const lawn = `
  <linearGradient id="lawn" gradientUnits="userSpaceOnUse" x1="0" y1="${GROUND - 6}" x2="0" y2="${TALL}"><stop offset="0" stop-color="#3c3a5e"/><stop offset="0.3" stop-color="#1c2a48"/><stop offset="1" stop-color="#0a1024"/></linearGradient>
  <g fill="url(#lawn)">${hill(() => GROUND - 4)}</g>
  <path d="M125 ${GROUND - 4}H145L200 ${TALL}H70Z" fill="#8a6a86" opacity="0.35"/>
  ${pools}`

/** In its garden, after sunset. */
export async function manor(width: number) {
  const picture = air(width, (x, y) => {
    const veil = rise(clouds(x / 70, y / 11 + 9), 0.5, 0.8)
    return mix(ramp(sky, y), rgb('#ffb0b8'), veil * 0.45)
  })
  lay(picture, await shapes(width, stars(160, 110, 9) + shine(135, 100, 120, '#ffc0a8', 0.5) + lawn))
  lay(picture, built(width, parts, 7))
  return finished(picture)
}
