/*
 * Composes one scene from four colours, some emojis and a phase: an SVG background as text, and
 * three things to lay over it. Shadows and things take their places from one list, so moving a
 * place moves both.
 */
import { type Composition, light, shadow, swing } from './scene'

const TABLE = 320
const places = [
  { x: 256, y: 356, size: 264 },
  { x: 110, y: 378, size: 138 },
  { x: 402, y: 382, size: 142 },
]

/** Things on a table beside a window. */
export const stillLife: Composition = ({ emojis, colours: [deep, base, far, glow], phase }) => {
  const panes = [176, 282].flatMap((x) => [34, 160].map((y) => `<rect x="${x}" y="${y}" width="96" height="116"/>`))
  const back = `<rect width="100%" height="100%" fill="${far}"/>
    <rect width="100%" height="100%" fill="${base}" opacity="0.45"/>
    <g fill="${glow}" opacity="${0.42 + 0.08 * swing(phase)}" transform="skewY(-12) translate(0 70) skewX(-10)">${panes.join('')}</g>
    ${light(90, 60, 360, 0.35)}
    <rect y="${TABLE}" width="512" height="192" fill="${base}"/>
    <rect y="${TABLE}" width="512" height="5" fill="${glow}" opacity="0.35"/>
    <rect y="${TABLE + 90}" width="512" height="102" fill="${deep}" opacity="0.35"/>
    ${places.map(({ x, y, size }) => shadow(x, y, size)).join('')}`
  // The turn grows with the index: the first thing stays at 0, the others take 3 and 6 times the
  // swing.
  return {
    back,
    things: places.map((place, i) => ({ ...place, emoji: emojis[i] ?? '', turn: i * 3 * swing(phase), stands: true })),
  }
}
