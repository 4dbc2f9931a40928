import { call } from '@/core/call'

/** `recordVisit`: they see that we were there. */
export const getUserProfile = (id: string, recordVisit = false) =>
  call('GET /users/:id', { id, ...(recordVisit && { recordVisit }) }, undefined, {
    fallback: 'Failed to fetch user profile',
  })

export const followUser = (id: string) =>
  call('POST /users/:id/follow', { id }, undefined, { fallback: 'Failed to follow user' })

export const unfollowUser = (id: string) =>
  call('DELETE /users/:id/follow', { id }, undefined, { fallback: 'Failed to unfollow user' })

export const sendFriendRequest = (id: string) =>
  call('POST /users/:id/friend-request', { id }, undefined, { fallback: 'Failed to send friend request' })

/** From now on they can't reach us, nor enter our room. */
export const blockUser = (id: string) =>
  call('POST /users/:id/block', { id }, undefined, { fallback: 'Failed to block user' })

export const getUserFollowers = (id: string, page = 1, limit = 10) =>
  call('GET /users/:id/followers', { id, page, limit }, undefined, { fallback: 'Failed to fetch user followers' })
