import { randomUUID } from 'node:crypto'
import type { GameHistoryRow } from '@protocol/wallet'
import type { Service } from '../core/service'

/** What somebody has played just now, for their history. */
export function notePlayed({ clock, db }: Service, uid: string, played: Omit<GameHistoryRow, 'id' | 'at'>): void {
  const row = { id: randomUUID(), at: clock.now(), ...played }
  db.playedGames.set(uid, [row, ...(db.playedGames.get(uid) ?? [])])
}
