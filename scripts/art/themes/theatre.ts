/*
 * Paints a closed stage seen from the seats. Each point is first asked of the valance, then falls
 * to the curtain, the boards or the stage's front by its height. Both kinds of cloth take their
 * brightness from `folds` and their colour from `velvet`, and the shadow on the curtain follows
 * the same arcs as the valance. Beams and dust are then added as light, and lamps and seats are
 * laid over them as solid shapes.
 */
import { between } from '../motion'
import { bloom, quiet } from './light'
import { type Colour, clouds, drawn, HEIGHT, lay, noise, ramp, rgb, rise, type Scene, shaded, WIDTH } from './paint'
import { shine } from './shapes'

/**
 * Places here are brightness, not height. `ramp` gives the end colours for anything below 0 or
 * above 1.
 */
export const velvet = [
  [0, rgb('#14000a')],
  [0.3, rgb('#4d0518')],
  [0.6, rgb('#a80f2a')],
  [0.85, rgb('#ee3346')],
  [1, rgb('#ff9a8c')],
] as const

const FLOOR = 226

/** Cloth that falls in folds: it shines where it turns away, and is dark between them. */
export function folds(place: number, seed: number): number {
  // One fold for each unit of `place`, with noise shifting it so that the folds differ in width.
  const way = place + 0.55 * noise(place * 0.9, seed)
  const wave = 0.5 + 0.5 * Math.sin(way * 2 * Math.PI)
  // The parts add up to 1 at most and never fall below 0.1. The twelfth power is near 0 except on
  // the crest, where it draws a narrow gloss.
  return 0.1 + 0.62 * wave ** 1.5 + 0.18 * wave ** 12 + 0.1 * noise(place * 4, seed + 3)
}

const curtain = (x: number, y: number): Colour => {
  // The second part grows with y and draws the folds towards the middle on their way down: at y
  // 200 they are 1.12 times as close as at the top.
  const drift = 5 * noise(x / 40, y / 90) + (x - WIDTH / 2) * 0.0006 * y
  const light = folds((x + drift) / 15, 1) * (0.97 + 0.06 * noise(x * 2, y * 0.3))
  // The spotlight falls on the middle of the stage.
  const spot = Math.exp(-(((x - 135) / 92) ** 2) - ((y - 128) / 104) ** 2)
  // Far from the spotlight 0.36 of the light is left, in its centre 1.14.
  return ramp(velvet, light * (0.36 + 0.78 * spot))
}

/**
 * Later swags hang in front, so the middle one overlaps both others.
 */
const swags = [
  { middle: 22, half: 56, drop: 54 },
  { middle: 248, half: 56, drop: 54 },
  { middle: 135, half: 72, drop: 66 },
]

/**
 * How far down the cloth reaches at x. For the middle swag it is 66 at x 135 and about 55 at x
 * 171. Beyond `half` it is 0; without the `max` the broken power of a negative number would give
 * NaN.
 */
const hem = ({ middle, half, drop }: (typeof swags)[number], x: number) =>
  drop * Math.max(0, 1 - ((x - middle) / half) ** 2) ** 0.62

/** Cloth gathered above, hanging in arcs, with a golden fringe. */
export function valance(x: number, y: number): Colour | null {
  // Goes from the front swag to the back. Each `continue` lets the swag behind, or in the end the
  // curtain, show through.
  for (const swag of swags.toReversed()) {
    const edge = hem(swag, x)
    if (edge <= 0 || y > edge + 7) continue
    if (y > edge - 1.5) {
      const thread = noise(x * 2.6, 3) * 0.7 + 0.3 * noise(x * 9, y)
      // A bright seam runs along the edge, and the tips of the threads drop to the darkest gold.
      const gold = ramp(
        [
          [0, rgb('#5a2c00')],
          [0.5, rgb('#e09a20')],
          [1, rgb('#fff0a8')],
        ],
        thread * 1.15 - (y > edge + 5.6 - 2 * thread ? 1 : 0) + (y < edge + 0.6 ? 0.35 : 0),
      )
      // Threads end between 4.6 and 7 units below the edge, which leaves the fringe ragged.
      if (y > edge + 7 - 2.4 * noise(x * 2.6, 3)) continue
      return gold
    }
    // The edge is above 0 here, as other swags were skipped. Folds follow this share, so they run
    // along the arc and crowd where it is shallow.
    const share = y / edge
    const aside = Math.abs(x - swag.middle) / swag.half
    const light = folds(share * 4.6 + 0.4 * aside, swag.middle) * (0.5 + 0.5 * share) * (1 - 0.35 * aside ** 3)
    return ramp(velvet, light * 0.98)
  }
  return null
}

