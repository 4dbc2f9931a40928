import type { SessionUser } from '@protocol/auth'
import type { UserServerEvents } from '@protocol/users'
import { numberOf } from '@/core/records'
import { followInList } from '@/features/people/relationship'

type FollowEvent = 'user_followed' | 'user_unfollowed'

/** The own counters after a live event. A follow of one's own may be counted already. */
export function countFollow(user: SessionUser, event: FollowEvent, news: UserServerEvents[FollowEvent]): SessionUser {
  const { followerId, targetUserId, newFollowersCount } = news
  const isFollow = event === 'user_followed'
  if (followerId === user._id && targetUserId) return followInList(user, targetUserId, isFollow)
  if (targetUserId !== user._id) return user
  const followerCount = newFollowersCount ?? Math.max(0, numberOf(user.followerCount) + (isFollow ? 1 : -1))
  return { ...user, followerCount }
}
