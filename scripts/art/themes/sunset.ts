/*
 * Paints a sun low over the sea, then the beach in front of it. Sky, stars, sun and islands are
 * laid into one picture before `reflect` works on it from the shore down. Boat, sand and palms
 * follow, so they are not part of what it is given. Bloom and quiet come last.
 */
import { between } from '../motion'
import { bloom, quiet, reflect } from './light'
import { clouds, drawn, lay, ramp, rgb, rise, type Scene, shaded } from './paint'
import { hill, shine, stars } from './shapes'

/**
 * Where the sky ends and the water starts. The islands have their own fixed heights close to it
 * and must be moved by hand with it.
 */
const SHORE = 212

const air = [
  [0, rgb('#24105a')],
  [50, rgb('#5a1f8c')],
  [105, rgb('#c8347e')],
  [155, rgb('#ff6a4d')],
  [SHORE, rgb('#ffd36a')],
] as const

/**
 * The disc reaches down to 218, 6 units past the shore.
 */
const SUN = { x: 135, y: 168, size: 50 }

/** Bands of haze cut the sun into slices, wider towards the water. */
const sun = `<linearGradient id="sun" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff6c0"/><stop offset="0.5" stop-color="#ffc84a"/><stop offset="1" stop-color="#ff4f7a"/></linearGradient>
  <mask id="slices"><rect width="270" height="480" fill="#fff"/>${[0, 1, 2, 3, 4].map((i) => `<rect y="${SUN.y + 2 + i * 10}" width="270" height="${1.2 + i * 0.9}"/>`).join('')}</mask>
  ${shine(SUN.x, SUN.y, 190, '#ffb04a', 0.8)}<circle cx="${SUN.x}" cy="${SUN.y}" r="${SUN.size}" fill="url(#sun)" mask="url(#slices)"/>`

/** A feathered leaf that hangs under its own weight. */
function leaf(turn: number, length: number, seed: number): string {
  // The spine in the leaf's own units, from its root at 0 0. Its weight pulls more towards the
  // tip: with a turn of 0 and a length of 60 it ends at 60, 42.
  const at = (share: number): [number, number] => {
    const reach = length * share
    return [reach * Math.cos(turn), reach * Math.sin(turn) + length * 0.7 * share ** 2.1]
  }
  const blades = Array.from({ length: 30 }, (_, i) => {
    const share = 0.08 + (0.92 * i) / 29
    // A point slightly further back gives the direction of the spine. The first share is 0.08, so
    // this one stays at 0.02 or more; below 0 the broken power in `at` would give NaN.
    const [[x, y], [x2, y2]] = [at(share), at(share - 0.06)]
    const along = Math.atan2(y - y2, x - x2)
    // Blades are longest a little before the middle, at a share of about 0.43, and shrink to an
    // eighth of that at the tip.
    const size = length * 0.25 * Math.sin(Math.PI * Math.min(1, 0.16 + share * 0.8)) * between(0.85, 1.1, seed + i)
    return [1, -1].map((side) => {
      // Blades stand 0.85 radians to either side. The cosine turns them downwards on leaves to the
      // right and to the left alike, as its sign changes with the direction.
      const lean = along + side * 0.85 + 0.25 * Math.cos(along)
      return `M${x.toFixed(1)} ${y.toFixed(1)}L${(x + size * Math.cos(lean)).toFixed(1)} ${(y + size * Math.sin(lean) + size * 0.14).toFixed(1)}`
    })
  })
  const rib = [0.25, 0.5, 0.75, 1].map((share) => `L${at(share).map((n) => n.toFixed(1))}`).join('')
  return `<path d="M0 0${rib}${blades.flat().join('')}" fill="none" stroke-width="${length * 0.013}" stroke-linecap="round"/>`
}

function palm(x: number, foot: number, topX: number, topY: number, size: number, seed: number): string {
  // Angles in radians, where y grows downwards: negative ones rise and the last two hang. None
  // points straight up. The trunk has no fill and takes that of the group around it.
  const leaves = [-3, -2.65, -2.25, -0.9, -0.5, -0.15, 0.4, 2.75]
  const bend = `${x + (topX - x) * 0.15} ${(foot + topY) / 2}`
  return `<path d="M${x - size * 0.07} ${foot}Q${bend} ${topX - size * 0.025} ${topY}H${topX + size * 0.025}Q${x + (topX - x) * 0.15 + size * 0.09} ${(foot + topY) / 2} ${x + size * 0.08} ${foot}Z"/>
    <g transform="translate(${topX} ${topY})" stroke="#1a0a30">${leaves.map((turn, i) => leaf(turn + between(-0.12, 0.12, seed + i), size * between(0.85, 1.1, seed * 2 + i), seed + i * 3)).join('')}<circle cx="-2" cy="3" r="${size * 0.05}"/><circle cx="3" cy="4" r="${size * 0.05}"/></g>`
}

const boat = `<g transform="translate(62 ${SHORE + 2})" fill="#3a1040"><path d="M-11 0H12L8 4H-8ZM0 -1V-24L12 -3ZM-1.500 -3V-20L-10 -3Z"/></g>`

/** The sun sinks into the sea, between palms. */
export const sunset: Scene = async (width) => {
  // The clouds are gone by 205, just before the shore, which leaves the horizon clear.
  const picture = shaded(width, (x, y) => {
    const sky = ramp(air, y)
    const cloud = rise(clouds(x / 80 + 5, y / 9 + 2, 6), 0.47, 0.74) * rise(y, 16, 80) * (1 - rise(y, 150, 205))
    return sky.map((c, i) => c + ([1, 0.62, 0.55][i] as number) * cloud * 0.42) as typeof sky
  })
  lay(picture, await drawn(width, stars(120, 80, 9)))
  lay(picture, await drawn(width, sun), false)
  // Two bumps, up to 24 units high around x 236 and 15 around x 8, roughened by up to 4. Each
  // ridge is filled down to the foot of the picture, so laid later it would cover the boat's hull.
  const islands = `<g fill="#a83a78">${hill((x) => 214 - 24 * Math.exp(-(((x - 236) / 40) ** 2)) - 4 * clouds(x / 14, 2))}</g><g fill="#702260">${hill((x) => 215 - 15 * Math.exp(-(((x - 8) / 46) ** 2)) - 4 * clouds(x / 9, 6))}</g>`
  lay(picture, await drawn(width, islands))
  reflect(picture, { from: SHORE, waves: 40, smooth: 9, strength: 0.85, tint: [1, 0.78, 0.86] })
  lay(picture, await drawn(width, boat))
  // The sand's edge stays between 311 and 378, so trunks that start at 400 are rooted inside it,
  // in the same colour.
  const beach = `<g fill="#1a0a30">${hill((x) => 348 + 30 * Math.sin(x / 80 + 0.4) - 7 * clouds(x / 30, 3))}${palm(10, 400, 34, 74, 62, 3)}${palm(30, 400, 66, 138, 40, 9)}${palm(262, 400, 232, 96, 58, 14)}</g>`
  lay(picture, await drawn(width, beach))
  bloom(picture, 0.78, 8, 0.35)
  return quiet(picture, 0.2, 206, 335)
}
