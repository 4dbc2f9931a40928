import { stone } from './gems'
import { emblems, type Rank } from './ranks'
import { type Drawing, type Material, materials, solid, svg } from './style'

/**
 * Ribbons for people who come into a room, in three parts: a round end behind the face, a middle that is stretched under
 * the words, and the emblem of their rank. Units are points of the screen.
 */
type Ribbon = {
  /** Its rims. */
  metal: Material
  /** The stone of the VIP level that gets it, as in that level's badge and frame, its setting, and where its emblem holds it. */
  jewel: readonly [stone: Material, setting: Material, y: number]
  /** The cloth where it begins and where it ends: dark in its middle, for white and golden words. */
  from: Cloth
  to: Cloth
  /** Light that runs along both edges. */
  neon?: readonly [above: string, below: string]
}
type Cloth = readonly [shade: string, light: string]

const ribbons: Record<Rank, Ribbon> = {
  gold: { metal: 'gold', jewel: ['emerald', 'silver', 0], from: ['#4a1e06', '#a85a0c'], to: ['#5c2806', '#d98a1a'] },
  platinum: { metal: 'silver', jewel: ['cyan', 'silver', 3], from: ['#16233f', '#4f6fa8'], to: ['#1d2f55', '#8fb0e6'] },
  diamond: { metal: 'cyan', jewel: ['violet', 'gold', 15], from: ['#062a52', '#0f86c8'], to: ['#0a3a86', '#3fdcff'] },
  glory: { metal: 'gold', jewel: ['ruby', 'gold', 15], from: ['#4a0518', '#b81a44'], to: ['#6a0a10', '#ff6a2a'] },
  supreme: {
    metal: 'gold',
    jewel: ['night', 'gold', 9],
    from: ['#170840', '#5a2ae0'],
    to: ['#3a0650', '#ff3ea0'],
    neon: ['#50e0ff', '#ff5aa8'],
  },
}

const HEIGHT = 24
const MIDDLE = 40

/** Colours by their place in percent, from the top of the band at `y` to its lower edge. */
const across = (id: string, y: number, colours: Record<number, string>) =>
  `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" y1="${y}" x2="0" y2="${y + HEIGHT}">${stops(colours)}</linearGradient>`

const stops = (colours: Record<number, string>) =>
  Object.entries(colours)
    .map(([place, colour]) => `<stop offset="${place}%" stop-color="${colour}"/>`)
    .join('')

/** Softly at both ends: a sudden change would show as a line where the parts meet. */
const turn = `<linearGradient id="turn" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="${MIDDLE}" y2="0">
  ${stops({ 0: '#000', 25: '#1a1a1a', 50: '#808080', 75: '#e6e6e6', 100: '#fff' })}</linearGradient>`

/** As much of the band as lies within `path`. Where `turned` is white, it has its second colour. */
function band({ metal, from, to, neon }: Ribbon, path: string, y: number, turned: string): string {
  const [light, bright, dark, ink] = materials[metal]
  const cloth = (id: string, [shade, shine]: Cloth) => across(id, y, { 4: shine, 36: shade, 68: shade, 98: shine })
  const rim = neon
    ? across('rim', y, { 30: neon[0], 70: neon[1] })
    : across('rim', y, { 0: light, 6: bright, 50: dark, 93: light, 100: bright })
  const edge = (width: number, colour: string, opacity = 1) =>
    `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width * 2}" opacity="${opacity}"/>`
  return `
    <defs>${cloth('from', from)}${cloth('to', to)}${rim}${turn}
      <mask id="turned"><rect x="-20" width="100" height="48" fill="${turned}"/></mask>
      <clipPath id="cut"><path d="${path}"/></clipPath>
    </defs>
    <g clip-path="url(#cut)">
      <path d="${path}" fill="url(#from)"/><path d="${path}" fill="url(#to)" mask="url(#turned)"/>
      <rect x="-20" y="${y}" width="100" height="9" fill="#fff" opacity="0.09"/>
      ${neon ? neonLight(neon, path, y) : ''}${edge(2.1, ink, 0.55)}${edge(1.5, 'url(#rim)')}${neon ? edge(0.7, '#fff', 0.8) : ''}
    </g>`
}

const neonLight = ([above, below]: readonly [string, string], path: string, y: number) =>
  `${across('neon', y, { 0: above, 28: `${above}00`, 72: `${below}00`, 100: below })}<path d="${path}" fill="url(#neon)"/>`

const jewel = ([material, setting, y]: Ribbon['jewel']) =>
  solid(setting, `<circle cy="${y}" r="7.900"/>`, 0.9) + stone(material, 0, y, 6.3, 0.7)

const drawParts = (rank: Rank, ribbon: Ribbon) => ({
  left: { width: 22, height: HEIGHT, shapes: band(ribbon, 'M40 0H12A12 12 0 0 0 12 24H40Z', 0, '#000') },
  mid: { width: MIDDLE, height: HEIGHT, shapes: band(ribbon, 'M-20 0H60V24H-20Z', 0, 'url(#turn)') },
  right: {
    width: 48,
    height: 48,
    // Words end where it begins.
    shapes: `${band(ribbon, 'M-20 12H22L36 24L22 36H-20Z', 12, '#fff')}<g transform="translate(27 24)">${emblems[rank]}${jewel(ribbon.jewel)}</g>`,
  },
})

export const drawings: Drawing[] = (Object.keys(ribbons) as Rank[]).flatMap((rank) =>
  Object.entries(drawParts(rank, ribbons[rank])).map(([part, { width, height, shapes }]) => ({
    path: `assets/room-fx/entrance/${rank}/${part}.png`,
    width: width * 3,
    height: height * 3,
    svg: svg(width, shapes, height),
  })),
)
