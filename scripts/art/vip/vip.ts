import { relief } from '../relief'
import { type Material, materials } from '../style'

/** One scale for all that a VIP level gives: each has more than the one before, in its outline and in its motion. */
export type VipLook = {
  stone: Material
  metal: Material
  /** Of each wing. */
  feathers?: number
  /** Points of its crown. */
  crown?: 3 | 5
  hasFlames?: boolean
  /** A light runs round it. */
  hasLight?: boolean
  /** Its wings beat, and sparks fly. */
  isAlive?: boolean
}

export const vipLooks: readonly VipLook[] = [
  { stone: 'emerald', metal: 'silver' },
  { stone: 'cyan', metal: 'silver', feathers: 4 },
  { stone: 'violet', metal: 'gold', crown: 3, hasLight: true },
  { stone: 'ruby', metal: 'gold', feathers: 6, crown: 3, hasLight: true, isAlive: true },
  { stone: 'night', metal: 'gold', feathers: 8, crown: 5, hasLight: true, isAlive: true, hasFlames: true },
]

/** Where on a drawing a part lies and how large. The whole drawing is `side` units (200) and `pixels` wide. */
export type Place = { x: number; y: number; scale: number; pixels: number; side?: number }

type Cast = { material: Material; bevel: number; cut?: 'blade' | 'cushion' | 'stone'; light?: number; shadow?: number }

/** A shape cast in metal or cut from stone, with its shadow on what lies below. */
export async function cast(shape: string, place: Place, { shadow = 0.5, ...look }: Cast): Promise<string> {
  const { x, y, scale, pixels, side = 200 } = place
  const placed = `<g transform="translate(${x} ${y}) scale(${scale})">${shape}</g>`
  const soft = `<filter id="soft${scale}" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="${1.6 * scale}"/></filter>`
  return `${soft}<g filter="url(#soft${scale})" opacity="${shadow}" transform="translate(0 ${1.8 * scale})" fill="${materials[look.material][3]}">${placed}</g>
    ${await relief(side, pixels, placed, { ...look, bevel: look.bevel * scale })}`
}

type Spot = readonly [x: number, y: number]

/** The right half of a shield 100 units wide and 118 high, from its top to its foot: two curves. */
const edge = (inset: number): readonly [Spot, Spot, Spot, Spot, Spot, Spot, Spot] => {
  const [half, top, shoulder] = [50 - inset, -59 + inset * 1.15, -45 + inset * 0.95]
  return [
    [0, top],
    [half * 0.35, top + 11],
    [half * 0.7, shoulder],
    [half, shoulder],
    [half * 1.06, 8],
    [half * 0.6, 38],
    [0, 59 - inset * 1.45],
  ]
}

const outline = (inset: number) => {
  const [start, ...right] = edge(inset)
  const left = [start, ...right]
    .reverse()
    .slice(1)
    .map(([x, y]): Spot => [-x, y])
  const curves = (spots: Spot[]) => `C${spots.slice(0, 3).join(' ')}C${spots.slice(3).join(' ')}`
  return `M${start}${curves(right)}${curves(left)}Z`
}

const plate = (inset: number) => `<path d="${outline(inset)}"/>`
const hoop = (from: number, to: number) => `<path fill-rule="evenodd" d="${outline(from)}${outline(to)}"/>`

/** A point on the rim of the shield, once round it from 0 to 1. */
export function onRim(share: number): Spot {
  const whole = ((share % 1) + 1) % 1
  const isLeft = whole > 0.5
  const way = (isLeft ? 1 - whole : whole) * 2
  // The upper curve is a third of the way.
  const [from, t] = way < 0.32 ? [0, way / 0.32] : [3, (way - 0.32) / 0.68]
  const [a, b, c, d] = edge(3).slice(from, from + 4) as [Spot, Spot, Spot, Spot]
  const on = (i: 0 | 1) =>
    a[i] * (1 - t) ** 3 + 3 * b[i] * t * (1 - t) ** 2 + 3 * c[i] * t ** 2 * (1 - t) + d[i] * t ** 3
  return [isLeft ? -on(0) : on(0), on(1)]
}

/** A band of light on the stone, as far across it as `share` says. */
export const gleam = (share: number, { x, y, scale }: Place) => `
  <defs><linearGradient id="band"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="0.5" stop-color="#fff" stop-opacity="0.75"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>
  <clipPath id="stone">${plate(9)}</clipPath></defs>
  <g transform="translate(${x} ${y}) scale(${scale})"><g clip-path="url(#stone)"><rect x="${-88 + share * 150}" y="-90" width="26" height="180" transform="rotate(22)" fill="url(#band)"/></g></g>`

