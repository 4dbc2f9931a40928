import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { isHidden, nameOf } from './roomUser'

/** Somebody in a result, as rooms may see them by now. */
export function faceOf({ people }: Db, userId: string): { name: string; avatar: string | null } {
  const user: SessionUser | undefined = people.get(userId)
  if (!user) return { name: 'User', avatar: null }
  return { name: nameOf(user), avatar: isHidden(user) ? null : (user.profilePicture ?? null) }
}
