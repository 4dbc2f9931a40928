import type { Ludo106Player, Ludo106Snapshot } from '@protocol/ludo'
import type { LudoColor } from '@protocol/rules/ludoBoard'
import { art } from '@/ui/Example'

// For the gallery.

/** A whole address, as the server sends them. */
export const face = (name: string) => new URL(art(`avatar/${name}.webp`), globalThis.location?.href).href

const player = (color: LudoColor, name: string, positions: number[], more: Partial<Ludo106Player> = {}) => ({
  uid: name,
  seat: color,
  color,
  name,
  avatar: face(name),
  pieces: positions.map((pos, id) => ({ id, pos })),
  ...more,
})

/** Can (blue) against three others: pieces in bases, in lanes, at home, and up to four on a square. */
export const sampleBoard = (change: Partial<Ludo106Snapshot> = {}): Ludo106Snapshot => ({
  gameId: 'gallery',
  mode: 3,
  playerCount: 4,
  fee: 1000,
  prize: 3800,
  myUid: 'Can',
  props: [
    ...[10, 23, 36, 49].map((pos) => ({ pos, type: 'door' as const })),
    { pos: 4, type: 'dice' },
    { pos: 30, type: 'missile' },
    { pos: 17, type: 'ice' },
    { pos: 43, type: 'bomb' },
  ],
  players: [
    player(1, 'Ayse', [9, 9, 103, 106]),
    player(2, 'Deniz', [9, 9, 0, 0], { ice: true }),
    player(3, 'Can', [27, 0, 302, 33], { kickNum: 1 }),
    player(4, 'Mert', [35, 44, 406, 406]),
  ],
  turn: { uid: 'Can', phase: 'move', timeLeftMs: 8000 },
  ...change,
})