const boards = (x: number, y: number): Colour => {
  // Grows from 1 at the back to about 3.6 at the front. Dividing x by it spreads the boards
  // towards the viewer, from 5.5 units wide to almost 20.
  const away = (y - FLOOR + 14) / 14
  const plank = noise(Math.floor((x - 135) / away / 5.5) * 3.3, 2)
  const grainy = clouds((x - 135) / away / 1.4, away * 3, 3)
  const spot = Math.exp(-(((x - 135) / 96) ** 2) - ((y - FLOOR - 10) / 30) ** 2)
  const wood = ramp(
    [
      [0, rgb('#12060a')],
      [0.5, rgb('#6e2e18')],
      [1, rgb('#ffc98a')],
    ],
    (0.2 + 0.22 * plank + 0.2 * grainy) * (0.3 + 1.3 * spot),
  )
  return wood
}

const shadowUnder = (x: number, y: number) => {
  // The lowest hem at x casts the shadow. Up to 6 units below it 0.38 of the light is left, 13
  // units further about 0.77.
  const edge = Math.max(...swags.map((swag) => hem(swag, x)))
  return 1 - 0.62 * Math.exp(-Math.max(0, y - edge - 6) / 13)
}

const EDGE = 262

const lamps = Array.from({ length: 9 }, (_, i) => {
  const x = 15 + i * 30
  return `${shine(x, EDGE - 2, 26, '#ffb04a', 0.75)}<ellipse cx="${x}" cy="${EDGE}" rx="6" ry="3.400" fill="#3a1a08"/><ellipse cx="${x}" cy="${EDGE - 1.6}" rx="4.600" ry="2.200" fill="#fff3c8"/>`
}).join('')

/** Rows of seats, seen from behind. */
const rows = [0, 1, 2, 3]
  .map((row) => {
    const [y, size] = [300 + row * 34, 26 + row * 9]
    // Two seats more than the width needs, because a row starts half a seat left of the picture,
    // or a whole one in odd rows. That shift sets the seats of each row between those of the row
    // before.
    const seats = Array.from({ length: Math.ceil(WIDTH / size) + 2 }, (_, i) => {
      const x = (i - 0.5 - (row % 2) / 2) * size
      return `<path d="M${x + 1.5} ${y + 60}V${y + size * 0.34}Q${x + 1.5} ${y} ${x + size / 2} ${y}T${x + size - 1.5} ${y + size * 0.34}V${y + 60}Z"/>`
    })
    return `<g fill="${['#2c0612', '#21040e', '#17030a', '#0e0206'][row]}" stroke="#8a2430" stroke-width="0.7" stroke-opacity="${0.5 - row * 0.12}">${seats.join('')}</g>`
  })
  .join('')

const dust = Array.from({ length: 90 }, (_, i) => {
  const [x, y] = [between(20, 250, i * 2.3), between(60, 240, i * 5.1)]
  return `<circle cx="${x}" cy="${y}" r="${between(0.2, 0.8, i)}" fill="#ffe2b0" opacity="${between(0.1, 0.55, i * 7)}"/>`
}).join('')

/**
 * The beams cross: the left one lands on the right and the other way round. Their filter `soft` is
 * not defined here, so they have to be drawn together with it.
 */
const beams = [-10, 280]
  .map(
    (
      x,
      i,
    ) => `<linearGradient id="beam${i}" gradientUnits="userSpaceOnUse" x1="${x}" y1="-20" x2="135" y2="${FLOOR}"><stop offset="0" stop-color="#ffe6b8" stop-opacity="0.42"/><stop offset="0.6" stop-color="#ffc06a" stop-opacity="0.12"/><stop offset="1" stop-color="#ffb04a" stop-opacity="0"/></linearGradient>
  <path filter="url(#soft)" d="M${x - 4} -20H${x + 4}L${i ? 130 : 212} ${FLOOR + 12}H${i ? 58 : 140}Z" fill="url(#beam${i})"/>`,
  )
  .join('')

/** A theatre before the play begins. */
export const theatre: Scene = async (width) => {
  const picture = shaded(width, (x, y) => {
    const cloth = valance(x, y)
    if (cloth) return cloth
    // Besides the valance's shadow, the last 5 units above the floor darken to 0.4, so that the
    // cloth seems to touch the boards.
    if (y < FLOOR)
      return curtain(x, y).map((c) => c * shadowUnder(x, y) * (1 - 0.6 * rise(y, FLOOR - 5, FLOOR))) as Colour
    if (y < EDGE) return boards(x, y)
    return ramp(
      [
        [EDGE, rgb('#3d1408')],
        [EDGE + 3, rgb('#c07a2a')],
        [EDGE + 5, rgb('#2a0a08')],
        [HEIGHT, rgb('#060104')],
      ],
      y,
    )
  })
  lay(picture, await drawn(width, `<filter id="soft"><feGaussianBlur stdDeviation="7"/></filter>${beams}${dust}`), true)
  lay(picture, await drawn(width, lamps + rows))
  bloom(picture, 0.72, 7, 0.4)
  return quiet(picture, 0.4, 260, 420)
}
