/*
 * Paints an evening by the strait with a mosque, a tower, a suspension bridge and a ferry. City,
 * lamps and bridge are built as SVG strings when the module loads or the scene runs, and are laid
 * over a computed sky from far to near. Everything down to the bridge is in place before the water
 * is made, so it gets a mirror image. Ferry and gulls follow, and the glow and final toning cover
 * the whole picture.
 */
import { between, chance } from '../motion'
import { bloom, quiet, reflect } from './light'
import { clouds, drawn, lay, ramp, rgb, rise, type Scene, shaded, WIDTH } from './paint'
import { hill, shine, stars } from './shapes'

const SHORE = 214

const air = [
  [0, rgb('#08103a')],
  [70, rgb('#16246a')],
  [130, rgb('#4a3a94')],
  [172, rgb('#b8568c')],
  [198, rgb('#ff8a5e')],
  [SHORE, rgb('#ffc878')],
] as const

/**
 * Stands on y 0 and grows into negative y, because the group around it moves and scales it. The
 * balconies are shares of the height, but the point on top is 11 units for any height.
 */
const minaret = (x: number, height: number) =>
  `<path d="M${x - 1.1} 0V${-height}H${x + 1.1}V0ZM${x - 1.9} ${-height * 0.62}H${x + 1.9}V${-height * 0.62 + 1.6}H${x - 1.9}ZM${x - 1.8} ${-height * 0.82}H${x + 1.8}V${-height * 0.82 + 1.5}H${x - 1.8}ZM${x - 1.3} ${-height}L${x} ${-height - 11}L${x + 1.3} ${-height}Z"/>`

const dome = (x: number, y: number, size: number) =>
  `<path d="M${x - size} ${y}A${size} ${size * 0.92} 0 0 1 ${x + size} ${y}ZM${x - 0.3} ${y - size * 0.9}V${y - size * 0.9 - 4}H${x + 0.3}V${y - size * 0.9}Z"/>`

/** A great dome on half domes, with minarets around it, lit from below. */
const mosque = (x: number, foot: number, size: number) =>
  `<g transform="translate(${x} ${foot}) scale(${size})">
    ${minaret(-37, 58)}${minaret(37, 58)}${minaret(-25, 50)}${minaret(25, 50)}
    ${dome(0, -24, 13)}${dome(-12, -16, 8.5)}${dome(12, -16, 8.5)}${dome(-21, -10, 5)}${dome(21, -10, 5)}${dome(0, -13, 10)}
    <path d="M-28 0V-10H-19V-16H-13V-24H13V-16H19V-10H28V0Z"/>
    <g fill="#ffd98a">${Array.from({ length: 11 }, (_, i) => `<path d="M${-25.6 + i * 5} -3V-6a1 1 0 0 1 2 0V-3Z"/>`).join('')}${Array.from({ length: 7 }, (_, i) => `<path d="M${-10.6 + i * 3.4} -21v-1.500a0.600 0.600 0 0 1 1.200 0v1.500Z"/>`).join('')}</g>
  </g>`

const tower = (x: number, foot: number) =>
  `<path d="M${x - 5} ${foot}V${foot - 34}H${x + 5}V${foot}ZM${x - 6.5} ${foot - 34}H${x + 6.5}V${foot - 37}H${x - 6.5}ZM${x - 4.6} ${foot - 37}V${foot - 42}H${x + 4.6}V${foot - 37}ZM${x - 5.6} ${foot - 42}L${x} ${foot - 58}L${x + 5.6} ${foot - 42}Z"/>
  <g fill="#ffd98a">${[-3.4, -0.8, 1.8].map((dx) => `<rect x="${x + dx}" y="${foot - 41}" width="1.600" height="3"/>`).join('')}<rect x="${x - 0.8}" y="${foot - 24}" width="1.600" height="3"/></g>`

