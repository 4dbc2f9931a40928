/*
 * Draws a card for each tier and lets `collage` add white stars around it. `drawCard` joins flat
 * svg, such as the ground, the light and the stones, with metal shapes that `relief` renders
 * first, which is why it is async. Its parts are laid out in the 344-unit square and moved left by
 * `LEFT` at the end. The place of a tier in `tierNames` sets the width of the rim, the size of
 * wings and garland, and the number of stars, so reordering the keys of `tiers` changes the cards.
 */
import { collage, type Thing } from './collage'
import { crown, stone } from './gems'
import { star } from './glow'
import { lamp } from './plaque'
import { relief } from './relief'
import { around, at, bothSides, type Drawing, type Picture, polygon, svg } from './style'
import { type Tier, type TierName, tierNames, tiers } from './tiers'

/**
 * A guardian's card: words and a face in the middle, the splendour of their tier at the edges.
 * Reliefs are square, so the card stands in the middle of a square as high as itself.
 */
const HEIGHT = 344
const WIDTH = 220
/**
 * 62, so the card spans x = 62 to 282 of the square and the face at 172 is in its middle.
 */
const LEFT = (HEIGHT - WIDTH) / 2
/**
 * The side of the square in pixels, 1.5 to a unit. The card itself comes out 330 wide.
 */
const PIXELS = 516
/** Of the face. */
const [X, Y, RADIUS] = [172, 132, 56]

/**
 * The outline of the card, drawn clockwise and `inset` units inside its edge. The radius must not
 * exceed half of the shorter side that is left, or the straight lines would run backwards.
 */
const sheet = (inset: number, rx: number) => {
  const [l, t, r, b] = [LEFT + inset, inset, LEFT + WIDTH - inset, HEIGHT - inset]
  return `M${l + rx} ${t}H${r - rx}A${rx} ${rx} 0 0 1 ${r} ${t + rx}V${b - rx}A${rx} ${rx} 0 0 1 ${r - rx} ${b}H${l + rx}A${rx} ${rx} 0 0 1 ${l} ${b - rx}V${t + rx}A${rx} ${rx} 0 0 1 ${l + rx} ${t}Z`
}

/**
 * Even-odd filling leaves the band between two outlines. The inner radius shrinks by the same
 * `width`, so the band is as thick at the corners as along the sides: for 5 the radii are 23 and
 * 18.
 */
const rim = (width: number) => `<path fill-rule="evenodd" d="${sheet(1, 23)}${sheet(1 + width, 23 - width)}"/>`

/** It points to the right. */
const feather = (length: number, width: number) =>
  `<path d="M0 0C${length * 0.3} ${-width} ${length * 0.75} ${-width * 0.9} ${length} ${-width * 0.2}C${length * 0.75} ${width * 0.5} ${length * 0.3} ${width * 0.7} 0 0Z"/>`

/** Beside the face, as far as the card goes. Every second feather lies in front of its neighbours. */
const sideWing = (feathers: number, length: number, parity: 0 | 1) =>
  Array.from({ length: feathers }, (_, i) => {
    // Skipping here, rather than counting half as many, keeps each feather at the place and angle
    // it has in the full wing, so the calls for 0 and 1 interlock.
    if (i % 2 !== parity) return ''
    // Needs at least two feathers, as one would divide by zero. `drawCard` asks for five or more.
    const share = i / (feathers - 1)
    const turn = 66 + share * 62
    const [x, y] = at(X, Y, RADIUS - 4, turn)
    // The last feather is 54% as long as the first.
    const size = length * (1 - 0.46 * share)
    return `<g transform="translate(${x} ${y}) rotate(${-62 + share * 84})">${feather(size, 13)}</g>`
  }).join('')

/** Below the words, from the middle to both corners. */
const garland = (feathers: number) =>
  Array.from({ length: feathers }, (_, i) => {
    // 88, 79, 70 and 61 for the four feathers a garland has at most, each turned 9 degrees further
    // up than the one before.
    const size = 88 - i * 9
    return `<g transform="translate(${X + 8} 322) rotate(${-3 - i * 9})">${feather(size, 11)}</g>`
  }).join('')

