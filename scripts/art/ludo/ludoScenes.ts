/*
 * Paints two night backgrounds and a see-through curtain. The backgrounds are computed point by
 * point as colour, then overlaid with SVG drawings of faint signs, blurred-looking lamps and, in
 * the hall, beams of light. The curtain is filled pixel by pixel instead, with `valance` asked
 * first and `drape` only where that has nothing. Positions are in units of the scene, whatever the
 * width in pixels, and scattered things come from `between`, so they don't change from run to run.
 */
import { blank, type Pixels } from '../canvas'
import { between } from '../motion'
import { pictureOf } from '../sculpt/sculpt'
import { type Drawing, polygon } from '../style'
import { bloom } from '../themes/light'
import {
  clouds,
  drawn,
  HEIGHT,
  lay,
  mix,
  noise,
  ramp,
  rgb,
  rise,
  type Scene,
  shaded,
  speck,
  WIDTH,
} from '../themes/paint'
import { shine } from '../themes/shapes'
import { folds, valance, velvet } from '../themes/theatre'
import { ludoStill, signPath } from './ludoStyle'

/** Behind the table, and behind whoever looks for one. */

/** Paper with the four signs on it, as faint as a watermark. */
const signsOn = (opacity: number) =>
  Array.from({ length: 13 * 8 }, (_, i) => {
    const [column, row] = [i % 8, Math.floor(i / 8)]
    // Odd rows shift by half a step, 19.5 of 39, so that the signs interlock like bricks.
    const [x, y] = [column * 39 + (row % 2 ? 19.5 : 0), row * 39 + 8]
    // Gives 1 to 4, the keys of the signs. Row 0 runs 1, 2, 3, 4 and row 1 runs 3, 4, 1, 2, so a
    // sign doesn't meet itself in the next row.
    const color = ((((column + 2 * row) % 4) + 4) % 4) + 1
    return `<g transform="translate(${x} ${y}) rotate(${row % 2 ? 14 : -14}) scale(8)">${signPath(color as 1 | 2 | 3 | 4, `fill="#9ec4ff" opacity="${opacity}"`)}</g>`
  }).join('')

/** Lamps far away, out of focus. */
const lamps = (count: number, colours: readonly string[], from: number, to: number) =>
  Array.from({ length: count }, (_, i) => {
    const [x, y, size] = [between(-5, 275, i * 3.7), between(from, to, i * 6.1), between(2, 12, i * 2.3)]
    return `<circle cx="${x}" cy="${y}" r="${size}" fill="${colours[i % colours.length]}" opacity="${between(0.05, 0.24, i * 8.9)}"/>`
  }).join('')

const room: Scene = async (width) => {
  const night = shaded(width, (x, y) => {
    // Full strength at (135, 225), and about 0.37 of it 150 units to the side.
    const light = Math.exp(-(((x - 135) / 150) ** 2) - ((y - 225) / 190) ** 2)
    const smoke = clouds(x / 70, y / 70, 4) - 0.5
    const colour = mix(rgb('#0a0d38'), rgb('#2c4ee0'), light * (0.78 + 0.5 * smoke))
    // Violet takes at most 0.28 of the mix. The 5 added to x reads another part of the clouds, so
    // these patches don't follow the blue smoke.
    return mix(colour, rgb('#7a2fd8'), 0.28 * rise(clouds(x / 90 + 5, y / 90, 3), 0.45, 0.8)).map(
      (c) => c + speck(x, y) / 80,
    ) as [number, number, number]
  })
  return lay(night, await drawn(width, `${signsOn(0.07)}${lamps(26, ['#7fd0ff', '#ff9ae0', '#ffe09a'], 0, 480)}`))
}

/**
 * Each beam widens from 4 units above the picture to 44 at the bottom, and every second one is
 * fainter. The gradient `beam` is defined in `hall`, so this text works only inside a drawing that
 * brings it along.
 */
const beams = [20, 62, 104, 135, 166, 208, 250]
  .map((x, i) =>
    polygon(
      [
        [133, -30],
        [137, -30],
        [x * 2.1 - 135 + 22, 330],
        [x * 2.1 - 135 - 22, 330],
      ],
      `fill="url(#beam)" opacity="${i % 2 ? 0.5 : 0.85}"`,
    ),
  )
  .join('')

