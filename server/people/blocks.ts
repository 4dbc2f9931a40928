import type { Db } from '../core/db'

declare module '../core/db' {
  interface Db {
    /** Whom somebody has blocked, by id, and when. */
    blocks: Map<string, Map<string, number>>
  }
}

export const hasBlocked = ({ blocks }: Pick<Db, 'blocks'>, by: string, userId: string): boolean =>
  blocks.get(by)?.has(userId) ?? false

/** Whoever of the two it was: neither hears of the other. */
export const isBlockBetween = (db: Pick<Db, 'blocks'>, one: string, other: string): boolean =>
  hasBlocked(db, one, other) || hasBlocked(db, other, one)
