import { create } from 'zustand'
import { refreshSettings } from '@/core/appSettings'
import { onSessionEnd } from '@/core/buses'
import { isLost } from '@/core/calls/requestKeys'
import { unsentPart } from '@/core/keptForSession'
import { saysGone } from '@/core/stillThere'
import { whileSignedIn } from '@/core/whileSignedIn'
import { expectCorrection } from '@/platform/screen/lateCorrection'
import { isAbandoned } from '@/ui/sheets/failureText'
import type { ShownComment } from '../commentList'
import { addComment, editComment } from '../commentsApi'
import { passLevelGate } from '../passLevelGate'
import { askForCommentsAnew, tellComments } from './knownComments'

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

/** A comment is gone. What was to be a reply to it can still stand for itself. */
export function removeComment(postId: string, id: string | undefined): void {
  tellComments(postId, { type: 'removed', id })
  if (id && draftOf(postId).replyTo?._id === id) changeDraft(postId, { replyTo: null })
}

/** Throws what kept it from arriving. Then all that was written is still there. */
export async function sendComment(postId: string): Promise<void> {
  const { text, replyTo } = draftOf(postId)
  const content = text.trim()
  if (!content) return
  // The text stays until the answer is there, and quick people type on behind it.
  expectCorrection('answer')
  await sendOne(postId, async () => {
    if (!(await whileSignedIn(passLevelGate))) return
    try {
      const comment = (await whileSignedIn(() => addComment(postId, content, replyTo?._id)))?.comment
      const parentComment = replyTo?._id ?? null
      if (comment) tellComments(postId, { type: 'added', comment: { ...comment, parentComment } })
    } catch (error) {
      // What it answers is gone. The words can still stand for themselves.
      if (saysGone(error)) changeDraft(postId, { replyTo: null })
      // It may take a higher level by now: then the next press says which.
      else void refreshSettings()
      throw error
    }
    // What they have typed or chosen meanwhile is for the next one.
    const now = draftOf(postId)
    const rest = unsentPart(now.text, text)
    // The field gets empty only now.
    if (!rest) expectCorrection('answer')
    changeDraft(postId, { text: rest, replyTo: !rest && now.replyTo === replyTo ? null : now.replyTo })
  })
}

/** The same for the new words of a comment. */
export async function saveEdit(postId: string): Promise<void> {
  const { edited } = draftOf(postId)
  const content = edited?.text.trim()
  if (!edited || !content) return
  await sendOne(postId, async () => {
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
    // Whoever has typed on goes on. Keyboards may say the same words once more.
    const now = draftOf(postId).edited
    if (now?.id === edited.id && now.text === edited.text) changeDraft(postId, { edited: null })
  })
}

async function sendOne(postId: string, work: () => Promise<void>): Promise<void> {
  if (draftOf(postId).isSending) return
  changeDraft(postId, { isSending: true })
  try {
    await work()
  } catch (error) {
    // By now the drafts are somebody else's.
    if (isAbandoned(error)) return
    changeDraft(postId, { isSending: false })
    askForCommentsAnew()
    throw error
  }
  changeDraft(postId, { isSending: false })
}
