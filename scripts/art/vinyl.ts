/*
 * Draws a vinyl record as one SVG, from the bottom up: dark disc, coloured sheen, grooves, gaps
 * between songs, shading and a bright rim. The sheen is worked out as 60 colours around the
 * circle, which `ring` lays out and a blur melts into each other.
 */
import { ring } from './light'
import { type Drawing, svg } from './style'

/** Of the picture's 200 units, as parts of the record's radius. */
const circle = (radius: number, look: string) => `<circle cx="100" cy="100" r="${radius}" ${look}/>`

/** Grooves throw light back in two fans that stand still while the record turns. */
const fans = [
  { at: 0.13, colour: [150, 205, 232] },
  { at: 0.63, colour: [222, 140, 190] },
] as const

/**
 * At 0.13 the first fan has share 1, so red is 13 + 137 × 0.8 = 122.6 and the whole colour
 * #7ba6be. A quarter turn away both shares are about 0 and #0d0c14 remains, the colour of the
 * disc.
 */
function sheen(place: number): string {
  const night = [13, 12, 20]
  // Cut off at 0 before the power: 9 is odd, so a negative cosine would stay negative and darken
  // the far side.
  const shares = fans.map(({ at }) => Math.max(0, Math.cos((place - at) * 2 * Math.PI)) ** 9)
  const mixed = night.map((dark, i) =>
    fans.reduce((sum, { colour }, fan) => sum + ((colour[i] ?? 0) - dark) * 0.8 * (shares[fan] ?? 0), dark),
  )
  return `#${mixed.map((part) => Math.round(part).toString(16).padStart(2, '0')).join('')}`
}

const lightAround = Array.from({ length: 60 }, (_, i) => sheen(i / 60))

/**
 * Radii run from 41 to 94.3, inside the disc, and the opacity stays between 0.06 and 0.38, so no
 * groove vanishes.
 */
const grooves = Array.from({ length: 27 }, (_, i) => {
  const radius = 41 + 2.05 * i
  // No two songs are equally loud, and one can see it.
  const depth = 0.22 + 0.16 * Math.sin(i * 1.7) * Math.sin(i * 0.6)
  return circle(radius, `fill="none" stroke="#000" stroke-width="0.9" opacity="${depth.toFixed(2)}"`)
})

/** Smooth rings between two songs. */
const gaps = [82, 62].map(
  (radius) =>
    circle(radius, 'fill="none" stroke="#05040a" stroke-width="2.4" opacity="0.75"') +
    circle(radius + 1.3, 'fill="none" stroke="#fff" stroke-width="0.5" opacity="0.22"'),
)

/**
 * The clip keeps the blurred sheen from spilling over the edge; the rim is drawn after it, outside
 * the clip, and stays whole.
 */
const record = svg(
  200,
  `<defs>
    <filter id="soft" filterUnits="userSpaceOnUse" x="0" y="0" width="200" height="200"><feGaussianBlur stdDeviation="2"/></filter>
    <clipPath id="disc">${circle(98.5, '')}</clipPath>
    <linearGradient id="rim" x1="0.15" y1="0.1" x2="0.85" y2="0.9">
      <stop offset="0" stop-color="#d8f4ff" stop-opacity="0.9"/><stop offset="0.35" stop-color="#fff" stop-opacity="0.12"/>
      <stop offset="0.7" stop-color="#fff" stop-opacity="0.05"/><stop offset="1" stop-color="#ff9ccb" stop-opacity="0.55"/>
    </linearGradient>
    <radialGradient id="depth"><stop offset="0.36" stop-color="#000" stop-opacity="0.75"/>
      <stop offset="0.5" stop-color="#000" stop-opacity="0"/><stop offset="0.88" stop-color="#000" stop-opacity="0"/>
      <stop offset="1" stop-color="#000" stop-opacity="0.55"/></radialGradient>
  </defs>
  <g clip-path="url(#disc)">
    ${circle(99, 'fill="#0d0c14"')}
    <g filter="url(#soft)">${ring(67, 66, lightAround)}</g>
    ${grooves.join('')}${gaps.join('')}
    ${circle(99, 'fill="url(#depth)"')}
  </g>
  ${circle(98, 'fill="none" stroke="url(#rim)" stroke-width="1.2"')}`,
)

export const drawings: Drawing[] = [{ path: 'assets/images/vinyl.webp', width: 504, photo: true, svg: record }]
