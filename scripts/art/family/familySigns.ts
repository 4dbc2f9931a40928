import { collage } from '../collage'
import { crown, stone } from '../gems'
import { star } from '../glow'
import { relief } from '../relief'
import { around, type Drawing, solid, svg } from '../style'
import { flame } from './fire'
import { bar, disc, path, piece, pieced } from './piece'

const file = (name: string) => `assets/images/family/ic_${name}.webp`

const band = (outer: number, inner: number) =>
  `<path fill-rule="evenodd" d="M${100 - outer} 100a${outer} ${outer} 0 1 0 ${2 * outer} 0a${outer} ${outer} 0 1 0 ${-2 * outer} 0ZM${100 - inner} 100a${inner} ${inner} 0 1 0 ${2 * inner} 0a${inner} ${inner} 0 1 0 ${-2 * inner} 0Z"/>`

/** Of the emblem within it: 74 % of the ring's width. The gold laps over its edge. */
const OPENING = 73.4
const RING = 396

async function ring() {
  const gold = await relief(200, RING, band(98, 91) + band(79.5, OPENING), {
    material: 'gold',
    bevel: 3.5,
    cut: 'cushion',
  })
  const leaves = around(
    24,
    100,
    100,
    `<g transform="translate(98 14.800) rotate(98) scale(0.480)">${path('M0 14C-13 6-13-10 0-20C13-10 13 6 0 14Z')}</g>`,
  )
  const work = await relief(200, RING, leaves, { material: 'gold', bevel: 3 })
  const gems = around(4, 100, 100, solid('gold', disc(100, 14, 10), 1.4) + stone('ruby', 100, 14, 7.2, 1.1))
  return { width: RING, svg: svg(200, `<g fill="#5c1420">${band(92, 79)}</g>${work}${gold}${gems}`) }
}

/** The founder's charter. */
const charter = [
  piece('apricot', path('M40 62H160V164H40Z'), { bevel: 6, light: 0.22 }),
  `<path d="M60 98H140M60 116H140M60 134H104" stroke="#a0583a" stroke-width="7" stroke-linecap="round"/>`,
  piece('apricot', bar(24, 52, 152, 26, 13) + bar(24, 154, 152, 26, 13), { bevel: 9, light: 0.1 }),
  piece('ruby', path('M124 150L114 196L134 184L154 196L146 150Z'), { bevel: 5 }),
  piece('ruby', disc(134, 142, 25), { bevel: 9 }),
  crown('gold', 100, 62, 78, 5, { height: 48, stroke: 4 }) + stone('cyan', 100, 48, 8, 2),
]

export const drawings: Drawing[] = [
  collage({
    path: file('family_avatar_bg'),
    width: 200,
    pixels: RING,
    things: [['ring', 200, 100, 100]],
    pictures: async () => ({ ring: await ring() }),
  }),
  {
    path: file('family_grade_fire_small'),
    width: 72,
    svg: svg(120, flame(60, 118, 116)),
  },
  collage({
    path: file('create_family_tips'),
    width: 200,
    pixels: 180,
    things: [
      ['charter', 200, 100, 100],
      ['star', 44, 40, 44],
    ],
    pictures: async () => ({ charter: await pieced(180, charter), star: star('#ffffff', 60) }),
  }),
]
