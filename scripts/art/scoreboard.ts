/*
 * Puts eight pictures together as SVG text from shared shapes such as crowns, stones, lamps and
 * leaves, and lists them with their paths and pixel sizes. The constants are built once, when the
 * module loads, and each draws in points on a canvas of its own, whose size must agree with the
 * one passed to `picture`. Within a picture, later text lies over earlier text, so the order of
 * the pieces is their depth. Ids such as `soft`, `fade` and `out` are defined differently in two
 * constants each, so every constant needs an SVG document of its own.
 */
import { crown, stone } from './gems'
import { leaf } from './ornaments'
import { gleam, lamp, socket, spread } from './plaque'
import { around, at, bothSides, type Drawing, type Material, materials, polygon, solid, svg } from './style'

/** Around a scoreboard: its sheet, its bar, and the card with the result of a round. Units are points of the screen. */
const folder = 'assets/images/scoreboard'

/**
 * The content stays in points; only the size of the finished picture is multiplied by `sharpness`.
 * So 312 × 184 at the usual 3 becomes 936 × 552 pixels. Without a `height` the picture is square,
 * and a `sharpness` can only be given after a height.
 */
const picture = (name: string, width: number, content: string, height = width, sharpness = 3): Drawing => ({
  path: `${folder}/${name}.webp`,
  width: width * sharpness,
  height: height * sharpness,
  photo: true,
  svg: svg(width, content, height),
})

/**
 * Five points around (0, 0), reaching from -46 to 46 across and from -45 to 40 down. Whoever uses
 * it moves it to its place first and scales it there: at 0.2 it is about 18 points wide, at 0.105
 * just under 10. A stroke shrinks with it, so the width of 7 in `medal` ends up near 0.7.
 */
const star = 'M0-45L13-14 46-12 20 8 29 40 0 22-29 40-20 8-46-12-13-14Z'

/** The left half of a laurel around (x, y), from below up to its tip. */
function branch(x: number, y: number, radius: number, size: number, leaves: number, from: number, to: number): string {
  // `leaves` counts places on the arc, and each place gets two leaves. It must be at least 2,
  // since a single place would divide 0 by 0 below and put NaN into the transform.
  return Array.from({ length: leaves }, (_, i) => {
    // Dividing by one less than the count puts a place on both ends of the arc. Eight places from
    // 200 to 312 degrees are 16 degrees apart: 200, 216 and so on up to 312.
    const turn = from + ((to - from) * i) / (leaves - 1)
    const [cx, cy] = at(x, y, radius, turn)
    // Leaves shrink towards the tip, by a little less than 30 %, because `i` stops one short of
    // `leaves`. With a size of 0.56 and eight places they go from 0.56 down to about 0.41.
    const scale = size * (1 - 0.3 * (i / leaves))
    // The two leaves of a pair lie 28 degrees to either side of a right angle (90 - 28 and 90 +
    // 28). As `turn` is added, the pair keeps its posture while it follows the arc.
    return [62, 118]
      .map((lean) => `<g transform="translate(${cx} ${cy}) rotate(${turn + lean}) scale(${scale})">${leaf}</g>`)
      .join('')
  }).join('')
}

