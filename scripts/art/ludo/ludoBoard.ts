import {
  canonicalBaseCenter,
  canonicalBaseSlot,
  canonicalPoint,
  EARTH_SQUARES,
  type LudoColor,
  rotationFor,
  STAR_SQUARES,
} from '../../../protocol/rules/ludoBoard'
import { times } from '../sculpt/studio'
import type { Drawing } from '../style'
import { type Colour, clouds, drawn, lay, mix, noise, rgb, rise, type Scene, shaded, WIDTH } from '../themes/paint'
import { enamels, signPath } from './ludoStyle'
import { box, dome, inside, lined, maple, walnut, wood } from './ludoWood'

/**
 * Inlaid wood, enamel and brass. Every player sees the board turned otherwise, so its light comes from straight above:
 * whatever is raised is bright in its middle and dark all around.
 */
const CELL = WIDTH / 15
const colours: readonly LudoColor[] = [1, 2, 3, 4]

/** Melted glass: deep at its rim, where it is thickest, and full of light in its middle. `depth` counts from the rim. */
function enamel(color: LudoColor, depth: number, x: number, y: number): Colour {
  const [light, dark] = enamels[color].map(rgb) as [Colour, Colour]
  const cloud = 0.16 * (clouds(x * 1.6, y * 1.6, 3) - 0.5)
  return mix(dark, light, 0.2 + 0.8 * rise(depth, -0.05, 0.55) + cloud)
}

/** Squares of the track that aren't of plain wood. */
const coloured = new Map<string, LudoColor | 'walnut'>([
  ...colours.flatMap((color) =>
    [EARTH_SQUARES[color - 1] ?? 0, ...[1, 2, 3, 4, 5].map((step) => color * 100 + step)].map(
      (pos) => [keyOf(pos), color] as const,
    ),
  ),
  ...STAR_SQUARES.map((pos) => [keyOf(pos), 'walnut'] as const),
])

function keyOf(pos: number): string {
  const { x, y } = canonicalPoint(pos) ?? { x: -1, y: -1 }
  return `${Math.floor(x)} ${Math.floor(y)}`
}

function square(x: number, y: number): Colour {
  const [column, row] = [Math.floor(x), Math.floor(y)]
  const edge = box(x - column - 0.5, y - row - 0.5, 0.5, 0.04)
  const kind = coloured.get(`${column} ${row}`)
  const seed = 1 + 40 * noise(column * 3.7 + 0.5, row * 5.3 + 0.5)
  const flat =
    kind === undefined
      ? wood(maple, x, y, seed)
      : kind === 'walnut'
        ? wood(walnut, x, y, seed)
        : enamel(kind, -edge, x, y)
  // A narrow gap, and the worn edge beside it.
  const worn = 1 + 0.1 * rise(-edge, 0.05, 0.1) - 0.1 * rise(-edge, 0.1, 0.2)
  return mix(rgb('#2e1809'), times(flat, worn), rise(-edge, 0.008, 0.04))
}

function base(color: LudoColor, x: number, y: number): Colour {
  const middle = canonicalBaseCenter(color)
  const [u, v] = [x - middle.x, y - middle.y]
  const border = box(u, v, 2.92, 0.5)
  const tray = box(u, v, 2.08, 0.75)
  // Fine waves under the glass, as on a watch.
  const waves = 0.05 * Math.sin(26 * Math.hypot(u, v) + 3 * Math.sin(8 * Math.atan2(u, v)))
  const glass = times(enamel(color, Math.min(-border, tray) * 1.3, x, y), 1 + waves)
  let seen = mix(wood(walnut, x, y, color), glass, inside(border))
  const sunk = 1 - 0.34 * Math.exp(-((Math.max(0, -tray) / 0.3) ** 2))
  seen = mix(seen, times(wood(maple, x, y, color + 4), sunk), inside(tray))
  seen = lined(lined(seen, border, x, y), tray, x, y)
  for (const id of [0, 1, 2, 3]) {
    const slot = canonicalBaseSlot(color, id)
    const well = Math.hypot(x - slot.x, y - slot.y) - 0.74
    if (well > 0.3) continue
    // Pale, or a piece would vanish before its own colour.
    const ground = mix(enamel(color, 0.3, x, y), rgb('#fffaf0'), rise(-well, -0.02, 0.3))
    seen = lined(mix(seen, ground, inside(well)), well, x, y)
  }
  return seen
}

/** Four wedges that meet under a golden button. */
function finish(x: number, y: number): Colour {
  const [u, v] = [x - 7.5, y - 7.5]
  const [flat, steep] = [Math.abs(u), Math.abs(v)]
  const color = flat > steep ? (u < 0 ? 1 : 3) : v < 0 ? 2 : 4
  const seam = Math.abs(flat - steep) / Math.SQRT2
  const border = box(u, v, 1.5, 0.04)
  const out = Math.hypot(u, v)
  const seen = lined(enamel(color, Math.min(seam, -border) * 1.2, x, y), seam, x, y)
  const button = out - 0.4
  return lined(mix(lined(seen, border, x, y), dome(out, 0.4), inside(button)), button, x, y)
}

function colourAt(x: number, y: number): Colour {
  if (Math.abs(x - 7.5) < 1.5 && Math.abs(y - 7.5) < 1.5) return finish(x, y)
  const corner = colours.find((color) => {
    const { x: u, y: v } = canonicalBaseCenter(color)
    return Math.abs(x - u) < 3 && Math.abs(y - v) < 3
  })
  return corner ? base(corner, x, y) : square(x, y)
}

/** Each colour's own sign in its base, upright for whoever plays it, and an arrow where its lane begins. */
const inlays = colours
  .map((color) => {
    const { x, y } = canonicalBaseCenter(color)
    const turn = -90 * rotationFor(color)
    const gate = canonicalPoint([51, 12, 25, 38][color - 1] ?? 0) ?? { x, y }
    const ink = enamels[color][1]
    const brassy = 'fill="#e8b754" stroke="#6e3f0c" stroke-width="0.060"'
    const corners = [-1, 1].flatMap((u) =>
      [-1, 1].map(
        (v) =>
          `<g transform="translate(${2.44 * u} ${2.44 * v}) rotate(${turn}) scale(0.17)">${signPath(color, brassy)}</g>`,
      ),
    )
    return `<g transform="translate(${x} ${y})"><g transform="rotate(${turn}) scale(0.3)">${signPath(color, `fill="${ink}" stroke="#b98038" stroke-width="0.160"`)}</g>${corners.join('')}</g>
      <path transform="translate(${gate.x} ${gate.y}) rotate(${90 * (color - 1)})" d="M-0.300-0.120H0.020V-0.300L0.320 0 0.020 0.300V0.120H-0.300Z" fill="${ink}" stroke="#7a4a1c" stroke-width="0.030" stroke-linejoin="round"/>`
  })
  .join('')

/** Unturned, it lies upside down in its file. */
const board: Scene = async (width) => {
  const flat = shaded(width, (x, y) => colourAt(15 - x / CELL, 15 - y / CELL), WIDTH)
  return lay(
    flat,
    await drawn(width, `<g transform="translate(${WIDTH} ${WIDTH}) scale(${-CELL})">${inlays}</g>`, WIDTH),
  )
}

export const drawings: Drawing[] = [
  { path: 'assets/images/ludo106/ic_ludo_chessboard.webp', width: 1080, scene: board },
]
