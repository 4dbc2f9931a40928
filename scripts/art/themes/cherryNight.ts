/*
 * Paints a night river scene in layers from back to front: sky, stars, moon and hills, then their
 * mirror image in the water, then trees, lanterns and loose petals. SVG strings are built first,
 * some once on loading, and the scene lays each drawing over one shared pixel picture. Whatever is
 * laid before the reflection appears in the river, and whatever is laid after it does not. Trees
 * come from a recursion that fills two lists, one of wood and one of places for blossoms.
 */
import { between, chance } from '../motion'
import { bloom, blurred, quiet, reflect } from './light'
import { clouds, drawn, lay, ramp, rgb, type Scene, shaded } from './paint'
import { hill, shine, stars } from './shapes'

/**
 * The last sky colour and the edge of the water both hang on this height, so they move together.
 */
const SHORE = 222
/**
 * Blossoms are lit from this point too, so moving the moon also shifts the bright side of each
 * cluster.
 */
const MOON = { x: 178, y: 84, size: 40 }

const air = [
  [0, rgb('#0d0a33')],
  [80, rgb('#2a1560')],
  [150, rgb('#6a2a86')],
  [SHORE, rgb('#d56aa4')],
] as const

/**
 * The spots are offsets from the centre and don't scale with the size. The one at 14, 10 with
 * radius 11 reaches about 28 units out, so a disc much smaller than that would let it spill over.
 */
const moon = `${shine(MOON.x, MOON.y, 130, '#ffc4e6', 0.75)}
  <radialGradient id="disc" cx="0.4" cy="0.35" r="0.75"><stop offset="0" stop-color="#fffdf4"/><stop offset="0.7" stop-color="#ffe9d8"/><stop offset="1" stop-color="#ffc2cc"/></radialGradient>
  <circle cx="${MOON.x}" cy="${MOON.y}" r="${MOON.size}" fill="url(#disc)"/>
  <g fill="#e9a9bd" opacity="0.35">${[
    [-14, -8, 9],
    [10, -18, 5],
    [14, 10, 11],
    [-8, 18, 6],
    [-22, 8, 4],
    [2, 2, 4],
  ]
    .map(([x = 0, y = 0, r]) => `<circle cx="${MOON.x + x}" cy="${MOON.y + y}" r="${r}"/>`)
    .join('')}</g>`

/** A tower of five roofs, small on its hill. */
const pagoda = (x: number, foot: number, size: number) =>
  `<g transform="translate(${x} ${foot}) scale(${size})">${[0, 1, 2, 3, 4]
    .map((i) => {
      const [y, half] = [-i * 11, 15 - i * 2]
      return `<rect x="${-half * 0.62}" y="${y - 8}" width="${half * 1.24}" height="9"/><path d="M${-half - 4} ${y - 6}Q${-half * 0.6} ${y - 8} ${-half * 0.5} ${y - 12}H${half * 0.5}Q${half * 0.6} ${y - 8} ${half + 4} ${y - 6}Z"/>
      <rect x="-2" y="${y - 5}" width="4" height="4" fill="#ffd28a"/>`
    })
    .join('')}<path d="M-0.800 -56V-70H0.800V-56Z"/></g>`

/**
 * `turn` is in radians and y grows downwards, so -1.25 points up and slightly to the right.
 */
type Twig = { x: number; y: number; turn: number; length: number; width: number }

