import type { GloryKind, UserRow } from '@protocol/users'
import { call, getShared } from '@/core/calls/call'
import { numberOf, recordsIn } from '@/core/records'

/** `recordVisit`: they see that we were there. */
export const getUserProfile = (id: string, recordVisit = false, signal?: AbortSignal) =>
  call('GET /users/:id', { id, ...(recordVisit && { recordVisit }) }, undefined, {
    signal,
  })

/** Nobody waits for it, and nobody hears of a failure. */
export const recordProfileVisit = (id: string): Promise<unknown> => getUserProfile(id).catch(() => null)

export const followUser = (id: string) => call('POST /users/:id/follow', { id })

export const unfollowUser = (id: string) => call('DELETE /users/:id/follow', { id })

/** From now on they don't follow us. */
export const removeFollower = (id: string) => call('DELETE /users/:id/follower', { id })

/** Special ones stand first among the conversations. */
export const addSpecialFollow = (id: string) => call('POST /users/:id/special-follow', { id })

export const removeSpecialFollow = (id: string) => call('DELETE /users/:id/special-follow', { id })

export const getSpecialFollows = async (): Promise<UserRow[]> =>
  recordsIn((await getShared('GET /users/special-follows'))?.specialFollows)

export const sendFriendRequest = (id: string) => call('POST /users/:id/friend-request', { id })

export const acceptFriendRequest = (id: string) => call('POST /users/:id/friend-request/accept', { id })

export const declineFriendRequest = (id: string) => call('DELETE /users/:id/friend-request', { id })

/** Takes back our own. */
export const cancelFriendRequest = (id: string) => call('DELETE /users/:id/friend-request/cancel', { id })

export const getPendingFriendRequests = (page = 1, limit = 10) =>
  getShared('GET /users/friend-requests', { page, limit })

export const removeFriend = (id: string) => call('DELETE /users/:id/friend', { id })

/** From now on they can't reach us, nor enter our room. */
export const blockUser = (id: string) => call('POST /users/:id/block', { id })

export const unblockUser = (id: string) => call('DELETE /users/:id/block', { id })

export const getUserFollowers = (id: string, page = 1, limit = 10) =>
  call('GET /users/:id/followers', { id, page, limit })

export const getUserFollowing = (id: string, page = 1, limit = 10) =>
  call('GET /users/:id/following', { id, page, limit })

export const getUserFriends = (id: string, page = 1, limit = 10) => call('GET /users/:id/friends', { id, page, limit })

/** Who has looked at our profile. */
export const getProfileVisitors = (page = 1, limit = 10) => call('GET /users/visitors', { page, limit })

/** 0 when it can't be had: a badge is worth no notice. */
export const getUnseenVisitorCount = async (): Promise<number> =>
  numberOf((await call('GET /users/visitors/unseen-count').catch(() => null))?.count)

export const getGloryItems = (id: string, kind: GloryKind, page = 1, limit = 20) =>
  call('GET /users/:id/glory/:kind', { id, kind, page, limit })

export async function searchUsers(query: string, page = 1, limit = 10): Promise<UserRow[]> {
  return recordsIn((await call('GET /users/search', { query, page, limit }))?.users)
}
