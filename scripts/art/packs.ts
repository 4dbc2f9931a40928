/*
 * Builds four SVG pictures of paper planes and instant photos and exports them as drawings. Small
 * functions turn a position, a turn and a scale into markup, `packs` joins their output into one
 * string per picture, and the last map wraps it in a frame of 200 units. What comes later in a
 * string is painted over what came before, so the order inside `packs` is the stacking order.
 */
import { type Drawing, sparkle, svg } from './style'

/** What the shop sells for the chat of a room, on 200 × 200 units. */

type Look = {
  /**
   * Also names the plane's gradients, so planes in one picture need different values here.
   */
  x: number
  y: number
  turn: number
  /**
   * A factor, not a length: at 1 the sheet reaches from -72 to 70 across, at 1.16 it is about 165
   * units wide.
   */
  size: number
  colours: readonly [light: string, middle: string, dark: string]
}

/**
 * Without `as const` these would be plain string arrays, which don't fit the three fixed places of
 * `colours`.
 */
const cyan = ['#e9fdff', '#6fe6ff', '#1596d6'] as const
const rose = ['#fff0f8', '#ff9ccb', '#d8408c'] as const
const violet = ['#f6f0ff', '#bda2ff', '#6a4ae0'] as const

/** A folded sheet that flies to the top right: the near wing in the light, the fold below it in the shade. */
function plane({ x, y, turn, size, colours: [light, middle, dark] }: Look): string {
  // In `planes` this gives p60, p142 and p116. Two planes with the same x would define the same
  // ids twice, and their `url(#…)` could no longer tell the colours apart.
  const id = `p${x}`
  return `<linearGradient id="${id}n" x1="0" y1="1" x2="1" y2="0"><stop offset="0" stop-color="${middle}"/><stop offset="0.6" stop-color="${light}"/><stop offset="1" stop-color="#fff"/></linearGradient>
  <linearGradient id="${id}f" x1="0" y1="0" x2="1" y2="0.6"><stop offset="0" stop-color="${middle}"/><stop offset="1" stop-color="${light}"/></linearGradient>
  <linearGradient id="${id}k" x1="0" y1="0" x2="0.6" y2="1"><stop offset="0" stop-color="${dark}"/><stop offset="1" stop-color="${middle}"/></linearGradient>
  <g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})" stroke-linejoin="round" stroke-width="2">
    <path d="M70 -62L-72 -14L-30 10Z" fill="url(#${id}f)" stroke="${light}"/>
    <path d="M70 -62L-30 10L-24 58Z" fill="url(#${id}k)" stroke="${dark}"/>
    <path d="M70 -62L-24 58L-2 26Z" fill="${dark}" stroke="${dark}"/>
    <path d="M70 -62L-8 22L34 50Z" fill="url(#${id}n)" stroke="${light}"/>
    <path d="M70 -62L-30 10M70 -62L-8 22" fill="none" stroke="#fff" stroke-width="1.600" opacity="0.9"/>
  </g>`
}

/**
 * A dash of 1 with round ends on a stroke of 5 becomes a dot about 6 long, and the next one starts
 * 14 further on.
 */
const trail = (path: string) =>
  `<path d="${path}" fill="none" stroke="#bff4ff" stroke-width="5" stroke-linecap="round" stroke-dasharray="1 13" opacity="0.85"/>`

/**
 * Views are drawn around (0, 0) for the window of `photo`, from -48 to 48 across and -54 to 30
 * down. They may run past it, as the last tree of `wood` does at 56, since the clip cuts them
 * there.
 */
const views = {
  /** The sun between hills. */
  evening: `<linearGradient id="eve" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#6a3ad8"/><stop offset="0.55" stop-color="#ff6fa0"/><stop offset="1" stop-color="#ffc86a"/></linearGradient>
    <rect x="-48" y="-54" width="96" height="84" fill="url(#eve)"/><circle cx="14" cy="-8" r="15" fill="#fff0b8"/>
    <path d="M-48 30V4L-22 -20L2 6L18 -8L48 18V30Z" fill="#4a1f8c"/><path d="M-48 30V16Q-14 2 16 18T48 20V30Z" fill="#2a1060"/>`,
  sea: `<linearGradient id="sea" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#2fa8ff"/><stop offset="1" stop-color="#c8f6ff"/></linearGradient>
    <rect x="-48" y="-54" width="96" height="84" fill="url(#sea)"/><circle cx="-22" cy="-30" r="10" fill="#fff6c8"/><path d="M-48 30V2H48V30Z" fill="#0f7fc4"/><path d="M-6 0H30L22 9H2ZM11 -2V-34L30 -4Z" fill="#fff"/>`,
  wood: `<rect x="-48" y="-54" width="96" height="84" fill="#7fe0b8"/><path d="M-48 30L-28 -30L-8 30ZM-20 30L6 -44L32 30ZM16 30L36 -18L56 30Z" fill="#0f8a66"/><path d="M-48 30V18H48V30Z" fill="#0a5a4a"/>`,
}

/** An instant photo with its wide white foot. */
const photo = (view: keyof typeof views, x: number, y: number, turn: number, size = 1) =>
  `<clipPath id="${view}"><rect x="-48" y="-54" width="96" height="84" rx="4"/></clipPath>
  <linearGradient id="card${view}" x1="0" y1="0" x2="0.7" y2="1"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#d3def2"/></linearGradient>
  <g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">
    <rect x="-56" y="-58" width="114" height="126" rx="9" fill="#020a18" opacity="0.35"/>
    <rect x="-58" y="-64" width="116" height="126" rx="9" fill="url(#card${view})"/><g clip-path="url(#${view})">${views[view]}</g>
    <path d="M-48 -54H8L-48 12Z" fill="#fff" opacity="0.16"/></g>`

/**
 * In `photos`, `evening` comes last of the three and so lies on top of the other two.
 */
const packs = {
  plane: `${trail('M22 176C52 178 70 166 78 142')}${plane({ x: 106, y: 92, turn: 0, size: 1.16, colours: cyan })}${sparkle(40, 46, 26)}${sparkle(164, 146, 18)}`,
  planes: `${trail('M14 128C26 132 34 126 40 116')}${trail('M66 188C86 190 96 182 102 168')}
    ${plane({ x: 60, y: 70, turn: -8, size: 0.66, colours: violet })}${plane({ x: 142, y: 58, turn: 6, size: 0.62, colours: rose })}${plane({ x: 116, y: 122, turn: 0, size: 0.94, colours: cyan })}${sparkle(30, 26, 20)}${sparkle(178, 168, 18)}`,
  photo: `${photo('evening', 98, 104, -7, 1.18)}${sparkle(178, 30, 28)}`,
  photos: `${photo('wood', 68, 92, -17, 0.86)}${photo('sea', 134, 90, 15, 0.86)}${photo('evening', 100, 116, -2, 0.98)}${sparkle(180, 30, 22)}`,
}

/**
 * The key becomes the file name, `plane` for instance server/art/packs/plane.webp, so a new entry
 * in `packs` is all that another picture needs, and renaming a key moves its file.
 */
export const drawings: Drawing[] = Object.entries(packs).map(([name, shapes]) => ({
  path: `server/art/packs/${name}.webp`,
  width: 216,
  svg: svg(200, shapes),
}))