/** A branch that forks again and again; where it ends, blossoms crowd. */
function grow({ x, y, turn, length, width }: Twig, seed: number, wood: string[], buds: [number, number][]): void {
  const [toX, toY] = [x + Math.cos(turn) * length, y + Math.sin(turn) * length]
  // The curve's control point leaves the midpoint at right angles to the twig, by at most 22% of
  // its length.
  const bend = between(-0.22, 0.22, seed) * length
  const middle = `${(x + toX) / 2 - Math.sin(turn) * bend} ${(y + toY) / 2 + Math.cos(turn) * bend}`
  wood.push(`<path d="M${x} ${y}Q${middle} ${toX} ${toY}" stroke-width="${width}"/>`)
  // Thin twigs bear blossoms even when they fork on. From a width of 9 the steps are 5.94, 3.92,
  // 2.59 and 1.71, so the fifth generation is the first to bloom.
  if (width < 2.4) buds.push([toX, toY])
  // This ends the recursion: each fork keeps at most 0.8 of the length. The test comes after
  // drawing, so the last short twig is still there and can bloom.
  if (length < 9) return
  const forks = chance(seed * 3.3) < 0.25 ? 3 : 2
  for (let i = 0; i < forks; i++) {
    // The forks fan out evenly around the parent's direction: two take the factors -0.5 and 0.5,
    // three take -1, 0 and 1, so the middle one runs nearly straight on.
    const next = turn + (i - (forks - 1) / 2) * between(0.5, 0.85, seed + i) + between(-0.15, 0.15, seed * 2 + i)
    grow(
      { x: toX, y: toY, turn: next, length: length * between(0.62, 0.8, seed * 5 + i), width: width * 0.66 },
      seed * 2.1 + i + 1,
      wood,
      buds,
    )
  }
}

/**
 * Ordered from light to dark, because `crown` uses its computed shade as the index.
 */
const pinks = ['#ffe3f0', '#ffc2de', '#ff9fcb', '#f47ab4', '#c9508f']
/**
 * The root lies at 0, 0, so turning a copy by steps of 72 degrees makes a flower around that
 * point.
 */
const petal = 'M0 0C-2.400 -1.800 -1.900 -4.400 -0.500 -4.900L0 -4.300L0.500 -4.900C1.900 -4.400 2.400 -1.800 0 0Z'
const blossom = `<g id="blossom">${[0, 72, 144, 216, 288].map((turn) => `<path transform="rotate(${turn})" d="${petal}"/>`).join('')}<circle r="0.900" fill="#c23a6a"/></g>`

/** Those behind lie in the shade, those in front and towards the moon are bright. */
function crown(buds: [number, number][], each: number, spread: number, seed: number): string {
  const all = buds.flatMap(([x, y], n) =>
    Array.from({ length: each }, (_, i) => {
      const key = seed + n * 13 + i * 1.7
      // The power draws blossoms towards the middle: a chance of 0.5 lands at about 0.62 of the
      // spread.
      const [turn, out] = [chance(key) * 2 * Math.PI, spread * chance(key * 2) ** 0.7]
      // A cluster is a ball: its side towards the moon is bright.
      const side = Math.cos(turn - Math.atan2(MOON.y - y, MOON.x - x)) * (out / spread)
      return { x: x + out * Math.cos(turn), y: y + out * Math.sin(turn) * 0.8, front: i / each, side, key }
    }),
  )
  // Sorting all clusters together, not one by one, lets neighbours mingle, and the bright front
  // ones are painted last.
  return all
    .sort((a, b) => a.front - b.front)
    .map(({ x, y, front, side, key }) => {
      // Without the jitter, a blossom at the back with `side` 0 gives 3.5 and so shade 4, while
      // one at the very front facing the moon gives 0.2 and so shade 0. The clamp keeps the index
      // within the five pinks.
      const shade = Math.min(4, Math.max(0, Math.round(3.5 - 1.6 * front - 1.7 * side + between(-0.7, 0.7, key))))
      const size = between(0.45, 0.85, key * 3)
      return `<use href="#blossom" fill="${pinks[shade]}" transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${Math.round(360 * chance(key * 7))}) scale(${size.toFixed(2)})"/>`
    })
    .join('')
}

function tree(twigs: Twig[], seed: number, each: number, spread: number): string {
  const [wood, buds]: [string[], [number, number][]] = [[], []]
  // `grow` returns nothing; it adds to both lists, and the shifted seed gives each twig its own
  // shape.
  for (const [i, twig] of twigs.entries()) grow(twig, seed + i * 2.3, wood, buds)
  return `<defs>${blossom}</defs><g fill="none" stroke="#1c0a20" stroke-linecap="round">${wood.join('')}</g>${crown(buds, each, spread, seed)}`
}