const leaves = Array.from({ length: 10 }, (_, i) => {
  // Ten steps of 13 degrees, from 174 to 57. Below, leaves tip by 26 and -20 degrees in turn,
  // which makes the branch look uneven.
  const turn = 174 - i * 13
  const [x, y] = at(X, Y, RADIUS + 13, turn)
  return `<g transform="translate(${x} ${y}) rotate(${turn - 180 + (i % 2 ? 26 : -20)})">${feather(29, 10)}</g>`
}).join('')

/** What only this tier has behind its face. */
const behind: Partial<Record<TierName, string>> = {
  diamond: around(
    12,
    X,
    Y,
    polygon(
      [
        [X, Y],
        [X - 34, Y - 128],
        [X + 6, Y - 176],
      ],
      'fill="#c8f6ff" opacity="0.16"',
    ) +
      polygon(
        [
          [X, Y],
          [X + 6, Y - 176],
          [X + 46, Y - 140],
        ],
        'fill="#02123a" opacity="0.2"',
      ),
  ),
  glory: around(
    14,
    X,
    Y,
    `<path d="M${X} ${Y}C${X - 28} ${Y - 50} ${X - 20} ${Y - 88} ${X} ${Y - 108}C${X + 20} ${Y - 88} ${X + 28} ${Y - 50} ${X} ${Y}Z" fill="url(#petal)"/>`,
  ),
  supreme: around(
    18,
    X,
    Y,
    polygon(
      [
        [X, Y],
        [X - 9, Y - 240],
        [X + 9, Y - 240],
      ],
      'fill="#ffd27a" opacity="0.13"',
    ),
  ),
}

/** Tongues of fire along the lower edge and up both sides. */
const fire = Array.from({ length: 15 }, (_, i) => {
  // From -1 at the left edge over 0 in the middle to 1 at the right.
  const side = (i - 7) / 7
  const x = X + side * 106
  // The fourth power keeps the fire low until close to the edges: 60 high in the middle, 140 at
  // both ends. Every second tongue is 16 higher.
  const height = 44 + 96 * side ** 4 + (i % 2) * 16
  // Tips bend towards the middle, by up to 10.
  const lean = -side * 10
  return `<path d="M${x - 13} 344C${x - 15} ${344 - height * 0.5} ${x + lean - 4} ${344 - height * 0.6} ${x + lean} ${344 - height}C${x + lean + 4} ${344 - height * 0.6} ${x + 16} ${344 - height * 0.4} ${x + 13} 344Z"/>`
}).join('')

const burning = `
  <defs><linearGradient id="fire" x1="0" y1="1" x2="0" y2="0"><stop offset="0" stop-color="#fff2a8"/><stop offset="0.3" stop-color="#ffb02e"/><stop offset="0.7" stop-color="#ff4a14"/><stop offset="1" stop-color="#ff2a10" stop-opacity="0"/></linearGradient>
  <filter id="heat" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="5"/></filter></defs>
  <g fill="#ff5a1a" filter="url(#heat)" opacity="0.8">${fire}</g><g fill="url(#fire)" opacity="0.9">${fire}</g>`

/**
 * Each place also gets its mirror image, so `stones` has to be even and at most 6. With 4, stones
 * sit in the upper and lower corners; the third pair at y = 214 needs 6.
 */
const gems = ({ gem, stones }: Tier) => {
  const corner = [
    [LEFT + 17, 17],
    [LEFT + 17, 327],
    [LEFT + 11, 214],
  ] as const
  return corner
    .slice(0, stones / 2)
    .map(([x, y]) => stone(gem, x, y, 8, 1.6) + stone(gem, HEIGHT - x, y, 8, 1.6))
    .join('')
}

