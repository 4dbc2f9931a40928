import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'

/** Somebody by player ID or special ID, with or without "#". */
export function findByNumber({ people }: Db, text: string): SessionUser | undefined {
  const id = text.trim().replace(/^#\s*/, '')
  if (!id) return undefined
  return [...people.values()].find(
    ({ playerId, specialId }) => String(playerId) === id || specialId?.value === id.toUpperCase(),
  )
}

/** The same, or by name: never by a similar one. */
export function findExactly(db: Db, text: string): SessionUser | undefined {
  const wanted = text.trim().normalize()
  // Some are called like another one's number.
  return (
    findByNumber(db, wanted) ??
    (wanted ? [...db.people.values()].find(({ username }) => username === wanted) : undefined)
  )
}
