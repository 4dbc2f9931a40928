import type { PostComment } from '@protocol/feed'
import { recordsIn, textIn } from '@/core/records'

/** A comment as the page draws it. */
export type ShownComment = Omit<PostComment, 'replies' | 'stats' | 'author'> & {
  author: NonNullable<PostComment['author']>
  stats: { likesCount: number; repliesCount: number }
  replies: readonly ShownComment[]
}

export type Comments = {
  /** In the server's order; what came later stands first. */
  list: readonly ShownComment[]
  /** Gone for good: a late answer or event must not bring them back. */
  removed: ReadonlySet<string>
  /** Came by themselves, or were written here, since the last answer was asked for. */
  fresh: ReadonlySet<string>
}

export type CommentNews =
  /** The list is being asked for: what comes from now on may be missing in the answer. */
  | { type: 'asked' }
  | { type: 'loaded'; comments: readonly (PostComment | null)[] | null | undefined }
  | { type: 'added'; comment: PostComment }
  | { type: 'edited'; id: string | undefined; content: string | undefined; at?: string | null }
  /** `count` is the server's, `isLiked` the viewer's own heart. Without a count it moves by one with the heart. */
  | { type: 'liked'; id: string | undefined; isLiked?: boolean; count?: number }
  | { type: 'removed'; id: string | undefined }

const none: ReadonlySet<string> = new Set()
export const noComments: Comments = { list: [], removed: none, fresh: none }

/** The only way into the list. Answers and events are the same news: each comment stands there once and counts once. */
export function changeComments(comments: Comments, news: CommentNews): Comments {
  const { list, removed } = comments
  switch (news.type) {
    case 'asked':
      return { ...comments, fresh: none }
    case 'loaded':
      return { ...comments, list: load(comments, recordsIn(news.comments)) }
    case 'added':
      return add(comments, news.comment)
    case 'edited':
      return withList(
        comments,
        changeIn(list, news.id, (comment) => ({
          ...comment,
          content: textIn(news, 'content') ?? comment.content,
          isEdited: true,
          lastEditedAt: news.at ?? comment.lastEditedAt,
        })),
      )
    case 'liked':
      return withList(
        comments,
        changeIn(list, news.id, (comment) => like(comment, news.isLiked, news.count)),
      )
    case 'removed':
      if (!news.id || removed.has(news.id)) return comments
      return { ...comments, list: remove(list, news.id), removed: new Set(removed).add(news.id) }
  }
}

const withList = (comments: Comments, list: readonly ShownComment[]): Comments =>
  list === comments.list ? comments : { ...comments, list }

const holds = (list: readonly ShownComment[], id: string): boolean =>
  list.some((comment) => comment._id === id || holds(comment.replies, id))

/** Whatever the server left out. */
function toShown(comment: PostComment): ShownComment {
  const replies = recordsIn(comment.replies)
    .filter(({ _id }) => _id)
    .map(toShown)
  const { likesCount, repliesCount } = comment.stats ?? {}
  return {
    ...comment,
    author: comment.author ?? {},
    content: textIn(comment, 'content'),
    replies,
    stats: { likesCount: Number(likesCount) || 0, repliesCount: Number(repliesCount) || replies.length },
  }
}

/** The answer, and what has come while it was on its way. */
function load({ list, removed, fresh }: Comments, answer: readonly PostComment[]): readonly ShownComment[] {
  const loaded = answer.filter(({ _id }) => _id).map(toShown)
  const known = [...removed].reduce(remove, loaded as readonly ShownComment[])
  const late = list
    .flatMap((comment) => [comment, ...comment.replies])
    .filter(({ _id }) => fresh.has(_id) && !holds(known, _id))
  // The oldest first, so that the newest ends on top.
  return late.toReversed().reduce(insert, known)
}

function add(comments: Comments, comment: PostComment): Comments {
  const { list, removed, fresh } = comments
  if (!comment._id || removed.has(comment._id) || holds(list, comment._id)) return comments
  const next = insert(list, toShown(comment))
  return next === list ? comments : { ...comments, list: next, fresh: new Set(fresh).add(comment._id) }
}

/** On top, or on top of the replies to its comment. A reply to one that isn't shown has no place. */
function insert(list: readonly ShownComment[], comment: ShownComment): readonly ShownComment[] {
  if (!comment.parentComment) return [comment, ...list]
  return changeIn(list, comment.parentComment, (parent) => ({
    ...parent,
    replies: [comment, ...parent.replies],
    stats: { ...parent.stats, repliesCount: parent.stats.repliesCount + 1 },
  }))
}

/** Changes one comment or reply. A list without it stays the same object. */
function changeIn(
  list: readonly ShownComment[],
  id: string | undefined,
  change: (comment: ShownComment) => ShownComment,
): readonly ShownComment[] {
  const next = list.map((comment) => {
    if (comment._id === id) return change(comment)
    const replies = comment.replies.length > 0 ? changeIn(comment.replies, id, change) : comment.replies
    return replies === comment.replies ? comment : { ...comment, replies }
  })
  return next.some((comment, i) => comment !== list[i]) ? next : list
}

function like(comment: ShownComment, isLiked: boolean | undefined, count: number | undefined): ShownComment {
  const wasLiked = comment.isLikedByCurrentUser ?? false
  const isNow = isLiked ?? wasLiked
  const step = isNow === wasLiked ? 0 : isNow ? 1 : -1
  const likesCount = Math.max(0, Number.isFinite(count) ? (count as number) : comment.stats.likesCount + step)
  if (isNow === wasLiked && likesCount === comment.stats.likesCount) return comment
  return { ...comment, isLikedByCurrentUser: isNow, stats: { ...comment.stats, likesCount } }
}

/** A comment goes with its replies. */
function remove(list: readonly ShownComment[], id: string): readonly ShownComment[] {
  if (list.some(({ _id }) => _id === id)) return list.filter(({ _id }) => _id !== id)
  const parent = list.find(({ replies }) => replies.some(({ _id }) => _id === id))
  if (!parent) return list
  return changeIn(list, parent._id, (comment) => ({
    ...comment,
    replies: comment.replies.filter(({ _id }) => _id !== id),
    stats: { ...comment.stats, repliesCount: Math.max(0, comment.stats.repliesCount - 1) },
  }))
}
