import type { SessionUser } from '@protocol/auth'
import type { UserServerEvents } from '@protocol/users'
import { getUser, setUser, updateUser } from '@/core/session'
import { whileSignedIn } from '@/core/whileSignedIn'
import { getUserProfile } from '@/features/auth/authApi'
import { followInList } from '../relationship'

/** Brings the stored user up to date, for whoever asked: the next person keeps their own. False without an answer. */
export async function refreshOwnUser(): Promise<boolean> {
  const { before, fresh } = await whileSignedIn(async () => ({
    before: await getUser(),
    fresh: (await getUserProfile())?.user,
  }))
  if (!fresh?._id) return false
  await (before ? updateUser((now) => keepNewer(fresh, before, now)) : setUser(fresh))
  return true
}

/** The server's answer, but for what has changed here while it was on its way: a balance, a follow, a new picture. */
export function keepNewer(fresh: SessionUser, before: SessionUser, now: SessionUser): SessionUser {
  const old = before as Record<string, unknown>
  const changed = Object.entries(now).filter(([field, value]) => JSON.stringify(value) !== JSON.stringify(old[field]))
  return { ...fresh, ...Object.fromEntries(changed) }
}

type FollowEvent = 'user_followed' | 'user_unfollowed'

/** The own counters after a live event. A follow of one's own may be counted already. */
export function countFollow(user: SessionUser, event: FollowEvent, news: UserServerEvents[FollowEvent]): SessionUser {
  const { followerId, targetUserId, newFollowersCount } = news
  const isFollow = event === 'user_followed'
  if (followerId === user._id && targetUserId) return followInList(user, targetUserId, isFollow)
  if (targetUserId !== user._id) return user
  const followerCount = newFollowersCount ?? Math.max(0, (user.followerCount ?? 0) + (isFollow ? 1 : -1))
  return { ...user, followerCount }
}
