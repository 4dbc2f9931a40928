/*
 * Paints the night from back to front: stars, moon, houses, lit windows, then the hill, which
 * hides the feet of the town. The order of the strings is the order of depth. Random numbers are
 * drawn in a fixed sequence, so a frame with another phase keeps the same town.
 */
import { type Composition, light, SIDE, shadow, swing } from './scene'

/**
 * The main thing stands at this height. The top of the hill is 8 higher, so the feet sink in a
 * little instead of hovering.
 */
const GROUND = 374

/** Somebody on a hill before a large moon, a town with lit windows behind it. */
export const nightScene: Composition = ({ emojis, colours: [deep, base, far, glow], phase, random }) => {
  const [main = '', flying] = emojis
  const moon = 250 + 62 * random()
  const stars = Array.from({ length: 46 }, () => {
    const [x, y, r, delay] = [random() * SIDE, random() * 300, 0.8 + 1.8 * random(), random()]
    return `<circle cx="${x}" cy="${y}" r="${r}" opacity="${0.65 + 0.3 * swing(phase, delay)}"/>`
  })
  // Each house is 42 wide but only 41 from the next, which leaves no gaps. They run from -8 to
  // 526, past both edges.
  const houses = Array.from({ length: 13 }, (_, i) => ({ x: i * 41 - 8, y: 316 + 60 * random() }))
  const windows = houses.flatMap(({ x, y }) =>
    Array.from({ length: 8 }, (_, i) => ({ x: x + 9 + (i % 2) * 15, y: y + 12 + Math.floor(i / 2) * 19 })),
  )
  const lit = windows.filter(() => random() < 0.45)
  const craters = [
    [-52, -40, 20],
    [60, 18, 28],
    [-34, 56, 14],
    [36, -68, 11],
  ]
  const back = `<rect width="100%" height="100%" fill="url(#sky)"/>
    <g fill="${glow}">${stars.join('')}</g>
    ${light(moon, 190, 290 + 12 * swing(phase), 0.7)}
    <circle cx="${moon}" cy="190" r="122" fill="${glow}"/>
    <g fill="${far}" opacity="0.28">${craters.map(([x = 0, y = 0, r]) => `<circle cx="${moon + x}" cy="${190 + y}" r="${r}"/>`).join('')}</g>
    <g fill="${base}">${houses.map(({ x, y }) => `<rect x="${x}" y="${y}" width="42" height="200"/>`).join('')}</g>
    <g fill="${glow}" opacity="0.75">${lit.map(({ x, y }) => `<rect x="${x}" y="${y}" width="6" height="9"/>`).join('')}</g>
    <path d="M0 440 C90 400 150 ${GROUND - 8} 256 ${GROUND - 8} S430 410 512 430 V512 H0Z" fill="${deep}"/>
    ${shadow(256, GROUND, 220)}`
  const sky = { x: 84, y: 128 + 8 * swing(phase), size: 88, turn: -8 }
  return {
    back,
    things: [
      { emoji: main, x: 256, y: GROUND, size: 258, stands: true },
      ...(flying ? [{ emoji: flying, ...sky }] : []),
    ],
  }
}
