/*
 * Draws four flat icons as SVG strings: a heart-shaped place, either open with a plus or closed
 * with a lock, an eye struck through, and an arrow to the right. place() puts down the ring, then
 * the heart, then the sign, so the sign lies on top. Its gradient has the fixed id faint, so one
 * SVG can hold only one place with colours of its own.
 */
import { heart } from '../gems'
import { around, type Drawing, svg } from '../style'

/** Small signs beside couples. */
const folder = 'assets/images/cp/demo'

const line = (d: string, colour: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

/**
 * The arc has a radius of 94 about (100, 100) and reaches 8 to each side of the top, so around()
 * can repeat it about that centre.
 */
const dash = '<path d="M92 6.500A94 94 0 0 1 108 6.500"/>'

/** A place for somebody: an empty heart in a ring of dashes, and what can be done about it. */
const place = (ring: string, [top, bottom]: [string, string], sign: string) => `
  <linearGradient id="faint" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>
  <g fill="none" stroke="${ring}" stroke-width="5" stroke-linecap="round">${around(20, 100, 100, dash)}</g>
  <g transform="translate(100 104) scale(1.260)" fill="url(#faint)" stroke="${ring}" stroke-width="3.500">${heart.shape}</g>${sign}`

/**
 * The shackle ends at y 92, on the upper edge of the body. Both have one colour, so its round ends
 * melt into the body.
 */
const lock =
  '<rect x="80" y="92" width="40" height="32" rx="7" fill="#dbe4ee"/>' +
  line('M87 92V83A13 13 0 0 1 113 83V92', '#dbe4ee', 7) +
  '<circle cx="100" cy="107" r="5" fill="#33414f"/>'

/** On 200 × 200 units. */
export const openPlace = place('#ff8fcb', ['#ff5aa8', '#8f1a78'], line('M100 78V126M76 102H124', '#ffffff', 11))

export const drawings: Drawing[] = [
  { path: `${folder}/bind_add.png`, width: 180, svg: svg(200, openPlace) },
  { path: `${folder}/bind_add_disable.png`, width: 180, svg: svg(200, place('#7d8b9b', ['#4a5868', '#26313e'], lock)) },
  {
    path: `${folder}/pf_card_hide.webp`,
    width: 48,
    svg: svg(
      24,
      `${line('M2.500 12C6 6.500 18 6.500 21.500 12C18 17.500 6 17.500 2.500 12Z', '#fff', 2)}<circle cx="12" cy="12" r="2.800" fill="#fff"/>${line('M4.500 20L19.500 4', '#fff', 2.2)}`,
    ),
  },
  { path: `${folder}/pf_more_arrow.webp`, width: 48, svg: svg(24, line('M9 4.500L16.500 12L9 19.500', '#fff', 2.8)) },
]
