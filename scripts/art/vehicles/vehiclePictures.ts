/*
 * Holds the pictures for the vehicle films, mostly as hand-written SVG drawn 200 units wide and
 * given a size in pixels. Some are finished constants, while cometTail and note are functions,
 * because the films need them in several colours or materials. Soft edges come from blur, fading
 * gradients and masks. The ids inside are unique within one picture but not between them, as beam
 * and cometTail both use f, so the pictures must not be joined into one SVG document.
 */
import { glow } from '../glow'
import { type Material, type Picture, solid, svg } from '../style'

/** Light that vehicles leave in the air. */
export const trailLights = {
  cyanTrail: glow('#35dcff', 1, '#2f8bff', 80),
  magentaTrail: glow('#ff4fa6', 1, '#c13fff', 80),
  goldTrail: glow('#ffb52e', 0.9, '#ff5a3f', 80),
  violetTrail: glow('#a45cff', 1, '#7d4dff', 80),
}

/**
 * Works out the height in pixels from the drawing's own proportions, so nothing is stretched: beam
 * is 280 units high and 220 pixels wide, which gives 308 pixels, and hoop gets 55 from its 50
 * units. Note that the height comes before the width in the parameters.
 */
const light = (content: string, height: number, width: number): Picture => ({
  width,
  height: Math.round((width * height) / 200),
  svg: svg(200, content, height),
})

/** Brighter in the middle, and soft at its sides. */
export const beam = light(
  `<defs><linearGradient id="d" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.95"/><stop offset="0.25" stop-color="#7df3ff" stop-opacity="0.7"/>
  <stop offset="1" stop-color="#4fb8ff" stop-opacity="0.22"/></linearGradient><filter id="f" x="-20%" y="-5%" width="140%" height="110%"><feGaussianBlur stdDeviation="2.500"/></filter></defs>
  <g fill="url(#d)" filter="url(#f)"><path d="M72 6H128L190 262Q100 284 10 262Z" opacity="0.6"/><path d="M82 6H118L156 266Q100 280 44 266Z" opacity="0.6"/></g>`,
  280,
  220,
)

/**
 * A wide, half clear cyan line lies under a thin white one, which looks like a glowing tube
 * without any blur. With half its stroke the outer line reaches 22 units up and down from the
 * middle at 25, so it just fits into the height of 50.
 */
export const hoop = light(
  `<g fill="none"><ellipse cx="100" cy="25" rx="92" ry="19" stroke="#35dcff" stroke-width="6" opacity="0.5"/><ellipse cx="100" cy="25" rx="92" ry="19" stroke="#fff" stroke-width="2"/></g>`,
  50,
  220,
)

/** Bright and round at its head on the right, and thinner towards the left. */
export const cometTail = (core: string, colour: string, end: string, width: number, height: number): Picture => ({
  width,
  height,
  svg: svg(
    200,
    `<defs><linearGradient id="c" x1="1" y1="0" x2="0" y2="0"><stop offset="0" stop-color="${core}" stop-opacity="0"/><stop offset="0.08" stop-color="${core}" stop-opacity="0.9"/>
    <stop offset="0.4" stop-color="${colour}" stop-opacity="0.5"/><stop offset="1" stop-color="${end}" stop-opacity="0"/></linearGradient>
    <filter id="f" x="-10%" y="-40%" width="120%" height="180%"><feGaussianBlur stdDeviation="4 3.500"/></filter></defs>
    <path filter="url(#f)" fill="url(#c)" d="M190 30Q182 12 150 14Q90 20 4 27V33Q90 42 150 46Q182 48 190 30Z"/>`,
    60,
  ),
})

/**
 * The bright rim sits at 0.7 of the radius, so the disc itself takes up about 70 of the 100 units
 * and the rest is its halo. The last stop is fully clear, which keeps the circle's edge from
 * showing.
 */
export const moon: Picture = {
  width: 380,
  svg: svg(
    200,
    `<defs><radialGradient id="m"><stop offset="0" stop-color="#9fb4ff" stop-opacity="0.5"/><stop offset="0.62" stop-color="#7d8dff" stop-opacity="0.62"/><stop offset="0.7" stop-color="#dff2ff" stop-opacity="0.95"/>
    <stop offset="0.73" stop-color="#8f7dff" stop-opacity="0.4"/><stop offset="1" stop-color="#7d4dff" stop-opacity="0"/></radialGradient></defs><circle cx="100" cy="100" r="100" fill="url(#m)"/>`,
  ),
}

/** Wet sand in the last light. Its upper edge hides where the palms and the sun end. */
export const shore: Picture = {
  width: 500,
  height: 125,
  svg: svg(
    200,
    `<defs><linearGradient id="h" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ff8ab0"/><stop offset="0.06" stop-color="#7a2f8f"/><stop offset="0.5" stop-color="#34176a"/><stop offset="1" stop-color="#1a0f48" stop-opacity="0"/></linearGradient>
    <linearGradient id="i"><stop offset="0" stop-color="#000"/><stop offset="0.3" stop-color="#fff"/><stop offset="0.7" stop-color="#fff"/><stop offset="1" stop-color="#000"/></linearGradient><mask id="j"><rect width="200" height="50" fill="url(#i)"/></mask></defs>
    <path mask="url(#j)" fill="url(#h)" d="M0 4Q100 -3 200 4V50H0Z"/>`,
    50,
  ),
}

/**
 * Both heads, the stems and the bar are one path, so the material covers them as a single piece.
 */
export const note = (material: Material): Picture => ({
  width: 72,
  svg: svg(
    200,
    solid(
      material,
      '<path d="M66 34Q120 34 164 20V140A30 24 -20 1 1 144 118V62Q112 72 86 72V162A30 24 -20 1 1 66 140Z"/>',
      7,
    ),
  ),
})

/** Cut into bands towards the sea. */
export const sunset: Picture = {
  width: 430,
  svg: svg(
    200,
    `<defs><linearGradient id="u" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff08a"/><stop offset="0.45" stop-color="#ff9a4a"/><stop offset="1" stop-color="#ff2f8f"/></linearGradient>
    <mask id="k"><rect width="200" height="200" fill="#fff"/>${[104, 120, 135, 149, 162, 174, 185].map((y, i) => `<rect y="${y}" width="200" height="${3 + i * 1.1}" fill="#000"/>`).join('')}</mask></defs>
    <circle cx="100" cy="100" r="96" fill="url(#u)" mask="url(#k)"/>`,
  ),
}
