import { flameFeather } from '../flames'
import { comet, glowing } from '../light'
import { type Relief, relief } from '../relief'
import { at, type Picture, svg } from '../style'

/** What the phoenix frame is made of, besides its feathers. */

/** Middle of the ring, on 200 × 200 units of the frame. */
export const RING = 54

/** Ring and shine are drawn this large, so that no pixel is spent on empty corners. */
export const RING_BOX = 124

/** That many units of the ring's picture are one of the frame. */
const SCALE = 200 / RING_BOX

/** Looks to the right, on 100 × 100 units. */
const bird = {
  neck: '<path d="M20 88C31 82 37 73 35 62C32 52 33 40 41 32C49 25 62 25 69 31C74 35 75 41 71 47C67 53 62 57 62 62C62 72 70 82 84 88Z"/>',
  beak: '<path d="M65 31C79 27 92 35 94 56C88 48 80 46 70 49C63 45 61 36 65 31Z"/>',
  jaw: '<path d="M68 47C75 45 81 47 85 51C79 55 72 55 66 51Z"/>',
  brow: '<path d="M48 36C56 29 66 31 73 39C66 38 60 39 53 42Z"/>',
}

/** Flames along its nape, blown back. The lowest lies behind. */
const mane = [
  [34, 74, -100, 0.56],
  [35, 61, -84, 0.68],
  [36, 48, -66, 0.76],
  [42, 39, -50, 0.8],
  [49, 34, -35, 0.74],
  [57, 31, -20, 0.56],
]
  .map(
    ([x, y, turn, size]) =>
      `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${flameFeather({ length: 46, width: 12, lean: 9, tongues: 4 })}</g>`,
  )
  .join('')

/** Red at its neck, golden at its face, with small feathers between. */
const plumage = `<linearGradient id="blush" gradientUnits="userSpaceOnUse" x1="60" y1="30" x2="44" y2="84"><stop offset="0" stop-color="#ff8a1e" stop-opacity="0.15"/>
  <stop offset="0.4" stop-color="#f0431e" stop-opacity="0.75"/><stop offset="1" stop-color="#b00a3a" stop-opacity="0.92"/></linearGradient><g fill="url(#blush)">${bird.neck}</g>
  <g fill="none" stroke-linecap="round">${[
    [44, 50],
    [53, 55],
    [41, 61],
    [50, 65],
    [58, 68],
    [38, 72],
    [47, 76],
    [56, 79],
    [65, 82],
    [36, 83],
  ]
    .map(
      ([x = 0, y = 0]) =>
        `<path d="M${x - 5} ${y - 4}Q${x - 4} ${y + 3} ${x} ${y + 4}Q${x + 4} ${y + 3} ${x + 5} ${y - 4}" stroke="#6a0418" stroke-width="1.300"/><path d="M${x - 3} ${y}Q${x - 2} ${y + 2.4} ${x} ${y + 2.6}" stroke="#ffc46a" stroke-width="1.100"/>`,
    )
    .join('')}</g>`

const eye =
  '<path d="M54 43Q62 38 70 42Q63 48 54 43Z" fill="#2a0208"/><circle cx="63" cy="42.500" r="2.500" fill="#50f0ff"/><circle cx="62.400" cy="41.700" r="1" fill="#fff"/>'

export async function drawHead(): Promise<Picture> {
  const pixels = 260
  const cast = (name: keyof typeof bird, look: Omit<Relief, 'material'>) =>
    relief(100, pixels, bird[name], { material: 'gold', ...look })
  const parts = [
    mane,
    `<g fill="#2a0208" stroke="#2a0208" stroke-width="3" stroke-linejoin="round">${Object.values(bird).join('')}</g>`,
    await cast('neck', { bevel: 15, cut: 'cushion' }),
    plumage,
    await cast('jaw', { bevel: 4, light: -0.15 }),
    await cast('beak', { bevel: 8, light: 0.12 }),
    eye,
    await cast('brow', { bevel: 4, light: 0.1 }),
  ]
  return { width: pixels, svg: svg(100, `<g transform="translate(17 24) scale(0.74)">${parts.join('')}</g>`) }
}

const hoop = (inner: number, outer: number) =>
  `<path fill-rule="evenodd" d="M100 ${100 - outer}A${outer} ${outer} 0 1 1 99.900 ${100 - outer}ZM100 ${100 - inner}A${inner} ${inner} 0 1 0 100.100 ${100 - inner}Z"/>`

export async function drawRing(): Promise<Picture> {
  const pixels = 340
  const stones = (edge: number) =>
    [-40, 0, 40]
      .map((turn) => {
        const [x, y] = at(100, 100, RING * SCALE, 180 + turn)
        return `<circle cx="${x}" cy="${y}" r="${(turn ? 6 : 9.5) + edge}"/>`
      })
      .join('')
  return {
    width: pixels,
    svg: svg(
      200,
      `<circle cx="100" cy="100" r="${RING * SCALE}" fill="none" stroke="#2a0208" stroke-width="12.500"/>` +
        (await relief(200, pixels, hoop(50.6 * SCALE, 57 * SCALE), { material: 'gold', bevel: 5, cut: 'cushion' })) +
        (await relief(200, pixels, stones(3.5), { material: 'gold', bevel: 4 })) +
        (await relief(200, pixels, stones(0), { material: 'ruby', bevel: 9, cut: 'stone', light: -0.25 })),
    ),
  }
}

/** Light that runs round on the ring. */
export const shine: Picture = { width: 260, svg: svg(200, glowing(comet(RING * SCALE, 0, 80, 7, '#ffffff'), 2)) }

/** Around the ring only: the picture within keeps its colours. */
export const heat: Picture = {
  width: 120,
  svg: svg(
    200,
    `<radialGradient id="heat" gradientUnits="userSpaceOnUse" cx="100" cy="100" r="100"><stop offset="0.5" stop-color="#ff8a2e" stop-opacity="0"/>
    <stop offset="0.56" stop-color="#ff6a1e" stop-opacity="0.8"/><stop offset="0.7" stop-color="#f0303a" stop-opacity="0.3"/><stop offset="0.82" stop-color="#c01a8a" stop-opacity="0.08"/><stop offset="0.95" stop-color="#a01ac0" stop-opacity="0"/></radialGradient><circle cx="100" cy="100" r="100" fill="url(#heat)"/>`,
  ),
}
