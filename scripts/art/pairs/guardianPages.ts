/*
 * Composes six backgrounds from a gradient or flat colour, coloured lamps, faint heart outlines
 * and, on two of them, stars. fading() wraps three of them in a mask that is full down to the
 * share from and falls to nothing at the lower edge, so they run into whatever lies below. Its ids
 * are fixed, so it can be used once in an SVG. Each content is written for one size, which slots
 * repeats when the drawings are made.
 */
import { heart } from '../gems'
import { chance } from '../motion'
import { lamp } from '../plaque'
import { type Drawing, sparkle, svg } from '../style'

/** Behind what guardians read: rich at the edges, quiet where words stand. */

const outline = (x: number, y: number, size: number, turn: number, opacity: number) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 100})" fill="#ffb3dc" opacity="${opacity}">${heart.shape}</g>`

/** Nothing is left of it at its lower edge. */
const fading = (width: number, height: number, from: number, content: string) => `
  <defs><linearGradient id="down" x1="0" y1="0" x2="0" y2="1"><stop offset="${from}" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
  <mask id="fading"><rect width="${width}" height="${height}" fill="url(#down)"/></mask></defs><g mask="url(#fading)">${content}</g>`

/** `largest`: up to 1. Where words stand, none may be so large as to twinkle. */
const stars = (count: number, width: number, height: number, largest = 1) =>
  Array.from({ length: count }, (_, i) => {
    // The offsets 500 and 900 keep the three numbers of a star on different indexes. That holds up
    // to 400 stars; beyond that the heights of late stars would use the indexes of early sizes.
    const [x, y, size] = [chance(i) * width, chance(i + 500) * height, chance(i + 900) * largest]
    // With largest at 0.7 this is not reached, which keeps the page free of sparkles. A size of
    // 0.98 gives a sparkle of 12 + 90 × 0.05 = 16.5.
    if (size > 0.93) return sparkle(x, y, 12 + 90 * (size - 0.93), 'fill="#fff" opacity="0.9"')
    // A size of 0.5 gives a radius of 1.05 and an opacity of 0.55, so larger stars are also
    // brighter. Every fourth one is pinkish.
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${(0.5 + size * 1.1).toFixed(2)}" fill="${i % 4 ? '#fff' : '#ffd9f0'}" opacity="${(0.25 + size * 0.6).toFixed(2)}"/>`
  }).join('')

/** Above a sheet's title. */
const sheet = fading(
  470,
  300,
  0.25,
  `<rect width="470" height="300" fill="#0d3d63"/>${lamp('left', 60, 0, 260, '#00b4e8', 0.7)}${lamp('right', 420, 0, 280, '#ff4fa8', 0.75)}
  ${outline(52, 118, 90, -18, 0.16)}${outline(430, 150, 120, 16, 0.16)}${outline(392, 34, 44, -12, 0.26)}${outline(140, 40, 30, 12, 0.2)}${outline(300, 96, 26, -14, 0.2)}
  <rect width="470" height="3" fill="url(#gold)"/>`,
)

/**
 * Full down to y 25, a quarter of 100, and then thinner and thinner to the lower edge.
 */
const sent = fading(
  300,
  100,
  0.25,
  `<rect width="300" height="100" fill="#123d6b"/>${lamp('left', 20, 0, 150, '#ff4fa8', 0.85)}${lamp('right', 300, 0, 130, '#00b4e8', 0.55)}
  ${outline(34, 40, 60, -16, 0.3)}${outline(84, 20, 24, 14, 0.3)}${outline(270, 46, 40, 14, 0.16)}`,
)

/**
 * Fills the whole page, so it is not faded. The stars keep to the upper 420 of 800 units, and the
 * lamp at the foot has its centre 60 below the edge, so only its upper part shines in.
 */
const page = `<defs><linearGradient id="dusk" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0c3a5c"/><stop offset="0.4" stop-color="#07192b"/><stop offset="1" stop-color="#03080f"/></linearGradient></defs>
  <rect width="360" height="800" fill="url(#dusk)"/>${lamp('left', 20, 20, 260, '#00b4e8', 0.45)}${lamp('right', 360, 60, 280, '#ff4fa8', 0.42)}${lamp('foot', 180, 860, 260, '#7a3cff', 0.4)}
  ${stars(70, 360, 420, 0.7)}${outline(330, 330, 110, 16, 0.06)}${outline(22, 560, 130, -18, 0.06)}`

