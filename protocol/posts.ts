import type { UserRow } from './users'

export type PostPrivacy = 'public' | 'friends' | 'private'

export type PostVideo = {
  url?: string
  metadata?: { aspectRatio?: number; width?: number; height?: number; thumbnail?: string; duration?: number }
}

/** Something somebody has written, with pictures or a video. */
export type Post = {
  _id: string
  /** Where posts of several people stand together. */
  author?: UserRow
  content?: string
  images?: { url?: string }[]
  videos?: PostVideo[]
  stats?: { likesCount?: number; commentsCount?: number; sharesCount?: number }
  isLikedByCurrentUser?: boolean
  /** Its age in words. */
  timeAgo?: string
  hashtags?: string[]
  privacy?: PostPrivacy
  approvalStatus?: 'pending' | 'approved' | 'rejected'
}

type Page = { page: number; limit: number }

export type PostRoutes = {
  'GET /posts/user/:userId': { query: Page; data: { posts?: Post[] } }
  'GET /posts/hashtag/:tag': { query: Page; data: { posts?: Post[] } }
  'POST /posts/:id/like': { data: unknown }
  'DELETE /posts/:id/like': { data: unknown }
  'POST /posts/:id/share': { data: unknown }
  'PUT /posts/:id': { body: { content: string; privacy: PostPrivacy }; data: unknown }
  'DELETE /posts/:id': { data: unknown }
}

type CommentCount = { postId?: string; newCommentCount?: number }

export type PostServerEvents = {
  live_post_update: {
    type?: 'like' | 'unlike' | 'share' | 'edit' | 'delete' | 'new_post'
    postId?: string
    /** Who likes it, or who wrote the new one. */
    userId?: string
    isLiked?: boolean
    newLikeCount?: number
    newShareCount?: number
    updatedContent?: string
    postContent?: string
    postImages?: Post['images']
    postVideos?: PostVideo[]
    postHashtags?: string[]
  }
  comment_replied: CommentCount
  comment_deleted: CommentCount
}
