/*
 * Lets owners read the log of removals and blocks and act on its entries. Both routes first find
 * the room through findOwned, then look only at what logFor shows this owner. Deleting works in
 * two steps: an entry that still holds is lifted and stays in the log, and one that no longer
 * holds is taken out.
 */
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { isActive, logFor, logOf, logRecord } from './log'
import { comeBack, unblock } from './order'
import { findOwned } from './owners'

/** Simulated people hear of it a moment later. */
const RETURN_MS = 2000

/** What the room's owners see of removals and blocks, and how they forgive them. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('roomLogs', () => new Map())

  route('GET /voice/rooms/:id/kick-logs', ({ user, params }) => {
    const room = findOwned(db, params.id, user)
    return { logs: logFor(service, room, user).map((entry) => logRecord(service, room, entry)) }
  })

  route('DELETE /voice/rooms/:id/kick-logs/:entryId', ({ user, params }) => {
    const room = findOwned(db, params.id, user)
    const entry =
      logFor(service, room, user).find(({ _id }) => _id === params.entryId) ??
      refuse('LOG_NOT_FOUND', 'This entry is gone.', 404)
    if (!isActive(service, room, entry)) {
      // Filters the whole log, not the viewer's part of it, or the blocks made by other owners
      // would be lost.
      db.roomLogs.set(
        room._id,
        logOf(service, room).filter((other) => other !== entry),
      )
      return
    }
    if (entry.until === undefined) unblock(service, user, entry.userId)
    room.removed.delete(entry.userId)
    clock.at(clock.now() + RETURN_MS, () => comeBack(service, room, entry.userId))
  })
}
