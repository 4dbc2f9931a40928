import type { PostPrivacy } from '@protocol/posts'
import { call } from '@/core/call'

export const getUserPosts = (userId: string, page = 1, limit = 10) =>
  call('GET /posts/user/:userId', { userId, page, limit }, undefined, { fallback: 'Failed to fetch user posts' })

/** The tag without its "#". */
export const getPostsByHashtag = (tag: string, page = 1, limit = 10) =>
  call('GET /posts/hashtag/:tag', { tag, page, limit }, undefined, { fallback: 'Failed to fetch posts by hashtag' })

export const likePost = (id: string) =>
  call('POST /posts/:id/like', { id }, undefined, { fallback: 'Failed to like post' })

export const unlikePost = (id: string) =>
  call('DELETE /posts/:id/like', { id }, undefined, { fallback: 'Failed to unlike post' })

/** Counts one share. */
export const sharePost = (id: string) =>
  call('POST /posts/:id/share', { id }, undefined, { fallback: 'Failed to share post' })

/** `privacy`: the post's own, or an edit would show it to others than before. */
export const updatePost = (id: string, content: string, privacy: PostPrivacy) =>
  call('PUT /posts/:id', { id }, { content, privacy }, { fallback: 'Failed to edit post' })

export const deletePost = (id: string) =>
  call('DELETE /posts/:id', { id }, undefined, { fallback: 'Failed to delete post' })
