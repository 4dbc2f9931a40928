/*
 * Serves the routes for reading, writing, editing, deleting and liking comments. Each request
 * first looks up the post or comment as the user sees it, then checks words, author or time, and
 * leaves the change and the news of it to the comment functions. Answers with a comment are
 * written for the user who asks.
 */
import { pageOf } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { addComment, commentsFor, editComment, findComment, likeComment, removeComment } from './comments'
import { findPost } from './posts'
import { commentRecord } from './records'
import { checkMayPost, wordsOf } from './rules'

const LONGEST = 500
const EDITABLE_MS = 15 * 60_000

/** What people say to posts, and to each other below them. */
export const area: Area = (service) => {
  const { clock, db, route } = service

  const readWords = (content: unknown) =>
    wordsOf(content, LONGEST) || refuse('VALIDATION_ERROR', 'A comment needs words.')
  // The lookup comes first: a comment hidden from the user counts as missing with 404, and only
  // one that they see but did not write gives 403.
  function findOwn(id: string, userId: string) {
    const found = findComment(db, id, userId)
    return found.comment.authorId === userId ? found : refuse('FORBIDDEN', 'Only its author can do this.', 403)
  }

  route('GET /posts/:id/comments', ({ user, params }) => {
    const post = findPost(db, params.id, user._id)
    // Replies are taken out before paging, so that a page of 10 holds 10 comments whatever hangs
    // below them. New comments are added at the end of the array, hence the reversal to have the
    // newest first.
    const { rows, pagination } = pageOf(
      commentsFor(db, post, user._id)
        .filter(({ parentId }) => !parentId)
        .toReversed(),
      params,
    )
    return { comments: rows.map((comment) => commentRecord(db, post, comment, user._id, clock.now())), pagination }
  })

  route('POST /posts/:id/comments', ({ user, params, body }) => {
    checkMayPost(db, user)
    const post = findPost(db, params.id, user._id)
    const words = { authorId: user._id, content: readWords(body.content), parentId: body.parentCommentId }
    return { comment: commentRecord(db, post, addComment(service, post, words), user._id, clock.now()) }
  })

  route('PUT /comments/:id', ({ user, params, body }) => {
    const found = findOwn(params.id, user._id)
    const content = readWords(body.content)
    // Counts from the writing, which an edit does not move, so editing again wins no time. Exactly
    // 15 minutes still pass.
    if (clock.now() - found.comment.at > EDITABLE_MS) {
      refuse('EDIT_TIME_OVER', 'Comments can be edited for 15 minutes.', 403)
    }
    editComment(service, found, content)
    return { comment: commentRecord(db, found.post, found.comment, user._id, clock.now()) }
  })
  route('DELETE /comments/:id', ({ user, params }) => removeComment(service, findOwn(params.id, user._id)))

  route('POST /comments/:id/like', ({ user, params }) =>
    likeComment(service, findComment(db, params.id, user._id), user._id, true),
  )
  route('DELETE /comments/:id/like', ({ user, params }) =>
    likeComment(service, findComment(db, params.id, user._id), user._id, false),
  )
}
