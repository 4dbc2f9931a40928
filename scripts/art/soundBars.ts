import { type Drawing, svg } from './style'

const SIDE = 24
const FRAME_MS = 80
const FRAMES = 36
/** How often each bar goes up and down until all of them begin anew together. */
const rounds = [5, 4, 4, 3, 3]

const bar = (i: number, share: number) => {
  const height = 14 * (0.3 + 0.7 * Math.sin(Math.PI * ((rounds[i] ?? 1) * share + i / 12)) ** 2)
  return `<rect x="${1.75 + 4.5 * i}" y="${(SIDE - height) / 2}" width="2.5" height="${height}" rx="1.25" fill="#00dcff"/>`
}

const dance = (share: number) => svg(SIDE, rounds.map((_, i) => bar(i, share)).join(''))

export const drawings: Drawing[] = [
  {
    path: 'assets/images/sound-bars.webp',
    width: 3 * SIDE,
    ms: FRAME_MS,
    film: Array.from({ length: FRAMES }, (_, i) => dance(i / FRAMES)),
  },
]
