/*
 * Turns stored posts and comments into what one viewer gets at one moment. Counts and likes are
 * worked out anew on each call from the stored sets and lists, and comments pass through
 * commentsFor, so the numbers can differ between viewers. The caller hands in `now`, which gives a
 * comment and all its replies the same clock.
 */
import type { Post, PostComment } from '@protocol/feed'
import type { Db } from '../core/db'
import { isVerified } from '../people/publicPerson'
import { namedRecord } from '../room/roomUser'
import { commentsFor, type StoredComment } from './comments'
import type { StoredPost } from './posts'

const MINUTE_MS = 60_000

/** "5m ago" */
export function ageOf(at: number, now: number): string {
  // Each unit is rounded down: 59 seconds are 'just now', 90 minutes '1h ago', 400 hours '16d
  // ago'. A time in the future also gives 'just now'.
  const minutes = Math.floor((now - at) / MINUTE_MS)
  if (minutes < 1) return 'just now'
  if (minutes < 60) return `${minutes}m ago`
  return minutes < 1440 ? `${Math.floor(minutes / 60)}h ago` : `${Math.floor(minutes / 1440)}d ago`
}

/** A post as the viewer gets it. Also authors who hide go by their name. */
export function postRecord(db: Db, post: StoredPost, viewerId: string, now: number): Post {
  // If the account is gone, the post is still delivered, with `author` undefined.
  const author = db.people.get(post.authorId)
  return {
    _id: post._id,
    author: author && { ...namedRecord(author), isVerified: isVerified(author) },
    content: post.content,
    images: post.images,
    videos: post.videos,
    hashtags: post.hashtags,
    privacy: post.privacy,
    approvalStatus: post.approvalStatus,
    stats: {
      likesCount: post.likedBy.size,
      commentsCount: commentsFor(db, post, viewerId).length,
      sharesCount: post.shares,
    },
    isLikedByCurrentUser: post.likedBy.has(viewerId),
    isEdited: post.isEdited,
    timeAgo: ageOf(post.at, now),
  }
}

/** A comment with its replies, the newest first. */
export function commentRecord(
  db: Db,
  post: StoredPost,
  comment: StoredComment,
  viewerId: string,
  now: number,
): PostComment {
  const author = db.people.get(comment.authorId)
  // Only direct replies are taken here. Deeper ones come in because each reply goes through this
  // function again, which ends at comments nobody answered; parent links must therefore not form a
  // circle.
  const replies = commentsFor(db, post, viewerId)
    .filter(({ parentId }) => parentId === comment._id)
    .toReversed()
  return {
    _id: comment._id,
    author: author && {
      _id: author._id,
      username: author.username,
      fullName: author.fullName,
      profilePicture: author.profilePicture,
      isVerified: isVerified(author),
    },
    post: post._id,
    content: comment.content,
    parentComment: comment.parentId,
    replies: replies.map((reply) => commentRecord(db, post, reply, viewerId, now)),
    stats: { likesCount: comment.likedBy.size, repliesCount: replies.length },
    isLikedByCurrentUser: comment.likedBy.has(viewerId),
    isEdited: comment.editedAt !== null,
    lastEditedAt: comment.editedAt === null ? null : new Date(comment.editedAt).toISOString(),
    createdAt: new Date(comment.at).toISOString(),
    timeAgo: ageOf(comment.at, now),
  }
}
