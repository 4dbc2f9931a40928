import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import type { ThreadMessage } from './messageList'
import { isReachable, type Talk, tellFailure } from './talk'

const RECALL_MS = 8000

type Answer = { ok?: boolean; error?: string } | null | undefined

/** Own messages edited or recalled: shown at once, and taken back when the server says no. */
export function createOwnChanges(talk: Talk) {
  const find = (id: string) => talk.state.get().thread.messages.find(({ _id }) => _id === id)
  const settle = (id: string, isAgreed: boolean) => talk.change({ type: 'settled', id, isAgreed })

  function refuseEdit(id: string): void {
    settle(id, false)
    tellFailure('failedSendMessage')
    // An earlier edit of the same message may have been taken.
    talk.catchUp()
  }

  /** Puts the text back, unless the server has recalled it after all. */
  function refuseRecall(id: string, error?: string): void {
    if (!find(id)?.before) return
    settle(id, false)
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
      try {
        talk.line?.emit('chat_message_edit', { messageId: id, newContent }, (answer) => {
          if (answer?.ok) {
            settle(id, true)
            talk.checkAgain()
          } else if (answer?.error) refuseEdit(id)
        })
      } catch {
        refuseEdit(id)
      }
      return true
    },

    recall({ _id: id }: ThreadMessage): void {
      if (!isReachable(talk)) return
      talk.change({ type: 'changing', id })
      const timer = setTimeout(() => refuseRecall(id), RECALL_MS)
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

    /** No answer to an edit can come any more: the server's next copy decides. */
    lineLost(): void {
      for (const { _id, before, isDeleted } of talk.state.get().thread.messages) {
        if (before && !isDeleted) settle(_id, true)
      }
    },
  }
}