/** A hall at night, lit from above where the sign of the game hangs. */
const hall: Scene = async (width) => {
  const air = [
    [0, rgb('#5a35e8')],
    [130, rgb('#3a24c0')],
    [260, rgb('#1c1a86')],
    [HEIGHT, rgb('#0a0c40')],
  ] as const
  const night = shaded(width, (x, y) => {
    const smoke = clouds(x / 60, y / 80, 4) - 0.5
    const warm = 0.75 * Math.exp(-(((x - 135) / 95) ** 2) - ((y - 100) / 80) ** 2)
    return mix(ramp(air, y), rgb('#ff5ac8'), Math.max(0, warm * (0.6 + 0.7 * smoke))).map(
      (c) => c + speck(x, y) / 80,
    ) as [number, number, number]
  })
  const rays = `<linearGradient id="beam" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ffe6b0" stop-opacity="0.42"/><stop offset="1" stop-color="#ffb0f0" stop-opacity="0"/></linearGradient>
    <filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="3.500"/></filter><g filter="url(#soft)">${beams}</g>${shine(135, 96, 110, '#ffc46a', 0.5)}`
  // What `lay` returns is dropped here, so the hall relies on it painting into `night` itself. The
  // bloom comes last and thus takes in beams, signs and lamps.
  lay(night, await drawn(width, rays), true)
  lay(night, await drawn(width, `${signsOn(0.05)}${lamps(34, ['#ffd27a', '#ff8ae0', '#7fe0ff'], 0, 330)}`))
  return bloom(night, 0.8, 4, 0.3)
}

const CURTAIN = 167

/** Drawn aside: a cord holds it a little above its end. */
function drape(x: number, y: number): readonly [number, number, number, number] | null {
  const side = Math.min(x, WIDTH - x)
  // Half as wide at the cord, y = 122, and nearly full width far from it: 26 units away the factor
  // is about 0.82.
  const waist = 1 - 0.5 * Math.exp(-(((y - 122) / 26) ** 2))
  const wide = 50 * waist + 3 * noise(y / 22, 4)
  if (side > wide) return null
  // Folds are counted in shares of the width, so they crowd together at the waist instead of being
  // cut off. The cloth is darker above y = 60 and towards its inner edge.
  const light =
    folds((side / wide) * 4.2 + 0.6, x < 135 ? 2 : 6) * (0.42 + 0.4 * rise(y, 60, 110)) * (1 - 0.3 * (side / wide) ** 4)
  // The cord climbs towards the middle of the stage: its centre is at 122 by the wall and at 118
  // where `side` is 25.
  const cord = Math.abs(y - 122 + side * 0.16) < 3.4
  const colour = cord ? mix(rgb('#a8600c'), rgb('#fff0a8'), noise(side * 0.9 + y * 0.6, 1)) : ramp(velvet, light)
  const cover = rise(wide - side, 0, 0.5) * (1 - rise(y, 146, CURTAIN - 1))
  // Colour is multiplied by cover, which matches the four zeros that `curtain` writes for empty
  // points. Change both together, or the soft edges get the wrong brightness.
  return [colour[0] * cover, colour[1] * cover, colour[2] * cover, cover]
}

function curtain(width: number): Pixels {
  const pixels = blank(width, Math.round((width * CURTAIN) / WIDTH))
  const unit = WIDTH / width
  for (let i = 0; i < pixels.width * pixels.height; i++) {
    // Samples the middle of each pixel, converted to units.
    const [x, y] = [((i % width) + 0.5) * unit, (Math.floor(i / width) + 0.5) * unit]
    const above = valance(x, y)
    pixels.data.set(above ? [...above, 1] : (drape(x, y) ?? [0, 0, 0, 0]), i * 4)
  }
  return pixels
}

/**
 * The 1080 given to `curtain` repeats the still's `pixels`; keep them equal, so that one computed
 * pixel stands for one in the picture.
 */
export const drawings: Drawing[] = [
  { path: 'assets/images/ludo106/game_bg.webp', width: 720, scene: room },
  { path: 'assets/images/ludo106/discovery_ludo_start_bg.webp', width: 720, scene: hall },
  ludoStill(
    { name: 'discovery_ludo_curtain', size: [WIDTH, CURTAIN], pixels: 1080 },
    async () => (await pictureOf(curtain(1080))).svg,
  ),
]
