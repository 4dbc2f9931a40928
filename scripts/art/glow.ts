import sharp from 'sharp'
import { readEmoji } from '../../server/art/emoji'
import { type Actor, between } from './motion'
import { at, type Picture, polygon, sparkle, svg } from './style'

/** Pictures that movies are made of, each on 200 × 200 units around its middle. */

/** A 3D emoji as a part of a drawing. The files are WebP, which SVG can't hold. */
export async function emojiShape(code: string, rest = ''): Promise<string> {
  const png = await sharp(await readEmoji(code))
    .png()
    .toBuffer()
  return `<image width="200" height="200" ${rest} href="data:image/png;base64,${png.toString('base64')}"/>`
}

export const emoji = async (code: string, width: number): Promise<Picture> => ({
  width,
  svg: svg(200, await emojiShape(code)),
})

const fade = (id: string, stops: [offset: number, colour: string, opacity: number][]) =>
  `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="100">${stops
    .map(([offset, colour, alpha]) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${alpha}"/>`)
    .join('')}</radialGradient>`

/** A large thing in a film: the emoji in stronger colours. `tint` multiplies red, green and blue, `hue` turns them. */
export const hero = async (code: string, width: number, tint = [1.16, 1.16, 1.16], hue = 0): Promise<Picture> => ({
  width,
  svg: svg(
    200,
    `<filter id="v" color-interpolation-filters="sRGB"><feColorMatrix type="hueRotate" values="${hue}"/><feColorMatrix type="saturate" values="1.25"/><feComponentTransfer>
    ${['R', 'G', 'B'].map((c, i) => `<feFunc${c} type="linear" slope="${tint[i]}" intercept="-0.05"/>`).join('')}</feComponentTransfer></filter>
    ${await emojiShape(code, 'filter="url(#v)"')}`,
  ),
})

const SWEEP = 9

/** A band of light that runs across an emoji, step by step: "sweep0" to "sweep8". */
export const sweep = async (code: string, width: number) => sweepOver(await emojiShape(code), { width })

/** The same for any drawing on 200 units in width. */
export function sweepOver(drawing: string, { width, height }: Omit<Picture, 'svg'>): Record<string, Picture> {
  const white =
    '<filter id="white"><feFlood flood-color="#fff"/><feComposite in2="SourceAlpha" operator="in"/></filter>'
  const band = `<linearGradient id="band"><stop offset="0" stop-color="#000"/><stop offset="0.5" stop-color="#fff"/><stop offset="1" stop-color="#000"/></linearGradient>`
  const steps = Array.from({ length: SWEEP }, (_, i) => {
    const x = -60 + (i * 270) / (SWEEP - 1)
    const mask = `<mask id="m"><rect x="${x}" y="-60" width="52" height="320" transform="rotate(24 100 100)" fill="url(#band)"/></mask>`
    const content = `<defs>${white}${band}${mask}</defs><g mask="url(#m)"><g filter="url(#white)">${drawing}</g></g>`
    return [`sweep${i}`, { width, height, svg: svg(200, content, ((height ?? width) * 200) / width) }]
  })
  return Object.fromEntries(steps)
}

/** Lays that band over the actor who is that emoji, starting at each of these moments. */
export const sweeping = (actor: Actor, moments: number[], lasts = 0.5): Actor[] =>
  Array.from({ length: SWEEP }, (_, i) => ({
    picture: `sweep${i}`,
    size: actor.size,
    light: true,
    move: (time) => {
      const share = Math.max(...moments.map((start) => (time >= start && time < start + lasts ? time - start : -1)))
      const pose = actor.move(time)
      return { ...pose, alpha: Math.floor((share / lasts) * SWEEP) === i ? 0.75 * (pose.alpha ?? 1) : 0 }
    },
  }))

/** Light that fades evenly in all directions, into another colour: dim gold alone would look brown. */
export const glow = (colour: string, strength = 1, outer = colour, width = 200): Picture => ({
  width,
  svg: svg(
    200,
    `<defs>${fade('g', [
      [0, colour, strength],
      [0.2, colour, strength * 0.62],
      [0.42, outer, strength * 0.24],
      [0.7, outer, strength * 0.06],
      [1, outer, 0],
    ])}</defs><circle cx="100" cy="100" r="100" fill="url(#g)"/>`,
  ),
})

/** A white heart in coloured light: sparks, lamps, embers. */
export const spark = (colour: string, width = 48): Picture => ({
  width,
  svg: svg(
    200,
    `<defs>${fade('s', [
      [0, '#ffffff', 1],
      [0.13, '#ffffff', 0.95],
      [0.25, colour, 0.75],
      [0.5, colour, 0.22],
      [1, colour, 0],
    ])}</defs><circle cx="100" cy="100" r="100" fill="url(#s)"/>`,
  ),
})

/** A twinkle with its own shine. */
export const star = (colour: string, width = 96): Picture => ({
  width,
  svg: svg(
    200,
    `<defs>${fade('t', [
      [0, colour, 0.9],
      [0.3, colour, 0.25],
      [0.7, colour, 0],
    ])}</defs><circle cx="100" cy="100" r="100" fill="url(#t)"/>
    ${[0, 90].map((turn) => `<g transform="rotate(${turn} 100 100) translate(56 0) scale(0.44 1)">${sparkle(100, 100, 198)}</g>`).join('')}
    <g transform="rotate(45 100 100)" opacity="0.8">${sparkle(100, 100, 84)}</g>`,
  ),
})

/** Rays of uneven width and length, as from a lamp behind the thing. */
export const rays = (colour: string, count: number, width = 700, seed = 1, outer = colour): Picture => ({
  width,
  svg: svg(
    200,
    `<defs>${fade('r', [
      [0, '#ffffff', 0.8],
      [0.2, colour, 0.6],
      [0.55, outer, 0.24],
      [1, outer, 0],
    ])}</defs>${Array.from({ length: count }, (_, i) => {
      const turn = (i * 360) / count + between(-6, 6, seed + i)
      const half = between(1.5, 6.5, seed * 7 + i) * (16 / count)
      const length = between(66, 100, seed * 3 + i)
      const side = (lean: number) => at(100, 100, length * 0.62, turn + lean)
      return polygon([[100, 100], side(-half), at(100, 100, length, turn), side(half)], 'fill="url(#r)"')
    }).join('')}`,
  ),
})

/** A ring of light that runs outwards. */
export const shockwave = (colour: string, width = 400): Picture => ({
  width,
  svg: svg(
    200,
    `<defs>${fade('w', [
      [0.74, colour, 0],
      [0.87, colour, 0.3],
      [0.92, '#ffffff', 0.95],
      [0.95, colour, 0.5],
      [1, colour, 0],
    ])}</defs><circle cx="100" cy="100" r="100" fill="url(#w)"/>`,
  ),
})

/** The level streak that strong light leaves in a lens. */
export const streak = (colour: string, width = 600): Picture => ({
  width,
  height: Math.round(width / 8),
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 50"><defs><radialGradient id="k">
    <stop offset="0" stop-color="#fff"/><stop offset="0.2" stop-color="${colour}" stop-opacity="0.7"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/>
    </radialGradient></defs><ellipse cx="200" cy="25" rx="200" ry="9" fill="url(#k)"/><ellipse cx="200" cy="25" rx="120" ry="24" fill="url(#k)" opacity="0.35"/></svg>`,
})

