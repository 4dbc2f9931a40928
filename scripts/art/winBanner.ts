/*
 * Builds one SVG text from coins, gems and parts of a plaque, and offers it as a single drawing.
 * The order of the pieces in `banner` is the order of painting: light and rays lie beneath the
 * plaque, coins and gleams above it. All pieces share one document, so an id such as `ray` has to
 * stay unique among them.
 */
import { coinColours, lying, upright } from './coins'
import { crown, stone } from './gems'
import { gleam, lamp, plaque, socket, spread } from './plaque'
import { at, type Drawing, polygon, svg } from './style'

/**
 * Tells the room of a win, on 360 × 120 units. The app writes on it: a face around (69, 60), words from 93 to 251, the
 * game's icon from (255, 30) to (315, 90).
 */
const coins = (shapes: string, x: number, y: number, size: number, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size / 48})">${shapes}</g>`

/**
 * The coin is drawn around (0, 0) and moved afterwards, so it turns about its own middle. Its
 * shapes count as 48 units wide: a size of 24 scales them by 0.5.
 */
const flying = (x: number, y: number, size: number, turn: number, width = 0.82) =>
  coins(upright(0, 0, 24, 0, width), x, y, size, turn)

/**
 * Later places cover earlier ones, so the last coin lies in front.
 */
const pile = (x: number, y: number, size: number, places: [number, number][]) =>
  places.map(([dx, dy]) => coins(lying(0, 0), x + dx, y + dy, size)).join('')

/**
 * Twenty wedges of 6° stand 18° apart. The gradient is measured in the drawing's units rather than
 * in those of each wedge, so all of them fade from one middle: even up to 30 units, gone at 60.
 */
const rays = `
  <radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="285" cy="60" r="60"><stop offset="0.5" stop-color="#ffe27a" stop-opacity="0.75"/><stop offset="1" stop-color="#ffb61f" stop-opacity="0"/></radialGradient>
  ${Array.from({ length: 20 }, (_, i) => polygon([[285, 60], at(285, 60, 60, i * 18 - 3), at(285, 60, 60, i * 18 + 3)], 'fill="url(#ray)"')).join('')}`

/** The lamps of a fairground run along both edges. */
const lamps = [38.5, 81.5]
  .flatMap((y) =>
    Array.from({ length: 13 }, (_, i) => {
      // From 100 to 244, within the room for the words.
      const x = 100 + i * 12
      return `<circle cx="${x}" cy="${y}" r="3.600" fill="#ffd75a" opacity="0.35"/><circle cx="${x}" cy="${y}" r="1.900" fill="${i % 2 ? '#fffbe0' : '#ffef9a'}" stroke="#7a3f00" stroke-width="0.5"/>`
    }),
  )
  .join('')

/**
 * The three nested squares for the icon, the lamp behind it and `rays` share the middle (285, 60).
 * Whoever moves one has to move the others.
 */
const banner =
  coinColours +
  lamp('left', 60, 60, 58, '#ffb61f', 0.5) +
  rays +
  spread('emerald', 174, 39, 70, 6, 0.5) +
  spread('gold', 174, 39, 50, 5, 0.56) +
  plaque({
    box: [46, 38, 268, 44],
    metal: 'gold',
    light: 'emerald',
    wealth: 1,
    velvet: '#065a3e',
    halo: '#ffb61f',
    isSolid: true,
  }) +
  lamps +
  socket(69, 60, 21.5, 'gold', 2.6) +
  `<rect x="251" y="26" width="68" height="68" rx="16" fill="#3a1c00"/><rect x="252" y="27" width="66" height="66" rx="15" fill="url(#gold)"/><rect x="255" y="30" width="60" height="60" rx="12" fill="#04231a"/>` +
  lamp('game', 285, 60, 30, '#22c97f', 0.7) +
  crown('gold', 174, 39, 34, 5, { stroke: 1.4, height: 22 }) +
  stone('emerald', 174, 34, 4.6, 0.9) +
  pile(30, 98, 24, [
    [-12, 0],
    [12, 2],
    [-2, -7],
    [0, 7],
  ]) +
  flying(22, 74, 22, -16) +
  flying(44, 22, 17, 24, 0.6) +
  flying(14, 42, 13, -30, 0.5) +
  pile(332, 100, 22, [
    [-10, 1],
    [12, 0],
    [2, -7],
    [0, 7],
  ]) +
  flying(338, 72, 21, 18) +
  flying(330, 22, 15, -24, 0.6) +
  flying(349, 46, 11, 28, 0.5) +
  gleam(56, 94, 16) +
  gleam(322, 28, 20) +
  gleam(226, 28, 12) +
  gleam(122, 30, 10)

/**
 * Three pixels for each unit: 360 × 120 becomes 1080 × 360.
 */
export const drawings: Drawing[] = [
  { path: 'assets/room-fx/game/bg.webp', width: 1080, height: 360, photo: true, svg: svg(360, banner, 120) },
]
