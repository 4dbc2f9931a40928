import type { ChatServerEvents, DirectMessage } from '@protocol/chat'
import { getUserId } from '@protocol/rules/roomRoles'
import type { SocketHandlers } from '@/core/connection/useSocketEvents'
import { serverNow } from '@/core/serverClock'
import { sayMessage } from '../messages/sayMessage'
import type { ThreadMessage } from './messageList'
import { readReceived, readReceivedOlder } from './messageRecords'
import type { Talk } from './talk'

type Confirmation = ChatServerEvents['chat_message_sent']

/** What the server tells about a conversation while it is open. */
export function conversationEvents(
  talk: Talk,
  marks: { markOne(messageId: string, senderId: string): void; isViewed(): boolean },
): SocketHandlers {
  const isPartner = (id: unknown) => String(id) === talk.partnerId
  const setTyping = (isTyping: boolean) => (event: { userId?: string }) => {
    if (isPartner(event.userId)) talk.update({ isTyping })
  }

  function receive(message: DirectMessage | null): void {
    if (!message) return
    const { thread } = talk.state.get()
    talk.change({ type: 'added', message })
    if (marks.isViewed() && talk.state.get().thread !== thread) sayMessage(message)
    talk.update({ isTyping: false })
    talk.adopt(message.conversationId)
    marks.markOne(message._id, talk.partnerId)
  }

  /** The server has stored an own message. */
  function confirm({ messageId: id, tempMessageId: key, conversationId }: Confirmation): void {
    if (!id) return
    const { thread, conversationId: ours } = talk.state.get()
    const isMeant = (message: ThreadMessage) =>
      message._id === id || (key ? message.key === key : message.status === 'sending')
    if (thread.messages.some(isMeant)) {
      talk.change({ type: 'confirmed', id, key, conversationId })
      talk.adopt(conversationId)
    } else if (!conversationId || !ours || conversationId === ours) {
      // Sent from elsewhere, like a shared room.
      talk.catchUp()
    }
  }

  return {
    user_online: ({ userId }) => isPartner(userId) && talk.update({ isOnline: true }),
    user_offline: ({ userId }) => isPartner(userId) && talk.update({ isOnline: false, isTyping: false }),
    gift_sent_chat: ({ giftData: gift }) => gift && talk.update({ announced: { gift, at: serverNow() } }),
    typing_start: setTyping(true),
    typing_stop: setTyping(false),
    chat_message_sent: (event) => event.tempMessageId && confirm(event),
    chat_message_delivered: confirm,
    chat_messages_delivered: ({ messageIds }) => talk.change({ type: 'delivered', ids: messageIds ?? [] }),
    chat_message_read: ({ messageId }) => messageId && talk.change({ type: 'read', ids: [messageId] }),
    conversation_messages_read: ({ readBy, messageIds }) =>
      readBy !== talk.ownId && talk.change({ type: 'read', ids: messageIds ?? [] }),
    chat_message_receive: (event) => isPartner(event.senderId) && receive(readReceived(event, serverNow())),
    message_received: (event) =>
      isPartner(getUserId(event.message?.senderId)) && receive(readReceivedOlder(event, serverNow())),
    chat_message_edited: ({ messageId: id, newContent: text }) => {
      if (!id || typeof text !== 'string') return
      talk.change({ type: 'edited', id, text })
      talk.checkAgain()
    },
    chat_message_deleted: ({ messageId }) => {
      if (!messageId) return
      talk.change({ type: 'recalled', ids: [messageId] })
      talk.line?.emit('chat_recall_ack', { messageIds: [messageId] })
    },
  }
}
