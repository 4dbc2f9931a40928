/*
 * Composes the posters for the three modes and the two tables, and the round logo. `poster`
 * supplies ground, rays, shade and golden border, and each entry adds its own things in between,
 * from the back to the front. Tokens, dice and diadem are sculptures, stickers are emoji, and both
 * end up as pictures placed at a spot of x, y and size. `group` gives its members a common rim, so
 * a later group stands out clearly from the one behind it.
 */
import type { LudoColor } from '../../../protocol/rules/ludoBoard'
import { emoji, glow, rays, spark, star } from '../glow'
import { between } from '../motion'
import { die } from '../sculpt/die'
import { diadem } from '../sculpt/regalia'
import { type Model, sculpture } from '../sculpt/sculpt'
import { token } from '../sculpt/token'
import { type Drawing, polygon } from '../style'
import { brassy, enamels, ludoStill, placed, rim, signPath } from './ludoStyle'

/** Posters of the three games, of their tables, and the sign of them all. */

type Spot = readonly [x: number, y: number, size: number]

/**
 * Renders at 300 × 300 whatever size it is shown at, and a caller names just those parts of the
 * pose that differ.
 */
const solid = async (model: Model, [x, y, size]: Spot, { across = 2.5, turn = 0, tilt = 12, lean = 0 } = {}) =>
  placed(await sculpture(model, { turn, tilt, across, lean, width: 300, height: 300 }), [x, y, size])

const figure = (color: LudoColor, spot: Spot, lean = 0, turn = 0) => solid(token(color), spot, { lean, turn })

/**
 * Turned and tilted so that three faces show, which is why it takes three numbers. The larger
 * `across` goes with the die as the default of 2.5 does with the tokens.
 */
const cube = (spot: Spot, lean = 0, faces: [number, number, number] = [6, 5, 3]) =>
  solid(die(...faces), spot, { across: 3.6, turn: -34, tilt: 28, lean })

type Size = readonly [width: number, height: number]
type Poster = { name: string; size: Size; ground: string; light: string }

/** From its middle outwards. */
const sky = (...colours: [string, string, string]) =>
  `<radialGradient id="sky" cx="0.5" cy="0.4" r="0.75">${colours.map((colour, i) => `<stop offset="${i / 2}" stop-color="${colour}"/>`).join('')}</radialGradient><rect width="100%" height="100%" fill="url(#sky)"/>`

/** Rounded, with a thread of gold: on the page several stand side by side. */
function poster({ name, size: [width, height], ground, light }: Poster, things: () => Promise<string[]>): Drawing {
  // Takes the inset off the radius too, so that all outlines keep the same distance at the
  // corners. At 2.5 a stroke of 5 reaches exactly to the card's edge.
  const frame = (inset: number, rest: string) =>
    `<rect x="${inset}" y="${inset}" width="${width - 2 * inset}" height="${height - 2 * inset}" rx="${26 - inset}" ${rest}/>`
  // One and a half pixels to a unit: 288 wide becomes 432.
  return ludoStill({ name, size: [width, height], pixels: Math.round(width * 1.5) }, async () => {
    // The rays spread from the height at which `sky` has its brightest point, 0.4 of the way down.
    const middle = [width / 2, height * 0.4] as const
    // The shade at the foot lies over the things, and darkens the lowest part from 0.55 of the
    // height on. The border stays outside the clipped group and is drawn last, so nothing covers
    // it. The rays are given the length of the name, so a new name may change them.
    return `${brassy}<linearGradient id="foot" x1="0" y1="0" x2="0" y2="1"><stop offset="0.55" stop-color="#050214" stop-opacity="0"/><stop offset="1" stop-color="#050214" stop-opacity="0.8"/></linearGradient>
      ${rim(2.6, light)}<clipPath id="card">${frame(0, '')}</clipPath>
      <g clip-path="url(#card)">${ground}
        ${await placed(rays(light, 12, 500, name.length, light), [...middle, width * 1.9], 'opacity="0.55"')}
        ${(await things()).join('')}${frame(0, 'fill="url(#foot)"')}</g>
      ${frame(2.5, 'fill="none" stroke="url(#brassy)" stroke-width="5"')}`
  })
}

