/*
 * Draws five pictures of light: three that rise from podium steps, one for each colour, and two
 * round pools. A rising light stacks a wide blurred beam, a narrower one, a lamp pressed flat at
 * the foot and a handful of sparkles. Nothing here is drawn at random by itself: the sparkles get
 * their places from `chance`, fed with their number.
 */
import { chance } from './motion'
import { lamp } from './plaque'
import { type Drawing, sparkle, svg } from './style'

const [WIDTH, HEIGHT] = [150, 220]
const MOTES = 14

/** A beam from the step's edge, `bottom` wide there and `top` wide where it is gone. */
const beam = (bottom: number, top: number, rest: string) =>
  `<path d="M${(WIDTH - bottom) / 2} ${HEIGHT}L${(WIDTH - top) / 2} 0H${(WIDTH + top) / 2}L${(WIDTH + bottom) / 2} ${HEIGHT}Z" ${rest}/>`

/**
 * The number runs on from picture to picture, 0 to 13 for the first and 14 to 27 for the second,
 * so each sparkle has its own. The different factors keep place, size and opacity from changing in
 * step. A `chance` of 0.5 for x gives 150 × (0.24 + 0.26) = 75, the middle of the beam.
 */
const mote = (colour: string, i: number) => {
  const [x, y] = [WIDTH * (0.24 + 0.52 * chance(i * 5.3)), HEIGHT * (0.12 + 0.75 * chance(i * 2.7))]
  return sparkle(x, y, 1.5 + 3 * chance(i * 1.9), `fill="${colour}" opacity="${0.3 + 0.5 * chance(i * 3.1)}"`)
}

/** Rises from the steps of a podium, behind whoever stands there. */
const lights = ['#ffd54a', '#dbe8f0', '#f0a060'].map((colour, i) => ({
  path: `assets/images/rankings/light_${i + 1}.webp`,
  width: WIDTH,
  height: HEIGHT,
  photo: true,
  svg: svg(
    WIDTH,
    `<defs>
      <linearGradient id="rising" x1="0" y1="1" x2="0" y2="0"><stop offset="0" stop-color="${colour}" stop-opacity="0.5"/><stop offset="0.35" stop-color="${colour}" stop-opacity="0.26"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>
      <filter id="wide" x="-30%" width="160%"><feGaussianBlur stdDeviation="9 2"/></filter>
      <filter id="narrow" x="-40%" width="180%"><feGaussianBlur stdDeviation="4 1"/></filter>
    </defs>
    ${beam(84, 110, 'fill="url(#rising)" filter="url(#wide)"')}
    ${beam(40, 58, 'fill="url(#rising)" filter="url(#narrow)" opacity="0.55"')}
    <g transform="translate(0 ${HEIGHT}) scale(1 0.25)">${lamp('edge', WIDTH / 2, 0, WIDTH * 0.42, colour, 0.65)}</g>
    ${Array.from({ length: MOTES }, (_, n) => mote(colour, n + MOTES * i)).join('')}`,
    HEIGHT,
  ),
}))

/** Behind a whole board: without an edge. */
const pool = (name: string, colour: string, strength: number) => ({
  path: `assets/images/rankings/${name}.webp`,
  width: 180,
  photo: true,
  svg: svg(180, lamp('pool', 90, 90, 90, colour, strength)),
})

export const drawings: Drawing[] = [...lights, pool('spotlight', '#ffc850', 0.42), pool('heartbeat', '#00dcff', 1)]
