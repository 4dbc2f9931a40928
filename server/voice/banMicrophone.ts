import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import { seatNumberOf } from '../room/seats/seats'

/** When bans lift themselves. A later one counts in place of those before it. */
const ends = new WeakMap<SessionUser, number>()

/** Takes somebody's voice in all rooms, or gives it back. Without `until` it stays so. */
export function banMicrophone(service: Service, user: SessionUser, isBanned: boolean, until?: number): void {
  const { clock, db, push, voice } = service
  user.micBanned = isBanned
  push.toUser(user._id, 'account:mic_banned', { micBanned: isBanned })
  for (const room of db.rooms.values()) {
    if (!room.people.has(user._id)) continue
    voice.allowPublishing(room._id, user._id, !isBanned && seatNumberOf(room, user._id) > 0)
  }
  ends.delete(user)
  if (until === undefined) return
  ends.set(user, until)
  clock.at(until, () => {
    if (ends.get(user) === until) banMicrophone(service, user, false)
  })
}
