import { getAccessToken } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import type { ThreadMessage } from './messageList'
import { isReachable, type Talk, tellUnsent } from './talk'

const ANSWER_MS = 8000

type Answer = { ok?: boolean; error?: string } | null | undefined

/** Own messages edited or recalled: shown at once, and taken back when the server says no. */
export function createOwnChanges(talk: Talk) {
  /** The last edit of each message. Answers to earlier ones say nothing of it. */
  const edits = new Map<string, { text: string }>()
  const find = (id: string) => talk.state.get().thread.messages.find(({ _id }) => _id === id)
  const settle = (id: string, isAgreed: boolean) => talk.change({ type: 'settled', id, isAgreed })

  function refuseEdit(id: string): void {
    settle(id, false)
    tellUnsent(talk)
    // An earlier edit of the same message may have been taken.
    talk.catchUp()
  }

  function sendEdit(messageId: string, newContent: string): void {
    const { line } = talk
    if (!line?.connected) return
    const { id } = line
    const own = { text: newContent }
    edits.set(messageId, own)
    // Once the message is being recalled, only the answer to that counts.
    const counts = (edit: unknown) => edits.get(messageId) === edit && !find(messageId)?.isDeleted
    const agree = (edit: unknown) => counts(edit) && settle(messageId, true)
    // Not every service answers edits. Its answer to something else on the same line shows that it has heard.
    const timer = setTimeout(async () => {
      const token = (await getAccessToken()) ?? ''
      if (line.id !== id) return
      const last = edits.get(messageId)
      line.emit('authenticate', { token }, () => {
        agree(last)
        talk.catchUp()
      })
    }, ANSWER_MS)
    try {
      line.emit('chat_message_edit', { messageId, newContent }, (answer) => {
        clearTimeout(timer)
        if (answer?.error) return counts(own) && refuseEdit(messageId)
        agree(own)
        talk.checkAgain()
      })
    } catch {
      refuseEdit(messageId)
    }
  }

  /** Puts the text back, unless the server has recalled it after all. */
  function refuseRecall(id: string, error?: string): void {
    if (!find(id)?.before) return
    settle(id, false)
    // An edit just before may have been taken.
    talk.catchUp()
    if (find(id)?.isDeleted) return
    const reason = error === 'too_old' ? 'deleteTooOld' : 'deleteFailed'
    dialog.tell({
      title: i18n.t('components:chatDetail.deleteFailedTitle'),
      message: i18n.t(`components:chatDetail.${reason}`),
      tone: 'warning',
    })
  }

  return {
    /** False when it can't be sent now: the text stays in its field. */
    edit({ _id: id, content }: ThreadMessage, text: string): boolean {
      const newContent = text.trim()
      if (!newContent || !isReachable(talk)) return false
      if (newContent === content) return true
      talk.change({ type: 'changing', id, text: newContent })
      sendEdit(id, newContent)
      return true
    },

    recall({ _id: id }: ThreadMessage): void {
      if (!isReachable(talk)) return
      talk.change({ type: 'changing', id })
      const timer = setTimeout(() => refuseRecall(id), ANSWER_MS)
      try {
        talk.line?.emit('chat_message_delete', { messageId: id }, (answer: Answer) => {
          clearTimeout(timer)
          // However late: then it is gone on the server, and for the partner.
          if (answer?.ok === true) talk.change({ type: 'recalled', ids: [id] })
          else refuseRecall(id, answer?.error)
        })
      } catch {
        refuseRecall(id)
      }
    },

    /** No answer to an edit can come any more. Said again, the same words change nothing. */
    lineLost(): void {
      for (const { _id, content = '', before, isDeleted } of talk.state.get().thread.messages) {
        // What it shows may be the echo of an earlier edit.
        if (before && !isDeleted) sendEdit(_id, edits.get(_id)?.text ?? content)
      }
    },
  }
}
