/*
 * Paints a city roof under an evening sky, from the back to the front. The helpers give SVG text
 * in 270 × 480 units, and `roofTerrace` draws that text and lays it over one shared picture, so
 * each layer covers what was laid before it. Stars come first, then three rows of houses, the rail
 * with the seats, the plants, and at last the strings of lamps. Bloom and quiet work on the
 * finished stack. Variety comes from seeds passed to `between` and `chance`.
 */
import { between, chance } from '../motion'
import { bloom, blurred, quiet } from './light'
import { clouds, drawn, HEIGHT, lay, ramp, rgb, rise, type Scene, shaded, WIDTH } from './paint'
import { shine, stars } from './shapes'

/**
 * The rail's top edge. The end of the sky, the feet of the houses and the floor are measured from
 * it, but the seats, table and plants have fixed heights and would stay behind if it moved.
 */
const RAIL = 218

/**
 * Places must rise, as `ramp` looks for the first one beyond y. At 100 the colour is halfway
 * between the stops at 70 and 130; below the rail it stays the last one.
 */
const air = [
  [0, rgb('#150d3e')],
  [70, rgb('#3a1a6e')],
  [130, rgb('#8a2f86')],
  [180, rgb('#f0607a')],
  [RAIL, rgb('#ffb070')],
] as const

/** Houses of one distance, with some of their windows lit. */
function skyline(foot: number, tallest: number, colour: string, seed: number): string {
  // Starts left of the picture so that no gap shows at the edge. The loop ends on x, not on a
  // count, so it relies on widths above zero.
  let x = -6
  const houses: string[] = []
  for (let i = 0; x < WIDTH; i++) {
    // The power keeps most houses low and lets a few stand out: a chance of 0.5 gives about 0.53
    // of `tallest`, not 0.65.
    const [width, height] = [between(9, 24, seed + i), tallest * (0.3 + 0.7 * chance(seed * 3 + i) ** 1.6)]
    const top = foot - height
    // One of four roofs: a mast, a gable, a raised block or nothing. The index stays within the
    // list while `chance` is below 1.
    const crown = [
      `<rect x="${x + width / 2 - 0.4}" y="${top - 13}" width="0.800" height="13"/>`,
      `<path d="M${x} ${top}L${x + width / 2} ${top - 8}L${x + width} ${top}Z"/>`,
      `<rect x="${x + width * 0.2}" y="${top - 4}" width="${width * 0.6}" height="4"/>`,
      '',
    ][Math.floor(chance(seed * 9 + i) * 4)]
    // Four windows to a row, rows 4.2 apart, counted from left to right and then down. A wall 30
    // high has 7 rows, so 28 places, and a chance below 0.58 leaves a place dark.
    const lit = Array.from({ length: Math.floor(height / 4.2) * 4 }, (_, n) => {
      const [column, row] = [n % 4, Math.floor(n / 4)]
      if (chance(seed + i * 31 + n * 1.7) < 0.58) return ''
      const light = chance(seed + n * 3 + i) < 0.8 ? '#ffd28a' : '#8fe8ff'
      // The last column ends at 0.87 of the width and the last row at most 0.5 below `height`,
      // which the wall's 4 extra units still cover.
      return `<rect x="${(x + width * (0.12 + column * 0.21)).toFixed(1)}" y="${(top + 2.5 + row * 4.2).toFixed(1)}" width="${(width * 0.12).toFixed(1)}" height="2.200" fill="${light}" opacity="${between(0.35, 0.95, n + i).toFixed(2)}"/>`
    })
    // The extra 0.3 of width closes the seam to the next house. Wall and crown have no fill of
    // their own and take the group's, while the windows bring theirs.
    houses.push(`<rect x="${x}" y="${top}" width="${width + 0.3}" height="${height + 4}"/>${crown}${lit.join('')}`)
    x += width + (chance(seed + i * 5) < 0.3 ? 4 : 0)
  }
  return `<g fill="${colour}">${houses.join('')}</g>`
}

const papers = [
  ['#fff2c0', '#ffab45', '#d8501e'],
  ['#ffe0f0', '#ff6fb0', '#b8246e'],
  ['#dcfbff', '#45d2f0', '#157a9e'],
  ['#f0e2ff', '#a678ff', '#5a2fc0'],
] as const

