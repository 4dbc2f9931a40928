import { call } from '@/core/calls/call'

/** With all their replies. */
export const getPostComments = (id: string, page = 1, limit = 10) =>
  call('GET /posts/:id/comments', { id, page, limit })

export const addComment = (id: string, content: string, parentCommentId?: string) =>
  call(
    'POST /posts/:id/comments',
    { id },
    { content, ...(parentCommentId && { parentCommentId }) },
    { fallback: 'Failed to add comment' },
  )

export const editComment = (id: string, content: string) =>
  call('PUT /comments/:id', { id }, { content }, { fallback: 'Failed to edit comment' })

export const deleteComment = (id: string) =>
  call('DELETE /comments/:id', { id }, undefined, { fallback: 'Failed to delete comment' })

export const likeComment = (id: string) =>
  call('POST /comments/:id/like', { id }, undefined, { fallback: 'Failed to like comment' })

export const unlikeComment = (id: string) =>
  call('DELETE /comments/:id/like', { id }, undefined, { fallback: 'Failed to unlike comment' })