/** How many guardians somebody has, in a line. */
const count = `<defs><linearGradient id="ribbon" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#00a5d8" stop-opacity="0"/><stop offset="0.25" stop-color="#0b6fa8"/><stop offset="0.75" stop-color="#b0307c"/><stop offset="1" stop-color="#ff4fa8" stop-opacity="0"/></linearGradient>
  <linearGradient id="thread" x1="0" y1="0" x2="1" y2="0"><stop offset="0.05" stop-color="#ffd98a" stop-opacity="0"/><stop offset="0.5" stop-color="#fff0c0"/><stop offset="0.95" stop-color="#ffd98a" stop-opacity="0"/></linearGradient></defs>
  <rect width="340" height="40" fill="url(#ribbon)"/><rect width="340" height="1.500" fill="url(#thread)"/><rect y="38.500" width="340" height="1.500" fill="url(#thread)"/>`

/** A night sky that two lights share. They stand behind the faces of the two. */
const [LEFT, RIGHT, HIGH] = [88, 287, 132]
/**
 * Starts and ends at the two lamps. Halfway, the curve is at x 187.5 and y 0.25 × 132 + 0.75 × 34
 * = 58.5, which is where sky puts its sparkle; if the curve is moved, the sparkle has to follow.
 */
const arc = `M${LEFT} ${HIGH}C130 34 245 34 ${RIGHT} ${HIGH}`
/**
 * The arc is drawn twice, wide and blurred as a glow, then thin and sharp. The filter's area is
 * enlarged, most of all in height, because the blur spreads beyond the flat arc and would be cut
 * off. Its gradient runs from the blue of the left lamp to the pink of the right one.
 */
const sky = fading(
  375,
  280,
  0.55,
  `<defs><linearGradient id="night" x1="0" y1="0" x2="0.3" y2="1"><stop offset="0" stop-color="#0a1c4e"/><stop offset="0.55" stop-color="#2c1560"/><stop offset="1" stop-color="#0a1030"/></linearGradient>
  <linearGradient id="both" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#5fe4ff"/><stop offset="0.5" stop-color="#fff"/><stop offset="1" stop-color="#ff8cc8"/></linearGradient>
  <filter id="soft" x="-20%" y="-60%" width="140%" height="220%"><feGaussianBlur stdDeviation="6"/></filter></defs>
  <rect width="375" height="280" fill="url(#night)"/>${lamp('hers', LEFT, HIGH, 150, '#00c4f5', 0.75)}${lamp('his', RIGHT, HIGH, 150, '#ff4fa8', 0.75)}${lamp('shared', 187, 76, 110, '#b48cff', 0.6)}
  ${stars(150, 375, 240)}
  <path d="${arc}" fill="none" stroke="url(#both)" stroke-width="9" opacity="0.65" filter="url(#soft)"/><path d="${arc}" fill="none" stroke="url(#both)" stroke-width="1.600" opacity="0.95"/>
  ${sparkle(187.5, 58.5, 30)}`,
)

/** One relation in the room for two. */
const row = `<defs><linearGradient id="along" x1="0" y1="0" x2="1" y2="0.3"><stop offset="0" stop-color="#0f5e86"/><stop offset="0.55" stop-color="#15305e"/><stop offset="1" stop-color="#6a1f66"/></linearGradient></defs>
  <rect width="340" height="96" fill="url(#along)"/>${lamp('plaque', 44, 48, 80, '#5fd8ff', 0.35)}${outline(304, 66, 84, 16, 0.12)}${outline(262, 18, 26, -14, 0.14)}
  <rect width="340" height="1" fill="#fff" opacity="0.3"/>`

/**
 * Width and height have to agree with the numbers inside the content: a larger slot alone would
 * leave a bare strip instead of stretching the drawing.
 */
const slots: [name: string, width: number, height: number, content: string][] = [
  ['guardian_apply_heart', 470, 300, sheet],
  ['guardian_gift_sent', 300, 100, sent],
  ['guardian_page_bg', 360, 800, page],
  ['guardian_relation_count', 340, 40, count],
  ['intimate_header', 375, 280, sky],
  ['guardian_intimacy_item', 340, 96, row],
]

/**
 * Two pixels for each unit: the sheet of 470 × 300 becomes 940 × 600.
 */
export const drawings: Drawing[] = slots.map(([name, width, height, content]) => ({
  path: `server/art/pairs/${name}.webp`,
  width: width * 2,
  height: height * 2,
  photo: true,
  svg: svg(width, content, height),
}))
