import { type Picture, svg } from './style'

/** Feathers of fire, brightest where they grow. Each stands on (0, 0) and points upwards. */
type Feather = {
  length: number
  /** From its middle to each side. */
  width: number
  /** How far its tip leans to the left. */
  lean: number
  /** Small flames along each side. */
  tongues: number
}

const round = (n: number) => Math.round(n * 100) / 100

/** Somewhere along its way from 0 to 1, and `side` units beside that. */
const spot = ({ length, lean }: Feather, way: number, side = 0) =>
  `${round(side - lean * way ** 2)} ${round(-length * way)}`

/** A small flame that leaves the quill at `way`, swells and licks upwards, as wind would blow it. */
function flame(feather: Feather, way: number, side: 1 | -1, share: number): string {
  const reach = 0.56 * (1 - 0.4 * way)
  const tip = way + reach * (0.4 + 0.6 * share)
  const wide = side * share * feather.width * (1 - Math.min(1, way + 0.25) ** 3) ** 0.7 * Math.min(1, 0.7 + 1.2 * way)
  const place = (part: number, out: number) => spot(feather, way + (tip - way) * part, wide * out)
  return `M${spot(feather, way - 0.03)}C${place(0.08, 0.9)} ${place(0.42, 1.25)} ${place(0.68, 0.92)}Q${place(0.82, 0.74)} ${place(1, 0.98)}C${place(0.86, 0.5)} ${place(0.7, 0.4)} ${place(0.5, 0)}Z`
}

/** Colours from root to tip. */
const along = (id: string, length: number, colours: string[]) =>
  `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="${-length}">${colours
    .map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`)
    .join('')}</linearGradient>`

const heat = {
  outer: ['#ff9a1f', '#ff5a14', '#e81e2e', '#c4135e', '#a01ac0'],
  middle: ['#ffe27a', '#ffb52e', '#ff7a1a', '#ff4434', '#ff4f9f'],
  inner: ['#ffffff', '#fff6c8', '#ffe27a', '#ffb04a', '#ff9a7a'],
}

/** All its flames. With a `share` below 1 it is the hotter fire within. */
function fire(feather: Feather, share: number): string {
  const { width, tongues } = feather
  const wide = width * share
  const ways = Array.from({ length: tongues }, (_, i) => (0.56 * i) / (tongues - 1))
  const end = `M${spot(feather, 0.4)}C${spot(feather, 0.6, -wide * 0.8)} ${spot(feather, 0.8, -wide * 0.5)} ${spot(feather, 0.85 + 0.25 * share)}C${spot(feather, 0.84, wide * 0.5)} ${spot(feather, 0.64, wide * 0.85)} ${spot(feather, 0.4)}Z`
  const paths = ways.flatMap((way) => [flame(feather, way, -1, share), flame(feather, way, 1, share)])
  return [...paths, end].map((d) => `<path d="${d}"/>`).join('')
}

export function flameFeather(feather: Feather): string {
  const whole = fire(feather, 1)
  return `<defs>${Object.entries(heat)
    .map(([id, colours]) => along(id, feather.length, colours))
    .join('')}
      <filter id="blaze" x="-60%" y="-20%" width="220%" height="140%"><feGaussianBlur stdDeviation="2.200"/></filter></defs>
    <g fill="#ff5a1e" filter="url(#blaze)" opacity="0.8">${whole}</g><g stroke="#7a0c22" stroke-linejoin="round">${whole}</g>
    <g fill="url(#outer)">${whole}</g><g fill="url(#middle)">${fire(feather, 0.62)}</g><g fill="url(#inner)">${fire(feather, 0.26)}</g>`
}

/** Room around a feather for its glow. */
const EDGE = 7
/** Pixels for each unit. */
const SHARP = 2.6

/** Its picture, and the box that this takes on the stage, the root in the middle of the lower edge but for `EDGE`. */
export function featherPicture(feather: Feather): { picture: Picture; box: [number, number] } {
  const half = feather.width + feather.lean + EDGE
  const height = feather.length * 1.1 + 2 * EDGE
  const box: [number, number] = [2 * half, height]
  const shape = `<g transform="translate(${half} ${height - EDGE})">${flameFeather(feather)}</g>`
  return {
    picture: {
      width: Math.round(box[0] * SHARP),
      height: Math.round(box[1] * SHARP),
      svg: svg(box[0], shape, box[1]),
    },
    box,
  }
}

/** Where the middle of that box lies when the root is at (x, y). */
export function rooted([, height]: [number, number], x: number, y: number, turn: number, scaleY = 1) {
  const way = (height / 2 - EDGE) * scaleY
  const angle = (turn * Math.PI) / 180
  return { x: x + way * Math.sin(angle), y: y - way * Math.cos(angle), turn, scaleY }
}
