import type { Ludo106Player, Ludo106Snapshot } from '@protocol/ludo'

const pieces = (...positions: number[]): Ludo106Player['pieces'] => positions.map((pos, id) => ({ id, pos }))

/** Ayşe (green) plays against Can (blue), among props; it is her turn. */
export const sampleSnapshot = (change: Partial<Ludo106Snapshot> = {}): Ludo106Snapshot => ({
  gameId: 'g1',
  mode: 3,
  playerCount: 2,
  fee: 100,
  prize: 190,
  props: [{ pos: 10, type: 'door' }],
  myUid: 'ayse',
  players: [
    { uid: 'can', seat: 1, color: 3, name: 'Can', payDiceLeft: 5, pieces: pieces(8, 8, 0, 301) },
    { uid: 'ayse', seat: 0, color: 1, name: 'Ayşe', payDiceLeft: 5, pieces: pieces(5, 0, 103, 106) },
  ],
  turn: { uid: 'ayse', phase: 'roll', timeLeftMs: 3000 },
  ...change,
})
