/*
 * Draws the portrait of a hidden user, the six flat faces of a die, and a die tumbling through the
 * air as a film. Both kinds of die take their dots from `dots`, `dotSize` and `dotColour`,
 * measured on a face from -1 to 1. `dice` only scales them, while `tumbling` lays them on the
 * sides of `cube`, turns them in space and projects them. The frames of the film are made once,
 * when the module loads.
 */
import { type Drawing, polygon, sparkle, svg } from './style'

/** Whoever hides: a hood, a mask, and eyes that give nothing away. On 100 × 100 units, mostly cut to a circle. */
const hidden = `
  <defs>
    <radialGradient id="dusk" cx="0.35" cy="0.15" r="1"><stop offset="0" stop-color="#8664f7"/><stop offset="0.55" stop-color="#3b2393"/><stop offset="1" stop-color="#140a3a"/></radialGradient>
    <linearGradient id="cloth" x1="0.1" y1="0" x2="0.8" y2="1"><stop offset="0" stop-color="#5b46b8"/><stop offset="1" stop-color="#1b1148"/></linearGradient>
    <filter id="gleam" x="-100%" y="-100%" width="300%" height="300%"><feGaussianBlur stdDeviation="2.2"/></filter>
  </defs>
  <rect width="100" height="100" fill="url(#dusk)"/>
  <path d="M8 104C10 80 24 70 32 66C26 56 24 30 50 13C76 30 74 56 68 66C76 70 90 80 92 104Z" fill="url(#cloth)" stroke="#0d0629" stroke-width="1.5"/>
  <path d="M50 13C58 22 78 36 68 66C64 70 58 74 50 78Z" fill="#0d0629" opacity="0.25"/>
  <path d="M50 24C66 36 66 54 60 64C57 69 53 72 50 73C47 72 43 69 40 64C34 54 34 36 50 24Z" fill="#0a0420"/>
  <path d="M50 43.500C56 39 66 38.500 70 41C70 52 63 58 57 57C53.500 56.400 52 53 50 53C48 53 46.500 56.400 43 57C37 58 30 52 30 41C34 38.500 44 39 50 43.500Z" fill="url(#brand)" stroke="#0a0420" stroke-width="1.2"/>
  ${eyes('filter="url(#gleam)" fill="#fff"')}${eyes('fill="#fff"')}
  ${sparkle(81, 24, 9)}${sparkle(19, 34, 6)}`

/**
 * Used twice in `hidden`, first blurred as a glow and then sharp on top of it. It must remain a
 * function declaration: `hidden` calls it further up, before a constant here would have its value.
 */
function eyes(look: string): string {
  return `<path ${look} d="M35.500 46.500Q41 43 46 49Q39.500 52 35.500 46.500ZM64.500 46.500Q59 43 54 49Q60.500 52 64.500 46.500Z"/>`
}

type Spot = [number, number]
const [low, mid, high] = [-0.52, 0, 0.52]

/** Where the dots lie on a face that reaches from -1 to 1. */
export const dots: Record<number, Spot[]> = {
  1: [[mid, mid]],
  2: [
    [low, low],
    [high, high],
  ],
  3: [
    [low, low],
    [mid, mid],
    [high, high],
  ],
  4: [
    [low, low],
    [low, high],
    [high, low],
    [high, high],
  ],
  5: [
    [low, low],
    [low, high],
    [mid, mid],
    [high, low],
    [high, high],
  ],
  6: [
    [low, low],
    [low, mid],
    [low, high],
    [high, low],
    [high, mid],
    [high, high],
  ],
}

const dotSize = (face: number) => (face === 1 ? 0.3 : 0.2)
const dotColour = (face: number) => (face === 1 ? '#e0245e' : '#2b1a63')

/** Lying on the table, seen from above. 0 has no dots. */
export function dice(face: number): string {
  const spots = (dots[face] ?? []).map(([x, y]) => {
    // The middle of the face is at 50, 46 and one unit of it is 42 wide, so a dot at 0.52 lands on
    // 71.84, 67.84 and has a radius of 8.4.
    const [cx, cy, r] = [50 + x * 42, 46 + y * 42, dotSize(face) * 42]
    // The white circle shows 1.2 units below the dark one as a bright lower rim, which makes the
    // dot look sunk into the die.
    return `<circle cx="${cx}" cy="${cy + 1.2}" r="${r}" fill="#fff"/><circle cx="${cx}" cy="${cy}" r="${r}" fill="${dotColour(face)}"/><circle cx="${cx - r * 0.3}" cy="${cy + r * 0.35}" r="${r * 0.35}" fill="#fff" opacity="0.25"/>`
  })
  return svg(
    100,
    `<defs><linearGradient id="ivory" x1="0.1" y1="0" x2="0.8" y2="1"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#d9dcf2"/></linearGradient></defs>
    <rect x="5" y="8" width="90" height="88" rx="20" fill="#7d7bb0"/>
    <rect x="5" y="3" width="90" height="87" rx="20" fill="url(#ivory)"/>
    <rect x="9" y="6.500" width="82" height="79" rx="17" fill="none" stroke="#fff" stroke-width="2"/>${spots.join('')}`,
  )
}