/** A jet of flame that shoots downwards from the middle. */
export const plume = (colour: string, outer: string, width = 200): Picture => ({
  width,
  height: width * 2,
  svg: svg(
    200,
    `<defs><radialGradient id="o" gradientUnits="userSpaceOnUse" cx="100" cy="90" r="1" gradientTransform="translate(100 90) scale(72 300) translate(-100 -90)">
      <stop offset="0" stop-color="#fff"/><stop offset="0.2" stop-color="#fff3c0"/><stop offset="0.42" stop-color="${colour}" stop-opacity="0.85"/>
      <stop offset="0.72" stop-color="${outer}" stop-opacity="0.35"/><stop offset="1" stop-color="${outer}" stop-opacity="0"/></radialGradient></defs>
    <path d="M64 70Q100 40 136 70Q190 190 100 398Q10 190 64 70Z" fill="url(#o)"/>`,
    400,
  ),
})

/** Small slips of paper, one for each colour. */
export const paper = (colour: string, width = 32): Picture => ({
  width,
  svg: svg(
    200,
    `<rect x="45" y="20" width="110" height="160" rx="14" fill="${colour}"/><path d="M45 34Q45 20 59 20H141Q155 20 155 34V70L45 120Z" fill="#fff" opacity="0.35"/>`,
  ),
})

/** A firework at its widest: trails that end in sparks. */
export const blossom = (colour: string, outer: string, width = 300, seed = 1): Picture => ({
  width,
  svg: svg(
    200,
    `<defs>${fade('b', [
      [0.12, colour, 0.1],
      [0.5, outer, 0.75],
      [0.95, colour, 1],
    ])}</defs>${Array.from({ length: 36 }, (_, i) => {
      const turn = i * 10 + between(-3, 3, seed + i)
      const radius = (i % 2 ? 62 : 92) + between(-8, 5, seed * 5 + i)
      const [x, y] = at(100, 100, radius, turn)
      return `${polygon([[x, y], at(100, 100, radius * 0.2, turn), at(100, 100, radius, turn + 3)], 'fill="url(#b)"')}
        <circle cx="${x}" cy="${y}" r="5.500" fill="${i % 2 ? outer : colour}" opacity="0.6"/><circle cx="${x}" cy="${y}" r="2.600" fill="#fff"/>`
    }).join('')}`,
  ),
})