/** Lit windows on the slopes, thicker by the water. */
const lamps = Array.from({ length: 420 }, (_, i) => {
  const x = between(0, WIDTH, i * 1.37)
  // The power pulls lamps down to the water: a draw of 0.5 gives 0.29, so 4.9 units above the
  // lowest row instead of 8.5.
  const y = SHORE - 1 - 17 * chance(i * 3.1) ** 1.8
  // Squaring favours the front of the list. Draws below 0.5 give the first colour, while the blue
  // one needs about 0.87 or more.
  const colour = ['#ffd58a', '#ffb45a', '#fff1cc', '#8fe6ff'][Math.floor(chance(i * 9) ** 2 * 4)]
  return `<rect x="${x.toFixed(1)}" y="${y.toFixed(1)}" width="0.800" height="0.900" fill="${colour}" opacity="${between(0.4, 1, i).toFixed(2)}"/>`
}).join('')

/**
 * The towers' two `x` positions and the height of the road. Cable, hangers and tower lights all
 * read them, but the 118 where the cable meets the towers is written out in several places.
 */
const [LEFT, RIGHT, DECK] = [28, 242, 186]
/** The main cable hangs between the two towers and runs down to the banks. */
const cable = (x: number) => {
  const share = (x - LEFT) / (RIGHT - LEFT)
  // Beyond the towers the cable drops 1.7 units for each unit sideways, starting at 118 on the
  // tower. At x 0 that is 28 units out and gives 165.6.
  if (share < 0 || share > 1) return 118 + (share < 0 ? LEFT - x : x - RIGHT) * 1.7
  // A parabola that is 118 at both towers and 178 halfway, as y grows downwards. Both branches
  // give 118 at a tower, so the cable has no jump.
  return 118 + 60 * (1 - (2 * share - 1) ** 2)
}
/**
 * Four equal bands across the picture. The upper limit keeps an `x` at or past the right edge in
 * the last band, and a negative `x` would find no colour.
 */
const colourAt = (x: number) => ['#ff4fa8', '#c25cff', '#6a7cff', '#2fd6ff'][Math.min(3, Math.floor((x / WIDTH) * 4))]
/**
 * A hanger is drawn only where the cable is above the row of road lights. Near the middle the
 * cable sinks to about 178 while that row rises to about 177.4, so hanger and cable light are left
 * out and the road light alone remains.
 */
const bridge = `<g stroke="#141235" fill="none"><path stroke-width="3.400" d="M-4 ${DECK + 1}Q135 ${DECK - 9} 274 ${DECK + 1}"/>
    ${[LEFT, RIGHT].map((x) => `<path stroke-width="2.600" d="M${x - 4} ${SHORE + 2}L${x - 3} 116M${x + 4} ${SHORE + 2}L${x + 3} 116M${x - 4} 132H${x + 4}M${x - 4} 158H${x + 4}"/>`).join('')}</g>
  ${Array.from({ length: 78 }, (_, i) => {
    const x = i * 3.5
    const [top, foot] = [cable(x), DECK - 8.6 * (1 - ((x - 135) / 139) ** 2)]
    const line =
      top < foot ? `<path d="M${x} ${top}V${foot}" stroke="${colourAt(x)}" stroke-width="0.400" opacity="0.750"/>` : ''
    const light =
      top < foot
        ? `<circle cx="${x}" cy="${top}" r="0.900" fill="#fff"/><circle cx="${x}" cy="${top}" r="1.700" fill="${colourAt(x)}" opacity="0.600"/>`
        : ''
    return `${line}${light}<circle cx="${x}" cy="${foot}" r="0.600" fill="#ffe2a0"/>`
  }).join('')}
  ${[LEFT, RIGHT].map((x) => `<path d="M${x - 3} 118V${SHORE}M${x + 3} 118V${SHORE}" stroke="${colourAt(x)}" stroke-width="0.900"/><circle cx="${x}" cy="114" r="1.200" fill="#ff5a4d"/>`).join('')}`

/**
 * Its group starts 12 units below the shore line, so the hull lies on the water and not on the
 * horizon.
 */
