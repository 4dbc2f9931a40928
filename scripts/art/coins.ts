/*
 * Draws coins as SVG fragments and piles them into six pictures of growing wealth, plus a small
 * shop bag. One round face is the base of two views, lying and upright; stack and heap repeat the
 * lying one. The pictures then layer light, shadow, coins, jewels and sparkles, where later markup
 * covers earlier. The coins and piles refer to gradients by id, so coinColours has to stand in the
 * same drawing, as the list at the end arranges for its six coin pictures.
 */
import { crown, stone } from './gems'
import { around, type Drawing, materials, solid, sparkle, svg } from './style'

/** Coins as people buy them, on 200 × 200 units: from a handful to an open chest. */
const ink = materials.gold[3]

/**
 * Needed once in a drawing that uses lying, upright, stacks or chest. The gradient dip runs from
 * dark to light where face runs from light to dark, which makes the middle of a coin look sunken.
 */
export const coinColours = `
  <defs>
    <linearGradient id="rim" x1="0" y1="0" x2="1" y2="0">
      <stop offset="0" stop-color="#ffe98a"/><stop offset="0.25" stop-color="#ffb61f"/>
      <stop offset="0.6" stop-color="#d07a08"/><stop offset="1" stop-color="#8a4300"/>
    </linearGradient>
    <linearGradient id="face" x1="0.1" y1="0" x2="0.85" y2="1">
      <stop offset="0" stop-color="#fff9cf"/><stop offset="0.45" stop-color="#ffd75a"/><stop offset="1" stop-color="#f39a12"/>
    </linearGradient>
    <linearGradient id="dip" x1="0.1" y1="0" x2="0.85" y2="1">
      <stop offset="0" stop-color="#e8930f"/><stop offset="0.6" stop-color="#ffc53a"/><stop offset="1" stop-color="#fff0a8"/>
    </linearGradient>
    <radialGradient id="glow"><stop offset="0" stop-color="#ffd9a0" stop-opacity="0.8"/><stop offset="0.5" stop-color="#ff6fb4" stop-opacity="0.35"/><stop offset="1" stop-color="#7c6ef9" stop-opacity="0"/></radialGradient>
    <radialGradient id="fading"><stop offset="0.3" stop-color="#fff"/><stop offset="1" stop-color="#000"/></radialGradient>
    <mask id="fade"><circle cx="100" cy="100" r="100" fill="url(#fading)"/></mask>
    <radialGradient id="shadow"><stop offset="0.3" stop-color="#000" stop-opacity="0.5"/><stop offset="1" stop-color="#000" stop-opacity="0"/></radialGradient>
    <linearGradient id="wood" x1="0" y1="0" x2="0.3" y2="1"><stop offset="0" stop-color="#c8208c"/><stop offset="0.55" stop-color="#7a1670"/><stop offset="1" stop-color="#33093f"/></linearGradient>
    <linearGradient id="inside" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#1a0524"/><stop offset="1" stop-color="#5a1240"/></linearGradient>
  </defs>`

const star = (size: number) =>
  `<path d="M0-10L2.900-3.500 10-2.900 4.700 1.800 6.200 8.800 0 5.100-6.200 8.800-4.700 1.800-10-2.900-2.900-3.500Z" transform="scale(${size / 10})" fill="url(#face)" stroke="#b45f00" stroke-width="0.8" stroke-linejoin="round"/>`

/** What all coins show, round, around (0, 0). */
const face = (r: number) =>
  `<circle r="${r}" fill="url(#face)" stroke="${ink}" stroke-width="2"/>
  <circle r="${r * 0.74}" fill="url(#dip)" stroke="#b45f00" stroke-width="1"/>${star(r * 0.5)}`

/** Lies flat on (x, y), seen from a little above. */
export function lying(x: number, y: number, r = 24): string {
  // flat is the vertical radius of the seen ellipse, height the thickness of the coin. With r = 24
  // they are 10.08 and 7.2. The factor 0.42 returns in the scale of the face below; change both
  // together, or the face no longer fits its rim.
  const [flat, height] = [r * 0.42, r * 0.3]
  // The point (x, y) is the middle of the underside, and the face lies one thickness higher. The
  // path goes down the left side, along the front curve and up the right; its straight top edge
  // disappears under the face.
  return `<path d="M${x - r} ${y - height}V${y}A${r} ${flat} 0 0 0 ${x + r} ${y}V${y - height}Z" fill="url(#rim)" stroke="${ink}" stroke-width="2"/>
    <g transform="translate(${x} ${y - height}) scale(1 0.42)">${face(r)}</g>`
}

