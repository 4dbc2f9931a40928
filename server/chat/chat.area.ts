/*
 * Seeds the conversations and connects them to HTTP routes and socket events. Handlers leave the
 * rules and most state changes to the shared chat functions, which tell the people concerned.
 * Lists, message pages and the results of sending, editing and recalling go back through `answer`,
 * so they can be late just like events. Whom somebody types to is kept on the socket, because it
 * has to end with it.
 */
import type { SessionUser } from '@protocol/auth'
import type { Socket } from 'socket.io'
import { createFirstAnswers } from '../core/firstAnswers'
import { pageOf } from '../core/pages'
import { refuse, withCode } from '../core/refuse'
import type { Area } from '../core/service'
import { conversationId, countUnread, findConversation, messagesFor, recordFor } from './conversations'
import { answer, chatWith, tell } from './lines'
import {
  checkMayWrite,
  edit,
  noteDelivered,
  noteRecalled,
  ownWords,
  readAll,
  readOne,
  recall,
  refusalFor,
} from './messages'
import { rowsFor } from './rows'
import { sampleConversations } from './sampleConversations'
import { send } from './send'

/** Conversations between two people. */
export const area: Area = (service) => {
  const { clock, connections, db, onEvent, route, seed } = service
  const once = createFirstAnswers()
  seed('conversations', (known) => sampleConversations(known, clock.now()))
  // The map holds the very objects of the conversations, not copies, so a status or text changed
  // by id also shows in the history.
  seed('directMessages', ({ conversations }) => {
    const all = [...conversations.values()].flatMap(({ messages }) => messages)
    return new Map(all.map((message) => [message._id, message]))
  })
  seed('chatLines', () => ({ unruly: new Set(), held: new Map() }))

  route('GET /chat/unread-count', ({ user }) => ({ unreadCount: countUnread(db, user._id) }))
  route('GET /chat/conversations', ({ user, params }) => {
    const { rows, pagination } = pageOf(rowsFor(service, user), params)
    return answer(service, user._id, { conversations: rows, hasNext: pagination.hasMore })
  })
  route('GET /chat/conversations/:id/messages', ({ user, params }) => {
    const conversation = findConversation(db, user, params.id)
    // Both bounds leave out the message they name: for `before` at 5000, one at 4999 stays and one
    // at 5000 goes. An app can therefore pass the `sentAt` of its oldest message.
    const [before, after] = [Date.parse(params.before ?? ''), Date.parse(params.after ?? '')]
    // Without a time there is nothing to compare with, and all of them stay.
    const wanted = messagesFor(conversation, user._id).filter(({ at }) => !(at >= before) && !(at <= after))
    const { rows, pagination } = pageOf(wanted.toReversed(), params)
    // Taken from the whole conversation, not from the page, so a recall is repeated with every
    // page until the receiver's phone acknowledges it.
    const recalled = conversation.messages.filter(({ to, isRecallOpen }) => isRecallOpen && to === user._id)
    return answer(service, user._id, {
      messages: rows.map((message) => recordFor(db, user._id, message)),
      hasMore: pagination.hasMore,
      canReply: conversation.readerId !== user._id,
      recalls: recalled.map(({ _id }) => _id),
    })
  })
  route('PUT /chat/conversations/:id/read', ({ user, params }) =>
    readAll(service, user, findConversation(db, user, params.id)),
  )
  route('DELETE /chat/conversations/:id/messages', ({ user, params, body }) => {
    const { cleared, messages } = findConversation(db, user, params.id)
    // Nothing is removed, since the other person still sees it all. With the last message at 5000,
    // `messagesFor` hides everything up to 5000 from this user, and the next one, at 5001 or
    // later, shows.
    cleared.set(user._id, { until: messages.at(-1)?.at ?? 0, isOffList: body?.deleteFromList === true })
  })

  onEvent('chat_message_send', async (user, { recipientId, message, tempMessageId }) => {
    const carryOut = async () => {
      const to = db.people.get(recipientId) ?? refuse('USER_NOT_FOUND', 'There is nobody with this id.')
      checkMayWrite(service, user, to)
      const { _id: messageId } = send(service, user, to, { content: ownWords(message), tempMessageId })
      const stored = { messageId, conversationId: conversationId(user._id, to._id) }
      tell(service, user._id, 'chat_message_sent', { tempMessageId, ...stored })
      return { success: true, ...stored }
    }
    // The key carries the user id because the apps of two people may choose the same temporary id.
    // A repeat gets the first answer and stores nothing.
    const sent = await withCode(() => (tempMessageId ? once(`${user._id} ${tempMessageId}`, carryOut) : carryOut()))
    return answer(service, user._id, sent, { isConfirmation: true })
  })
  onEvent('chat_message_edit', async (user, { messageId, newContent }) => {
    const done = await withCode(async () => {
      edit(service, user, messageId, newContent)
      return { ok: true }
    })
    return answer(service, user._id, done)
  })
  onEvent('chat_message_delete', async (user, { messageId }) => {
    const done = await withCode(async () => {
      recall(service, user, messageId)
      return { ok: true }
    })
    return answer(service, user._id, done)
  })
  onEvent('chat_message_ack', (user, { messageIds }) => noteDelivered(service, user, messageIds))
  onEvent('chat_recall_ack', (user, { messageIds }) => noteRecalled(service, user, messageIds))
  onEvent('chat_message_read', (user, { messageId }) => readOne(service, user, messageId))

  // Clears the mark after telling, so a repeated call tells nobody twice and callers needn't check
  // whether anybody was typing.
  function stopTyping(user: SessionUser, { data }: Socket): void {
    if (data.typesTo) tell(service, data.typesTo, 'typing_stop', { userId: user._id })
    data.typesTo = undefined
  }
  connections.io.on('connection', (socket) => {
    socket.on('disconnect', () => stopTyping(socket.data.user, socket))
  })
  onEvent('typing_start', (user, { recipientId }, socket) => {
    // Comes before the refusal check, so the former partner hears the end even if this user can't
    // write to the new one.
    if (socket.data.typesTo !== recipientId) stopTyping(user, socket)
    if (refusalFor(service, user._id, recipientId)) return
    socket.data.typesTo = recipientId
    tell(service, recipientId, 'typing_start', { userId: user._id })
  })
  onEvent('typing_stop', (user, _data, socket) => stopTyping(user, socket))
  // `isReading` looks for this room among the reader's own sockets. While one is in it, new
  // messages from the friend raise no notification.
  onEvent('join_chat_room', (_user, { friendId }, socket) => void socket.join(chatWith(friendId)))
  onEvent('leave_chat_room', (user, { friendId }, socket) => {
    socket.leave(chatWith(friendId))
    if (socket.data.typesTo === friendId) stopTyping(user, socket)
  })
}
