/*
 * Computes the wooden frame around the board pixel by pixel, in cells measured from the middle.
 * For each pixel `frame` takes the distance to the outer edge, lets `moulding` colour the wood and
 * `fittings` lay the metal over it, then adds the shadow and leaves the middle open.
 */
import { blank, type Pixels } from '../canvas'
import { wrought } from '../metalwork'
import { pictureOf } from '../sculpt/sculpt'
import { times } from '../sculpt/studio'
import type { Drawing } from '../style'
import { type Colour, mix, rise } from '../themes/paint'
import { box, dome, inside, lined, walnut, wood } from './ludoWood'

/** Around the board, in its cells. Above and below, players sit close to the wood. */
const SIZE = { width: 375, height: 420 }
const CELL = 338 / 15
/**
 * Half the width and height of the wood. The picture is 16.64 cells wide, so 0.1 is left at each
 * side, but 0.9 above and below.
 */
const [ACROSS, HIGH] = [8.22, 8.42]
const POINTS = 1050

/** Darker towards both edges, as a rounded moulding in light from above. */
function moulding(x: number, y: number, rim: number): Colour {
  const isSide = Math.abs(x) - ACROSS > Math.abs(y) - HIGH
  const board = box(x, y, 7.5, 0)
  const share = board / (board - rim + 0.001)
  const grain = times(wood(walnut, x, y, isSide ? 2.3 : 1.3), 0.62 + 0.62 * Math.sin(Math.PI * share) ** 0.8)
  // Two boards meet at each corner.
  const joint = Math.abs(Math.abs(x) - ACROSS - (Math.abs(y) - HIGH))
  return times(grain, 0.55 + 0.45 * rise(joint, 0, 0.05))
}

function fittings(under: Colour, x: number, y: number): Colour {
  // Folding all four quarters into one lets a single corner and a few buttons stand for all their
  // mirror images.
  const [u, v] = [Math.abs(x), Math.abs(y)]
  const corner = Math.hypot(u - 8, v - 8.2) - 0.72
  let seen =
    corner < 0.2 ? lined(mix(under, times(dome(corner + 0.72, 1.1), 0.92), inside(corner)), corner, x, y) : under
  const buttons = [
    [u - 7.82, v - 7.98, 0.15],
    [u, v - 7.97, 0.3],
    [u - 1.1, v - 7.97, 0.11],
  ] as const
  for (const [right, down, radius] of buttons) {
    const out = Math.hypot(right, down)
    if (out < radius + 0.2) seen = lined(mix(seen, dome(out, radius), inside(out - radius)), out - radius, x, y)
  }
  return seen
}

function frame(): Pixels {
  const pixels = blank(POINTS, Math.round((POINTS * SIZE.height) / SIZE.width))
  const unit = SIZE.width / POINTS / CELL
  for (let i = 0; i < pixels.width * pixels.height; i++) {
    const x = ((i % pixels.width) + 0.5 - pixels.width / 2) * unit
    const y = (Math.floor(i / pixels.width) + 0.5 - pixels.height / 2) * unit
    const rim = box(x, y, ACROSS, 1, HIGH)
    // Shifted down by 0.2 cells, so that more of it shows below the frame.
    const shadow = 0.7 * Math.exp(-((Math.max(0, box(x, y - 0.2, ACROSS - 0.2, 1, HIGH - 0.1)) / 0.36) ** 2))
    // The board covers its middle.
    const cover = Math.min(inside(rim), inside(-box(x, y, 7.3, 0)))
    const wooden = lined(lined(moulding(x, y, rim), rim + 0.06, x, y), box(x, y, 7.54, 0.04), x, y)
    const colour = cover ? times(fittings(wooden, x, y), cover) : ([0, 0, 0] as const)
    // The colour is already multiplied by `cover`, and the shadow is black, so it only adds to the
    // alpha: cover 0.5 and shadow 0.6 give 0.8. The test on `rim` keeps the shadow out of the
    // opening.
    pixels.data.set([...colour, cover + (rim > 0 ? shadow * (1 - cover) : 0)], i * 4)
  }
  return pixels
}

export const drawings: Drawing[] = [
  wrought({
    path: 'assets/images/ludo106/ic_ludo_chessboard_border.webp',
    ...SIZE,
    sharp: POINTS / SIZE.width,
    draw: async () => (await pictureOf(frame())).svg,
  }),
]
