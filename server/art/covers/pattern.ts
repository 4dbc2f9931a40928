/*
 * Lays an eight by eight grid, turns it by SLANT and keeps the places in or near the picture. Each
 * place gets a disc and an emoji.
 */
import { type Composition, SIDE, swing } from './scene'

const STEP = 168
const SLANT = -0.24

/** Small things in slanting rows, like wrapping paper. */
export const pattern: Composition = ({ emojis, colours: [, base, far], phase }) => {
  const places = Array.from({ length: 64 }, (_, i) => {
    const [row, column] = [Math.floor(i / 8) - 3, (i % 8) - 3]
    const [along, down] = [(column + (row & 1) / 2) * STEP, row * STEP * 0.8]
    const [x, y] = [
      234 + along * Math.cos(SLANT) - down * Math.sin(SLANT),
      200 + along * Math.sin(SLANT) + down * Math.cos(SLANT),
    ]
    // Odd rows start two kinds later: with three emojis, even rows begin 0, 1, 2 and odd ones 2,
    // 0, 1.
    return { kind: column + 3 + (row & 1 ? 2 : 0), x, y }
  }).filter(({ x, y }) => Math.max(Math.abs(x - SIDE / 2), Math.abs(y - SIDE / 2)) < SIDE / 2 + 60)
  const discs = places.map(({ x, y }) => `<circle cx="${x}" cy="${y}" r="70"/>`)
  return {
    back: `<rect width="100%" height="100%" fill="${base}"/><g fill="${far}" opacity="0.38">${discs.join('')}</g>`,
    things: places.map(({ kind, x, y }) => ({
      emoji: emojis[kind % emojis.length] ?? '',
      x,
      y,
      size: 102,
      turn: (kind % 2 ? 10 : -12) * (phase ? swing(phase) : 1),
    })),
  }
}