/** On 160 × 160: open around (80, 84) for a face of 80, with a plate for the points from 121 to 145. */
const crowned =
  bothSides(branch(80, 84, 52, 0.56, 8, 200, 312), 160) +
  `<circle cx="80" cy="84" r="44.5" fill="none" stroke="#ffb61f" stroke-width="9" opacity="0.45" filter="url(#halo)"/>
  <filter id="halo" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="3"/></filter>` +
  socket(80, 84, 44.5, 'gold', 6.5) +
  around(2, 80, 84, stone('ruby', 80, 39.5, 4.5, 1), 90) +
  spread('gold', 80, 42, 40, 5, 0.6) +
  crown('gold', 80, 43, 50, 5, { height: 29, stroke: 1.6 }) +
  stone('ruby', 80, 35, 5.5, 1.1) +
  stone('cyan', 67, 37, 3.2, 0.8) +
  stone('cyan', 93, 37, 3.2, 0.8) +
  spread('gold', 80, 137, 66, 6, 0.55) +
  solid('gold', '<path d="M46 121H114L122 133 114 145H46L38 133Z"/>', 2) +
  '<path d="M48.5 124H111.500L117.5 133 111.5 142H48.500L42.5 133Z" fill="#ffe9a0" stroke="#b86a00" stroke-width="0.8"/>' +
  '<path d="M49 124.600H111L113 128H47Z" fill="#fff" opacity="0.6"/>' +
  gleam(52, 52, 12) +
  gleam(112, 116, 10)

/** Turning behind the winner. */
const light = `
  <radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="130" cy="130" r="130"><stop offset="0.2" stop-color="#fff0b8" stop-opacity="0.9"/><stop offset="0.55" stop-color="#ffc13a" stop-opacity="0.5"/><stop offset="1" stop-color="#ff5aa8" stop-opacity="0"/></radialGradient>
  <filter id="soft"><feGaussianBlur stdDeviation="1"/></filter>
  ${lamp('sun', 130, 130, 110, '#ffb61f', 0.55)}
  <g fill="url(#beam)" filter="url(#soft)">${[7, 3].map((half, i) => around(10, 130, 130, polygon([[130, 130], at(130, 130, 130, -half), at(130, 130, 130, half)], `opacity="${1 - i * 0.45}"`), i * 18)).join('')}</g>
  ${[12, 84, 156, 228, 300].map((turn, i) => gleam(...at(130, 130, 84 + (i % 2) * 22, turn), 9)).join('')}`

/**
 * A crown with its band and stones, all placed relative to `x`, so that the whole tilts as one
 * piece around (x, 78). The band runs from x - 29 to x + 29, and the small stones sit at 93,
 * halfway down its height of 88 to 98. `draw` tilts the left one by -9 and the right one by 9,
 * which makes them lean apart.
 */
const crest = (gem: Material, x: number, turn: number) =>
  `<g transform="rotate(${turn} ${x} 78)">${crown('gold', x, 92, 56, 5, { height: 38, stroke: 2 })}
    ${solid('gold', `<rect x="${x - 29}" y="88" width="58" height="10" rx="3"/>`, 2)}
    ${stone(gem, x, 79, 7.5, 1.4)}${[-17, 17].map((dx) => stone(gem, x + dx, 93, 3.2, 0.8)).join('')}</g>`

/** Two of the same size, side by side, on 220 × 150. */
const draw =
  lamp('left', 62, 78, 74, '#ff4a3a', 0.4) +
  lamp('right', 158, 78, 74, '#2f8bff', 0.45) +
  lamp('centre', 110, 72, 66, '#ffc13a', 0.5) +
  bothSides(branch(110, 58, 76, 0.78, 9, 194, 300), 220) +
  `<g transform="translate(0 -9)">${crest('ruby', 79, -9)}${crest('cyan', 141, 9)}</g>` +
  stone('violet', 110, 134, 7.5, 1.4) +
  gleam(44, 46, 16) +
  gleam(182, 62, 13) +
  gleam(110, 30, 11)

