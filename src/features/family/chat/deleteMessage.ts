import { textIn } from '@/core/records'
import type { ThreadMessage } from '@/features/chat/talk/messageList'
import { isReachable } from '@/features/chat/talk/talk'
import { askBare } from '@/features/visit/line/askBare'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import type { FamilyTalk } from './familyTalk'
import { tellInChat } from './tellInChat'

const ANSWER_MS = 8000

/** Takes a message from everybody, after a question. It goes when the server tells all of them. */
export async function deleteMessage(talk: FamilyTalk, { _id, messageType }: ThreadMessage): Promise<void> {
  const t = i18n.bind('screens')
  const isWanted = await dialog.ask({
    title: t('familyChat.deleteTitle'),
    message: t(messageType === 'image' ? 'familyChat.deletePhotoMsg' : 'familyChat.deleteMsg'),
    icon: 'trash-outline',
    yes: t('familyChat.delete'),
    no: t('familyChat.cancel'),
    danger: true,
    until: talk.over.signal,
  })
  if (!isWanted || !isReachable(talk)) return

  const answer = await askBare('family:delete_message', { messageId: _id }, ANSWER_MS, talk.line)
  const isDone = answer !== 'none' && answer?.ok === true
  // Somebody else may have been faster.
  if (isDone || isGone(talk, _id)) return
  const isForbidden = (textIn(answer, 'code') ?? textIn(answer, 'error')) === 'FORBIDDEN'
  const reason = t(isForbidden ? 'familyChat.deleteForbidden' : 'familyChat.deleteFailed')
  tellInChat(talk, t('familyChat.deleteFailedTitle'), reason)
}

const isGone = ({ state }: FamilyTalk, id: string) =>
  !state.getState().thread.messages.some((message) => message._id === id && !message.isDeleted)