/** A round paper lamp, its ribs showing. */
function lantern(x: number, y: number, size: number, i: number): string {
  // The index wraps, so lanterns four apart repeat a gradient id. That does no harm, as the same
  // id has the same colours and is measured against each circle's own box.
  const [light, middle, edge] = papers[i % papers.length] ?? papers[0]
  // Each rib spans the circle at its height: at 0.72 of the radius half its length is 0.69 of it.
  // The middle point lies lower, which bends the rib downwards.
  const ribs = [-0.72, -0.45, -0.15, 0.15, 0.45, 0.72].map((at) => {
    const half = Math.sqrt(1 - at * at) * size
    return `M${x - half} ${y + at * size}Q${x} ${y + at * size + size * 0.16} ${x + half} ${y + at * size}`
  })
  return `${shine(x, y, size * 4, middle, 0.55)}
    <radialGradient id="lamp${i % papers.length}" cx="0.5" cy="0.6" r="0.62"><stop offset="0" stop-color="${light}"/><stop offset="0.5" stop-color="${middle}"/><stop offset="1" stop-color="${edge}"/></radialGradient>
    <circle cx="${x}" cy="${y}" r="${size}" fill="url(#lamp${i % papers.length})"/><path d="${ribs.join('')}" fill="none" stroke="${edge}" stroke-width="${size * 0.035}" opacity="0.55"/>
    <path d="M${x - size * 0.28} ${y - size}H${x + size * 0.28}V${y - size * 1.1}H${x - size * 0.28}Z" fill="#2a1030"/>`
}

/** A line that sags between two hooks, with lamps or bulbs on it. */
function string([x1, y1, x2, y2]: number[], sag: number, lamps: number, size: number, seed: number): string {
  // The sag is 0 at both hooks and full in the middle. From 96 to 84 with a sag of 26, the middle
  // hangs at 90 + 26 = 116.
  const at = (share: number): [number, number] => [
    (x1 ?? 0) + ((x2 ?? 0) - (x1 ?? 0)) * share,
    (y1 ?? 0) + ((y2 ?? 0) - (y1 ?? 0)) * share + sag * 4 * share * (1 - share),
  ]
  // Points 0 to 30 include both hooks. Each pair turns into "x,y" when joined, as a polyline wants
  // it.
  const line = `<polyline points="${Array.from({ length: 31 }, (_, i) => at(i / 30)).join(' ')}" fill="none" stroke="#1a0a26" stroke-width="0.700"/>`
  const hung = Array.from({ length: lamps }, (_, i) => {
    // Keeps the outer lamps off the hooks and the row even: three lamps hang at about 0.19, 0.5
    // and 0.81.
    const [x, y] = at((i + 0.6) / (lamps + 0.2))
    // Above 4 the size means paper lanterns, whose middle hangs below the line; smaller ones
    // become plain bulbs.
    if (size > 4) return lantern(x, y + size * 1.1, size * between(0.8, 1.2, seed + i), seed + i)
    return `${shine(x, y + 2, 11, '#ffc46a', 0.8)}<circle cx="${x}" cy="${y + 2}" r="${size * 0.5}" fill="#fff4d0"/>`
  })
  return line + hung.join('')
}

const plant = (x: number, foot: number, size: number, seed: number) =>
  Array.from({ length: 26 }, (_, i) => {
    const turn = between(-78, 78, seed + i)
    // The leaf is scaled, then turned about its root, then moved, so a changed order would throw
    // it aside. Leaves that lean further also start further out, up to 3.9 units.
    return `<path transform="translate(${x + turn * 0.05} ${foot}) rotate(${turn}) scale(${size * between(0.6, 1.1, seed * 2 + i)})" d="M0 0C5 -10 5 -24 0 -36C-5 -24 -5 -10 0 0Z" fill="${['#0e1f2e', '#14303a', '#1c4044'][i % 3]}"/>`
  }).join('')

