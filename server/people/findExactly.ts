import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'

/** Somebody by name, player ID or special ID, with or without "#": never by a similar one. */
export function findExactly({ people }: Db, text: string): SessionUser | undefined {
  const wanted = text.trim().normalize()
  const id = wanted.replace(/^#\s*/, '')
  if (!id) return undefined
  const all = [...people.values()]
  // Some are called like another one's number.
  return (
    all.find(({ playerId, specialId }) => String(playerId) === id || specialId?.value === id.toUpperCase()) ??
    all.find(({ username }) => username === wanted)
  )
}
