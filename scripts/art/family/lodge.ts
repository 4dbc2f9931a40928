import { mountains } from '../themes/mountains'
import { clouds, lay, mix, ramp, rgb, rise } from '../themes/paint'
import { hill, shine, stars } from '../themes/shapes'
import { air, built, finished, GROUND, shapes, TALL } from './banner'
import { mirrored } from './estate'
import { fir, log } from './garden'
import { house } from './house'
import type { Style } from './masonry'

const sky = [
  [0, rgb('#0a1c50')],
  [60, rgb('#1e4a92')],
  [110, rgb('#6a8ec8')],
  [GROUND, rgb('#ffc9a0')],
] as const

const style: Style = {
  stone: [0.3, 0.3, 0.4],
  tiles: [0.3, 0.16, 0.1],
  trim: { colour: [0.42, 0.22, 0.12], gloss: 0 },
  lamp: [1.3, 0.76, 0.25],
  snow: { colour: [0.27, 0.37, 0.6], gloss: 0, lamp: [0.03, 0.05, 0.12] },
}

const BEAM = 0.045

/** Trunks on trunks. */
const timber = (_: number, y: number) => {
  const round = 2 * ((y / BEAM) % 1) - 1
  const shade = 0.25 + 0.85 * Math.sqrt(Math.max(0, 1 - round * round))
  return { colour: [0.42 * shade, 0.2 * shade, 0.1 * shade], gloss: 0, lamp: [0.09 * shade, 0.03 * shade, 0] } as const
}

const parts = [
  ...mirrored([
    house(style, {
      x: 0,
      z: -0.1,
      half: 0.7,
      deep: 0.22,
      height: 0.3,
      roof: 0.3,
      gable: 'side',
      windows: [
        [-0.36, 0.16, 0.06],
        [0.36, 0.16, 0.06],
      ],
      wall: timber,
    }),
    house(style, {
      x: 0.72,
      z: 0.05,
      half: 0.24,
      deep: 0.3,
      height: 0.26,
      roof: 0.36,
      gable: 'front',
      windows: [
        [-0.11, 0.1, 0.06],
        [0.11, 0.1, 0.06],
        [0, 0.37, 0.07],
      ],
      wall: timber,
    }),
    fir({ x: 1.18, z: 0.2, height: 0.72, colour: [0.03, 0.12, 0.2], isSnowy: true }),
    fir({ x: 1.02, z: -0.4, height: 0.86, colour: [0.04, 0.14, 0.24], isSnowy: true }),
    fir({ x: 1.3, z: -0.2, height: 1.1, colour: [0.03, 0.12, 0.2], isSnowy: true }),
  ]),
  log([0.42, 0.3, -0.15], [0.42, 0.72, -0.15], 0.05, () => ({ colour: [0.26, 0.24, 0.32], gloss: 0 })),
  fir({ x: -1.1, z: 0.5, height: 0.4, colour: [0.03, 0.12, 0.2], isSnowy: true }),
]

const peak = (x: number, at: number, height: number, width: number) =>
  height * Math.max(0, 1 - Math.abs(x - at) / width)
const ridge = (x: number) =>
  GROUND -
  26 -
  Math.max(peak(x, 58, 70, 84), peak(x, 206, 78, 92), peak(x, 128, 44, 70), peak(x, 262, 54, 60)) -
  22 * clouds(x / 15, 3, 5)

const snow = `
  <linearGradient id="snow" gradientUnits="userSpaceOnUse" x1="0" y1="${GROUND - 6}" x2="0" y2="${TALL}"><stop offset="0" stop-color="#b9d0f0"/><stop offset="0.25" stop-color="#5f86c2"/><stop offset="1" stop-color="#14285a"/></linearGradient>
  <g fill="url(#snow)">${hill((x) => GROUND - 3 + 3 * Math.sin(x / 40) + 2 * clouds(x / 20, 5))}</g>
  ${[63, 99, 171, 207].map((x) => `<g transform="translate(0 ${GROUND}) scale(1 0.22)">${shine(x, 28, 46, '#ffb45a', 0.75)}</g>`).join('')}`

/** Rises from the chimney, and drifts away. */
const smoke = `<filter id="soft" x="-60%" y="-60%" width="220%" height="220%"><feGaussianBlur stdDeviation="2.6"/></filter>
  <g fill="#dfe6ff" filter="url(#soft)">${Array.from({ length: 12 }, (_, i) => {
    const up = i / 11
    return `<circle cx="${177 + 22 * up ** 1.6 + 3 * Math.sin(i * 1.3)}" cy="${GROUND - 76 - 50 * up}" r="${2.4 + 7 * up}" opacity="${0.4 * (1 - up)}"/>`
  }).join('')}</g>`

/** Among snowy mountains, its windows lit. */
export async function lodge(width: number) {
  const picture = air(width, (x, y) => {
    const veil = rise(clouds(x / 60, y / 8 + 2), 0.52, 0.8)
    return mix(ramp(sky, y), rgb('#ffd0b8'), veil * 0.4)
  })
  lay(picture, await shapes(width, stars(220, 100, 5)))
  lay(picture, mountains(width, ridge, [rgb('#1f4a86'), rgb('#4f83bd'), rgb('#f2f6ff')], 90))
  lay(picture, await shapes(width, snow))
  lay(picture, built(width, parts, 6))
  lay(picture, await shapes(width, smoke))
  return finished(picture)
}