/** Stands or leans, its edge to the right. */
export function upright(x: number, y: number, r = 24, turn = 0, width = 0.82): string {
  // The edge is a second disc, shifted right before the group is narrowed. With r = 24 the shift
  // is 5.28, and a width of 0.82 leaves about 4.3 of it. The turn applies outside the narrowing,
  // so the edge leans with the coin.
  const edge = r * 0.22
  // In the highlight's path only the minus sign separates some numbers, so r has to be positive.
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${width} 1)">
    <circle cx="${edge}" r="${r}" fill="url(#rim)" stroke="${ink}" stroke-width="2"/>${face(r)}
    <path d="M${-r * 0.8}${-r * 0.35}A${r * 0.88} ${r * 0.88} 0 0 1 ${-r * 0.1} ${-r * 0.87}" fill="none" stroke="#fff" stroke-width="${r * 0.09}" stroke-linecap="round" opacity="0.9"/>
  </g>`
}

/** From the lowest up, never quite in line. */
function stack(x: number, y: number, count: number, r = 24): string {
  // Adding count to the index makes stacks of different heights start at different places in the
  // list, so they don't sway alike. The 8 is the length of the list: in a stack of nine, the
  // lowest and the highest coin both get 2. The step of r * 0.3 upwards equals the thickness in
  // lying, so coins neither float nor sink into each other.
  const sway = [0, 2, -1, 1, -2, 1.5, 0, -1]
  return Array.from({ length: count }, (_, i) => lying(x + (sway[(i + count) % 8] ?? 0), y - i * r * 0.3, r)).join('')
}

/**
 * width is the horizontal radius, and the vertical one is a fifth of it: 78 gives 15.6.
 */
const shadow = (width: number, y = 168) =>
  `<ellipse cx="100" cy="${y}" rx="${width}" ry="${width * 0.2}" fill="url(#shadow)"/>`
const glow = (size: number, y = 100) => `<circle cx="100" cy="${y}" r="${size}" fill="url(#glow)"/>`

/** Coins on a slope, the back rows first. */
const heap = (rows: [count: number, y: number, width: number][], r: number) =>
  rows
    .flatMap(([count, y, width], row) =>
      Array.from({ length: count }, (_, i) => {
        // Spreads the row evenly around x = 100: three coins over a width of 66 stand at 67, 100
        // and 133. A single coin takes the other branch, since 0 / 0 would put NaN into the
        // markup.
        const x = 100 + (count > 1 ? i / (count - 1) - 0.5 : 0) * width
        // The remainder runs from 0 to 8, so turns are multiples of 9 between -36 and 36 degrees.
        // Row 2, coin 1 gives 17 % 9 = 8, hence 36. The result depends only on the indices and
        // stays the same from run to run.
        const turn = (((row * 5 + i * 7) % 9) - 4) * 9
        // Turns about the foot of the coin, so it tilts on the spot instead of wandering off.
        return `<g transform="rotate(${turn} ${x} ${y})">${lying(x, y, r)}</g>`
      }),
    )
    .join('')

const handful = `${shadow(78)}${lying(58, 156, 36)}${lying(142, 160, 36)}${upright(100, 116, 44, -12)}${sparkle(134, 72, 22)}`

/**
 * The left stack has its lowest coin at y = 152 and rises by 9.6 a coin, so the sixth stands at
 * 104.
 */
export const stacks = `${shadow(80)}${stack(70, 152, 6, 32)}${stack(130, 166, 4, 32)}${upright(60, 160, 22, 8)}${sparkle(48, 88, 18)}${sparkle(152, 118, 12)}`

/**
 * The stacks are painted by the height of their feet, 138, 152, 152 and then 172, so the nearer
 * ones cover the farther.
 */
const towers = `${glow(80)}${shadow(92)}${stack(100, 138, 9, 30)}${stack(50, 152, 6, 30)}${stack(150, 152, 7, 30)}
  ${stack(100, 172, 3, 30)}${upright(56, 164, 21, -14)}${upright(148, 166, 21, 16)}${sparkle(100, 46, 24)}${sparkle(166, 84, 14)}${sparkle(34, 92, 14)}`

/** Tied with a cord, and too full for it. */
const pouch = `${glow(92)}${shadow(88, 170)}
  ${upright(78, 56, 20, -22)}${upright(124, 54, 21, 18)}${upright(101, 46, 24, 2)}
  ${solid('magenta', '<path d="M70 72C52 88 32 114 36 144C39 166 60 174 100 174C140 174 161 166 164 144C168 114 148 88 130 72Z"/>', 3)}
  <path d="M56 100C46 116 44 134 50 148" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity="0.35"/>
  ${solid('magenta', '<path d="M62 54C74 64 86 58 100 64C114 58 126 64 138 54C142 62 136 72 130 78C112 84 88 84 70 78C64 72 58 62 62 54Z"/>', 3)}
  ${solid('gold', '<path d="M68 72C88 80 112 80 132 72L133 81C112 89 88 89 67 81Z"/>', 2.5)}
  <g transform="translate(100 128)">${face(25)}</g>
  ${lying(40, 174, 21)}${lying(160, 176, 21)}${lying(132, 182, 19)}${sparkle(54, 38, 18)}${sparkle(152, 46, 22)}${sparkle(122, 112, 14)}`

/**
 * The rows hold 21 coins in all. Crown and stones come after the heap, or the coins would bury
 * them.
 */
const treasure = `${glow(100)}${shadow(98, 174)}
  ${heap(
    [
      [1, 88, 0],
      [2, 102, 34],
      [3, 118, 66],
      [4, 134, 98],
      [5, 150, 126],
      [6, 168, 150],
    ],
    21,
  )}
  ${upright(64, 134, 20, -20)}${upright(138, 138, 21, 16)}
  ${crown('gold', 100, 88, 56, 5, { height: 40 })}
  ${stone('ruby', 100, 80, 8)}${stone('cyan', 80, 146, 11)}${stone('magenta', 118, 160, 11)}${stone('emerald', 46, 164, 10)}
  ${sparkle(62, 58, 20)}${sparkle(146, 72, 24)}${sparkle(30, 132, 14)}${sparkle(172, 128, 16)}`

/**
 * The wedges start outside the picture and narrow towards the middle. The mask is white near its
 * centre and black at radius 100, which fades them out before the border cuts them.
 */
const rays = `<g mask="url(#fade)">${around(14, 100, 90, '<path d="M90-20L110-20 101 90 99 90Z" fill="#ffe9b0" opacity="0.6"/>')}</g>`

/**
 * Painted from back to front: lid, its dark inside, the gold edge, the coins, then the box. The
 * box has to follow the heap, because its front hides the lower coins and so makes them lie
 * inside.
 */
export const chest = `${rays}${glow(100)}${shadow(100, 182)}
  <path d="M30 92C26 40 52 20 100 20C148 20 174 40 170 92Z" fill="url(#wood)" stroke="#1f0528" stroke-width="3"/>
  <path d="M42 92C40 52 60 36 100 36C140 36 160 52 158 92Z" fill="url(#inside)" stroke="#1f0528" stroke-width="2"/>
  ${solid('gold', '<path d="M30 92C26 40 52 20 100 20C148 20 174 40 170 92H158C160 50 140 33 100 33C60 33 40 50 42 92Z"/>', 2.5)}
  ${heap(
    [
      [2, 78, 30],
      [3, 90, 70],
      [4, 102, 100],
      [5, 114, 116],
    ],
    20,
  )}
  ${upright(74, 80, 20, -18)}${upright(130, 82, 21, 16)}${upright(102, 68, 24, 2)}
  ${stone('cyan', 56, 98, 11)}${stone('magenta', 148, 100, 11)}${stone('emerald', 102, 102, 10)}
  <path d="M26 112H174L166 178H34Z" fill="url(#wood)" stroke="#1f0528" stroke-width="3" stroke-linejoin="round"/>
  ${solid('gold', '<path d="M24 106H176V120H24ZM32 168H168L166 180H34ZM40 120H54L58 168H45ZM160 120H146L142 168H155Z"/>', 2.5)}
  ${solid('gold', '<path d="M84 110H116V134C116 146 108 150 100 152C92 150 84 146 84 134Z"/>', 2.5)}
  <path d="M100 124a5 5 0 0 1 3 9l2 9h-10l2-9a5 5 0 0 1 3-9Z" fill="#3a1c00"/>
  ${lying(22, 184, 18)}${lying(180, 186, 18)}${upright(160, 178, 15, 14)}
  ${sparkle(40, 44, 22)}${sparkle(160, 40, 28)}${sparkle(102, 30, 18)}${sparkle(184, 110, 16)}${sparkle(16, 120, 14)}`

/** Beside the store's name. */
const store = `
  <path d="M34 36V28a16 16 0 0 1 32 0V36" fill="none" stroke="#dcfdff" stroke-width="7" stroke-linecap="round"/>
  <path d="M20 32H80a6 6 0 0 1 6 5.500L91 86a8 8 0 0 1-8 9H17a8 8 0 0 1-8-9L14 37.500A6 6 0 0 1 20 32Z" fill="url(#brand)"/>
  <path d="M41 47.500V79.500a3 3 0 0 0 4.600 2.500L70 66a3 3 0 0 0 0-5L45.600 45A3 3 0 0 0 41 47.500Z" fill="#fff"/>`

/**
 * The position in the list becomes the number in the file name, from 1 to 6, so reordering the
 * pictures renames them. The bag is drawn on 100 units and does without coinColours.
 */
export const drawings: Drawing[] = [
  ...[handful, stacks, towers, pouch, treasure, chest].map((coins, i) => ({
    path: `assets/images/coins/coins-${i + 1}.webp`,
    width: 320,
    svg: svg(200, coinColours + coins),
    photo: true,
  })),
  { path: 'assets/images/store.webp', width: 96, svg: svg(100, store) },
]
