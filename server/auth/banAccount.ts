import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import { leaveRoom } from '../room/places'

/** Without `until` it is for good. */
type Ban = { reason?: string; until?: number }

export function markBanned(user: SessionUser, { reason, until }: Ban): void {
  user.isBanned = true
  user.banReason = reason
  user.banExpiresAt = until === undefined ? undefined : new Date(until).toISOString()
}

/** The one way to ban somebody: they hear why, and lose seat, place and line. */
export function banAccount(service: Service, user: SessionUser, ban: Ban): void {
  const { connections, db, push } = service
  markBanned(user, ban)
  push.toUser(user._id, 'account:banned', { message: ban.reason })
  for (const room of db.rooms.values()) if (room.people.has(user._id)) leaveRoom(service, room, user._id)
  connections.disconnect(user._id)
}

export function liftBan(user: SessionUser): void {
  user.isBanned = false
  user.banReason = user.banExpiresAt = undefined
}
