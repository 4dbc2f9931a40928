import { collage } from '../collage'
import { glowing } from '../light'
import { type Drawing, type Material, materials, type Picture, sparkle, svg } from '../style'
import { cast, crown, type Flame, flames, type Place, shield, type VipLook, vipLooks, wing } from './vip'

/**
 * Chat bubbles of the VIP levels, on 420 × 130 units. Apps stretch them both ways around a white text: the middle is dark
 * and quiet, and all that adorns them sits in the corners.
 */
const PIXELS = 840

const box = (inset: number) =>
  `<rect x="${10 + inset}" y="${12 + inset}" width="${400 - 2 * inset}" height="${108 - 2 * inset}" rx="${40 - inset}"/>`

/** Its edge is thin: a long text makes it many times as high. */
async function body({ stone, metal }: VipLook): Promise<string> {
  const [, bright, dark, ink] = stone === 'night' ? ['', '#ff8a1c', '#6a3a08', '#07050c'] : materials[stone]
  const whole: Place = { x: 0, y: 0, scale: 1, side: 420, pixels: PIXELS }
  const line = (inset: number, colour: string, width: number) =>
    `<g fill="none" stroke="${colour}" stroke-width="${width}">${box(inset)}</g>`
  const rim = `<mask id="rim"><g fill="#fff">${box(0)}</g><g fill="#000">${box(4.5)}</g></mask><g mask="url(#rim)">${box(0)}</g>`
  return `
    <defs><linearGradient id="deep" x1="0" y1="0" x2="1" y2="1">
      <stop offset="0" stop-color="${dark}" stop-opacity="0.75"/><stop offset="0.3" stop-color="${dark}" stop-opacity="0.2"/>
      <stop offset="0.7" stop-color="${dark}" stop-opacity="0.2"/><stop offset="1" stop-color="${dark}" stop-opacity="0.75"/>
    </linearGradient></defs>
    <g fill="${ink}" fill-opacity="0.94">${box(2)}</g><g fill="url(#deep)">${box(2)}</g>
    ${glowing(line(6.5, bright, 1.4), 3)}
    ${await cast(rim, whole, { material: metal, bevel: 2.2 })}`
}

/** Parts are drawn in the middle of their square, where the light is best. */
const moved = (x: number, y: number, content: string) =>
  `<g transform="translate(${x - 100} ${y - 100})">${content}</g>`

/** The crest of the level, at the upper left. */
async function crest(look: VipLook, i: number): Promise<string> {
  const scale = i ? 0.33 : 0.42
  const place: Place = { x: 100, y: 100, scale, pixels: 400 }
  const right = look.feathers ? await wing(look, { ...place, x: 100 + 38 * scale }) : ''
  const top = look.crown ? await crown(look, { ...place, y: 100 - 48 * scale, scale: scale * 0.9 }) : ''
  const all = `${right}<g transform="matrix(-1 0 0 1 200 0)">${right}</g>${await shield(look, place)}${top}`
  return moved(i ? 35 : 32, look.crown ? 37 : 32, all)
}

/** Stones in the lower right corner, one more on every second level. */
async function stones({ stone, metal }: VipLook, i: number): Promise<string> {
  const spots = [
    [100, 100, 13],
    [76, 113, 8],
    [114, 76, 8],
  ].slice(0, 1 + Math.ceil(i / 2))
  const gems = (grow: number) =>
    spots
      .map(
        ([x, y, r = 0]) =>
          `<path transform="translate(${x} ${y}) scale(${r + grow})" d="M0-1L0.870-0.500V0.500L0 1L-0.870 0.500V-0.500Z"/>`,
      )
      .join('')
  const place: Place = { x: 0, y: 0, scale: 1, pixels: 400 }
  const inner: Material = stone === 'night' ? 'ruby' : stone
  return moved(
    390,
    102,
    (await cast(gems(2.5), place, { material: metal, bevel: 2.5 })) +
      (await cast(gems(0), place, { material: inner, bevel: 11, cut: 'stone' })),
  )
}

/** Behind the crest. */
const fire = [-20, -10, 0, 10, 20].map(
  (side): Flame => ({ x: 35 + side, y: 33, turn: side, height: 33 - Math.abs(side) * 0.4 }),
)

async function draw(look: VipLook, i: number): Promise<Picture> {
  const content = [
    await body(look),
    look.hasFlames ? flames(fire, 0) + flames(fire, 1) : '',
    await crest(look, i),
    await stones(look, i),
    i > 0 ? sparkle(396, 26, 18 + i * 2) : '',
    i > 1 ? sparkle(24, 106, 12 + i * 2) : '',
  ]
  return { width: PIXELS, height: 260, svg: svg(420, content.join(''), 130) }
}

export const drawings: Drawing[] = vipLooks.map((look, i) =>
  collage({
    path: `server/art/vip/bubble${i + 1}.webp`,
    width: 420,
    height: 130,
    pixels: PIXELS,
    things: [['bubble', [420, 130], 210, 65]],
    pictures: async () => ({ bubble: await draw(look, i) }),
  }),
)