const ferry = `<g transform="translate(96 ${SHORE + 12})"><path d="M-24 0H26L20 7H-19Z" fill="#0e1030"/><path d="M-17 -5H17V0H-17ZM-12 -10H11V-5H-12ZM-1 -16H5V-10H-1Z" fill="#f4ead8"/><path d="M-1 -14H5V-12H-1Z" fill="#e8402e"/>
  <g fill="#ffc04a">${Array.from({ length: 10 }, (_, i) => `<rect x="${-15 + i * 3.1}" y="-3.800" width="1.900" height="2.200"/>`).join('')}${Array.from({ length: 6 }, (_, i) => `<rect x="${-10 + i * 3.3}" y="-8.800" width="1.900" height="2.200"/>`).join('')}</g></g>`

const gulls = [
  [70, 62, 1],
  [84, 70, 0.7],
  [58, 76, 0.6],
  [150, 48, 0.8],
  [164, 56, 0.5],
  [118, 90, 0.6],
]
  .map(
    ([x, y, size]) =>
      `<path transform="translate(${x} ${y}) scale(${size})" d="M-9 -2C-5 -6 -2 -4 0 0C2 -4 5 -6 9 -2C5 -3.500 2 -1.500 0 2C-2 -1.500 -5 -3.500 -9 -2Z" fill="#f2e6ff" opacity="0.850"/>`,
  )
  .join('')

/**
 * Two arcs join the same two points, one of radius 18 going out and one of 15 coming back. The
 * sickle is what lies between them.
 */
const crescent = `${shine(206, 52, 64, '#ffe9c0', 0.55)}<path d="M212 36A18 18 0 1 0 224 60A15 15 0 1 1 212 36Z" fill="#fff6dc"/>`

/** An evening by the strait: domes, a bridge in its lights, the ferry home. */
export const bosphorus: Scene = async (width) => {
  const picture = shaded(width, (x, y) => {
    // The sky colour depends on `y` alone. `x` matters only for the clouds, which are stretched
    // sideways because `x` is divided by 70 and `y` by 11.
    const sky = ramp(air, y)
    // Thin clouds catch the last of the sun.
    const cloud = rise(clouds(x / 70 + 3, y / 11, 5), 0.5, 0.78) * rise(y, 60, 130) * (1 - rise(y, 190, SHORE))
    // Red gains most, up to 0.35 for a full cloud against about 0.21 for blue, which turns the
    // clouds warm. The cast is needed because `map` gives a plain array.
    return sky.map((c, i) => c + ([1, 0.62, 0.6][i] as number) * cloud * 0.35) as typeof sky
  })
  lay(picture, await drawn(width, `${stars(220, 140, 2)}${crescent}`))
  // Three slopes from far to near, each darker than the last. The smaller the divisor of `x`, the
  // finer the outline, so the nearest one is the most jagged.
  const city = `<g fill="#5c3a78">${hill((x) => 200 - 20 * clouds(x / 50, 4) - 6 * Math.sin(x / 30))}</g>
    <g fill="#2b2058">${mosque(186, 203, 0.92)}${tower(70, 204)}${mosque(122, 207, 0.5)}${hill((x) => 209 - 14 * clouds(x / 26, 7))}</g>
    <g fill="#161340">${hill((x) => 213 - 10 * clouds(x / 9, 1))}</g>${lamps}`
  lay(picture, await drawn(width, city))
  lay(picture, await drawn(width, bridge))
  reflect(picture, { from: SHORE, waves: 24, smooth: 12, strength: 0.7 })
  // Laid after the reflection, or the ferry's part above the shore line and the gulls would be
  // mirrored too. It comes before the bloom so that the cabin windows can glow.
  lay(picture, await drawn(width, ferry + gulls))
  bloom(picture, 0.7, 3, 0.45)
  bloom(picture, 0.75, 12, 0.25)
  return quiet(picture, 0.26)
}
