import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { whileSignedIn } from '@/core/whileSignedIn'
import { isAbandoned } from '@/ui/failureText'
import type { ShownComment } from '../commentList'
import { addComment, editComment } from '../commentsApi'
import { passLevelGate } from '../passLevelGate'
import { tellComments } from './knownComments'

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

export const changeDraft = (postId: string, change: Partial<CommentDraft>): void =>
  useDrafts.setState({ [postId]: { ...draftOf(postId), ...change } })

/** False: it was refused, and what was written is still there. */
export async function sendComment(postId: string): Promise<boolean> {
  const { text, replyTo } = draftOf(postId)
  const content = text.trim()
  if (!content) return true
  return sendOne(postId, async () => {
    if (!(await whileSignedIn(passLevelGate))) return
    const answer = await whileSignedIn(() => addComment(postId, content, replyTo?._id))
    const parentComment = replyTo?._id ?? null
    if (answer?.comment) tellComments(postId, { type: 'added', comment: { ...answer.comment, parentComment } })
    // What they have typed or chosen meanwhile is for the next one.
    const now = draftOf(postId)
    if (now.text === text) changeDraft(postId, { text: '', replyTo: now.replyTo === replyTo ? null : now.replyTo })
  })
}

/** The same for the new words of a comment. */
export async function saveEdit(postId: string): Promise<boolean> {
  const { edited } = draftOf(postId)
  const content = edited?.text.trim()
  if (!edited || !content) return true
  return sendOne(postId, async () => {
    const answer = await whileSignedIn(() => editComment(edited.id, content))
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