/** 100 units wide and 118 high around its middle. */
export async function shield({ stone, metal }: VipLook, place: Place): Promise<string> {
  const letter = '<path d="M-27-22H-12L0 12L12-22H27L6 30H-6Z"/>'
  return (
    (await cast(plate(0), place, { material: metal, bevel: 5.5 })) +
    (await cast(plate(8), place, { material: stone, bevel: 24, cut: 'stone' })) +
    (stone === 'night' ? await cast(hoop(12.5, 14.5), place, { material: metal, bevel: 1 }) : '') +
    (await cast(letter, place, { material: metal, bevel: 8, light: 0.06, shadow: 0.7 }))
  )
}

/** It grows from (0, 0) to the right, its tip bent upwards. */
export const feather = (length: number, width: number) =>
  `<path d="M0 ${-width * 0.25}C${length * 0.3} ${-width * 0.55} ${length * 0.72} ${-width * 0.7} ${length} ${-width * 1.5}C${length * 0.98} ${width * 0.1} ${length * 0.6} ${width * 0.95} 0 ${width * 0.45}Z"/>`

/** The right wing, which grows from (0, 0) upwards: long feathers behind, short ones before them. */
export async function wing({ metal, feathers = 0 }: VipLook, place: Place): Promise<string> {
  const span = 36 + feathers * 7
  const rows = [
    { count: feathers, length: span, light: -0.05 },
    { count: feathers - 1, length: span * 0.62, light: 0.07 },
  ]
  let drawn = ''
  for (const { count, length, light } of rows) {
    for (let i = 0; i < count; i++) {
      const share = i / (count - 1)
      const size = length * (0.9 + 0.35 * share - 0.86 * share ** 2)
      const blade = `<g transform="translate(${-4 * share} ${-12 + share * 34}) rotate(${-70 + share * 78})">${feather(size, 5 + size * 0.07 + (8 - feathers) * 0.5)}</g>`
      drawn += await cast(blade, place, { material: metal, bevel: 12, light })
    }
  }
  return drawn
}

const tongue = (width: number, height: number, sway: number) =>
  `<path d="M${-width} 0C${-width * 1.7} ${-height * 0.42} ${sway - width * 0.3} ${-height * 0.5} ${sway} ${-height}C${sway + width * 0.2} ${-height * 0.66} ${width * 1.7} ${-height * 0.42} ${width} 0Z"/>`

const heat = [
  ['#e8261c', 1, 0.9],
  ['#ff7a1a', 0.84, 1],
  ['#ffb52e', 0.68, 1],
  ['#ffe27a', 0.5, 0.9],
] as const

export type Flame = { x: number; y: number; turn: number; height: number }

/** Every other one, from the first or the second: two such halves that flicker in turn are alive. */
export function flames(all: Flame[], half: 0 | 1): string {
  const burning = heat.flatMap(([colour, size, alpha]) =>
    all.map(({ x, y, turn, height }, i) =>
      i % 2 === half
        ? `<g transform="translate(${x} ${y}) rotate(${turn})" fill="${colour}" opacity="${alpha}">${tongue(height * size * 0.27, height * size, -turn * height * size * 0.005)}</g>`
        : '',
    ),
  )
  return `<filter id="heat${half}" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="0.700"/></filter>
    <g filter="url(#heat${half})">${burning.join('')}</g>`
}

/** 76 units wide, standing on (0, 0). */
export async function crown({ stone, metal, crown: points = 3 }: VipLook, place: Place): Promise<string> {
  const tips = Array.from({ length: points }, (_, i): [number, number] => {
    const side = (i / (points - 1)) * 2 - 1
    return [side * 37, -46 + 13 * side * side]
  })
  const zigzag = tips.map(([x, y], i) => {
    const next = tips[i + 1]
    if (!next) return `L${x} ${y}`
    const middle = (x + next[0]) / 2
    return `L${x} ${y}Q${x + (middle - x) * 0.35} -24 ${middle} -17`
  })
  const body = `<path d="M-28 2${zigzag.join('')}L28 2Q0 11-28 2Z"/>`
  const band = '<path d="M-30-6Q0 3 30-6L29 4Q0 13-29 4Z"/>'
  const pearls = tips.map(([x, y]) => `<circle cx="${x}" cy="${y - 2}" r="${points > 3 ? 4.6 : 5.4}"/>`).join('')
  const gems = [-17, 17].map((x) => `<ellipse cx="${x}" cy="1.500" rx="4" ry="3.400"/>`).join('')
  return (
    (await cast(`<g transform="translate(0 -7) scale(0.86 0.9)">${body}</g>`, place, {
      material: metal,
      bevel: 4,
      light: -0.4,
    })) +
    (await cast(body, place, { material: metal, bevel: 14 })) +
    (await cast(band, place, { material: metal, bevel: 3.5, cut: 'cushion', light: 0.08 })) +
    (await cast(pearls, place, { material: metal, bevel: 5, cut: 'cushion', light: 0.1 })) +
    (await cast(`${gems}<path d="M0-9L8 1L0 12L-8 1Z"/>`, place, {
      material: stone === 'night' ? 'ruby' : stone,
      bevel: 6,
      cut: 'stone',
      light: 0.1,
    }))
  )
}