/**
 * Turns about its own spot, so the angle does not move it.
 */
const sticker = async (code: string, [x, y, size]: Spot, turn = 0) =>
  placed(await emoji(code, 240), [x, y, size], `transform="rotate(${turn} ${x} ${y})"`)

/** In front of the light, with its rim. */
const group = async (...things: Promise<string>[]) =>
  `<g filter="url(#rim)">${(await Promise.all(things)).join('')}</g>`

/**
 * Strews 14 lights over the card, every third a star and the others embers: five and nine. They
 * stay above y = 250, so the foot of the poster remains calm. The seed sets each poster's own
 * pattern.
 */
const sparks = async (colour: string, width: number, seed: number) => {
  const [twinkle, ember] = [star(colour, 80), spark(colour, 40)]
  const all = Array.from({ length: 14 }, (_, i) => {
    const size = between(10, 34, seed + i * 3.3)
    return placed(i % 3 ? ember : twinkle, [
      between(10, width - 10, seed + i * 1.7),
      between(8, 250, seed + i * 5.1),
      size,
    ])
  })
  return (await Promise.all(all)).join('')
}

/** What a fast thing leaves behind it. */
const streaks = Array.from({ length: 16 }, (_, i) => {
  // Each streak is a thin triangle with its point at the left, up to 7.2 thick at the other end.
  // Some begin left of x = 0, where the card's clipping cuts them off.
  const [y, from, long, half] = [
    between(30, 250, i * 2.9),
    between(-40, 40, i),
    between(60, 170, i * 4.1),
    between(0.8, 3.6, i * 7),
  ]
  return polygon(
    [
      [from, y],
      [from + long, y - half],
      [from + long, y + half],
    ],
    `fill="#fff" opacity="${between(0.25, 0.8, i * 6)}"`,
  )
}).join('')

/**
 * Both sizes are 288 wide, and the entries below hand that number to `sparks` themselves, so it
 * has to be changed there too.
 */
const MODE = [288, 330] as const
const TABLE = [288, 382] as const

/** A field for each colour, meeting in the middle. */
function fields(colours: readonly LudoColor[]): string {
  const [width, height] = TABLE
  const [x, y] = [width / 2, height * 0.43]
  // Two colours share a slanted line, from x = 190 at the top to 98 at the bottom, the first at
  // the left. Four go clockwise from the upper left, so the third is at the lower right.
  const shapes =
    colours.length === 2
      ? [`M0 0H190L98 ${height}H0Z`, `M190 0H${width}V${height}H98Z`]
      : [
          `M0 0H${x}V${y}H0Z`,
          `M${x} 0H${width}V${y}H${x}Z`,
          `M${x} ${y}H${width}V${height}H${x}Z`,
          `M0 ${y}H${x}V${height}H0Z`,
        ]
  return shapes
    .map((shape, i) => {
      // A list that is too short gets colour 1 for the fields that are left.
      const [light, dark] = enamels[colours[i] ?? 1]
      // The gradient is measured on the whole poster instead of on each field, so that all fields
      // are brightest at the one point around which they meet.
      return `<radialGradient id="field${i}" gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}" r="${height * 0.62}"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>
        <path d="${shape}" fill="url(#field${i})" stroke="#ffe6a0" stroke-width="3"/>`
    })
    .join('')
}

/**
 * The order within each list is the depth: here the streaks lie behind the figures, and the sparks
 * come last, over everything.
 */
