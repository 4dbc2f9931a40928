/*
 * Draws a burst as 14 separate frames, each worked out from nothing but its share of the time, so
 * frames can be made in any order. A share goes to the flash, 16 comets and 7 stars, which return
 * SVG text, or an empty string once they are too small to see. The joined pieces pass through one
 * rim filter, so overlapping ones share an outline.
 */
import { between, overshoot, soften, span } from '../motion'
import { at, type Drawing, polygon } from '../style'
import { ludoStill, rim } from './ludoStyle'

/**
 * A piece is home: a little firework, as so many pictures that the app shows one after another.
 * Of paint, not of light: on pale wood, light is hardly seen.
 */
const FRAMES = 14
/**
 * Half of the 200 units of a frame. The gradient `bang` and the mask in `flash` have these numbers
 * written out, so they must change along with it.
 */
const MIDDLE = 100

const colours = ['#ff3f8f', '#ffc61a', '#18b8ff', '#8a4dff', '#25c95a']
const gold = `<linearGradient id="gold" x1="0.2" y1="0" x2="0.7" y2="1"><stop offset="0" stop-color="#fffbd0"/><stop offset="0.45" stop-color="#ffd028"/><stop offset="1" stop-color="#ff8a00"/></linearGradient>
  <radialGradient id="bang" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="70"><stop offset="0.2" stop-color="#fffef0"/><stop offset="0.55" stop-color="#ffe23a"/><stop offset="1" stop-color="#ff7a1a"/></radialGradient>`

/** A trail of paint behind its bright head. */
function comet(i: number, count: number, share: number): string {
  const turn = (360 * i) / count + between(-5, 5, i + 0.3)
  const reach = (i % 2 ? 70 : 92) * between(0.9, 1.04, i * 3.1)
  const head = reach * soften(share)
  // The tail waits in the middle until a share of about 0.35, then chases the head: at 0.5 the
  // head has gone 0.875 of its reach and the tail 0.47.
  const tail = reach * soften(Math.max(0, 1.3 * share - 0.46))
  const wide = (i % 2 ? 5.2 : 6.8) * (1 - span(share, 0.5, 0.94))
  if (wide < 1.4) return ''
  const [x, y] = at(MIDDLE, MIDDLE, head, turn)
  // Points square to the flight, one radius from the head's centre, so the trail is a triangle
  // that meets the circle at its full width.
  const side = (lean: number) => at(x, y, wide, turn + lean)
  const fill = `fill="${colours[i % colours.length]}"`
  return `${polygon([at(MIDDLE, MIDDLE, tail, turn), side(-90), side(90)], fill)}<circle cx="${x}" cy="${y}" r="${wide.toFixed(2)}" ${fill}/><circle cx="${x}" cy="${y}" r="${(wide * 0.5).toFixed(2)}" fill="#fff" opacity="0.85"/>`
}

/** Flies more slowly, and turns. */
function star(i: number, count: number, share: number): string {
  const turn = (360 * i) / count + between(-14, 14, i * 7.7)
  // The added 12 * share² lets the star sink as it flies: 3 units at half time.
  const [x, y] = at(MIDDLE, MIDDLE + 12 * share * share, between(48, 76, i * 1.9) * soften(share), turn)
  // Pops up slightly too large, settles by 0.3 and shrinks from 0.6 on.
  const size = between(13, 20, i * 5.3) * overshoot(span(share, 0, 0.3)) * (1 - span(share, 0.6, 0.96))
  if (size < 3) return ''
  const points = Array.from({ length: 10 }, (_, k) =>
    at(x, y, k % 2 ? size * 0.48 : size, k * 36 + turn + 130 * soften(share)),
  )
  return polygon(points, 'fill="url(#gold)" stroke="#c05a00" stroke-width="1.600" stroke-linejoin="round"')
}

/** The bang in the middle, which opens into a ring. */
function flash(share: number): string {
  const size = 76 * soften(span(share, 0, 0.34))
  const hole = 80 * span(share, 0.12, 0.42)
  // The hole ends at 80 and the flash at 76, so the hole overtakes it at a share of about 0.405
  // and nothing is left to draw.
  if (hole >= size) return ''
  const points = Array.from({ length: 24 }, (_, i) => at(MIDDLE, MIDDLE, i % 2 ? size * 0.7 : size, i * 15))
  return `<mask id="hole"><rect width="200" height="200" fill="#fff"/><circle cx="${MIDDLE}" cy="${MIDDLE}" r="${hole.toFixed(2)}" fill="#000"/></mask>${polygon(points, 'fill="url(#bang)" mask="url(#hole)"')}`
}

const many = (count: number, draw: (i: number, count: number, share: number) => string, share: number) =>
  Array.from({ length: count }, (_, i) => draw(i, count, share)).join('')

function moment(share: number): string {
  const things = flash(share) + many(16, comet, share) + many(7, star, share)
  return `${gold}${rim(1.6)}<g filter="url(#rim)">${things}</g>`
}

/**
 * Shares run from 0.8 / 14 = 0.057, when the burst is already visible, to 0.986. From frame 12, at
 * 0.914, every piece has gone and the picture is empty.
 */
export const drawings: Drawing[] = Array.from({ length: FRAMES }, (_, i) =>
  ludoStill({ name: `sparkle/frame${i}`, size: 200, pixels: 240 }, () => moment((i + 0.8) / FRAMES)),
)
