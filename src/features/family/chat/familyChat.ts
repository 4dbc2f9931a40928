import { getUserId } from '@protocol/rules/roomRoles'
import { onSessionEnd } from '@/core/buses'
import { emitWithAck } from '@/core/connection/emitWithAck'
import type { AppSocket } from '@/core/connection/socket'
import type { SocketHandlers } from '@/core/connection/useSocketEvents'
import { serverNow } from '@/core/serverClock'
import { countAgain } from '@/features/chat/inbox/countAgain'
import { sayMessage } from '@/features/chat/messages/sayMessage'
import type { ThreadMessage } from '@/features/chat/talk/messageList'
import { toPerson } from '@/features/people/toPerson'
import { markFamilyChatRead } from '../familyApi'
import { deleteMessage } from './deleteMessage'
import { createFamilyHistory } from './familyHistory'
import { readFamilyMessage } from './familyMessages'
import { createFamilySending } from './familySending'
import { createFamilyTalk, type FamilyMe } from './familyTalk'

export type FamilyChat = ReturnType<typeof createFamilyChat>

/** What all of a family write to each other. It lives and dies with the page that shows it. */
export function createFamilyChat(familyId: string, me: FamilyMe) {
  const talk = createFamilyTalk(familyId, me)
  const history = createFamilyHistory(talk)
  const { sendText, sendPhoto } = createFamilySending(talk, history.catchUp)
  let isSeen = false

  /** Only what somebody has before their eyes. The list behind this page may have asked for the count already. */
  function markRead(): void {
    if (isSeen && history.isWhole() && !talk.over.signal.aborted) {
      markFamilyChatRead().then(() => countAgain('familyChat'))
    }
  }

  const events: SocketHandlers = {
    'family:new_message': (event) => {
      const message = String(event.family) === familyId && readFamilyMessage(event, me._id, serverNow())
      if (!message) return
      talk.change({ type: 'added', message })
      if (isSeen && getUserId(message.senderId) !== me._id) {
        sayMessage(message, toPerson(message.senderId, { byName: true }).name)
      }
    },
    'family:message_deleted': (event) => {
      if (String(event.familyId) === familyId && event.messageId)
        talk.change({ type: 'recalled', ids: [String(event.messageId)] })
    },
  }

  return {
    familyId,
    me,
    state: talk.state,
    field: talk.field,
    events,
    sendText,
    sendPhoto,
    loadOlder: history.loadOlder,
    delete: (message: ThreadMessage) => deleteMessage(talk, message),

    /** A page shows it, until the function it gets is called. */
    open(): () => void {
      const over = new AbortController()
      talk.over = over
      const off = onSessionEnd(() => over.abort())
      return () => {
        markRead()
        over.abort()
        talk.returnWords()
        off()
        const options = { expectAck: false, attachRequestId: false }
        emitWithAck(talk.line, 'family:leave_chat', undefined, options).catch(() => {})
      }
    },

    /** Somebody looks at it, until the function they get is called. */
    view(): () => void {
      isSeen = true
      markRead()
      return () => {
        markRead()
        isSeen = false
      }
    },

    /** Joins on this connection, and loads what the list lacks. */
    async catchUp(line: AppSocket | null = talk.line): Promise<void> {
      talk.line = line
      await history.catchUp()
      markRead()
    },
  }
}
