/*
 * Paints a street in perspective from flat polygons, with its image in wet ground. Houses, signs,
 * shops and lamps are placed in street coordinates and projected by `seen`; each takes `up`, which
 * is 1 for the real street and -1 for the mirrored one. Random choices hang on seeds that leave
 * `up` out, so both versions show the same windows and signs. The mirrored street is drawn first,
 * blurred and dimmed by puddles, and then the upright one is laid over it.
 */
import { between, chance } from '../motion'
import { bloom, blurred, quiet } from './light'
import { clouds, drawn, lay, ramp, rgb, rise, type Scene, shaded, WIDTH } from './paint'
import { shine } from './shapes'

/** Where the street vanishes, and how high the eye is above it. */
const [MIDDLE, HORIZON, EYE, LENS] = [135, 196, 0.62, 150]

type Point = [x: number, y: number]
/** `x` is -1 and 1 at the walls, `y` the height, `z` the way. */
const seen = (x: number, y: number, z: number): Point => [
  Math.round((MIDDLE + (x * LENS) / z) * 100) / 100,
  Math.round((HORIZON - ((y - EYE) * LENS) / z) * 100) / 100,
]
/**
 * Each point turns into text as "x,y", so joining them with blanks gives the list a polygon
 * expects.
 */
const face = (points: Point[], rest: string) => `<polygon points="${points.join(' ')}" ${rest}/>`

const neon = ['#ff3fa4', '#35e6ff', '#ffb52e', '#9a5cff', '#3dffa8', '#ff5a4d']
/**
 * The same index gives the same colour each time, which keeps a sign and its reflection alike.
 */
const colourOf = (i: number) => neon[Math.floor(chance(i * 3.7) * neon.length)] ?? '#ffffff'

/** What the signs show, each on 100 units around its middle. */
const signs = [
  'M0 34C-40 6 -38 -28 -16 -28Q-4 -28 0 -14Q4 -28 16 -28C38 -28 40 6 0 34Z',
  'M-14 26a10 8 0 1 1 -1 -3V-30L26 -38V16a10 8 0 1 1 -1 -3V-22L-15 -15',
  'M-12 -34a12 12 0 0 1 24 0V-6a12 12 0 0 1 -24 0ZM-22 -8a22 22 0 0 0 44 0M0 14V32M-14 32H14',
  'M0 -36L10 -11L36 -10L15 6L23 32L0 17L-23 32L-15 6L-36 -10L-10 -11Z',
  'M8 -38L-20 6H0L-8 38L22 -8H2Z',
  'M-30 -30H30L0 4ZM0 4V32M-16 32H16M14 -30L26 -44',
  'M14 -32A34 34 0 1 0 30 20A28 28 0 1 1 14 -32Z',
  'M-32 -10L0 -36L32 -10V32H-32ZM-10 32V8H10V32',
]

/** A sign that stands out from the wall and looks down the street. `up` is -1 in the wet ground. */
function sign(i: number, side: number, z: number, up: number): string {
  const [wide, tall] = [between(0.2, 0.34, i), between(0.36, 0.62, i * 3)]
  const y = between(0.95, 2.5, i * 7)
  // The centre is moved in by half the width plus 0.02, so the sign's outer edge stays just clear
  // of the wall.
  const [x, cy] = seen(side * (1 - wide / 2 - 0.02), y * up, z)
  // How many picture units one street unit takes up at this distance; all measures of the sign
  // scale with it.
  const size = LENS / z
  const [w, h] = [wide * size, tall * size]
  const colour = colourOf(i)
  const second = colourOf(i + 40)
  const shape = signs[i % signs.length]
  // Three lines like text under the symbol, each ending sooner than the one above.
  const bars = [0.3, 0.37, 0.44].map((at, n) => `M${-w * 0.3} ${h * at}H${w * (0.3 - n * 0.13)}`).join('')
  return `<g transform="translate(${x} ${cy}) scale(1 ${up})" fill="none" stroke-linejoin="round" stroke-linecap="round">
    <rect x="${-w / 2}" y="${-h / 2}" width="${w}" height="${h}" rx="${w * 0.1}" fill="#12051f" fill-opacity="0.88" stroke="${colour}" stroke-width="${size * 0.012}"/>
    <path transform="translate(0 ${-h * 0.14}) scale(${w / 104})" d="${shape}" stroke="${second}" stroke-width="9" opacity="0.9"/>
    <path transform="translate(0 ${-h * 0.14}) scale(${w / 104})" d="${shape}" stroke="#fff" stroke-width="3.500"/>
    <path d="${bars}" stroke="${colour}" stroke-width="${size * 0.011}"/></g>`
}

