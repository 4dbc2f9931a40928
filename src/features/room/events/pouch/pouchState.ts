import type { LuckyPouch } from '@protocol/pouches'
import { addRoomState } from '@/features/visit/useRoom'

/** How far somebody has come with the pouch on their card. */
export type PouchStep =
  /** It waits for its press, and goes with its pouch. All others stay until they are closed. */
  | { step: 'ready' }
  | { step: 'opening' }
  /** Nobody knows whether it was opened. Another press tells. */
  | { step: 'unanswered' }
  | { step: 'won'; amount: number }
  | { step: 'stamped'; mainName: string }
  | { step: 'late' }

export type PouchCard = { pouch: LuckyPouch } & PouchStep

export type PouchRoom = {
  /** Those that we can still open, the oldest first. */
  pouches: readonly LuckyPouch[]
  /** By id: we have our share, or may not have one. */
  collectedPouches: readonly string[]
  /** The card on show. */
  pouchCard: PouchCard | null
}

declare module '@/features/visit/useRoom' {
  interface RoomState extends PouchRoom {}
}
addRoomState({ pouches: [], collectedPouches: [], pouchCard: null })
