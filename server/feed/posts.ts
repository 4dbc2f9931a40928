/*
 * Holds the rules for stored posts: how one is made, who may see it, and who hears when it
 * changes. Lists, lookups by id and live news all ask maySee, so they agree on what a viewer gets.
 * Liking, publishing and removing change the data first and push the news afterwards, so the
 * counts sent are the new ones.
 */
import type { ServerEventName, ServerEvents } from '@protocol/events'
import type { Post, PostPrivacy, PostServerEvents } from '@protocol/feed'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notifyNowAndThen } from '../notifications/notify'
import { isBlockBetween } from '../people/blocks'
import { areFriends } from '../people/friends'
import type { StoredComment } from './comments'

declare module '../core/db' {
  interface Db {
    posts: Map<string, StoredPost>
  }
}

/**
 * Likes are kept as a set of user ids, so nobody counts twice, and the number of likes is its
 * size.
 */
export type StoredPost = Pick<Post, '_id' | 'images' | 'videos'> & {
  authorId: string
  at: number
  content: string
  hashtags: string[]
  privacy: PostPrivacy
  approvalStatus: 'pending' | 'approved'
  likedBy: Set<string>
  /** The oldest first, replies among them. */
  comments: StoredComment[]
  shares: number
  isEdited: boolean
}

export type NewPost = Pick<StoredPost, '_id' | 'authorId' | 'at'> & Partial<StoredPost>

/** "Kim gelir? #müzik" → ["müzik"], each once. */
export const hashtagsIn = (text: string): string[] => [
  ...new Set([...text.matchAll(/#([\p{L}\p{M}\p{N}_]+)/gu)].map(([, tag = '']) => tag)),
]

/**
 * What the caller passes comes last and replaces the defaults, hashtags too. Without them they are
 * read from the content. Each call makes its own arrays and set, so posts share none of the
 * defaults.
 */
export const makePost = ({ content = '', ...post }: NewPost): StoredPost => ({
  content,
  images: [],
  videos: [],
  hashtags: hashtagsIn(content),
  privacy: 'public',
  approvalStatus: 'approved',
  likedBy: new Set(),
  comments: [],
  shares: 0,
  isEdited: false,
  ...post,
})

/** What waits for approval reaches its author only, and nobody reads those they have blocked, or who blocked them. */
export function maySee(db: Db, { authorId, approvalStatus, privacy }: StoredPost, viewerId: string): boolean {
  // Comes first, so that authors still see their own pending and private posts.
  if (authorId === viewerId) return true
  // Stands before the look at privacy, because a block hides public posts as well.
  if (isBlockBetween(db, authorId, viewerId)) return false
  if (approvalStatus === 'pending' || privacy === 'private') return false
  // Friendship needs both accounts. If one is gone, a post for friends stays hidden.
  const [author, viewer] = [db.people.get(authorId), db.people.get(viewerId)]
  return privacy === 'public' || Boolean(author && viewer && areFriends(db, author, viewer))
}

/** The newest first. */
export const postsFor = (db: Db, viewerId: string, isWanted = (_post: StoredPost) => true): StoredPost[] =>
  [...db.posts.values()]
    .filter((post) => isWanted(post) && maySee(db, post, viewerId))
    .toSorted((one, other) => other.at - one.at)

export function findPost(db: Db, id: string, viewerId: string): StoredPost {
  // A hidden post gets the same answer as a missing one, so the refusal does not tell that it
  // exists.
  const post = db.posts.get(id)
  return post && maySee(db, post, viewerId) ? post : refuse('POST_NOT_FOUND', 'This post is no longer there.', 404)
}

/** To everybody who is connected and may see the post. `write` gives null for whom it is none of their business. */
export function tellViewers<E extends ServerEventName>(
  { connections, db, push }: Service,
  post: StoredPost,
  event: E,
  write: (viewerId: string) => ServerEvents[E] | null,
): void {
  // Somebody connected on two devices appears twice among the sockets; the set makes sure `write`
  // and the push run once per person.
  const people = new Set(connections.all().map((socket): string => socket.data.user._id))
  for (const id of people) {
    const data = maySee(db, post, id) ? write(id) : null
    if (data) push.toUser(id, event, ...([data] as never))
  }
}

export const tellOfPost = (service: Service, post: StoredPost, news: PostServerEvents['live_post_update']): void =>
  tellViewers(service, post, 'live_post_update', () => ({ postId: post._id, ...news }))

export function likePost(service: Service, post: StoredPost, userId: string, isLiked: boolean): void {
  // Asking for the state that is already there ends here, without news or a notification. A
  // repeated like is therefore harmless.
  if (post.likedBy.has(userId) === isLiked) return
  if (isLiked) post.likedBy.add(userId)
  else post.likedBy.delete(userId)
  // The size is read after the change: 118 likes become 119 in the news.
  tellOfPost(service, post, { type: isLiked ? 'like' : 'unlike', userId, isLiked, newLikeCount: post.likedBy.size })
  if (!isLiked) return
  const { authorId } = post
  // Without the owner's id, apps would look for the post on the page of whoever likes it.
  const about = { relatedPost: post._id, relatedUser: authorId }
  notifyNowAndThen(service, authorId, { type: 'like_post', from: userId, i18nKey: 'likePost', ...about })
}

/**
 * Stores the post under its _id, replacing one with the same id, and then tells everybody who may
 * see it. A post still pending reaches its author alone.
 */
export function publish(service: Service, post: StoredPost): void {
  service.db.posts.set(post._id, post)
  const author = service.db.people.get(post.authorId)
  tellOfPost(service, post, {
    type: 'new_post',
    userId: post.authorId,
    userName: author?.username,
    userProfilePicture: author?.profilePicture,
    userEquippedFrameUrl: author?.equippedFrameUrl ?? null,
    postPrivacy: post.privacy,
    postContent: post.content,
    postImages: post.images,
    postVideos: post.videos,
    postHashtags: post.hashtags,
  })
}

export function removePost(service: Service, post: StoredPost): void {
  // The news can follow the deletion because maySee works from the post object and does not look
  // it up in the map.
  service.db.posts.delete(post._id)
  tellOfPost(service, post, { type: 'delete' })
}
