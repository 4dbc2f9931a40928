import type { SessionUser } from './auth'

export type UserRow = Partial<SessionUser> & {
  _id: string
  isVerified?: boolean
  /** Ids of their own followers. */
  followers?: string[]
}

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
type Pagination = { hasMore?: boolean; total?: number; count?: number }

/** Somebody in a list of friends. */
export type FriendRow = UserRow & {
  lastActive?: string
  /** While they are in a room, unless they hide. */
  currentRoom?: { roomId: string; roomName?: string; coverImage?: string | null } | null
}

export type Visit = { user?: UserRow; visitedAt: string }

export type GloryKind = 'gifts' | 'cars'
export type GloryItem = { giftId?: string; name?: string; imageUrl?: string; count?: number; isEquipped?: boolean }

export type UserRoutes = {
  /** `recordVisit`: they see that the viewer was there. */
  'GET /users/:id': { query: { recordVisit?: boolean }; data: { user: PublicProfile } }
  /** Refused with "ALREADY_FOLLOWING" or "USER_BLOCKED". */
  'POST /users/:id/follow': { data: unknown }
  'DELETE /users/:id/follow': { data: unknown }
  /** Ends that they follow the viewer. */
  'DELETE /users/:id/follower': { data: unknown }
  /** Refused with "REQUEST_ALREADY_SENT", "ALREADY_FRIENDS" or "CANNOT_SEND_TO_SELF". */
  'POST /users/:id/friend-request': { data: unknown }
  'POST /users/:id/friend-request/accept': { data: unknown }
  /** Declines theirs. */
  'DELETE /users/:id/friend-request': { data: unknown }
  /** Withdraws the viewer's own. */
  'DELETE /users/:id/friend-request/cancel': { data: unknown }
  'DELETE /users/:id/friend': { data: unknown }
  'POST /users/:id/block': { data: unknown }
  'DELETE /users/:id/block': { data: unknown }
  'POST /users/:id/special-follow': { data: unknown }
  'DELETE /users/:id/special-follow': { data: unknown }
  'GET /users/special-follows': { data: { specialFollows?: UserRow[] } }
  'GET /users/friend-requests': { query: Page; data: { requests?: UserRow[]; total?: number } }
  'GET /users/:id/followers': { query: Page; data: { followers: UserRow[]; pagination: Pagination } }
  'GET /users/:id/following': { query: Page; data: { following: UserRow[]; pagination: Pagination } }
  'GET /users/:id/friends': { query: Page; data: { friends: FriendRow[]; pagination: Pagination } }
  'GET /users/visitors': {
    query: Page
    data: { visitors?: Visit[]; totalVisitors?: number; pagination?: Pagination }
  }
  'GET /users/visitors/unseen-count': { data: { count?: number } }
  /** The items lie under the kind's own name or under `items`. */
  'GET /users/:id/glory/:kind': {
    query: Page
    data: {
      items?: GloryItem[]
      gifts?: GloryItem[]
      cars?: GloryItem[]
      hasMore?: boolean
      giftsHasMore?: boolean
      carsHasMore?: boolean
    }
  }
  'GET /users/search': { query: Page & { query: string }; data: { users?: UserRow[] } }
}

type Follow = { followerId?: string; targetUserId?: string; newFollowersCount?: number }
type FriendRequest = { requestId?: string; senderId?: string; receiverId?: string; senderName?: string }

/** With all that a list of requests shows. */
type ReceivedRequest = FriendRequest & {
  senderUsername?: string
  senderProfilePicture?: string
  senderAge?: number
  senderGender?: string
  senderVipLevel?: number
  senderVip?: SessionUser['vip']
  senderLevelInfo?: SessionUser['levelInfo']
}

/** Who somebody has become to somebody else. Both sides hear of it. */
export type UserServerEvents = {
  user_followed: Follow
  user_unfollowed: Follow
  friend_request_sent: FriendRequest
  friend_request_received: ReceivedRequest
  friend_request_cancelled: FriendRequest
  friend_request_accepted: { accepterId?: string; requesterId?: string; accepterName?: string }
  /** To friends, and to whoever looks at their profile. */
  user_online: { userId?: string }
  /** `timestamp` stands in for a missing `lastActive`. */
  user_offline: { userId?: string; lastActive?: string; timestamp?: string }
  user_room_status_changed: {
    userId?: string
    hasActiveRoom?: boolean
    room?: { _id: string; roomName?: string; coverImage?: string | null } | null
  }
}

export type UserClientEvents = {
  'subscribe:user_presence': { data: { userId: string }; answer: unknown }
  'unsubscribe:user_presence': { data: { userId: string }; answer: unknown }
}
