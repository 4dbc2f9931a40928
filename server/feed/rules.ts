/*
 * Checks what people send before it becomes a post or comment: the level, the length of the text
 * and the privacy. draftOf joins these checks into a finished post, but stores nothing; whoever
 * calls it has to publish.
 */
import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { PostPrivacy } from '@protocol/feed'
import { highestLevel } from '@protocol/rules/highestLevel'
import type { Db } from '../core/db'
import { textsIn } from '../core/forms'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { makePost, type StoredPost } from './posts'

const LONGEST = 2000

/** Posts and comments take a level. */
export function checkMayPost({ settings }: Db, user: SessionUser): void {
  // Without the setting, the required level is 0.
  const required = settings.features?.postsMinLevel ?? 0
  const current = highestLevel(user)
  if (current < required) {
    refuse('LEVEL_TOO_LOW', `Posts and comments take level ${required}.`, 403, { required, current })
  }
}

/** What somebody has written, without blanks around it. */
export function wordsOf(content: unknown, longest: number): string {
  // Anything but a string counts as empty text, which is allowed here. The length is measured
  // after trimming and in UTF-16 units, so one 🎶 takes two.
  const words = typeof content === 'string' ? content.trim() : ''
  return words.length > longest ? refuse('VALIDATION_ERROR', `At most ${longest} characters, please.`) : words
}

export const privacyOf = (privacy: unknown): PostPrivacy =>
  privacy === 'public' || privacy === 'friends' || privacy === 'private'
    ? privacy
    : refuse('VALIDATION_ERROR', 'Who may see this post?')

/** What a form says of a new post, if its author may write one. Pictures come on top. */
export function draftOf({ clock, db }: Service, author: SessionUser, form: object | undefined): StoredPost {
  // The level is checked first, before the form is read at all.
  checkMayPost(db, author)
  const { content, privacy } = textsIn(form)
  return makePost({
    _id: randomUUID(),
    authorId: author._id,
    at: clock.now(),
    content: wordsOf(content, LONGEST),
    privacy: privacyOf(privacy),
    approvalStatus: db.postApproval.isOn ? 'pending' : 'approved',
  })
}