async function drawCard(name: TierName): Promise<Picture> {
  const tier: Tier = tiers[name]
  // `onGround` falls back to the metal. Supreme sets it to gold, so its ruby does not vanish on a
  // red ground.
  const { metal, onGround = metal, gem, feathers, crownTips, ground, light } = tier
  // The rank, from 0 for silver to 5 for supreme.
  const wealth = tierNames.indexOf(name)
  const metalwork = (shape: string, brightness = 0) =>
    relief(HEIGHT, PIXELS, shape, { material: onGround, bevel: 4.5, light: brightness })
  // Empty for silver and gold. From platinum on a wing has one feather more than `feathers` says,
  // and grows by 3 units with each rank.
  const wing = (parity: 0 | 1) => (feathers > 3 ? sideWing(feathers + 1, 50 + wealth * 3, parity) : '')
  const ornaments = (name === 'gold' ? leaves : wing(0)) + garland(Math.min(4, wealth))
  // Odd feathers go into a darker relief that is laid down first, so the even ones stand out in
  // front. Without wings, `wing(1) &&` gives an empty string, and that relief is not rendered at
  // all. The ids `petal`, `ground` and `card` are defined here for the shapes that refer to them,
  // also those in `behind`.
  const card = `
    <defs>
      <linearGradient id="ground" x1="0" y1="0" x2="0" y2="1">${ground.map((colour, i) => `<stop offset="${i / 2}" stop-color="${colour}"/>`).join('')}</linearGradient>
      <radialGradient id="petal" gradientUnits="userSpaceOnUse" cx="${X}" cy="${Y}" r="108"><stop offset="0.4" stop-color="#fff" stop-opacity="0.5"/><stop offset="1" stop-color="#ff9fd8" stop-opacity="0.08"/></radialGradient>
      <clipPath id="card"><path d="${sheet(1, 23)}"/></clipPath>
      <filter id="drop" x="-10%" y="-10%" width="120%" height="120%"><feDropShadow dx="0" dy="3" stdDeviation="3" flood-color="#000" flood-opacity="0.6"/></filter>
    </defs>
    <g transform="translate(${-LEFT} 0)"><g clip-path="url(#card)">
      <rect width="344" height="344" fill="url(#ground)"/>${lamp('shine', X, Y, 150, light, 0.75)}${behind[name] ?? ''}
      ${lamp('foot', X, 350, 120, light, 0.2 + wealth * 0.1)}
      ${name === 'supreme' ? burning : ''}</g>
      <path d="${sheet(10 + wealth, 16)}" fill="none" stroke="${light}" stroke-width="1" opacity="0.55"/>
      <g filter="url(#drop)">${wing(1) && (await metalwork(bothSides(wing(1), HEIGHT), -0.16))}${await metalwork(rim(5 + wealth) + bothSides(ornaments, HEIGHT))}</g>
      ${gems(tier)}${crownTips ? crown('gold', X, 33, 58, crownTips, { height: 26, stroke: 1.6 }) + stone(gem === 'gold' ? 'magenta' : gem, X, 27, 6, 1.2) : ''}
      ${stone(gem, X, 320, 8 + wealth, 2)}
    </g>`
  // The svg is 220 units wide and 344 high; the width in pixels follows from the same ratio, so
  // nothing is stretched.
  return { width: (PIXELS * WIDTH) / HEIGHT, height: PIXELS, svg: svg(WIDTH, card, HEIGHT) }
}

/**
 * Name, size, x and y. A card takes as many from the front as its rank, so silver has none and
 * supreme has five.
 */
const twinkles: Thing[] = [
  ['star', 34, 24, 80],
  ['star', 26, 198, 60],
  ['star', 30, 190, 306],
  ['star', 22, 24, 292],
  ['star', 30, 110, 14],
]

/**
 * `wealth` is the index in `tierNames`, the same number that `drawCard` looks up.
 */
export const drawings: Drawing[] = tierNames.map((name, wealth) =>
  collage({
    path: `server/art/pairs/tier_card_${name}.webp`,
    width: WIDTH,
    height: HEIGHT,
    pixels: (PIXELS * WIDTH) / HEIGHT,
    things: [['card', [WIDTH, HEIGHT], WIDTH / 2, HEIGHT / 2], ...twinkles.slice(0, wealth)],
    pictures: async () => ({ card: await drawCard(name), star: star('#ffffff', 60) }),
  }),
)
