import { ring } from './light'
import { type Actor, between, chance, stage } from './motion'
import { stillOf } from './stills'
import { at, type Picture, svg } from './style'

/** A mic wave: lightning runs round a speaker's picture and strikes outwards, on 200 × 200 units with a hole of 108. */
const SECONDS = 1.6
const RING = 62

type Point = [x: number, y: number]

/** A way as lightning takes it: halved again and again, each time a little aside, `wild` for its length. */
function jagged(from: Point, to: Point, wild: number, seed: number, halvings: number): Point[] {
  if (halvings === 0) return [to]
  const [x, y] = [to[0] - from[0], to[1] - from[1]]
  const [along, aside] = [between(0.38, 0.62, seed), between(-wild, wild, seed * 1.7 + 5)]
  const middle: Point = [from[0] + x * along - y * aside, from[1] + y * along + x * aside]
  return [
    ...jagged(from, middle, wild, seed * 2.3 + 1, halvings - 1),
    ...jagged(middle, to, wild, seed * 2.9 + 2, halvings - 1),
  ]
}

const line = (from: Point, points: Point[]) =>
  `M${from}L${points.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`

/** Round the picture once, never twice the same. */
function circle(seed: number): string {
  const corners = Array.from({ length: 9 }, (_, i) => at(100, 100, RING + 3 + between(-3, 4, seed * 31 + i), i * 40))
  const points = corners.flatMap((corner, i) => {
    // Bent outwards: a straight way would cut through the picture.
    const [next, outside] = [corners[(i + 1) % 9] ?? corner, at(100, 100, RING + 6, i * 40 + 20)]
    return [...jagged(corner, outside, 0.24, seed * 7 + i, 2), ...jagged(outside, next, 0.24, seed * 5 + i, 2)]
  })
  return line(corners[0] ?? [100, 38], points)
}

/** Outwards from the ring, with two forks. */
function strike(turn: number, seed: number): { bolt: string; forks: string } {
  const [from, to] = [at(100, 100, RING, turn), at(100, 100, between(90, 96, seed), turn + between(-9, 9, seed + 1))]
  const bolt = jagged(from, to, 0.26, seed * 3, 3)
  const forks = [2, 4].map((joint, i) => {
    const start = bolt[joint] ?? from
    const end = at(100, 100, 84 + 7 * i, turn + (chance(seed) < 0.5 ? 1 : -1) * (i ? -15 : 17))
    return line(start, jagged(start, end, 0.25, seed * 4 + i, 2))
  })
  return { bolt: line(from, bolt), forks: forks.join('') }
}

/** White hot within, and coloured light around it. */
const electric = (path: string, colour: string, outer: string, width = 1): string => `
  <g fill="none" stroke-linejoin="round" stroke-linecap="round"><path d="${path}" stroke="${outer}" stroke-width="${6 * width}" opacity="0.8" filter="url(#far)"/>
  <path d="${path}" stroke="${colour}" stroke-width="${3 * width}" filter="url(#near)"/><path d="${path}" stroke="#fff" stroke-width="${1.3 * width}"/></g>`

const picture = (shape: string, width = 300): Picture => ({
  width,
  svg: svg(
    200,
    `<defs>${Object.entries({ far: 3.5, near: 1.1, soft: 5 })
      .map(
        ([id, blur]) =>
          `<filter id="${id}" filterUnits="userSpaceOnUse" x="0" y="0" width="200" height="200"><feGaussianBlur stdDeviation="${blur}"/></filter>`,
      )
      .join('')}</defs>${shape}`,
  ),
})

const strikes = (turns: number[], seed: number, colour: string, outer: string) =>
  picture(
    turns
      .map((turn, i) => strike(turn, seed + i * 3))
      .map(({ bolt, forks }) => electric(forks, colour, outer, 0.6) + electric(bolt, colour, outer, 1.15))
      .join(''),
  )

/** How it flares up, flickers and is gone, frame by frame. */
const FLICKER = [1, 1, 0.55, 0.95, 0.75, 0.4]

/** `times` in each round. */
const flare = (time: number, times: number, delay: number) =>
  FLICKER[Math.floor((((time / SECONDS) * times + delay) % 1) * 12 + 0.01)] ?? 0

/** Each time it flares, it starts `step` degrees farther on. */
const flash = (name: string, times: number, delay: number, step: number): Actor => ({
  picture: name,
  size: 200,
  move: (time) => {
    const round = Math.floor((time / SECONDS) * times + delay) % times
    const alpha = flare(time, times, delay)
    return { x: 100, y: 100, turn: round * step, scale: 1.04 - 0.04 * alpha, alpha }
  },
})

const actors: Actor[] = [
  {
    picture: 'band',
    size: 200,
    move: (time) => ({ x: 100, y: 100, turn: (360 * time) / SECONDS, alpha: 0.7 + 0.3 * flare(time, 4, 0) }),
  },
  flash('first', 4, 0, 80),
  flash('second', 4, 0.5, 130),
  flash('blue', 4, 0, 40),
  flash('violet', 4, 0.5, 75),
]

const lightning = {
  path: 'server/art/frames/lightning.svga',
  movie: stage({ width: 200, fps: 30, seconds: SECONDS }, actors),
  pictures: {
    first: picture(electric(circle(1), '#50e0ff', '#3a6bff')),
    second: picture(electric(circle(2), '#a9b8ff', '#8a3dff')),
    blue: strikes([12, 131, 250], 1, '#6fe9ff', '#3a5bff'),
    violet: strikes([66, 190, 309], 20, '#cfa8ff', '#a03dff'),
    band: picture(
      `<g filter="url(#soft)">${ring(RING + 2, 11, ['#2f8bff', '#8a3dff', '#35dcff'])}</g><circle cx="100" cy="100" r="57.500" fill="none" stroke="#cfeaff" stroke-width="1.600" opacity="0.9"/>`,
      240,
    ),
  },
}

export const drawings = [lightning, stillOf(lightning, 'server/art/frames/lightning_still.webp', 0)]
