/*
 * Keeps the posts and decides who gets to see them. `maySee` is the one rule behind lists, single
 * lookups and live updates alike, so a change to it reaches all three. Writers go through
 * `makePost` and `publish`, likes through `likePost`, and both end in `tellOfPost`. `postRecord`
 * turns a stored post into what one particular viewer receives.
 */
import type { Post, PostPrivacy, PostServerEvents } from '@protocol/posts'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notifyNowAndThen } from '../notifications/notify'
import { areFriends } from '../people/friends'

declare module '../core/db' {
  interface Db {
    posts: Map<string, StoredPost>
  }
}

export type StoredPost = Pick<Post, '_id' | 'images' | 'videos'> & {
  authorId: string
  /**
   * Milliseconds since 1970. Lists sort by it, and `ageOf` turns it into words.
   */
  at: number
  content: string
  hashtags: string[]
  privacy: PostPrivacy
  approvalStatus: 'pending' | 'approved'
  /**
   * Ids of people and not a count: this is how a second like is noticed and how each viewer learns
   * whether they liked the post.
   */
  likedBy: Set<string>
  comments: number
  shares: number
}

export type NewPost = Pick<StoredPost, '_id' | 'authorId' | 'at'> & Partial<StoredPost>

/**
 * What the caller gives comes last and wins, even a key that is there with the value undefined.
 * The set and the arrays are made anew on each call, so posts don't share them.
 */
export const makePost = (post: NewPost): StoredPost => ({
  content: '',
  images: [],
  videos: [],
  hashtags: [],
  privacy: 'public',
  approvalStatus: 'approved',
  likedBy: new Set(),
  comments: 0,
  shares: 0,
  ...post,
})

/** What waits for approval reaches its author only. */
export function maySee(db: Db, { authorId, approvalStatus, privacy }: StoredPost, viewerId: string): boolean {
  // Has to come first: authors see their own posts even while these wait or are private.
  if (authorId === viewerId) return true
  // Waiting outweighs privacy, so a public post that is pending stays hidden from others.
  if (approvalStatus === 'pending' || privacy === 'private') return false
  const [author, viewer] = [db.people.get(authorId), db.people.get(viewerId)]
  return privacy === 'public' || Boolean(author && viewer && areFriends(db, author, viewer))
}

/** The newest first. */
export const postsFor = (db: Db, viewerId: string, isWanted: (post: StoredPost) => boolean): StoredPost[] =>
  [...db.posts.values()]
    .filter((post) => isWanted(post) && maySee(db, post, viewerId))
    .toSorted((one, other) => other.at - one.at)

/**
 * A hidden post and a missing one get the same answer, so nobody learns from it that a hidden post
 * exists.
 */
export function findPost(db: Db, id: string, viewerId: string): StoredPost {
  const post = db.posts.get(id)
  return post && maySee(db, post, viewerId) ? post : refuse('POST_NOT_FOUND', 'This post is no longer there.', 404)
}

/** To everybody who is connected and may see the post. */
export function tellOfPost(
  { connections, db, push }: Service,
  post: StoredPost,
  event: PostServerEvents['live_post_update'],
): void {
  // Somebody may be connected more than once; the set makes sure that `toUser` is called once for
  // each person.
  const people = new Set(connections.all().map(({ data }): string => data.user._id))
  for (const id of people) if (maySee(db, post, id)) push.toUser(id, 'live_post_update', { postId: post._id, ...event })
}

export function likePost(service: Service, post: StoredPost, userId: string, isLiked: boolean): void {
  // A repeated like or unlike ends here, with no update and no notice.
  if (post.likedBy.has(userId) === isLiked) return
  if (isLiked) post.likedBy.add(userId)
  else post.likedBy.delete(userId)
  // Comes after the set has changed, so the size is already the new count.
  tellOfPost(service, post, { type: isLiked ? 'like' : 'unlike', userId, isLiked, newLikeCount: post.likedBy.size })
  if (!isLiked) return
  const { authorId } = post
  // Without the owner's id, apps would look for the post on the page of whoever likes it.
  const about = { relatedPost: post._id, relatedUser: authorId }
  notifyNowAndThen(service, authorId, { type: 'like_post', from: userId, i18nKey: 'likePost', ...about })
}

/**
 * Serves new posts and those just approved, for which `set` puts the same object under the same
 * id. While a post is pending, only its author is told. An approval therefore has to change the
 * status before it calls this.
 */
export function publish(service: Service, post: StoredPost): void {
  service.db.posts.set(post._id, post)
  tellOfPost(service, post, {
    type: 'new_post',
    userId: post.authorId,
    postContent: post.content,
    postImages: post.images,
    postVideos: post.videos,
    postHashtags: post.hashtags,
  })
}

const MINUTE_MS = 60_000

/** "5m ago" */
export function ageOf(at: number, now: number): string {
  // Rounds down, so 119 seconds are 1 minute. A time in the future gives a negative number and
  // reads "just now".
  const minutes = Math.floor((now - at) / MINUTE_MS)
  if (minutes < 1) return 'just now'
  if (minutes < 60) return `${minutes}m ago`
  // 90 minutes give "1h ago", 1439 give "23h ago" and 1440 give "1d ago".
  return minutes < 1440 ? `${Math.floor(minutes / 60)}h ago` : `${Math.floor(minutes / 1440)}d ago`
}

export const postRecord = (post: StoredPost, viewerId: string, now: number): Post => ({
  _id: post._id,
  content: post.content,
  images: post.images,
  videos: post.videos,
  hashtags: post.hashtags,
  privacy: post.privacy,
  approvalStatus: post.approvalStatus,
  stats: { likesCount: post.likedBy.size, commentsCount: post.comments, sharesCount: post.shares },
  isLikedByCurrentUser: post.likedBy.has(viewerId),
  timeAgo: ageOf(post.at, now),
})
