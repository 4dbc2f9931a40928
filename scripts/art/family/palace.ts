/*
 * Paints a glowing palace at dusk by stacking layers on one picture: a sky gradient, then stars,
 * shine and rays as flat shapes, then the modelled towers and wall, then three banks of cloud.
 * Each `lay` goes over what is there already, so the calls must run from the farthest layer to the
 * nearest.
 */
import { at, polygon } from '../style'
import { lay, ramp, rgb } from '../themes/paint'
import { shine, stars } from '../themes/shapes'
import { air, built, finished, GROUND, shapes, TALL } from './banner'
import { cloudBank } from './clouds'
import { mirrored } from './estate'
import { rampart, type Style, tower } from './masonry'

const sky = [
  [0, rgb('#08083a')],
  [60, rgb('#2c1a80')],
  [110, rgb('#8f3fb0')],
  [GROUND, rgb('#ff9fb0')],
] as const

/**
 * Domes, collars and poles take `trim`, so `tiles` shows only on the pointed roofs. Without `snow`
 * those tiles stay visible.
 */
const style: Style = {
  stone: [0.5, 0.39, 0.68],
  tiles: [0.02, 0.36, 0.58],
  trim: { colour: [1, 0.68, 0.2], metal: 0.45, gloss: 1, lamp: [0.42, 0.22, 0.02] },
  lamp: [1.4, 0.9, 0.35],
  ground: [0.26, 0.1, 0.2],
}

/**
 * Only the side with positive x is listed. Window heights must stay below the tower's `height`,
 * above which the surface turns to trim or tiles. The wall's arches are 0.2 * 0.26 = 0.052 in size
 * around y 0.09, so they span 0.038 to 0.142.
 */
const parts = mirrored([
  tower(style, { x: 0, z: -0.5, radius: 0.24, height: 0.64, roof: 0.44, hasDome: true }),
  tower(style, { x: 0.33, z: -0.3, radius: 0.07, height: 0.74, roof: 0.3, windows: [0.64, 0.42] }),
  tower(style, { x: 0.53, z: -0.2, radius: 0.13, height: 0.5, roof: 0.32, hasDome: true, windows: [0.38] }),
  tower(style, { x: 0.74, z: -0.1, radius: 0.06, height: 0.64, roof: 0.26, windows: [0.54, 0.3] }),
  tower(style, { x: 0.92, z: -0.1, radius: 0.1, height: 0.34, roof: 0.26, hasDome: true }),
  tower(style, { x: 1.12, z: 0, radius: 0.05, height: 0.42, roof: 0.22 }),
  rampart(style, { to: 1.12, z: 0, height: 0.2, arches: [0.5, 0.62, 0.74, 0.99] }),
])

/** From behind the palace. */
const rays = `
  <radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="135" cy="100" r="190"><stop offset="0.2" stop-color="#ffe6a0" stop-opacity="0.5"/><stop offset="0.6" stop-color="#ff9fd0" stop-opacity="0.2"/><stop offset="1" stop-color="#8f6bff" stop-opacity="0"/></radialGradient>
  <filter id="hazy"><feGaussianBlur stdDeviation="1.5"/></filter>
  <g fill="url(#ray)" filter="url(#hazy)">${Array.from({ length: 13 }, (_, i) => {
    const [turn, half] = [-84 + i * 14, i % 2 ? 2.2 : 4]
    return polygon([[135, 100], at(135, 100, 230, turn - half), at(135, 100, 230, turn + half)])
  }).join('')}</g>`

const banks = [
  {
    // Highest at the sides, as y grows downwards: GROUND - 5 at x 135, GROUND - 19 at x 0.
    top: (x: number) => GROUND - 5 - 14 * Math.abs(x / 135 - 1) ** 2,
    size: 17,
    seed: 3,
    colours: [rgb('#a04a9a'), rgb('#ff9fb4'), rgb('#fff0d8')],
  },
  {
    // The cube keeps the middle flat: halfway to the side it has risen only 22 / 8 = 2.75.
    top: (x: number) => GROUND + 12 - 22 * Math.abs(x / 135 - 1) ** 3,
    size: 25,
    seed: 11,
    colours: [rgb('#4a2a86'), rgb('#9a4fb0'), rgb('#ffa8c0')],
  },
  {
    top: (x: number) => GROUND + 44 - 34 * Math.abs(x / 135 - 1) ** 3,
    size: 36,
    seed: 27,
    colours: [rgb('#1c1250'), rgb('#4a2a86'), rgb('#a45ac0')],
  },
] as const

/** Above the clouds, in a light of its own. */
export async function palace(width: number) {
  const picture = air(width, (_, y) => ramp(sky, y))
  lay(picture, await shapes(width, stars(260, 120, 9) + shine(135, 90, 130, '#ffd27a', 0.9) + rays))
  lay(picture, built(width, parts))
  for (const bank of banks) lay(picture, cloudBank(width, TALL, bank))
  return finished(picture)
}
