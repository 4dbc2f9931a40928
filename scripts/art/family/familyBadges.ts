import { collage, type Thing } from '../collage'
import { glow, rays, star } from '../glow'
import { bothSides, type Drawing } from '../style'
import { bar, disc, type Layer, path, piece, pieced } from './piece'

/** A home for each grade, known by its shape and colour even beside a name. */
const PIXELS = 120

const lit = (shape: string) => `<g fill="#ffe27a" stroke="#5a2600" stroke-width="5">${shape}</g>`

const homes: Layer[][] = [
  [
    piece('gold', path('M82 16L95 8L182 178H160ZM118 16L105 8L18 178H40Z'), { bevel: 5 }),
    piece('bronze', path('M100 30L184 184H16Z'), { bevel: 12 }),
    lit(path('M100 92L140 182H60Z')),
  ],
  [
    piece('silver', bar(136, 24, 26, 60), { bevel: 6 }),
    piece('cyan', path('M34 92L100 34L166 92V184H34Z'), { bevel: 10 }),
    piece('silver', path('M100 8L196 92L178 114L100 46L22 114L4 92Z'), { bevel: 10 }),
    lit(bar(78, 112, 44, 44, 6) + path('M100 112V156M78 134H122')),
  ],
  [
    piece('violet', bothSides(bar(10, 96, 56, 88)) + bar(52, 70, 96, 114), { bevel: 9 }),
    piece('gold', bothSides(path('M38 50L80 104H-4Z')), { bevel: 8 }),
    piece('gold', path('M100 6L166 78H34Z'), { bevel: 10 }),
    lit(path('M82 184V130A18 18 0 0 1 118 130V184Z') + bothSides(bar(26, 122, 24, 30, 4))),
  ],
  [
    piece('ruby', path('M60 184V40H82V58H90V40H110V58H118V40H140V184Z'), { bevel: 9 }),
    piece('ruby', bothSides(path('M6 184V78H24V94H32V78H48V94H56V78H74V184Z')), { bevel: 9 }),
    piece('gold', path('M100 4L140 16L100 30V40H92V4Z') + bothSides(bar(2, 108, 76, 12)) + bar(56, 70, 88, 12), {
      bevel: 4,
    }),
    lit(path('M80 184V138A20 20 0 0 1 120 138V184Z')),
  ],
  [
    piece('magenta', bothSides(bar(14, 120, 46, 64)) + bar(48, 100, 104, 84), { bevel: 8 }),
    piece('gold', bothSides(path('M37 68C40 84 70 92 64 122H10C4 92 34 84 37 68Z')), { bevel: 9 }),
    piece('gold', path('M100 2C106 34 168 48 150 104H50C32 48 94 34 100 2Z'), { bevel: 16 }),
    piece('cyan', disc(100, 74, 12), { bevel: 6, cut: 'stone' }),
    lit(path('M82 184V136A18 18 0 0 1 118 136V184Z')),
  ],
]

/** Only the last one shines. */
const light: Thing[] = [
  ['rays', 230, 100, 92],
  ['halo', 200, 100, 100],
]

export const drawings: Drawing[] = homes.map((layers, i) => {
  const isTop = i === homes.length - 1
  return collage({
    path: `assets/images/family/ic_family_small_badge_1_${i + 1}.webp`,
    width: 200,
    pixels: PIXELS,
    things: isTop
      ? [...light, ['home', 186, 100, 102], ['star', 60, 166, 36], ['star', 40, 26, 62]]
      : [['home', 190, 100, 100]],
    pictures: async () => ({
      home: await pieced(PIXELS, layers),
      halo: glow('#ffd75a', 0.8, '#ff8a3c', PIXELS),
      rays: rays('#ffd75a', 12, PIXELS, 3),
      star: star('#ffffff', 60),
    }),
  })
})
