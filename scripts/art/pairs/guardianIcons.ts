/*
 * Makes six icons: a heart in a locket, a heart with a warm glow, a broken heart, an alarm clock
 * and a seal in two colourings. Clock and seal are modelled here by stacking relief() layers,
 * while the hearts and the locket come from the hearts module. icon() hands things and pictures to
 * collage(); the first word of each thing has to be a key of the record that pictures() returns.
 */
import { collage, type Thing } from '../collage'
import { heart } from '../gems'
import { glow, star } from '../glow'
import { relief } from '../relief'
import { at, type Drawing, type Material, type Picture, polygon, svg } from '../style'
import { broken, drawHeart, locket } from './hearts'

/** What guardians buy and do, on 200 × 200 units. */
const PIXELS = 168

const path = (name: string) => `assets/images/cp/ic_guardian_${name}.webp`

const icon = (name: string, things: Thing[], pictures: () => Promise<Record<string, Picture>>): Drawing =>
  collage({ path: path(name), width: 200, pixels: PIXELS, things, pictures })

const disc = (x: number, y: number, radius: number) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`

/** Two bells, a golden case and a white face. */
async function clock(): Promise<Picture> {
  // One dome, turned 38 degrees each way about (100, 108). The flat edges tuck in behind the
  // golden case, which is drawn later.
  const bells = `<g transform="rotate(-38 100 108)"><path d="M66 34A34 34 0 0 1 134 34Z"/></g><g transform="rotate(38 100 108)"><path d="M66 34A34 34 0 0 1 134 34Z"/></g>`
  const feet = '<path d="M50 168L34 190L48 196L70 178ZM150 168L166 190L152 196L130 178Z"/>'
  const hours = Array.from({ length: 12 }, (_, i) => {
    const [x, y] = at(100, 110, 47, i * 30)
    // Where i % 3 is 0, at 12, 3, 6 and 9 o'clock, the dot has radius 5, elsewhere 2.5.
    return `<circle cx="${x}" cy="${y}" r="${i % 3 ? 2.5 : 5}" fill="#5a3a8c"/>`
  }).join('')
  // The point from at() goes into the path as text: an array of two numbers becomes "x,y", which a
  // path accepts as coordinates.
  const hand = (turn: number, length: number, width: number) =>
    `<path d="M100 110L${at(100, 110, length, turn)}" stroke="#3a1c6c" stroke-width="${width}" stroke-linecap="round"/>`
  return {
    width: PIXELS,
    svg: svg(
      200,
      `${await relief(200, PIXELS, bells + feet, { material: 'apricot', bevel: 9, cut: 'cushion' })}
      ${await relief(200, PIXELS, disc(100, 110, 78), { material: 'gold', bevel: 16, cut: 'cushion' })}
      <circle cx="100" cy="110" r="59" fill="#fff8ee"/><circle cx="100" cy="110" r="59" fill="none" stroke="#8a4a06" stroke-width="3" opacity="0.7"/>
      ${hours}${hand(-56, 30, 9)}${hand(62, 42, 6)}<circle cx="100" cy="110" r="7" fill="#ff4f9f"/>
      <ellipse cx="82" cy="80" rx="26" ry="12" transform="rotate(-30 82 80)" fill="#fff" opacity="0.7"/>`,
    ),
  }
}

/** A seal of wax with a heart pressed into it, on a ribbon. */
async function seal(wax: Material, ribbon: Material): Promise<Picture> {
  // Eleven steps of 32.7 degrees make 359.7, once around. The radii run 15, 19, 23 and again from
  // 15, so the blots reach 81, 85 or 89 from the centre, past the plain disc of 68, and the rim
  // looks poured.
  const blots = Array.from({ length: 11 }, (_, i) => disc(...at(100, 88, 66, i * 32.7), 15 + (i % 3) * 4)).join('')
  // Both tails are one outline that meets at (100, 130). That point and the two upper corners lie
  // under the wax, so only the notched ends show.
  const tails = polygon([
    [64, 110],
    [44, 192],
    [68, 178],
    [84, 198],
    [100, 130],
    [116, 198],
    [132, 178],
    [156, 192],
    [136, 110],
  ])
  // The order makes the depth: ribbon, rough wax, a darker disc as the pressed floor, then the
  // heart in the ribbon's material.
  return {
    width: PIXELS,
    svg: svg(
      200,
      `${await relief(200, PIXELS, tails, { material: ribbon, bevel: 5 })}
      ${await relief(200, PIXELS, disc(100, 88, 68) + blots, { material: wax, bevel: 13, cut: 'cushion' })}
      ${await relief(200, PIXELS, disc(100, 88, 54), { material: wax, bevel: 6, cut: 'cushion', light: -0.16 })}
      ${await relief(200, PIXELS, `<g transform="translate(100 91) scale(0.76)">${heart.shape}</g>`, { material: ribbon, bevel: 12, cut: 'cushion', light: 0.06 })}`,
    ),
  }
}

/**
 * The names also end up in the file names. stamp and stamp_gray share one shape and differ only in
 * the two materials given to seal().
 */
export const drawings: Drawing[] = [
  icon(
    'open_heart',
    [
      ['locket', 200, 100, 100],
      ['heart', 136, 100, 103],
      ['star', 46, 148, 50],
    ],
    async () => ({
      locket: await locket('gold', 'cyan', PIXELS),
      heart: await drawHeart('ruby', PIXELS),
      star: star('#ffffff', 60),
    }),
  ),
  icon(
    'heat',
    [
      ['shine', 200, 100, 100],
      ['heart', 190, 100, 100],
      ['star', 44, 40, 52],
    ],
    async () => ({
      shine: glow('#ff8a3c', 0.8, '#ff3f6f', PIXELS),
      heart: await drawHeart('winged', PIXELS),
      star: star('#ffffff', 60),
    }),
  ),
  broken(path('heart_broken'), 'ruby', PIXELS),
  icon('clock', [['clock', 200, 100, 100]], async () => ({ clock: await clock() })),
  icon('stamp', [['seal', 200, 100, 100]], async () => ({ seal: await seal('magenta', 'gold') })),
  icon('stamp_gray', [['seal', 200, 100, 100]], async () => ({ seal: await seal('silver', 'night') })),
]
