import { ApiError } from '@protocol/apiError'
import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { isLost } from '@/core/calls/requestKeys'
import { endDraft, sendOnce, unsentPart } from '@/core/calls/sendOnce'
import { unlessDone } from '@/core/calls/unlessDone'
import { serverNow } from '@/core/serverClock'
import { whileSignedIn } from '@/core/whileSignedIn'
import { isAbandoned } from '@/ui/sheets/failureText'
import type { ShownComment } from '../commentList'
import { addComment, editComment } from '../commentsApi'
import { passLevelGate } from '../passLevelGate'
import { isBelow, tellComments } from './knownComments'

export const MAX_LENGTH = 500

/** What somebody is writing below a post. It is still there when they come back to it. */
type CommentDraft = {
  text: string
  replyTo: ShownComment | null
  /** An own comment, and its new words. */
  edited: { id: string; text: string } | null
  /** A comment or a change is on its way: the next one waits. */
  isSending: boolean
}

const empty: CommentDraft = { text: '', replyTo: null, edited: null, isSending: false }
const useDrafts = create<Record<string, CommentDraft>>(() => ({}))
onSessionEnd(() => useDrafts.setState({}, true))

export const useCommentDraft = <Part>(postId: string, select: (draft: CommentDraft) => Part): Part =>
  useDrafts((drafts) => select(drafts[postId] ?? empty))

export const draftOf = (postId: string) => useDrafts.getState()[postId] ?? empty

export function changeDraft(postId: string, change: Partial<CommentDraft>): void {
  const before = draftOf(postId)
  const draft = { ...before, ...change }
  useDrafts.setState({ [postId]: draft })
  if (!draft.text.trim() || draft.replyTo !== before.replyTo) endDraft(nameOf(postId))
}

/** A comment is gone. What was to be a reply to it can still stand for itself. */
export function removeComment(postId: string, id: string | undefined): void {
  tellComments(postId, { type: 'removed', id })
  if (id && draftOf(postId).replyTo?._id === id) changeDraft(postId, { replyTo: null })
}

/** For `sendOnce`. */
const nameOf = (postId: string) => `comment ${postId}`

/** False: it was refused, and what was written is still there. */
export async function sendComment(postId: string): Promise<boolean> {
  const { text, replyTo } = draftOf(postId)
  const content = text.trim()
  if (!content) return true
  const parentComment = replyTo?._id ?? null
  return sendOne(postId, async () => {
    if (!(await whileSignedIn(passLevelGate))) return
    const since = serverNow()
    const add = (isRepeat: boolean) =>
      storeComment(postId, content, replyTo?._id, isRepeat).catch((error) =>
        unlessDone(error, () => isBelow(postId, { content, parentComment, since })),
      )
    try {
      const comment = await whileSignedIn(() => sendOnce(nameOf(postId), add))
      if (comment) tellComments(postId, { type: 'added', comment: { ...comment, parentComment } })
    } catch (error) {
      // What it answers is gone. The words can still stand for themselves.
      if (error instanceof ApiError && error.status === 404) changeDraft(postId, { replyTo: null })
      throw error
    }
    // What they have typed or chosen meanwhile is for the next one.
    const now = draftOf(postId)
    const rest = unsentPart(now.text, text)
    changeDraft(postId, { text: rest, replyTo: !rest && now.replyTo === replyTo ? null : now.replyTo })
  })
}

/** What an earlier try has left there gets the words as they are by now. */
async function storeComment(postId: string, content: string, parentId: string | undefined, isRepeat: boolean) {
  const comment = (await addComment(postId, content, parentId))?.comment
  if (!isRepeat || !comment || comment.content === content) return comment
  return (await editComment(comment._id, content))?.comment ?? { ...comment, content }
}

/** The same for the new words of a comment. */
export async function saveEdit(postId: string): Promise<boolean> {
  const { edited } = draftOf(postId)
  const content = edited?.text.trim()
  if (!edited || !content) return true
  return sendOne(postId, async () => {
    const save = () => editComment(edited.id, content)
    // Perhaps only its answer got lost: said again, the same words change nothing.
    const saveSurely = () => save().catch((error) => (isLost(error) ? save() : Promise.reject(error)))
    const answer = await whileSignedIn(saveSurely)
    const stored = answer?.comment
    tellComments(postId, {
      type: 'edited',
      id: edited.id,
      content: stored?.content ?? content,
      at: stored?.lastEditedAt,
    })
    if (draftOf(postId).edited?.id === edited.id) changeDraft(postId, { edited: null })
  })
}

async function sendOne(postId: string, work: () => Promise<void>): Promise<boolean> {
  if (draftOf(postId).isSending) return true
  changeDraft(postId, { isSending: true })
  let isDone = true
  try {
    await work()
  } catch (error) {
    // By now the drafts are somebody else's.
    if (isAbandoned(error)) return true
    isDone = false
  }
  changeDraft(postId, { isSending: false })
  return isDone
}
