/*
 * Draws a theatre stage with one emoji on it, layered from the back curtain over the beams to the
 * side drapes, platform and dust. A whole figure stands on the platform; one that is cut off gets
 * no platform and rises from the lower edge of the picture. The gradients for folds, drapes and
 * beams are defined here, while `light` and `shade` must come from materials in the same drawing.
 */
import { isCutOff } from '../scene'
import { type Composition, light, SIDE, shadow, swing } from './scene'

const FLOOR = 362

/** Curtains, two spotlights, and whoever has come out on the round platform. */
export const stage: Composition = ({ emojis: [emoji = ''], colours: [deep, base, far, glow], phase, random }) => {
  // Widens from 20 at the lamp to 210 at the floor. The two calls below mirror each other round
  // 256: at phase 0.25 the lamps are at 130 and 382, their feet at 216 and 296.
  const beam = (x: number, to: number) =>
    `<polygon points="${x - 10},-20 ${x + 10},-20 ${to + 105},${FLOOR} ${to - 105},${FLOOR}" fill="url(#beam)"/>`
  const dust = Array.from({ length: 22 }, () => {
    const [x, y] = [90 + 332 * random(), 40 + 280 * random()]
    return `<circle cx="${x}" cy="${y + 6 * swing(phase, random())}" r="${1 + 2.4 * random()}" opacity="${0.2 + 0.5 * random()}"/>`
  })
  const platform = `<path d="M86 ${FLOOR + 14} V${FLOOR + 62} A170 44 0 0 0 426 ${FLOOR + 62} V${FLOOR + 14}Z" fill="${base}"/>
    <ellipse cx="256" cy="${FLOOR + 14}" rx="170" ry="44" fill="${far}"/>
    <ellipse cx="256" cy="${FLOOR + 12}" rx="150" ry="36" fill="url(#light)" opacity="0.9"/>
    ${shadow(256, FLOOR + 22, 250)}`
  // Standing on the lower edge hides where the figure ends, which the platform would show.
  const isBust = isCutOff(emoji)
  const back = `<defs>
      <linearGradient id="folds" gradientUnits="userSpaceOnUse" x1="0" x2="26" y1="0" y2="4" spreadMethod="reflect">
        <stop offset="0" stop-color="${deep}"/><stop offset="1" stop-color="${base}"/>
      </linearGradient>
      <linearGradient id="drapes" gradientUnits="userSpaceOnUse" x1="0" x2="21" y1="0" y2="2" spreadMethod="reflect">
        <stop offset="0" stop-color="${base}"/><stop offset="1" stop-color="${far}"/>
      </linearGradient>
      <linearGradient id="beam" x1="0" y1="0" x2="0" y2="1">
        <stop offset="0" stop-color="${glow}" stop-opacity="0.75"/><stop offset="1" stop-color="${glow}" stop-opacity="0.06"/>
      </linearGradient>
    </defs>
    <rect width="100%" height="100%" fill="url(#folds)"/>
    <rect width="100%" height="100%" fill="${deep}" opacity="0.35"/>
    ${light(256, 220, 270, 0.5)}
    <rect y="${FLOOR - 12}" width="512" height="170" fill="${deep}"/>
    ${beam(110 + 20 * swing(phase), 256 - 40 * swing(phase))}${beam(402 - 20 * swing(phase), 256 + 40 * swing(phase))}
    <path d="M0 0 H128 C120 150 92 260 34 ${FLOOR} L0 ${FLOOR + 20}Z M512 0 H384 C392 150 420 260 478 ${FLOOR} L512 ${FLOOR + 20}Z" fill="url(#drapes)"/>
    ${isBust ? '' : platform}
    <g fill="${glow}">${dust.join('')}</g>`
  return {
    back,
    things: [{ emoji, x: 256, stands: true, ...(isBust ? { y: SIDE, size: 410 } : { y: FLOOR + 22, size: 284 }) }],
  }
}