const lantern = (x: number, y: number, size: number) =>
  `${shine(x, y, size * 5, '#ff9a4a', 0.6)}<g transform="translate(${x} ${y}) scale(${size / 10})"><path d="M0 -40V-12" stroke="#1c0a20"/><radialGradient id="paper"><stop offset="0" stop-color="#fff4c4"/><stop offset="0.55" stop-color="#ffb45a"/><stop offset="1" stop-color="#e8542e"/></radialGradient>
  <ellipse rx="10" ry="11.500" fill="url(#paper)"/><path d="M-9 -5H9M-10 0H10M-9 5H9" stroke="#b8431f" stroke-width="0.5" opacity="0.6"/><path d="M-4 -12.500H4V-10.500H-4ZM-4 10.500H4V12.500H-4ZM0 12V20" fill="#3a1020" stroke="#d8402e"/></g>`

/**
 * Different scales for width and height make the petals look tilted in the air.
 */
const petals = Array.from({ length: 70 }, (_, i) => {
  const [x, y] = [between(0, 270, i * 3.1), between(40, 330, i * 5.3)]
  return `<path transform="translate(${x} ${y}) rotate(${i * 47}) scale(${between(0.35, 0.9, i)} ${between(0.2, 0.7, i * 2)})" d="${petal}" fill="${pinks[i % 3]}" opacity="${between(0.5, 1, i)}"/>`
}).join('')

/** Cherry trees in bloom by a river, under a large moon. */
export const cherryNight: Scene = async (width) => {
  const picture = shaded(width, (_, y) => ramp(air, y))
  lay(picture, await drawn(width, stars(160, 150, 8)))
  lay(picture, await drawn(width, moon))
  // Nearer ridges are darker. The pagoda is drawn before its hill, whose crest there is about 182
  // or higher, so its foot at 184 sinks behind the ridge.
  const far = `<g fill="#7a3a86">${hill((x) => 196 - 34 * Math.exp(-(((x - 70) / 60) ** 2)) - 16 * clouds(x / 40, 2))}</g>
    <g fill="#4a2266">${pagoda(84, 184, 0.62)}${hill((x) => 208 - 26 * Math.exp(-(((x - 90) / 50) ** 2)) - 14 * clouds(x / 24, 6))}</g>
    <g fill="#2a1446">${hill((x) => 218 - 12 * clouds(x / 12, 9) - 8 * Math.abs((x - 135) / 135))}</g>`
  lay(picture, await drawn(width, far))
  // This overwrites the colours of every row from the shore down, so it has to follow the hills
  // and precede the trees.
  reflect(picture, { from: SHORE, waves: 20, smooth: 6, strength: 0.75 })
  const back = tree([{ x: -6, y: 240, turn: -1.25, length: 46, width: 9 }], 3, 20, 9)
  // The blur radius is rounded to whole pixels, so it has an effect only from about 2.4 pixels per
  // unit upwards.
  lay(picture, blurred(await drawn(width, back), 0.35))
  const front = tree(
    [
      { x: 284, y: 20, turn: 3.35, length: 40, width: 7 },
      { x: 280, y: 96, turn: 2.9, length: 24, width: 4.5 },
      { x: -10, y: 14, turn: 0.1, length: 42, width: 7 },
    ],
    7,
    24,
    9,
  )
  lay(picture, await drawn(width, front))
  lay(
    picture,
    await drawn(
      width,
      `${lantern(222, 112, 8)}${lantern(248, 138, 10)}${lantern(40, 104, 9)}${lantern(74, 82, 6)}${petals}`,
    ),
  )
  // Bloom picks pixels by brightness, so it runs before `quiet` darkens the lower part.
  bloom(picture, 0.72, 5, 0.35)
  return quiet(picture, 0.26)
}
