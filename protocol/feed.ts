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
  isEdited?: boolean
  /** Its age in words. */
  timeAgo?: string
  hashtags?: string[]
  privacy?: PostPrivacy
  approvalStatus?: 'pending' | 'approved' | 'rejected'
}

/** Whether somebody may post a video now, and which. */
export type VideoEligibility = {
  allowed: boolean
  maxSeconds?: number
  maxBytes?: number
  remainingToday?: number
}

/** What somebody says to a post, or as a reply to such a comment. Nobody answers a reply. */
export type PostComment = {
  _id: string
  author?: {
    _id?: string
    username?: string
    fullName?: string
    profilePicture?: string | null
    isVerified?: boolean
  } | null
  post?: string
  content?: string
  /** The comment that a reply answers. */
  parentComment?: string | null
  replies?: PostComment[] | null
  stats?: { likesCount?: number; repliesCount?: number } | null
  isLikedByCurrentUser?: boolean
  isEdited?: boolean
  lastEditedAt?: string | null
  /** A date as text. */
  createdAt?: string
  /** Its age in words. */
  timeAgo?: string
}

type Page = { page: number; limit: number }

export type PostRoutes = {
  'GET /posts/feed': { query: Page; data: { posts?: (Post | null)[]; pagination?: { hasMore?: boolean } } | undefined }
  /** With photos a form: "content", "privacy" and up to ten files as "media". */
  'POST /posts': { body: { content: string; privacy: PostPrivacy }; data: { post?: Post } | undefined }
  'GET /posts/video/eligibility': { data: VideoEligibility | undefined }
  /** A form with "content", "privacy" and the file as "video". It is in the feed once "post_video_status" says so. */
  'POST /posts/video': { data: { post?: Post } | undefined }
  'GET /posts/user/:userId': { query: Page; data: { posts?: Post[] } }
  'GET /posts/hashtag/:tag': { query: Page; data: { posts?: Post[] } }
  'POST /posts/:id/like': { data: unknown }
  'DELETE /posts/:id/like': { data: unknown }
  'POST /posts/:id/share': { data: unknown }
  'PUT /posts/:id': { body: { content: string; privacy: PostPrivacy }; data: unknown }
  'DELETE /posts/:id': { data: unknown }

  'GET /posts/:id/comments': { query: Page; data: { comments?: (PostComment | null)[] } | undefined }
  'POST /posts/:id/comments': {
    body: { content: string; parentCommentId?: string }
    data: { comment?: PostComment } | undefined
  }
  'PUT /comments/:id': { body: { content: string }; data: { comment?: PostComment } | undefined }
  'DELETE /comments/:id': { data: unknown }
  'POST /comments/:id/like': { data: unknown }
  'DELETE /comments/:id/like': { data: unknown }
}

type CommentCount = { postId?: string; commentId?: string; newCommentCount?: number }
type CommentLikes = { commentId?: string; userId?: string; newLikeCount?: number }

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
    isEdited?: boolean
    /** The rest tells of a new one. */
    userName?: string
    userProfilePicture?: string
    userEquippedFrameUrl?: string | null
    postPrivacy?: PostPrivacy
    postContent?: string
    postImages?: Post['images']
    postVideos?: PostVideo[]
    postHashtags?: string[]
  }
  /** Somebody has commented, or answered the comment `parentCommentId`. */
  comment_replied: CommentCount & {
    authorId?: string
    authorName?: string
    authorUsername?: string
    authorProfilePicture?: string | null
    content?: string
    parentCommentId?: string | null
    timestamp?: string
  }
  comment_deleted: CommentCount
  comment_liked: CommentLikes
  comment_unliked: CommentLikes
  comment_updated: { commentId?: string; updatedContent?: string; isEdited?: boolean; timestamp?: string }
  /** What has become of an own video. */
  post_video_status: { status?: 'ready' | 'failed' | (string & {}); message?: string }
}
