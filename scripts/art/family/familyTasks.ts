import { collage } from '../collage'
import { heart } from '../gems'
import { at, type Drawing, type Material, starShape } from '../style'
import { bar, disc, type Layer, path, piece, pieced } from './piece'

/** What members do for their family, at 44 points. */
const PIXELS = 144

const line = (d: string, width: number, colour = '#fff') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

/** Head and shoulders. */
const person = (material: Material, x: number, y: number, size: number): Layer[] => [
  piece(
    material,
    path(
      `M${x - 46 * size} ${y + 92 * size}C${x - 46 * size} ${y + 20 * size} ${x + 46 * size} ${y + 20 * size} ${x + 46 * size} ${y + 92 * size}Z`,
    ),
  ),
  piece(material, disc(x, y, 30 * size)),
]

/** A sign on a small disc at the lower right. */
const mark = (material: Material, sign: string): Layer[] => [
  piece(material, disc(150, 150, 36), { bevel: 8 }),
  line(sign, 11),
]

const gift = (box: Material): Layer[] => [
  piece(box, bar(34, 88, 132, 94, 10)),
  piece('gold', bar(87, 88, 26, 94)),
  piece(box, bar(22, 58, 156, 40, 10), { light: 0.08 }),
  piece('gold', bar(86, 58, 28, 40)),
  piece('gold', path('M100 58C70 60 44 46 52 26C62 6 92 22 100 58C108 22 138 6 148 26C156 46 130 60 100 58Z'), {
    bevel: 7,
  }),
]

const pips = (places: readonly (readonly [number, number])[]) =>
  places.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="12" fill="#b00f2a"/>`).join('')

/** To both sides of a mast. */
const waves = [48, 76]
  .map((radius) => {
    const [[x, y], [u, v]] = [at(100, 84, radius, 52), at(100, 84, radius, 128)]
    return `M${x} ${y}A${radius} ${radius} 0 0 1 ${u} ${v}M${200 - x} ${y}A${radius} ${radius} 0 0 0 ${200 - u} ${v}`
  })
  .join('')

const icons: Record<string, Layer[]> = {
  login: [
    piece('silver', bar(24, 34, 152, 144, 20)),
    piece('ruby', path('M24 84V54A20 20 0 0 1 44 34H156A20 20 0 0 1 176 54V84Z')),
    piece('gold', bar(56, 16, 16, 40, 8) + bar(128, 16, 16, 40, 8), { bevel: 6 }),
    line('M66 130L92 154L138 106', 19, '#0a7a4a'),
    line('M66 130L92 154L138 106', 12, '#22c97f'),
  ],
  on_mic: [
    piece(
      'gold',
      path(
        'M42 84V98A58 58 0 0 0 92 155V170H62V186H138V170H108V155A58 58 0 0 0 158 98V84H142V98A42 42 0 0 1 58 98V84Z',
      ),
      { bevel: 6 },
    ),
    piece('magenta', bar(66, 14, 68, 118, 34), { bevel: 18 }),
    line('M74 50H126M74 70H126M74 90H126', 6, '#7a0d4e'),
  ],
  watch_live: [
    piece('gold', path('M60 12L72 6L104 44L136 6L148 12L114 52H94Z'), { bevel: 5 }),
    piece('violet', bar(14, 44, 172, 126, 26), { bevel: 12 }),
    `<rect x="32" y="62" width="136" height="90" rx="14" fill="#1c0a4c"/><path d="M32 110C60 60 120 62 168 66V76A14 14 0 0 0 154 62H46A14 14 0 0 0 32 76Z" fill="#fff" opacity="0.12"/>`,
    piece('gold', path('M82 78V136L132 107Z'), { bevel: 7 }),
  ],
  live: [
    piece('gold', path('M92 100H108L132 186H112L100 130L88 186H68Z'), { bevel: 6 }),
    line(waves, 20, '#33031f'),
    line(waves, 13, '#ff5aa8'),
    piece('ruby', disc(100, 84, 27), { bevel: 16 }),
  ],
  send_gift: [...gift('magenta'), ...mark('emerald', 'M150 168V133M135 147L150 132L165 147')],
  recv_gift: [...gift('cyan'), ...mark('violet', 'M150 132V167M135 153L150 168L165 153')],
  friend: [...person('cyan', 132, 62, 0.98), ...person('magenta', 70, 78, 1.08)],
  follow: [...person('violet', 92, 58, 1.28), ...mark('emerald', 'M150 133V167M133 150H167')],
  fans: [
    piece('ruby', `<g transform="translate(100 106) scale(1.86)">${heart.shape}</g>`, { bevel: 26 }),
    piece('gold', starShape(100, 96, 40, 0.46), { bevel: 9, cut: 'blade' }),
  ],
  chat: [
    piece(
      'cyan',
      path(
        'M78 22H162A24 24 0 0 1 186 46V94A24 24 0 0 1 162 118V142L134 118H78A24 24 0 0 1 54 94V46A24 24 0 0 1 78 22Z',
      ),
    ),
    piece(
      'gold',
      path(
        'M38 66H124A24 24 0 0 1 148 90V132A24 24 0 0 1 124 156H74L42 184V156H38A24 24 0 0 1 14 132V90A24 24 0 0 1 38 66Z',
      ),
    ),
    `<g fill="#5a2c00">${disc(50, 111, 10)}${disc(81, 111, 10)}${disc(112, 111, 10)}</g>`,
  ],
  bet: [
    `<g transform="rotate(-10 100 100)">`,
    piece('silver', bar(24, 24, 152, 152, 34), { bevel: 16 }),
    pips([
      [64, 64],
      [136, 64],
      [100, 100],
      [64, 136],
      [136, 136],
    ]),
    '</g>',
  ],
}

export const drawings: Drawing[] = Object.entries(icons).map(([name, layers]) =>
  collage({
    path: `assets/images/family/ic_family_task_${name}.webp`,
    width: 200,
    pixels: PIXELS,
    things: [['icon', 200, 100, 100]],
    pictures: async () => ({ icon: await pieced(PIXELS, layers) }),
  }),
)
