/*
 * Builds one round frame for each tier, richer as the tier rises. The table of tiers gives metal,
 * gem and the numbers of feathers, stones and crown tips; frame() turns these into layers from
 * back to front, and collage() adds the stars. The radius of the hole drives nearly every
 * position, so a change in holeOf() moves ring, wings, stones and crown together.
 */
import { collage } from '../collage'
import { crown, stone } from '../gems'
import { star } from '../glow'
import { glowing, outside, ring } from '../light'
import { mirrored } from '../ornaments'
import { relief } from '../relief'
import { around, at, type Drawing, materials, type Picture, svg } from '../style'
import { type Tier, type TierName, tierNames, tiers } from '../tiers'

/** Around the picture of somebody's first guardian: wings and a crown, and a hole for the face. On 200 × 200 units. */
const PIXELS = 411

/** The highest have more around their hole. */
const holeOf = (name: TierName) => (name === 'glory' || name === 'supreme' ? 35 : 40)

/**
 * The root is at (0, 0) and the feather points along x, so the caller can turn it about its root.
 * The lower edge is fuller near the root (0.7 of the width) than near the tip (0.4).
 */
const blade = (length: number, width: number) =>
  `<path d="M0 0C${length * 0.3} ${-width} ${length * 0.75} ${-width} ${length} ${-width * 0.3}C${length * 0.75} ${width * 0.4} ${length * 0.3} ${width * 0.7} 0 0Z"/>`

/** Of the right wing, from the highest feather to the lowest. Every second one lies in front of its neighbours. */
const wing = (hole: number, feathers: number, parity: 0 | 1) =>
  Array.from({ length: feathers }, (_, i) => {
    // Skipped feathers still use up their index, so the two passes with parity 1 and 0 interlock
    // without moving a feather.
    if (i % 2 !== parity) return ''
    const [x, y] = at(100, 100, hole + 1, 54 + i * 10.5)
    // Each feather short of eight takes 2.5 off the length, and each step down the wing 8.5%. With
    // a hole of 40 and eight feathers the first is 59 long and the fifth 59 × 0.66 = 38.9.
    const size = (99 - hole - (8 - feathers) * 2.5) * (1 - 0.085 * i)
    return `<g transform="translate(${x} ${y}) rotate(${-60 + i * 12.5})">${blade(size, 11)}</g>`
  }).join('')

async function frame(name: TierName): Promise<Picture> {
  const { metal, gem, feathers, stones, crownTips, light }: Tier = tiers[name]
  const hole = holeOf(name)
  // Two circles in one path: with evenodd only the band between them is filled. Each arc stops at
  // 99.9, because an arc that ends exactly where it began draws nothing.
  const hoop = `<path fill-rule="evenodd" d="${[hole + 8, hole]
    .map((r) => `M100 ${100 - r}A${r} ${r} 0 1 1 99.900 ${100 - r}Z`)
    .join('')}"/>`
  const metalwork = async (shape: string, brightness = 0) =>
    relief(200, PIXELS, shape, { material: metal, bevel: 3, light: brightness })
  // The tier's number is one less than the feathers drawn on a side. A tier with 0 gets no wings
  // at all, since content asks for the number itself. The odd feathers go down first and darker,
  // so the even ones stand out in front.
  const wings = (parity: 0 | 1) => wing(hole, feathers + 1, parity) + mirrored(wing(hole, feathers + 1, parity))
  const content = `
    ${glowing(ring(hole + 5, 5, [light, materials[metal][1]]), 7, 0.9)}
    ${feathers ? (await metalwork(wings(1), -0.14)) + (await metalwork(wings(0))) : ''}
    ${await relief(200, PIXELS, hoop, { material: metal, bevel: 4, cut: 'cushion' })}
    ${stones ? around(stones, 100, 100, stone(gem, 100, 100 - hole - 4, 4.5, 1), 180 / stones) : ''}
    ${stone(gem, 100, 104 + hole, 8, 1.4)}
    ${crownTips ? crown('gold', 100, 97 - hole, 40, crownTips, { stroke: 1.4 }) : stone(gem, 100, 96 - hole, feathers ? 9 : 6, 1.4)}`
  return { width: PIXELS, svg: svg(200, outside(hole, content)) }
}

/**
 * The stars grow with the place in tierNames, so its order matters. slice() drops the fraction of
 * wealth / 2: places 0 and 1 get no star, 2 and 3 get one, 4 and 5 two, and from 6 on all three.
 */
export const drawings: Drawing[] = tierNames.map((name, wealth) =>
  collage({
    path: `assets/images/cp/ic_guardian_profile_frame_${name}.webp`,
    width: 200,
    pixels: PIXELS,
    things: [
      ['frame', 200, 100, 100],
      ...(
        [
          ['star', 18, 142, 62],
          ['star', 14, 54, 76],
          ['star', 16, 150, 128],
        ] as const
      )
        .slice(0, wealth / 2)
        .map(([picture, size, x, y]): [string, number, number, number] => [picture, size, x, y]),
    ],
    pictures: async () => ({ frame: await frame(name), star: star('#ffffff', 60) }),
  }),
)
