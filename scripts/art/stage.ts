/*
 * Paints one still picture, a dark stage in a square of 100 by 100 units. The markup is one string
 * in paint order: background gradient, violet glow, pink floor light, four beams, then blurred
 * lamps on top. Beams start at y -6, above the visible edge, and fade to nothing at y 74. Each
 * beam names its gradient after its `from`, so two beams with the same `from` would share an id
 * and one would lose its colour. The `soft` filter that beams use is defined in the scene's own
 * `defs`.
 */
import { type Drawing, svg } from './style'

/** A beam from a lamp above the picture, falling towards `x` at the floor. */
const beam = (from: number, x: number, width: number, colour: string, strength: number) => `
  <linearGradient id="beam${from}" x1="0" y1="0" x2="0" y2="1">
    <stop offset="0" stop-color="${colour}" stop-opacity="${strength}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/>
  </linearGradient>
  <path filter="url(#soft)" fill="url(#beam${from})" d="M${from - 1} -6H${from + 1}L${x + width} 74H${x - width}Z"/>`

/** Lamps far behind, out of focus. */
const lamps = [
  [31, 47, 2.6, '#50e0ff', 0.1],
  [36, 61, 1.5, '#ff7ab8', 0.14],
  [41, 53, 1.1, '#50e0ff', 0.16],
  [63, 50, 2.1, '#ff7ab8', 0.11],
  [69, 60, 2.9, '#8664f7', 0.14],
  [57, 66, 1.3, '#50e0ff', 0.12],
  [47, 70, 2.2, '#8664f7', 0.1],
  [14, 56, 3.2, '#8664f7', 0.12],
  [22, 66, 2, '#50e0ff', 0.1],
  [80, 48, 2.4, '#50e0ff', 0.1],
  [89, 63, 3.4, '#ff7ab8', 0.1],
  [6, 70, 2.3, '#ff7ab8', 0.1],
] as const

/** An evening on stage. Phones show the middle, wide windows all of it. */
const evening = `
  <defs>
    <linearGradient id="air" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="#0b3350"/><stop offset="0.35" stop-color="#10204a"/>
      <stop offset="0.65" stop-color="#150f33"/><stop offset="1" stop-color="#090713"/>
    </linearGradient>
    <radialGradient id="glow" cx="0.5" cy="0.5" r="0.5">
      <stop offset="0" stop-color="#7c4dff" stop-opacity="0.5"/><stop offset="1" stop-color="#7c4dff" stop-opacity="0"/>
    </radialGradient>
    <radialGradient id="floor" cx="0.5" cy="0.5" r="0.5">
      <stop offset="0" stop-color="#ff5aa8" stop-opacity="0.3"/><stop offset="1" stop-color="#ff5aa8" stop-opacity="0"/>
    </radialGradient>
    <filter id="soft" x="-50%" y="-20%" width="200%" height="140%"><feGaussianBlur stdDeviation="1.6"/></filter>
    <filter id="far"><feGaussianBlur stdDeviation="0.25"/></filter>
  </defs>
  <rect width="100" height="100" fill="url(#air)"/>
  <ellipse cx="50" cy="27" rx="44" ry="30" fill="url(#glow)"/>
  <ellipse cx="50" cy="78" rx="52" ry="17" fill="url(#floor)"/>
  ${beam(30, 58, 11, '#50e0ff', 0.34)}${beam(70, 42, 11, '#ff7ab8', 0.3)}${beam(8, 22, 12, '#8664f7', 0.3)}${beam(92, 78, 12, '#50e0ff', 0.24)}
  <g filter="url(#far)">${lamps
    .map(([x, y, r, colour, alpha]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${colour}" opacity="${alpha}"/>`)
    .join('')}</g>`

/**
 * `svg(100, …)` sets the square that all coordinates above are measured in, while `width` only
 * sets the size of the file. Changing 1280 therefore needs no change to the shapes, but changing
 * 100 does.
 */
export const drawings: Drawing[] = [
  { path: 'assets/images/room-evening.webp', width: 1280, svg: svg(100, evening), photo: true },
]
