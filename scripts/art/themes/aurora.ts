/*
 * Paints northern lights over a mountain lake, from back to front. Sky and stars come first, then
 * three curtains that gather in a separate buffer, then mountains and a row of distant firs. Only
 * then is the water made from what lies above the shore, so the order matters. The near trees and
 * banks come after reflection and bloom, which keeps them dark, sharp and out of the water.
 */
import { blank, type Pixels } from '../canvas'
import { bloom, blurred, quiet, reflect } from './light'
import { mountains } from './mountains'
import { clouds, drawn, HEIGHT, lay, noise, ramp, rgb, rise, type Scene, shaded } from './paint'
import { fir, stars } from './shapes'

const SHORE = 216

const air = [
  [0, rgb('#040a2c')],
  [90, rgb('#0a2150')],
  [170, rgb('#12506e')],
  [SHORE, rgb('#2a8a86')],
] as const

/** From its lower edge upwards. */
const veil = [
  [0, rgb('#a4ffd0')],
  [0.05, rgb('#4dffae')],
  [0.25, rgb('#1ee6a8')],
  [0.5, rgb('#2b9dff')],
  [0.78, rgb('#9a4dff')],
  [1, rgb('#ff4fc0')],
] as const

type Curtain = { foot: number; tall: number; seed: number; strength: number }

/** A curtain of light, hung in folds: where it turns back it lies over itself and is brightest. */
function hang(sky: Pixels, { foot, tall, seed, strength }: Curtain): void {
  const unit = HEIGHT / sky.height
  const threads = sky.width * 5
  for (let i = 0; i < threads; i++) {
    const s = i / threads
    // The two waves can outrun the steady move to the right, so `x` sometimes goes backwards.
    // Several threads then fall into the same column and their light adds up, which makes the
    // bright folds.
    const x = -50 + 370 * s + 30 * Math.sin(s * 11 + seed) + 13 * Math.sin(s * 27 + seed * 2)
    const column = Math.round(x / unit)
    if (column < 0 || column >= sky.width) continue
    const edge = foot + 15 * Math.sin(x / 44 + seed) + 5 * Math.sin(s * 27 + seed * 2) + 5 * noise(s * 90, seed + 2)
    const thread =
      (0.12 + 2.4 * noise(s * 34, seed + 5) ** 2) * (0.5 + 0.5 * noise(s * 150, seed)) * (0.25 + noise(s * 7, seed))
    const height = tall * (0.55 + 0.75 * noise(s * 24, seed + 9))
    const [from, to] = [
      Math.max(0, Math.floor((edge - height) / unit)),
      Math.min(sky.height - 1, (edge + 0.1 * height) / unit),
    ]
    for (let row = from; row <= to; row++) {
      // 0 at the lower edge, 1 at the top and below zero just under the edge. The colour ramp
      // starts at 0, so it gets no negative share.
      const share = (edge - row * unit) / height
      const light = rise(share, -0.1, 0.12) * Math.exp(-3.1 * share) * (1 - rise(share, 0.7, 1)) * thread * strength
      const colour = ramp(veil, Math.max(0, share))
      const at = (row * sky.width + column) * 4
      for (let c = 0; c < 3; c++) sky.data[at + c] = (sky.data[at + c] ?? 0) + (colour[c] ?? 0) * light
    }
  }
}

/**
 * Highest where the noise crosses 0.5, with a sharp crease there, which gives ridges instead of
 * round hills.
 */
const peak = (x: number, seed: number) => 1 - Math.abs(2 * clouds(x / 62, seed, 6) - 1)

const top = (x: number) => SHORE - 12 - 62 * (peak(x + 30, 3.4) - 0.42) - 26 * Math.exp(-(((x - 178) / 46) ** 2))

/** Northern lights over a lake among mountains. */
export const aurora: Scene = async (width) => {
  const picture = shaded(width, (_, y) => ramp(air, y))
  lay(picture, await drawn(width, stars(420, 200, 4)))
  const lights = blank(width, picture.height)
  hang(lights, { foot: 120, tall: 120, seed: 2.1, strength: 0.34 })
  hang(lights, { foot: 158, tall: 150, seed: 5.6, strength: 0.42 })
  hang(lights, { foot: 92, tall: 80, seed: 8.3, strength: 0.16 })
  // Sums of many threads can pass 1, and this curve bends them back under it without a hard cut:
  // 0.5 becomes 0.53 and 2 becomes 0.95. It must run before the blurred copies are laid on the
  // sky.
  for (let i = 0; i < lights.data.length; i++) lights.data[i] = 1 - Math.exp(-1.5 * (lights.data[i] ?? 0))
  lay(picture, blurred(lights, 9), true, 0.75)
  lay(picture, blurred(lights, 0.5), true)
  lay(picture, mountains(width, top, [rgb('#0b2138'), rgb('#16405c'), rgb('#7fd6d4')]))
  const far = Array.from({ length: 90 }, (_, i) => fir(i * 3.1 - 4, SHORE + 1, 7 + 9 * noise(i / 4, 3), i))
  lay(picture, await drawn(width, `<g fill="#04141f">${far.join('')}</g>`))
  reflect(picture, { from: SHORE, waves: 26, smooth: 7, strength: 0.72 })
  bloom(picture, 0.6, 5, 0.35)
  const near = [
    [-6, 300, 190],
    [22, 322, 130],
    [44, 330, 74],
    [276, 305, 210],
    [250, 326, 142],
    [226, 334, 82],
  ] as const
  const trees = near.map(([x, ground, height], i) => fir(x, ground, height, i * 31))
  const banks =
    '<path d="M0 288C24 300 44 318 62 334S84 356 112 480H0ZM270 290C250 304 232 322 214 338S196 362 172 480H270Z"/>'
  lay(picture, await drawn(width, `<g fill="#020a12">${trees.join('')}${banks}</g>`))
  return quiet(picture, 0.22)
}
