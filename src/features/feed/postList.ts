import type { Post, PostServerEvents } from '@protocol/feed'
import { numberOf } from '@/core/records'

export type Posts = readonly Post[]
type PostEventName = 'live_post_update' | 'comment_replied' | 'comment_deleted'
export type PostEvent = {
  [Name in PostEventName]: { event: Name } & PostServerEvents[Name]
}[PostEventName]

/** As servers send them: a row may be null, and what belongs to it missing or something else. */
export const toPosts = (rows: readonly (Post | null)[] | null | undefined): Post[] =>
  listIn(rows)
    .filter(({ _id }) => _id)
    .map((post) => ({
      ...post,
      content: wordsIn(post.content),
      images: listIn(post.images),
      videos: listIn(post.videos),
      hashtags: listIn(post.hashtags),
    }))

/** No words at all are words, too: an edit may have taken them away. */
const wordsIn = (content: unknown) => (typeof content === 'string' ? content : undefined)

const listIn = <Row>(list: readonly (Row | null)[] | null | undefined): Row[] =>
  Array.isArray(list) ? list.filter(Boolean) : []

/** Changes one post. A list without it stays the same object. */
export function changeIn(posts: Posts, postId: string | undefined, change: (post: Post) => Post): Posts {
  const place = posts.findIndex(({ _id }) => _id === postId)
  const post = posts[place]
  if (!post) return posts
  const next = change(post)
  return next === post ? posts : posts.map((other, i) => (i === place ? next : other))
}

type Count = keyof NonNullable<Post['stats']>

/** A count that is missing changes nothing. */
const withCount = (post: Post, name: Count, count: number | undefined): Post =>
  Number.isFinite(count) ? { ...post, stats: { ...post.stats, [name]: Math.max(0, count as number) } } : post

const step = (post: Post, name: Count, by: number): Post => withCount(post, name, numberOf(post.stats?.[name]) + by)

/** The count moves only with the heart, so the way back after a refusal is the same function. */
export const setLiked = (post: Post, isLiked: boolean): Post =>
  (post.isLikedByCurrentUser ?? false) === isLiked
    ? post
    : step({ ...post, isLikedByCurrentUser: isLiked }, 'likesCount', isLiked ? 1 : -1)

export const addShares = (post: Post, by: 1 | -1): Post => step(post, 'sharesCount', by)

export type PostReaders = {
  viewerId: string
  /** Whose posts they are. Without it they are everybody's, and new ones of the viewer's own come with the next answer. */
  authorId?: string
}

/** What a live event changes about a list of posts. An event that comes twice changes nothing more, if it brings its count. */
export function changePosts(posts: Posts, event: PostEvent, { authorId, viewerId }: PostReaders): Posts {
  const { postId } = event
  if (event.event !== 'live_post_update') {
    const by = event.event === 'comment_replied' ? 1 : -1
    return changeIn(posts, postId, (post) => countComments(post, event.newCommentCount, by))
  }

  switch (event.type) {
    case 'like':
    case 'unlike':
      return changeIn(posts, postId, (post) => {
        const isOwn = event.userId === viewerId && typeof event.isLiked === 'boolean'
        return withCount(
          isOwn ? { ...post, isLikedByCurrentUser: event.isLiked } : post,
          'likesCount',
          event.newLikeCount,
        )
      })
    case 'share':
      return changeIn(posts, postId, (post) => withCount(post, 'sharesCount', event.newShareCount))
    case 'edit':
      return changeIn(posts, postId, (post) => ({
        ...post,
        content: wordsIn(event.updatedContent) ?? post.content,
        isEdited: event.isEdited ?? post.isEdited,
      }))
    case 'delete':
      return posts.some(({ _id }) => _id === postId) ? posts.filter(({ _id }) => _id !== postId) : posts
    case 'new_post': {
      const { userId } = event
      const isMeant = authorId === undefined ? userId !== viewerId : userId === authorId
      if (!postId || !userId || !isMeant || posts.some(({ _id }) => _id === postId)) return posts
      return [newPost(postId, userId, event), ...posts]
    }
    default:
      return posts
  }
}

/** With the new comment there is at least one. */
const countComments = (post: Post, count: number | null | undefined, by: 1 | -1): Post =>
  count == null || (by === 1 && count === 0) ? step(post, 'commentsCount', by) : withCount(post, 'commentsCount', count)

const newPost = (_id: string, userId: string, event: PostServerEvents['live_post_update']): Post => ({
  _id,
  author: {
    _id: userId,
    username: event.userName?.toLowerCase().replace(/\s/g, '') ?? '',
    fullName: event.userName,
    profilePicture: event.userProfilePicture,
    equippedFrameUrl: event.userEquippedFrameUrl ?? null,
    isVerified: false,
  },
  content: wordsIn(event.postContent),
  images: listIn(event.postImages),
  videos: listIn(event.postVideos),
  hashtags: listIn(event.postHashtags),
  privacy: event.postPrivacy ?? 'public',
  stats: { likesCount: 0, commentsCount: 0, sharesCount: 0 },
  timeAgo: 'just now',
  isLikedByCurrentUser: false,
})
