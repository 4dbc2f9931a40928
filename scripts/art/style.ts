import type { Pixels } from './canvas'
import type { Movie } from './svga'

/** Drawn on a square of any number of units. */
export type Picture = {
  width: number
  height?: number
  svg: string /** Small files matter more. */
  fewColours?: boolean
}

/** A file that `npm run art` writes. The ending of `path` decides the format. */
export type Drawing = {
  path: string
  /** The app draws it on top of that picture, and so does the sheet, in this sample colour. */
  over?: { path: string; tint?: string }
} & (
  | (Picture & {
      /** Large ones in many colours are a fifth of the size when a little is lost. */
      photo?: boolean
    })
  | { width: number; height?: number; film: string[]; ms: number }
  /** Painted point by point, where shapes alone would look flat. */
  | { width: number; scene: (width: number) => Promise<Pixels> }
  | {
      movie: Movie
      pictures: Record<string, Picture> | (() => Promise<Record<string, Picture>>)
      /** A moving picture that begins again. Without it, it stays on its last frame. */
      loops?: boolean
      /** Width of the finished picture, where it differs from the movie's. */
      pixels?: number
      quality?: number
      /** With all shades of opacity, or soft light shows steps. Three times as large, so only for small ones. */
      isFine?: boolean
      /** Where the mask of a film lies beside its picture. */
      mask?: 'left' | 'right' | 'topright'
      /** A WAV file. */
      sound?: () => Uint8Array
    }
)

/** Light, middle and dark of a metal or stone, and the ink of its outline. */
export const materials = {
  bronze: ['#ffd8ae', '#cf7d3c', '#74340f', '#2b1104'],
  silver: ['#ffffff', '#b3c3d4', '#56687f', '#141c28'],
  gold: ['#fffad0', '#ffc933', '#c26a00', '#3a1c00'],
  apricot: ['#fff3e8', '#ffb48a', '#d2603c', '#3f1208'],
  cyan: ['#dcfdff', '#1fd0f2', '#0a5f9a', '#021e36'],
  magenta: ['#ffe0ef', '#ff4f9f', '#93125f', '#33031f'],
  violet: ['#f1e5ff', '#a264ff', '#481eac', '#17053c'],
  emerald: ['#d9ffe9', '#22c97f', '#05603c', '#012417'],
  ruby: ['#ffdcd6', '#f5403f', '#8a0a1c', '#330208'],
  night: ['#5b6b85', '#222b3d', '#0a0f1a', '#02040a'],
} as const

export type Material = keyof typeof materials

/** Light falls from the top left, on everything. */
const gradients = Object.entries(materials)
  .map(
    ([name, [light, middle, dark]]) => `
    <linearGradient id="${name}" x1="0.1" y1="0" x2="0.8" y2="1">
      <stop offset="0" stop-color="${light}"/><stop offset="0.5" stop-color="${middle}"/><stop offset="1" stop-color="${dark}"/>
    </linearGradient>
    <linearGradient id="${name}-back" x1="0.8" y1="1" x2="0.1" y2="0">
      <stop offset="0" stop-color="${light}"/><stop offset="0.5" stop-color="${middle}"/><stop offset="1" stop-color="${dark}"/>
    </linearGradient>`,
  )
  .join('')

/** A drawing on a square of `side` units, or on a rectangle. No text inside: fonts differ between machines. */
export function svg(side: number, content: string, height = side): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${side} ${height}">
  <defs>
    <linearGradient id="brand" x1="0" y1="0.1" x2="0.95" y2="0.95">
      <stop offset="0" stop-color="#50e0ff"/><stop offset="0.25" stop-color="#00dcff"/>
      <stop offset="0.6" stop-color="#7c6ef9"/><stop offset="1" stop-color="#ff5aa8"/>
    </linearGradient>
    <radialGradient id="night-sky" cx="0.5" cy="0.35" r="0.8">
      <stop offset="0" stop-color="#0a3850"/><stop offset="0.6" stop-color="#04101a"/><stop offset="1" stop-color="#02060a"/>
    </radialGradient>${gradients}
  </defs>
  ${content}
</svg>`
}

/** Filled with a material, with its dark outline. */
export const solid = (material: Material, shape: string, width = 2.5) =>
  `<g fill="url(#${material})" stroke="${materials[material][3]}" stroke-width="${width}" stroke-linejoin="round">${shape}</g>`

const round = (n: number) => Math.round(n * 100) / 100

/** A point on a circle, from the top, clockwise, in degrees. */
export const at = (x: number, y: number, radius: number, turn: number): [number, number] => [
  round(x + radius * Math.sin((turn * Math.PI) / 180)),
  round(y - radius * Math.cos((turn * Math.PI) / 180)),
]

export const polygon = (points: [number, number][], rest = '') => `<polygon points="${points.join(' ')}" ${rest}/>`

/** With five points, the first one at the top. `waist`: how far out the notches lie. */
export const starShape = (x: number, y: number, radius: number, waist = 0.47) =>
  polygon(Array.from({ length: 10 }, (_, i) => at(x, y, i % 2 ? radius * waist : radius, i * 36)))

/** A shape and its mirror image, on a drawing of so many units. */
export const bothSides = (shape: string, width = 200) =>
  `${shape}<g transform="matrix(-1 0 0 1 ${width} 0)">${shape}</g>`

/** Copies around a middle, the first one at the top. */
export const around = (count: number, x: number, y: number, shape: string, start = 0) =>
  Array.from(
    { length: count },
    (_, i) => `<g transform="rotate(${round(start + (i * 360) / count)} ${x} ${y})">${shape}</g>`,
  ).join('')

/** A twinkle with four points. */
export const sparkle = (x: number, y: number, size: number, rest = 'fill="#fff"') => {
  const s = size / 2
  const k = s * 0.14
  return `<path ${rest} d="M${x} ${y - s}Q${x + k} ${y - k} ${x + s} ${y}Q${x + k} ${y + k} ${x} ${y + s}Q${x - k} ${y + k} ${x - s} ${y}Q${x - k} ${y - k} ${x} ${y - s}Z"/>`
}

/** A star of many rays, each with a bright and a dark side. */
export function burst(material: Material, x: number, y: number, outer: number, inner: number, rays: number): string {
  const half = 180 / rays
  const points = Array.from({ length: rays * 2 }, (_, i) => at(x, y, i % 2 ? inner : outer, i * half))
  const sides = points.map((point, i) => {
    // How far this side faces away from the light at the top left.
    const shade = -Math.cos(((i + 0.5) * half + (i % 2 ? -50 : 50) + 45) * (Math.PI / 180))
    const next = points[(i + 1) % points.length] ?? point
    return polygon(
      [[x, y], point, next],
      `fill="${shade > 0 ? '#000' : '#fff'}" fill-opacity="${round(Math.abs(shade) * 0.45)}"`,
    )
  })
  return solid(material, polygon(points)) + sides.join('')
}