/** Seats around a low table with candles; they belong to the dark half. */
const lounge = `
  <rect y="${RAIL + 34}" width="270" height="230" fill="#1a0c22"/>
  ${Array.from({ length: 15 }, (_, i) => `<path d="M${135 + (i - 7) * 12} ${RAIL + 34}L${135 + (i - 7) * 46} 480" stroke="#0c0512" stroke-width="1"/>`).join('')}
  <g fill="#3a1a44"><path d="M-10 296Q-10 268 18 268H58Q70 268 72 284L78 330H-10ZM280 296Q280 268 252 268H212Q200 268 198 284L192 330H280Z"/></g>
  <g fill="#2a1234"><path d="M-10 300H70Q84 300 86 314L90 356H-10ZM280 300H200Q186 300 184 314L180 356H280Z"/></g>
  ${[
    [22, 284, '#d8407e', -12],
    [48, 286, '#e89a3a', 9],
    [248, 284, '#2fa6c8', 12],
    [222, 286, '#8a5ae0', -8],
  ]
    .map(
      ([x, y, colour, turn]) =>
        `<rect x="-10" y="-10" width="20" height="20" rx="5" transform="translate(${x} ${y}) rotate(${turn})" fill="${colour}" opacity="0.800"/>`,
    )
    .join('')}
  <ellipse cx="135" cy="318" rx="36" ry="9" fill="#4a2430"/><path d="M99 318A36 9 0 0 0 171 318V323A36 9 0 0 1 99 323Z" fill="#200e1a"/>
  ${[122, 135, 149].map((x, i) => `${shine(x, 308 + (i % 2) * 3, 26, '#ff9a3c', 0.7)}<rect x="${x - 2.5}" y="${308 + (i % 2) * 3}" width="5" height="7" rx="1" fill="#ffce8a"/><path d="M${x} ${300 + (i % 2) * 3}q2.600 5 0 7q-2.600 -2 0 -7Z" fill="#fff3c4"/>`).join('')}`

/**
 * Posts 36 high end level with the lower bar. The floor is drawn after them and hides the last 2
 * units.
 */
const rail = `<g fill="#140a20"><rect y="${RAIL}" width="270" height="4"/>${Array.from({ length: 28 }, (_, i) => `<rect x="${i * 10 + 1}" y="${RAIL}" width="1.600" height="36"/>`).join('')}<rect y="${RAIL + 31}" width="270" height="5"/></g>
  <path d="M0 ${RAIL + 0.4}H270" stroke="#ff9a7a" stroke-width="0.800" opacity="0.700"/>`

/** Paper lanterns over a roof, the city at its feet. */
export const roofTerrace: Scene = async (width) => {
  // Dividing y by 10 but x by 60 stretches the clouds into flat bands. They fade in from 30 to 120
  // and are gone by the middle of the picture.
  const picture = shaded(width, (x, y) => {
    const sky = ramp(air, y)
    const cloud = rise(clouds(x / 60, y / 10 + 7, 5), 0.5, 0.8) * rise(y, 30, 120) * (1 - rise(y, 170, HEIGHT / 2))
    return sky.map((c, i) => c + ([1, 0.5, 0.55][i] as number) * cloud * 0.4) as typeof sky
  })
  lay(picture, await drawn(width, stars(170, 120, 6)))
  // Farther rows are taller and paler, so they show above the nearer ones. Their feet lie below
  // the rail's top, and the nearest walls end at 252, just where the floor begins.
  const city = `${skyline(RAIL + 20, 92, '#8a3a80', 3)}${skyline(RAIL + 24, 70, '#4e2468', 11)}`
  lay(picture, blurred(await drawn(width, city), 0.5))
  lay(picture, await drawn(width, skyline(RAIL + 30, 48, '#26124a', 23)))
  lay(picture, await drawn(width, rail + lounge))
  const green = `${plant(10, 262, 1.6, 3)}${plant(262, 262, 1.7, 9)}${plant(48, 258, 0.9, 15)}${plant(226, 258, 0.85, 21)}`
  lay(picture, await drawn(width, green))
  // Every hook lies outside the picture, so no line is seen to end. The first string has bulbs,
  // the other three have lanterns.
  const lights = `${string([-6, 96, 276, 84], 26, 19, 2.6, 40)}${string([-10, 22, 150, -6], 20, 3, 9, 1)}${string([120, -8, 280, 30], 22, 3, 10, 6)}${string([-6, 62, 276, 50], 20, 5, 6.5, 11)}`
  lay(picture, await drawn(width, lights))
  bloom(picture, 0.7, 4, 0.4)
  bloom(picture, 0.75, 14, 0.25)
  return quiet(picture, 0.34, 235, 400)
}
