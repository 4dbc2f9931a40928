import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { hiddenIdOf, isHidden } from '../room/roomUser'

/** By what apps know somebody at the classic table. Of those who hide, others get no number that leads to them. */
export function playerIdFor({ people }: Db, viewer: SessionUser, uid: string): string {
  const user = people.get(uid)
  if (!user) return uid
  return String(user !== viewer && isHidden(user) ? hiddenIdOf(user) : (user.playerId ?? uid))
}
