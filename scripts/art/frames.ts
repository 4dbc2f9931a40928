/*
 * Draws three ornamental rings around a photo, a neon one, a golden laurel and one with circling
 * comets, each as a string of shapes where later ones cover earlier ones. The comet frame is a
 * function of `share`, its place in the loop from 0 to 1, so the same code gives both the still
 * and the film.
 */
import { crown, stone } from './gems'
import { comet, glowing, outside, ring, wave } from './light'
import { leaf, mirrored, ringWing } from './ornaments'
import { around, at, type Drawing, type Material, sparkle, svg } from './style'

/** Frames for the sample people, on 200 × 200 units. The picture shows through the middle, 200 / `fs` wide. */
const folder = 'server/art/frames'

const neon = ['#50e0ff', '#00b7ff', '#8664f7', '#ff5aa8', '#ff7ab8', '#8664f7', '#00dcff']

/** fs 1.35: a hole of 148 units. */
const neonRing = svg(
  200,
  glowing(ring(79, 7, neon), 5) +
    ring(79, 2, ['#ffffff', '#bff4ff', '#ffd0e6']) +
    ring(87, 1.5, neon, 0.5) +
    around(3, 100, 100, stone('magenta', 100, 17, 8), 90) +
    crown('gold', 100, 30, 44, 5) +
    stone('cyan', 100, 23, 6) +
    sparkle(160, 36, 20) +
    sparkle(32, 150, 16),
)

/**
 * One side of the wreath, ten pairs of leaves that shrink from scale 0.85 to 0.67.
 */
const branch = Array.from({ length: 10 }, (_, i) => {
  // Turns run clockwise from the top, so 200 to 326 climbs the left side from near the bottom.
  const turn = 200 + i * 14
  const [x, y] = at(100, 100, 80, turn)
  return [28, -24]
    .map(
      (lean) => `<g transform="translate(${x} ${y}) rotate(${turn + 90 + lean}) scale(${0.85 - i * 0.02})">${leaf}</g>`,
    )
    .join('')
}).join('')

/**
 * The stones come last and fill the gaps that the two branches leave at the bottom and the top.
 */
const laurel = svg(
  200,
  `<g fill="none"><circle cx="100" cy="100" r="77" stroke="#3a1c00" stroke-width="8"/><circle cx="100" cy="100" r="77" stroke="url(#gold)" stroke-width="5"/></g>` +
    branch +
    mirrored(branch) +
    stone('ruby', 100, 180, 13) +
    stone('emerald', 100, 18, 9),
)

const wingPair = (material: Material, radius: number, length: number) => {
  const right = ringWing(material, radius, length)
  return right + mirrored(right)
}

/** fs 2: a hole of 100 units, and much room for what moves. */
const cometFrame = (share: number) =>
  svg(
    200,
    outside(52, wingPair('violet', 52, 45 + 3 * wave(share)) + wingPair('cyan', 53, 28 + 2 * wave(share))) +
      glowing(ring(54, 7, neon), 4) +
      ring(54, 2, ['#ffffff', '#bff4ff', '#ffd0e6'], share) +
      stone('magenta', 100, 155, 10) +
      crown('gold', 100, 49, 44, 5) +
      stone('cyan', 100, 43, 5) +
      glowing(comet(72, share * 360, 140, 8, '#50e0ff'), 2) +
      glowing(comet(72, share * 360 + 180, 140, 8, '#ff5aa8'), 2) +
      [20, 105, 160, 215, 320]
        .map((turn, i) => sparkle(...at(100, 100, 90, turn), 9 + 8 * wave(share + i * 0.23)))
        .join(''),
  )

/**
 * The film stops at share 0.95, since share 1 would show the comets where share 0 has them and the
 * loop would hold still for a frame. Each step turns them by 18 degrees, and a round takes 20 * 80
 * = 1600 ms.
 */
export const drawings: Drawing[] = [
  { path: `${folder}/ring.webp`, width: 400, photo: true, svg: neonRing },
  { path: `${folder}/laurel.webp`, width: 400, photo: true, svg: laurel },
  { path: `${folder}/comet_still.webp`, width: 400, photo: true, svg: cometFrame(0.12) },
  { path: `${folder}/comet.webp`, width: 288, ms: 80, film: Array.from({ length: 20 }, (_, i) => cometFrame(i / 20)) },
]
