import { call } from '@/core/calls/call'

/** With all their replies. */
export const getPostComments = (id: string, page = 1, limit = 10) =>
  call('GET /posts/:id/comments', { id, page, limit })

export const addComment = (id: string, content: string, parentCommentId?: string) =>
  call('POST /posts/:id/comments', { id }, { content, ...(parentCommentId && { parentCommentId }) })

export const editComment = (id: string, content: string) => call('PUT /comments/:id', { id }, { content })

export const deleteComment = (id: string) => call('DELETE /comments/:id', { id })

export const likeComment = (id: string) => call('POST /comments/:id/like', { id })

export const unlikeComment = (id: string) => call('DELETE /comments/:id/like', { id })
