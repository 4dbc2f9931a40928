import { reflect } from '../themes/light'
import { clouds, lay, mix, ramp, rgb, rise } from '../themes/paint'
import { shine, stars } from '../themes/shapes'
import { air, built, finished, GROUND, shapes } from './banner'
import { mirrored } from './estate'
import { rampart, type Style, tower } from './masonry'

const sky = [
  [0, rgb('#1a0a3c')],
  [50, rgb('#5a1758')],
  [95, rgb('#c73a4e')],
  [130, rgb('#ff8f4a')],
  [GROUND, rgb('#ffd27a')],
] as const

const style: Style = {
  stone: [0.42, 0.28, 0.44],
  tiles: [0.55, 0.04, 0.14],
  trim: { colour: [1, 0.66, 0.2], metal: 0.4, gloss: 0.8, lamp: [0.3, 0.14, 0] },
  lamp: [1.3, 0.78, 0.25],
  ground: [0.3, 0.1, 0.05],
}

const parts = mirrored([
  tower(style, { x: 0, z: -0.45, radius: 0.2, height: 0.8, roof: 0.34, windows: [0.66] }),
  tower(style, { x: 0.36, z: -0.3, radius: 0.12, height: 0.7, roof: 0.34, windows: [0.58, 0.36] }),
  tower(style, { x: 0.62, z: -0.1, radius: 0.13, height: 0.46, windows: [0.34] }),
  tower(style, { x: 0.87, z: 0, radius: 0.1, height: 0.5, roof: 0.3, windows: [0.4] }),
  tower(style, { x: 1.14, z: 0.1, radius: 0.11, height: 0.3, roof: 0.28 }),
  tower(style, { x: 0.2, z: 0.2, radius: 0.1, height: 0.38 }),
  rampart(style, { to: 1.1, z: 0.08, height: 0.19, arches: [0.5, 0.62, 0.74, 0.99] }),
  rampart(style, { to: 0.7, z: -0.25, height: 0.34 }),
])

/** On a lake, in the last light of the day. */
export async function castle(width: number) {
  const picture = air(width, (x, y) => {
    const veil = rise(clouds(x / 60, y / 9 + 4), 0.48, 0.75) * (1 - y / 200)
    return mix(ramp(sky, y), rgb('#ff9a6a'), veil * 0.6)
  })
  lay(picture, await shapes(width, stars(90, 70, 4) + shine(135, 84, 120, '#ffe0a0', 0.8)))
  lay(picture, built(width, parts))
  reflect(picture, { from: GROUND, waves: 16, smooth: 5, strength: 0.7, tint: [0.8, 0.62, 0.9] })
  return finished(picture)
}