/** The top of the card, on 312 × 184: a stage between curtains, which fades into the card below. */
const stage = `
  <defs>
    <linearGradient id="air" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#3d1a78"/><stop offset="0.6" stop-color="#241257"/><stop offset="1" stop-color="#140b33"/></linearGradient>
    <linearGradient id="out" x1="0" y1="0" x2="0" y2="1"><stop offset="0.68" stop-color="#fff"/><stop offset="1" stop-color="#000"/></linearGradient>
    <mask id="fade"><rect width="312" height="184" fill="url(#out)"/></mask>
    <linearGradient id="fold"><stop offset="0" stop-color="#2b0730"/><stop offset="0.45" stop-color="#b01c6c"/><stop offset="1" stop-color="#3a0a3c"/></linearGradient>
    <linearGradient id="fall" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#ffe9a8" stop-opacity="0.55"/><stop offset="1" stop-color="#ffe9a8" stop-opacity="0"/></linearGradient>
    <filter id="soft" x="-50%" y="-20%" width="200%" height="140%"><feGaussianBlur stdDeviation="5"/></filter>
  </defs>
  <g mask="url(#fade)"><rect width="312" height="184" fill="url(#air)"/>
  ${lamp('back', 156, 84, 150, '#9a5cff', 0.7)}
  <g fill="url(#fall)" filter="url(#soft)"><path d="M60 -10H70L150 190H60Z"/><path d="M252 -10H242L162 190H252Z"/><path d="M150 -10H162L214 190H98Z" opacity="0.7"/></g>
  ${bothSides(curtain(), 312)}
  ${Array.from({ length: 12 }, (_, i) => valance(i)).join('')}</g>`

/**
 * The left curtain only; `stage` mirrors it across its width of 312. The fill `fold` is defined in
 * `stage`, so the folds have colour only inside that picture. This has to stay a function
 * declaration, like `valance` and `step`: they are called by constants further up while the module
 * loads, and a `const` would not be ready by then.
 */
function curtain(): string {
  return [0, 1, 2, 3]
    .map((i) => {
      // At the top the folds start every 13 points and are 15 wide, so each covers 2 points of the
      // one before and no gap shows. The first begins at -6, outside the picture.
      const x = i * 13 - 6
      // At the bottom they are only 7 apart, which gathers the cloth towards the edge: the last
      // fold ends at 33 + 15 = 48 above, but at 7 + 13 = 20 below.
      const end = i * 7 - 14
      // The folds end at 190, below the picture's height of 184, so their hems are never seen.
      return `<path fill="url(#fold)" d="M${x} 0H${x + 15}C${x + 15} 70 ${end + 20} 120 ${end + 13} 190H${end - 4}C${end + 2} 120 ${x} 80 ${x} 0Z"/>`
    })
    .join('')
}

/**
 * One scallop of the drape along the top edge. Twelve of them, each 26 wide, fill the 312 points
 * of `stage` exactly; another width here needs another count there.
 */
function valance(i: number): string {
  const x = i * 26
  // The curve is pulled towards 26 but hangs down only to 18, halfway between its ends at 10 and
  // that point. The second path follows the same curve the other way round, so that the gold trim
  // runs along the lower edge and not around the whole piece.
  return `<path fill="url(#fold)" stroke="#3a0a3c" stroke-width="0.6" d="M${x} 0H${x + 26}V10Q${x + 13} 26 ${x} 10Z"/><path fill="none" stroke="url(#gold)" stroke-width="1.8" d="M${x} 10Q${x + 13} 26 ${x + 26} 10"/>`
}

/** Nobody stands on it yet, on 140 × 110. */
const podium = `
  ${lamp('spot', 70, 52, 52, '#8664f7', 0.5)}
  <linearGradient id="cone" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#d9ccff" stop-opacity="0.5"/><stop offset="1" stop-color="#d9ccff" stop-opacity="0"/></linearGradient>
  <path d="M64 2H76L98 62H42Z" fill="url(#cone)"/>
  <ellipse cx="70" cy="101" rx="62" ry="7" fill="#000" opacity="0.35"/>
  ${step(12, 74, 40, '#7c6ef9', '#3a2f86')}${step(88, 82, 40, '#6a5ce0', '#30276f')}${step(48, 58, 44, '#9a8cff', '#4a3ca8')}
  <g transform="translate(70 78) scale(0.2)"><path d="${star}" fill="#cfc4ff" opacity="0.9"/></g>
  <g opacity="0.5" fill="none" stroke="#cfc4ff" stroke-width="1.6" stroke-dasharray="3.5 3" stroke-linejoin="round"><path d="M54 42L50 22 61 30 70 16 79 30 90 22 86 42Z"/></g>`

