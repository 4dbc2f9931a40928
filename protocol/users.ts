import type { SessionUser } from './auth'

export type UserRow = Partial<SessionUser> & { _id: string /** Ids of their own followers. */; followers?: string[] }

/** How the signed-in user stands to somebody. */
export type Relationship = {
  isSelf?: boolean
  isFollowing?: boolean
  isFriend?: boolean
  hasSentFriendRequest?: boolean
  hasReceivedFriendRequest?: boolean
  isBlocked?: boolean
}

/** Somebody as everybody may see them. */
export type PublicProfile = Partial<SessionUser> & {
  _id: string
  /** Stands before `location`. */
  country?: string
  createdAt?: string
  lastActive?: string
  isVerified?: boolean
  stats?: {
    followersCount?: number
    followingCount?: number
    postsCount?: number
    likesCount?: number
    commentsCount?: number
    sharesCount?: number
  }
  relationship?: Relationship
  /** Older forms of `relationship.isFollowing`. */
  isFollowing?: boolean
  followStatus?: string
  friendship?: { isFollowing?: boolean }
  glory?: {
    cars?: { imageUrl?: string; isEquipped?: boolean }[]
    gifts?: { giftId?: string; imageUrl?: string; count?: number }[]
    carsHasMore?: boolean
    giftsHasMore?: boolean
  }
}

type Page = { page: number; limit: number }

export type UserRoutes = {
  'GET /users/:id': { query: { recordVisit?: boolean }; data: { user: PublicProfile } }
  /** Refused with "ALREADY_FOLLOWING" or "USER_BLOCKED". */
  'POST /users/:id/follow': { data: unknown }
  'DELETE /users/:id/follow': { data: unknown }
  /** Refused with "REQUEST_ALREADY_SENT", "ALREADY_FRIENDS" or "CANNOT_SEND_TO_SELF". */
  'POST /users/:id/friend-request': { data: unknown }
  'POST /users/:id/block': { data: unknown }
  'GET /users/:id/followers': { query: Page; data: { followers: UserRow[]; pagination: { hasMore: boolean } } }
}