type Point = [number, number, number]

/** Each face by the way it looks, its right and its up. Opposite faces add up to seven. */
const cube: [face: number, out: Point, right: Point, up: Point][] = [
  [1, [0, 0, 1], [1, 0, 0], [0, 1, 0]],
  [6, [0, 0, -1], [-1, 0, 0], [0, 1, 0]],
  [2, [1, 0, 0], [0, 0, -1], [0, 1, 0]],
  [5, [-1, 0, 0], [0, 0, 1], [0, 1, 0]],
  [3, [0, 1, 0], [1, 0, 0], [0, 0, -1]],
  [4, [0, -1, 0], [1, 0, 0], [0, 0, 1]],
]

/** One turn about two axes while `share` goes from 0 to 1, so that the end meets the beginning. */
function turned([x, y, z]: Point, share: number): Point {
  // Both angles make a full turn, so shares 0 and 1 give the same pose. The film takes 24 shares
  // from 0 to 23/24, leaving out 1, which would show the first pose twice. The added 0.5 and 0.7
  // keep the die tilted at the start.
  const [a, b] = [share * 2 * Math.PI + 0.5, share * 2 * Math.PI + 0.7]
  const [y1, z1] = [y * Math.cos(a) - z * Math.sin(a), y * Math.sin(a) + z * Math.cos(a)]
  // The second turn works on `z1`, the result of the first. Exchanging the two would give other
  // poses.
  return [x * Math.cos(b) + z1 * Math.sin(b), y1, z1 * Math.cos(b) - x * Math.sin(b)]
}

/** In the air, at one moment of its throw. */
function tumbling(share: number): string {
  // Two hops in one round: the die is lowest at shares 0 and 0.5 and highest at 0.25 and 0.75.
  const hop = Math.abs(Math.sin(share * 2 * Math.PI))
  const place = (point: Point): Spot => {
    const [x, y, z] = turned(point, share)
    // A little perspective: a point at z 1 is drawn 9% larger than one at z 0.
    const size = 25 * (1 + z * 0.09)
    return [50 + x * size, 56 - hop * 9 - y * size]
  }
  const faces = cube.flatMap(([face, out, right, up]) => {
    const on = (x: number, y: number): Spot =>
      place([0, 1, 2].map((i) => (out[i] ?? 0) + x * (right[i] ?? 0) + y * (up[i] ?? 0)) as Point)
    const [x, y, z] = turned(out, share)
    // Faces turned away, or seen almost edge-on, are left out. Those that remain do not hide one
    // another on a cube, so they need no sorting by depth.
    if (z < 0.16) return []
    // Faces that look up, to the viewer and to the left are brightest, at about 245. Blue is 12
    // higher and would pass 255 there, hence the limit.
    const light = Math.round(180 + 72 * Math.max(0, y * 0.6 + z * 0.45 - x * 0.5))
    const colour = `rgb(${light},${light},${Math.min(255, light + 12)})`
    // The corners stop at 0.86, or 21.5 of 25 units, and half of the stroke of 7 adds the missing
    // 3.5. That stroke rounds the corners in the face's own colour.
    const side = 0.86
    const corners = [on(-side, -side), on(side, -side), on(side, side), on(-side, side)]
    const spots = (dots[face] ?? []).map(([cx, cy]) => {
      // Twenty points around each dot go through `on` one by one, so the circle flattens with its
      // face.
      const rim = Array.from({ length: 20 }, (_, i) => (i / 10) * Math.PI)
      const r = dotSize(face)
      return polygon(
        rim.map((turn) => on(cx + r * Math.cos(turn), cy + r * Math.sin(turn))),
        `fill="${dotColour(face)}"`,
      )
    })
    return (
      polygon(corners, `fill="${colour}" stroke="${colour}" stroke-width="7" stroke-linejoin="round"`) + spots.join('')
    )
  })
  const shadow = `<ellipse cx="50" cy="93" rx="${26 - hop * 9}" ry="${5 - hop * 2}" fill="#000" opacity="${0.45 - hop * 0.2}"/>`
  return svg(100, shadow + faces.join(''))
}

/** Again and again, with nothing below it. */
export const rolling = { width: 240, ms: 40, film: Array.from({ length: 24 }, (_, i) => tumbling(i / 24)) }

export const drawings: Drawing[] = [
  { path: 'assets/images/hidden-user.png', width: 480, svg: svg(100, hidden) },
  ...[1, 2, 3, 4, 5, 6].map((face) => ({
    path: `assets/images/ic_ludo_dice_${face}.png`,
    width: 192,
    svg: dice(face),
  })),
  { path: 'assets/images/rolling_dice.webp', ...rolling },
]
