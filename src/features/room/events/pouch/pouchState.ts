import type { LuckyPouch, NewPouch } from '@protocol/pouches'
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

/** One that is being sent. Until the server has answered it may be paid, and no other can be sent. */
export type PouchOrder = { pouch: NewPouch; requestId: string }

declare module '@/features/visit/useRoom' {
  interface RoomState extends PouchRoom {
    pouchOrder: PouchOrder | null
  }
}
addRoomState({ pouches: [], collectedPouches: [], pouchCard: null, pouchOrder: null })