/**
 * Distances from far to near. Neighbouring values bound one house, so nine of them make eight
 * houses on each side. The order has to fall, because near houses are painted over far ones, and
 * no value may be 0, as `seen` divides by it.
 */
const walls = [12, 8.4, 6.1, 4.5, 3.35, 2.5, 1.85, 1.35, 0.95]

/**
 * Two heights, then two shares along the house, where 0 is its near end and 1 its far end.
 */
type Wall = (low: number, high: number, from?: number, to?: number) => Point[]

/** Lit from inside, with shelves and guests before the light, under a striped awning. */
function openShop(seed: number, wall: Wall): string {
  const light = ['#ffd08a', '#ffb0c8', '#ffe2a8', '#a8ecff'][Math.floor(chance(seed * 9) * 4)] ?? '#ffffff'
  const panes = [0, 1, 2].map((i) => {
    const [from, to] = [0.08 + i * 0.29, 0.34 + i * 0.29]
    // Four strips from the top of the window down, each dimmer than the last. They are 0.11 high
    // at steps of 0.1, so they overlap a little and leave no gaps.
    const glow = [0.9, 0.7, 0.5, 0.34].map((strength, n) =>
      face(wall(0.36 - n * 0.1, 0.47 - n * 0.1, from, to), `fill="${light}" opacity="${strength}"`),
    )
    const middle = from + between(0.05, 0.2, seed + i)
    const guest =
      chance(seed + i * 7) < 0.6
        ? face(wall(0.06, between(0.28, 0.36, i + seed), middle, middle + 0.07), 'fill="#1a0a24" opacity="0.75"')
        : ''
    return glow.join('') + guest
  })
  const stripes = Array.from({ length: 10 }, (_, i) =>
    face(
      wall(0.49, 0.58, 0.03 + i * 0.094, 0.03 + (i + 1) * 0.094),
      `fill="${i % 2 ? '#2a1038' : colourOf(seed + 5)}"`,
    ),
  )
  return panes.join('') + stripes.join('')
}

/** One house on each side, its windows lit here and there, its shop open. */
function houses(n: number, up: number): string {
  const [far, near] = [walls[n] ?? 1, walls[n + 1] ?? 0.9]
  return [-1, 1]
    .map((side) => {
      // Different for each house and side, yet the same for the street and its reflection.
      const seed = n * 11 + side * 3
      const height = between(2.6, 5.4, seed)
      const wall = (y1: number, y2: number, a = 0, b = 1, out = side) => {
        const [from, to] = [near + (far - near) * a, near + (far - near) * b]
        // The corners go round the face, near to far below and back above; in another order the
        // polygon would cross itself. Multiplying heights by `up` makes both versions meet at
        // height 0, the ground line.
        return [seen(out, y1 * up, from), seen(out, y1 * up, to), seen(out, y2 * up, to), seen(out, y2 * up, from)]
      }
      // Distance lightens the walls towards violet: red is 110 for the farthest house and 32 for
      // the nearest.
      const fog = Math.min(1, far / 13)
      const colour = `rgb(${Math.round(22 + 95 * fog)},${Math.round(12 + 34 * fog)},${Math.round(46 + 92 * fog)})`
      const windows = Array.from({ length: 44 }, (_, i) => {
        const [column, row] = [i % 4, Math.floor(i / 4)]
        // Rows that would come too close to the roof are left out: a height of 2.6 keeps five of
        // the eleven. Of the rest, chance leaves some dark.
        if (0.78 + row * 0.34 > height - 0.2 || chance(seed * 5 + i) < 0.5) return ''
        const light = chance(seed + i * 3) < 0.6 ? '#ffc878' : colourOf(seed + i)
        const a = 0.08 + column * 0.23
        return face(
          wall(0.8 + row * 0.34, 0.98 + row * 0.34, a, a + 0.14),
          `fill="${light}" opacity="${between(0.25, 0.85, i + seed)}"`,
        )
      })
      const shop = openShop(seed, wall)
      const line = face(wall(height - 0.06, height - 0.03), `fill="${colourOf(seed + 2)}"`)
      // Later parts cover earlier ones, so the sign comes last. At 1.12 times the near distance it
      // still hangs within its own house.
      return (
        face(wall(0, height), `fill="${colour}"`) +
        windows.join('') +
        shop +
        line +
        sign(n * 2 + (side > 0 ? 1 : 0), side, near * 1.12, up)
      )
    })
    .join('')
}

