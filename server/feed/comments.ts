/*
 * Holds the rules for comments and tells people about each change. Comments and replies lie in one
 * flat array on their post, and nearly everything passes through the view of one person, which
 * leaves out whom a block hides. Adding, editing, liking and deleting change that array or its
 * comments in place on the post, send each reader an event with their own numbers, and notify the
 * people concerned where there is something new. The order of change and event matters, as a
 * reader is told only while the comment is in their view.
 */
import { randomUUID } from 'node:crypto'
import type { PostServerEvents } from '@protocol/feed'
import type { Db } from '../core/db'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify, notifyNowAndThen } from '../notifications/notify'
import { isBlockBetween } from '../people/blocks'
import { maySee, type StoredPost, tellViewers } from './posts'

export type StoredComment = {
  _id: string
  authorId: string
  /** The comment that a reply answers. Nobody answers a reply. */
  parentId: string | null
  content: string
  at: number
  editedAt: number | null
  likedBy: Set<string>
}

type Found = { post: StoredPost; comment: StoredComment }

const commented = createHook<Found>()
/** Hears of each new comment and reply. */
export const onComment = commented.on

/**
 * What the caller gives wins over the defaults, so samples can bring their own likes or parent.
 * The set is made anew in each call, so no two comments share their likes by default.
 */
export const makeComment = (comment: Pick<StoredComment, 'authorId' | 'content' | 'at'> & Partial<StoredComment>) => ({
  _id: randomUUID(),
  parentId: null,
  editedAt: null,
  likedBy: new Set<string>(),
  ...comment,
})

/** Nothing of those whom the viewer has blocked, or who blocked them, and no answers to it. */
export function commentsFor(db: Db, post: StoredPost, viewerId: string): StoredComment[] {
  const open = post.comments.filter(({ authorId }) => !isBlockBetween(db, authorId, viewerId))
  const ids = new Set(open.map(({ _id }) => _id))
  // Drops the replies whose parent fell out above. If B answers A and the viewer has blocked A,
  // B's reply goes too. One pass is enough because replies have no replies.
  return open.filter(({ parentId }) => !parentId || ids.has(parentId))
}

/** Each reader hears of it; `write` gets the comments that are there for them. */
const tellReaders = <E extends keyof PostServerEvents>(
  service: Service,
  { post, comment }: Found,
  event: E,
  write: (comments: StoredComment[]) => PostServerEvents[E],
): void =>
  tellViewers(service, post, event, (viewerId) => {
    const comments = commentsFor(service.db, post, viewerId)
    // The comment is found by identity, so it must be the very object in post.comments. Null means
    // that this viewer is not told.
    return comments.includes(comment) ? write(comments) : null
  })

/** A comment that the viewer may see. */
export function findComment(db: Db, id: string, viewerId: string): Found {
  for (const post of db.posts.values()) {
    // Searches post by post, as an id does not say where its comment belongs. What the viewer may
    // not see ends in the same 404 as what is gone.
    const comment = maySee(db, post, viewerId) && commentsFor(db, post, viewerId).find(({ _id }) => _id === id)
    if (comment) return { post, comment }
  }
  return refuse('COMMENT_NOT_FOUND', 'This comment is no longer there.', 404)
}

type Words = { authorId: string; content: string; parentId?: string }

export function addComment(service: Service, post: StoredPost, { parentId, ...words }: Words): StoredComment {
  const { clock, db } = service
  // Looked up in the writer's own view, so nobody can answer a comment that a block hides from
  // them. Without a parentId nothing matches and parent stays undefined.
  const parent = commentsFor(db, post, words.authorId).find(({ _id }) => _id === parentId)
  if (parentId && !parent) refuse('COMMENT_NOT_FOUND', 'The comment you answer is no longer there.', 404)
  if (parent?.parentId) refuse('VALIDATION_ERROR', 'Replies cannot be answered.')

  // An undefined parentId would overwrite the default in makeComment, so null is given outright.
  const comment = makeComment({ ...words, at: clock.now(), parentId: parentId ?? null })
  // Has to come before tellReaders, which finds the comment in the array and counts it.
  post.comments.push(comment)
  const author = db.people.get(words.authorId)
  tellReaders(service, { post, comment }, 'comment_replied', (comments) => ({
    postId: post._id,
    commentId: comment._id,
    authorId: words.authorId,
    authorName: author?.fullName ?? author?.username,
    authorUsername: author?.username,
    authorProfilePicture: author?.profilePicture ?? null,
    content: comment.content,
    parentCommentId: comment.parentId,
    timestamp: new Date(comment.at).toISOString(),
    newCommentCount: comments.length,
  }))
  tellPeople(service, { post, comment }, parent)
  commented.tell(service, { post, comment })
  return comment
}

/** Whoever is answered hears of that, and the post's author of all the others. */
function tellPeople(service: Service, { post, comment }: Found, parent: StoredComment | undefined): void {
  const about = { from: comment.authorId, relatedPost: post._id, relatedComment: comment._id }
  if (parent) {
    const words = { title: 'New reply', message: 'Your comment has a reply' }
    notify(service, parent.authorId, { type: 'comment_reply', ...words, ...about })
  }
  // If the post's author wrote the comment being answered, they have just heard of the reply and
  // would otherwise be told twice. A reply to somebody else's comment reaches both.
  if (parent?.authorId === post.authorId) return
  notifyNowAndThen(service, post.authorId, { type: 'comment_post', i18nKey: 'commentPost', ...about })
}

/** A comment goes with its replies. */
export function removeComment(service: Service, found: Found): void {
  const { post, comment } = found
  const { _id: commentId } = comment
  const withoutIt = (comments: StoredComment[]) =>
    comments.filter(({ _id, parentId }) => _id !== commentId && parentId !== commentId)
  // Sent before the removal, because afterwards the comment would be in nobody's view and nobody
  // would hear. The count is therefore taken as if it were gone: a comment with one reply on an
  // otherwise empty post gives 0.
  tellReaders(service, found, 'comment_deleted', (comments) => ({
    ...{ postId: post._id, commentId },
    newCommentCount: withoutIt(comments).length,
  }))
  post.comments = withoutIt(post.comments)
}

export function editComment(service: Service, found: Found, content: string): void {
  const { comment } = found
  const now = service.clock.now()
  // Changes the object in place, so that post.comments and the caller's found both show the new
  // words.
  Object.assign(comment, { content, editedAt: now })
  const news = { commentId: comment._id, updatedContent: content, isEdited: true }
  tellReaders(service, found, 'comment_updated', () => ({ ...news, timestamp: new Date(now).toISOString() }))
}

export function likeComment(service: Service, found: Found, userId: string, isLiked: boolean): void {
  const { post, comment } = found
  const { _id, authorId, likedBy } = comment
  // Liking twice, or taking back a like that was never given, changes nothing and sends no event
  // or notification.
  if (likedBy.has(userId) === isLiked) return
  if (isLiked) likedBy.add(userId)
  else likedBy.delete(userId)
  // The size is read after the change, so it already includes this like or its loss.
  const news = { commentId: _id, userId, newLikeCount: likedBy.size }
  tellReaders(service, found, isLiked ? 'comment_liked' : 'comment_unliked', () => news)
  if (!isLiked) return
  const about = { from: userId, relatedPost: post._id, relatedComment: _id }
  notifyNowAndThen(service, authorId, { type: 'like_comment', i18nKey: 'likeComment', ...about })
}
