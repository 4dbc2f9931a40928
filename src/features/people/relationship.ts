import type { SessionUser } from '@protocol/auth'
import type { PublicProfile, Relationship, UserServerEvents } from '@protocol/users'
import { knownNumber, numberOf } from '@/core/records'

type PersonEvents = Omit<UserServerEvents, 'user_room_status_changed'>

/** What the server tells live about people. */
export type PersonEvent = {
  [Name in keyof PersonEvents]: { event: Name } & PersonEvents[Name]
}[keyof PersonEvents]

/** Some answers still tell it in an older form. */
export const deriveFollowing = (profile: Partial<PublicProfile>): boolean =>
  profile.isFollowing === true ||
  profile.followStatus === 'following' ||
  profile.friendship?.isFollowing === true ||
  profile.relationship?.isFollowing === true

/** The same profile when that is how they stand to each other already. */
export function withRelationship(profile: PublicProfile, change: Relationship): PublicProfile {
  const present: Relationship = { ...profile.relationship, isFollowing: deriveFollowing(profile) }
  const isSame = Object.entries(change).every(([flag, on]) => (present[flag as keyof Relationship] ?? false) === on)
  if (isSame) return profile
  return {
    ...profile,
    isFollowing: undefined,
    followStatus: undefined,
    friendship: undefined,
    relationship: { ...present, ...change },
  }
}

/** The count moves only with the flag, so the way back after a refusal is the same function. */
export function setFollowing(profile: PublicProfile, on: boolean): PublicProfile {
  if (deriveFollowing(profile) === on) return profile
  const count = knownNumber(profile.stats?.followersCount) ?? Number.NaN
  return withFollowers(withRelationship(profile, { isFollowing: on }), Math.max(0, count + (on ? 1 : -1)))
}

/** An unknown count stays unknown. */
function withFollowers(profile: PublicProfile, followersCount: number | undefined): PublicProfile {
  if (!Number.isFinite(followersCount) || followersCount === profile.stats?.followersCount) return profile
  return { ...profile, stats: { ...profile.stats, followersCount } }
}

/** What a live event changes about somebody. An event that comes twice changes nothing more. */
export function changeProfile(profile: PublicProfile, event: PersonEvent, viewerId: string): PublicProfile {
  const { _id } = profile
  /** Who began it, and whom it concerns: one of them is shown, the other looks. */
  const isFromViewer = (from?: string, to?: string) => from === viewerId && to === _id
  const isFromShown = (from?: string, to?: string) => from === _id && to === viewerId

  switch (event.event) {
    case 'user_followed':
    case 'user_unfollowed': {
      const { followerId, targetUserId, newFollowersCount } = event
      if (targetUserId !== _id) return profile
      const isOwn = isFromViewer(followerId, targetUserId)
      return withFollowers(isOwn ? setFollowing(profile, event.event === 'user_followed') : profile, newFollowersCount)
    }

    case 'friend_request_sent':
    case 'friend_request_received':
    case 'friend_request_cancelled': {
      const isOpen = event.event !== 'friend_request_cancelled'
      if (isFromViewer(event.senderId, event.receiverId))
        return withRelationship(profile, { hasSentFriendRequest: isOpen })
      if (isFromShown(event.senderId, event.receiverId))
        return withRelationship(profile, { hasReceivedFriendRequest: isOpen })
      return profile
    }

    case 'friend_request_accepted': {
      const { accepterId, requesterId } = event
      if (!isFromViewer(accepterId, requesterId) && !isFromShown(accepterId, requesterId)) return profile
      return withRelationship(profile, {
        isFriend: true,
        hasSentFriendRequest: false,
        hasReceivedFriendRequest: false,
      })
    }

    case 'user_online':
      if (event.userId !== _id || (profile.isOnline && !profile.lastActive)) return profile
      return { ...profile, isOnline: true, lastActive: undefined }

    case 'user_offline':
      if (event.userId !== _id || (!profile.isOnline && profile.lastActive === event.lastActive)) return profile
      return { ...profile, isOnline: false, lastActive: event.lastActive }
  }
}

/** The signed-in user with somebody among those they follow, or no longer. */
export function followInList(user: SessionUser, userId: string, on: boolean): SessionUser {
  const following = user.following ?? []
  if (following.includes(userId) === on) return user
  return {
    ...user,
    following: on ? [...following, userId] : following.filter((id) => id !== userId),
    followingCount: Math.max(0, numberOf(user.followingCount) + (on ? 1 : -1)),
  }
}