/** Paper lamps on a line across the street. */
function lamps(z: number, up: number): string {
  return Array.from({ length: 9 }, (_, i) => {
    // Nine lamps from -0.88 to 0.88; the squared term below lets the line sag, from 2.32 at the
    // ends to 2.05 in the middle.
    const across = -0.88 + i * 0.22
    const [x, y] = seen(across, (2.05 + 0.35 * across ** 2) * up, z)
    const size = (LENS / z) * 0.045
    return `${shine(x, y, size * 4.5, '#ff5a3c', 0.55)}<ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 1.15}" fill="#ff6a42"/><ellipse cx="${x}" cy="${y}" rx="${size * 0.5}" ry="${size * 0.95}" fill="#ffd9a0"/>`
  }).join('')
}

/**
 * Every second house is followed by a line of lamps, which nearer houses then cover where they
 * overlap.
 */
const street = (up: number) =>
  walls
    .slice(0, -1)
    .map((z, n) => houses(n, up) + (n % 2 ? lamps(z * 0.86, up) : ''))
    .join('')

const haze = [
  [0, rgb('#0b0626')],
  [90, rgb('#2a0d57')],
  [150, rgb('#7a1f8a')],
  [HORIZON, rgb('#ff6ab0')],
  [HORIZON + 12, rgb('#5a1a6a')],
  [300, rgb('#12061f')],
  [480, rgb('#07030f')],
] as const

/** How much the ground shines: water stands in its hollows. */
const puddle = (x: number, y: number): number => {
  // Puddles shrink towards the horizon, as perspective asks. The 2 keeps the divisor above zero on
  // the horizon itself.
  const away = 40 / (y - HORIZON + 2)
  return 0.3 + 0.8 * rise(clouds(((x - MIDDLE) * away) / 7, away * 7, 4), 0.4, 0.62)
}

const moon = `${shine(MIDDLE, 112, 90, '#ff9ad0', 0.8)}
  <linearGradient id="moon" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff3d6"/><stop offset="1" stop-color="#ff7ab8"/></linearGradient>
  <circle cx="${MIDDLE}" cy="112" r="23" fill="url(#moon)"/>`

/** A narrow street after the rain, full of signs. */
export const neonStreet: Scene = async (width) => {
  const picture = shaded(width, (_, y) => ramp(haze, y))
  lay(picture, await drawn(width, moon))
  // The sky is read upside down around the horizon: y 296 takes the colour of y 96.
  const below = shaded(width, (_, y) => ramp(haze, 2 * HORIZON - y))
  lay(below, await drawn(width, `<g transform="translate(0 ${2 * HORIZON}) scale(1 -1)">${moon}</g>${street(-1)}`))
  // A small radius across and a large one down draws the lights out into long streaks.
  const wetGround = blurred(below, 0.8, 7)
  const unit = WIDTH / width
  for (let i = 0; i < wetGround.data.length; i += 4) {
    const [x, y] = [((i / 4) % width) * unit, Math.floor(i / 4 / width) * unit]
    const share = y < HORIZON ? 0 : puddle(x, y)
    // Puddles darken the colours while alpha becomes 1, so dry ground turns out dark instead of
    // letting the sky through. Above the horizon both are 0, which leaves the picture there as it
    // was.
    for (let c = i; c < i + 3; c++) wetGround.data[c] = (wetGround.data[c] ?? 0) * share
    wetGround.data[i + 3] = y < HORIZON ? 0 : 1
  }
  lay(picture, wetGround)
  // Laid after the ground, so the walls stand in front of their reflections.
  lay(picture, await drawn(width, street(1)))
  lay(picture, await drawn(width, shine(MIDDLE, HORIZON - 8, 74, '#ff7ac0', 0.85)), true)
  // A tight glow first, then a wide one that also picks up what the first has brightened.
  bloom(picture, 0.55, 3, 0.55)
  bloom(picture, 0.6, 12, 0.45)
  return quiet(picture, 0.3, 225, 390)
}