const modes: Drawing[] = [
  poster(
    { name: 'bg_btn_ludo_rush', size: MODE, ground: sky('#ffe04a', '#ff5a12', '#8a0a24'), light: '#fff3c0' },
    async () => [
      `<g transform="rotate(-16 144 140)">${streaks}</g>`,
      await group(sticker('26a1', [64, 84, 116], -8), figure(2, [172, 132, 232], -20, 10)),
      await sparks('#fff0a0', 288, 3),
    ],
  ),
  poster(
    { name: 'bg_btn_ludo_classic', size: MODE, ground: sky('#9affd0', '#0c9a78', '#04304a'), light: '#f4ffd8' },
    async () => [
      await group(figure(1, [74, 108, 150], -4), figure(2, [214, 108, 150], 4)),
      await group(figure(3, [62, 186, 158], 8), figure(4, [226, 186, 158], -8)),
      await group(cube([144, 196, 118]), solid(diadem([0.9, 0.1, 0.3]), [144, 60, 92], { across: 1.3, tilt: 14 })),
      await sparks('#eaffb0', 288, 8),
    ],
  ),
  poster(
    { name: 'bg_btn_ludo_props', size: MODE, ground: sky('#ff9af0', '#8a1ae0', '#1c0658'), light: '#ffe0ff' },
    async () => [
      await group(sticker('1f680', [222, 76, 116]), sticker('1f4a3', [64, 84, 104], -10)),
      await group(figure(3, [144, 134, 214])),
      await group(sticker('1f9ca', [58, 204, 92], -8), cube([228, 204, 100], 8, [5, 1, 4])),
      await sparks('#ffc0ff', 288, 14),
    ],
  ),
]

/**
 * The figures stand on the fields of their own colours, so a change to the list for `fields` has
 * to move them too. With four, two stand behind the cube and two before it.
 */
const tables: Drawing[] = [
  poster({ name: 'discovery_ludo_1v1', size: TABLE, ground: fields([4, 3]), light: '#fff3d0' }, async () => [
    await placed(glow('#fff0a0', 0.9, '#ffb02a', 300), [144, 158, 300]),
    await group(figure(4, [84, 166, 192], 8, 16), figure(3, [206, 166, 192], -8, -16)),
    await group(sticker('26a1', [146, 92, 96], 6)),
    await sparks('#fff0c0', 288, 21),
  ]),
  poster({ name: 'discovery_ludo_24', size: TABLE, ground: fields([1, 2, 3, 4]), light: '#fff3d0' }, async () => [
    await placed(glow('#fff0a0', 0.8, '#ffb02a', 300), [144, 164, 260]),
    await group(figure(1, [78, 96, 148], 6), figure(2, [210, 96, 148], -6)),
    await group(cube([144, 166, 120])),
    await group(figure(4, [70, 222, 158], 6), figure(3, [218, 222, 158], -6)),
    await sparks('#fff0c0', 288, 27),
  ]),
]

/** Round like the table that all four sit at. */
const logo = ludoStill({ name: 'ic_ludo_logo', size: 300, pixels: 510 }, async () => {
  // One quarter circle is turned by 90 degrees for each colour, clockwise from the upper left. The
  // signs are placed outside that rotation and stay upright: index 2 lands at (216, 216).
  const wedges = ([1, 2, 3, 4] as const).map((color, i) => {
    const [light, dark] = enamels[color]
    return `<radialGradient id="wedge${i}" gradientUnits="userSpaceOnUse" cx="150" cy="150" r="124"><stop offset="0.2" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>
      <path transform="rotate(${90 * i} 150 150)" d="M150 150H34A116 116 0 0 1 150 34Z" fill="url(#wedge${i})" stroke="url(#brassy)" stroke-width="4"/>
      <g transform="translate(${i % 3 ? 216 : 84} ${i < 2 ? 84 : 216}) scale(20)" opacity="0.9">${signPath(color, 'fill="#fff"')}</g>`
  })
  // The wedges reach 116 from the middle, and 118 with their stroke, which is where the brass ring
  // of radius 128 and width 20 begins.
  return `${brassy}${rim(3.4)}<circle cx="150" cy="152" r="140" fill="#1a0a04"/><circle cx="150" cy="150" r="128" fill="none" stroke="url(#brassy)" stroke-width="20"/>
    <circle cx="150" cy="150" r="117" fill="none" stroke="#5a2c00" stroke-width="3"/>${wedges.join('')}
    ${await group(figure(1, [70, 178, 150], 10), figure(4, [230, 178, 150], -10))}
    ${await group(cube([150, 176, 176]))}${await group(solid(diadem([0.9, 0.1, 0.3]), [150, 62, 124], { across: 1.3, tilt: 14 }))}`
})

export const drawings: Drawing[] = [...modes, ...tables, logo]
