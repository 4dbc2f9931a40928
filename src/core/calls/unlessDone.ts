import { pause } from '../pause'
import { isLost } from './requestKeys'

/** People wait for this after a lost answer. */
const PATIENCE_MS = 5000

/**
 * After a failure. Perhaps only the answer was lost: what `find` gives is there, and nothing has failed. Only for what
 * a record says exactly, never for something that merely looks alike.
 */
export async function unlessDone<Found>(error: unknown, find: () => Promise<Found>): Promise<NonNullable<Found>> {
  const found = isLost(error) && (await Promise.race([find().catch(() => null), pause(PATIENCE_MS)]))
  if (!found) throw error
  return found as NonNullable<Found>
}
