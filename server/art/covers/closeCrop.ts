/*
 * Draws a single emoji at 560 on a picture of 512, so that its edges are cut off, before drifting
 * spots of light. One random choice of side sets the whole layout: the thing shifts and leans one
 * way, and the large glow sits on the other.
 */
import { type Composition, light, SIDE, swing } from './scene'

/** One thing, so near that it leaves the picture. */
export const closeCrop: Composition = ({ emojis: [emoji = ''], colours: [deep, base, far], phase, random }) => {
  const side = random() < 0.5 ? -1 : 1
  const spots = Array.from({ length: 9 }, () => {
    const [x, y, radius, delay] = [random() * SIDE, random() * SIDE, 18 + 36 * random(), random()]
    // The quarter turn between x and y makes each spot travel round an ellipse instead of along a
    // line.
    return light(
      x + 26 * swing(phase, delay),
      y + 18 * swing(phase, delay + 0.25),
      radius,
      0.55 + 0.35 * swing(phase, delay),
    )
  })
  const back = `<rect width="100%" height="100%" fill="${base}"/>
    <circle cx="${256 - side * 120}" cy="120" r="420" fill="${far}" opacity="0.35"/>
    <circle cx="${256 - side * 150}" cy="80" r="270" fill="${far}" opacity="0.55"/>
    ${light(256 - side * 170, 40, 330 + 30 * swing(phase), 0.55)}
    <ellipse cx="${256 + side * 60}" cy="520" rx="330" ry="150" fill="${deep}" opacity="0.4"/>
    ${spots.join('')}`
  const turn = side * 12 + 5 * swing(phase)
  return { back, things: [{ emoji, x: 256 + side * 50, y: 250, size: 560, turn, floats: true }] }
}