/**
 * One block of the podium, where `y` is the front edge of its top. The top surface rises 6 points
 * behind that edge and narrows by 5 on either side, which gives the depth. All fronts go down to
 * the same floor at 100, so a smaller `y` means a taller block: 58 gives 42 points, 82 gives 18.
 * The middle block overlaps both others by 4 points and therefore has to be drawn last.
 */
function step(x: number, y: number, width: number, top: string, front: string): string {
  const end = x + width
  return `<path d="M${x} ${y}L${x + 5} ${y - 6}H${end - 5}L${end} ${y}Z" fill="${top}"/><path d="M${x} ${y}H${end}V100H${x}Z" fill="${front}"/><path d="M${x} ${y}H${end}" stroke="#e4dcff" opacity="0.8"/>`
}

/** White on whatever lies below. */
const cross = `<circle cx="11" cy="11" r="10" fill="#0a0612" opacity="0.45"/><circle cx="11" cy="11" r="10" fill="none" stroke="#fff" stroke-opacity="0.5" stroke-width="0.9"/><path d="M7.3 7.300L14.7 14.700M14.7 7.300L7.3 14.7" stroke="#fff" stroke-width="2.2" stroke-linecap="round"/>`

/** For the rounds of before. */
const medal = `
  ${solid('magenta', '<path d="M6 1H13L18 13H10Z"/>', 1)}${solid('cyan', '<path d="M22 1H15L10 13H18Z"/>', 1)}
  <circle cx="14" cy="18" r="9" fill="url(#gold)" stroke="${materials.gold[3]}" stroke-width="1.2"/>
  <circle cx="14" cy="18" r="6.6" fill="url(#gold-back)"/>
  <g transform="translate(14 18.3) scale(0.105)"><path d="${star}" fill="#fffbe0" stroke="#7a3f00" stroke-width="7" stroke-linejoin="round"/></g>`

/** Behind the title of the sheet, on 430 × 68. Quiet where it is read. */
const header = `
  <defs>
    <linearGradient id="cloth"><stop offset="0" stop-color="#0f6f9a"/><stop offset="0.5" stop-color="#33207a"/><stop offset="1" stop-color="#a32a72"/></linearGradient>
    <linearGradient id="out" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.75"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
    <mask id="fade"><rect width="430" height="68" fill="url(#out)"/></mask>
  </defs>
  <g mask="url(#fade)"><rect width="430" height="68" fill="url(#cloth)"/>
  ${Array.from({ length: 15 }, (_, i) => polygon([[215, -30], at(215, -30, 330, 96 + i * 12), at(215, -30, 330, 101 + i * 12)], 'fill="#fff" opacity="0.09"')).join('')}</g>
  ${gleam(96, 18, 9)}${gleam(336, 30, 8)}${gleam(292, 12, 6)}`

/**
 * The width and height here repeat the canvas each constant was drawn for; changing only one of
 * the two crops the drawing or leaves a margin. The light gets by with a sharpness of 2, since its
 * blurred beams have no fine edges: 520 pixels instead of 780.
 */
export const drawings: Drawing[] = [
  picture('ic_scoreboard_result_top', 160, crowned),
  // Soft, and large.
  picture('ic_scoreboard_result_light', 260, light, 260, 2),
  picture('ic_scoreboard_result_draw', 220, draw, 150),
  picture('bg_scoreboard_result', 312, stage, 184),
  picture('ic_scoreboard_result_empty', 140, podium, 110),
  picture('ic_score_board_close', 22, cross),
  picture('ic_score_board_rank', 28, medal),
  picture('bg_score_board_top', 430, header, 68),
]
