import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import { createHook } from '../core/hook'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { isBlockBetween } from '../people/blocks'
import {
  type Conversation,
  conversationBetween,
  conversationId,
  newConversation,
  newsOf,
  type StoredMessage,
  unreadIn,
} from './conversations'
import { isReading, tell } from './lines'
import { noticeOf } from './noticeOf'

const LONGEST = 1000
const CHANGEABLE_MS = 3_600_000
const RECALLED = 'This message was deleted'
/** Apps draw a text that ends like this as a line of the service's own. */
const systemMark = /__SYS__:(friends|unfriended)$/

// What people do in conversations, by an event, a button or by themselves. Whom it concerns hears of it.

/** Why somebody can't write to somebody, if they can't. */
export function refusalFor({ db }: Service, from: string, to: string): string | undefined {
  if (isBlockBetween(db, from, to)) return 'USER_BLOCKED'
  if (from === to) return 'VALIDATION_ERROR'
  return conversationBetween(db, from, to)?.readerId === from ? 'CANNOT_REPLY' : undefined
}

export function checkMayWrite(service: Service, from: SessionUser, to: SessionUser): void {
  const code = refusalFor(service, from._id, to._id)
  if (code) refuse(code, 'You cannot write to this user.')
}

/** What somebody wrote, without marks that only the service may set. */
export function ownWords(text: unknown): string {
  let words = String(text ?? '').trim()
  if (words.length > LONGEST) refuse('MESSAGE_TOO_LONG', `A message has at most ${LONGEST} characters.`)
  while (systemMark.test(words)) words = words.replace(systemMark, '').trim()
  return words || refuse('MESSAGE_EMPTY', 'There is nothing to send.')
}

export type Written = Pick<StoredMessage, 'content' | 'gift' | 'kind' | 'media' | 'isHeld' | 'tempMessageId'>

/** Later than all before it. */
const nextTime = ({ clock }: Service, { messages }: Conversation) =>
  Math.max(clock.now(), (messages.at(-1)?.at ?? 0) + 1)

function arrive(service: Service, message: StoredMessage): void {
  const { from, to, content } = message
  tell(service, to, 'chat_message_receive', newsOf(service.db, message))
  // Whoever has the chat open sees it there.
  if (!isReading(service, to, from) && !systemMark.test(content)) notify(service, to, noticeOf(message))
}

const writings = createHook<StoredMessage>()

/** `onMessage(service, listener)`: for each new one. */
export const onMessage = writings.on

/** Keeps a message and tells its receiver. */
export function write(service: Service, from: SessionUser, to: SessionUser, written: Written): StoredMessage {
  const { db } = service
  const id = conversationId(from._id, to._id)
  const conversation = db.conversations.get(id) ?? newConversation(from._id, to._id)
  db.conversations.set(id, conversation)
  const at = nextTime(service, conversation)
  const message: StoredMessage = { ...written, _id: randomUUID(), from: from._id, to: to._id, at, status: 'sent' }
  conversation.messages.push(message)
  db.directMessages.set(message._id, message)
  if (!message.isHeld) arrive(service, message)
  writings.tell(service, message)
  return message
}

/** Lets a message go that was held back. It counts from now: apps ask for what is newer than their last one. */
export function release(service: Service, conversation: Conversation, message: StoredMessage): void {
  const { messages } = conversation
  messages.splice(messages.indexOf(message), 1)
  Object.assign(message, { isHeld: false, at: nextTime(service, conversation) })
  messages.push(message)
  arrive(service, message)
}

/** Friends, or no longer: told in the name of whoever made it so. */
export const writeOfFriendship = (service: Service, by: SessionUser, other: SessionUser, areFriends: boolean) =>
  write(service, by, other, {
    content: areFriends ? 'Artık arkadaşsınız 🎉\n__SYS__:friends' : 'Arkadaşlıktan çıkardı\n__SYS__:unfriended',
  })

function changeable({ clock, db }: Service, user: SessionUser, messageId: string): StoredMessage {
  const message = db.directMessages.get(messageId)
  if (!message || message.from !== user._id || message.gift || systemMark.test(message.content)) {
    return refuse('not_found', 'This is no message of theirs.')
  }
  return clock.now() - message.at < CHANGEABLE_MS ? message : refuse('too_old', 'This message is older than an hour.')
}

export function edit(service: Service, user: SessionUser, messageId: string, text: unknown): void {
  const message = changeable(service, user, messageId)
  if (message.isDeleted || message.kind) refuse('not_found', 'There are no words to change.')
  const blocked = refusalFor(service, message.from, message.to)
  if (blocked) refuse(blocked, 'You cannot write to this user.')
  message.content = ownWords(text)
  message.isEdited = true
  tell(service, message.to, 'chat_message_edited', { messageId, newContent: message.content })
}

export function recall(service: Service, user: SessionUser, messageId: string): void {
  const message = changeable(service, user, messageId)
  if (message.isDeleted) return
  Object.assign(message, { isDeleted: true, isRecallOpen: true, content: RECALLED, media: undefined })
  for (const id of [message.to, message.from]) tell(service, id, 'chat_message_deleted', { messageId })
}

/** Of those ids, the messages that are for this person. Apps name up to 500 again and again. */
const received = ({ db }: Service, { _id }: SessionUser, ids: unknown): StoredMessage[] =>
  (Array.isArray(ids) ? ids : []).flatMap((id) => {
    const message = db.directMessages.get(id)
    return message?.to === _id ? message : []
  })

export function noteDelivered(service: Service, user: SessionUser, ids: unknown): void {
  const fresh = received(service, user, ids).filter(({ status }) => status === 'sent')
  for (const message of fresh) message.status = 'delivered'
  for (const sender of new Set(fresh.map(({ from }) => from))) {
    const messageIds = fresh.filter(({ from }) => from === sender).map(({ _id }) => _id)
    tell(service, sender, 'chat_messages_delivered', { messageIds })
  }
}

export function noteRecalled(service: Service, user: SessionUser, ids: unknown): void {
  for (const message of received(service, user, ids)) message.isRecallOpen = false
}

function markRead({ vipSettings }: SessionUser, message: StoredMessage): void {
  message.status = 'read'
  message.isReadInSecret = vipSettings?.hideReadReceipts
}

/** Before their eyes while the chat is open. */
export function readOne(service: Service, user: SessionUser, messageId: string): void {
  const [message] = received(service, user, [messageId])
  if (!message || message.status === 'read') return
  markRead(user, message)
  if (!message.isReadInSecret) tell(service, message.from, 'chat_message_read', { messageId })
  const read = { readBy: user._id, conversationId: conversationId(message.from, message.to), messageIds: [messageId] }
  tell(service, user._id, 'conversation_messages_read', read)
}

export function readAll(service: Service, user: SessionUser, conversation: Conversation): void {
  const { _id } = user
  const unread = unreadIn(conversation, _id)
  if (unread.length === 0) return
  for (const message of unread) markRead(user, message)
  const read = { readBy: _id, conversationId: conversation._id, messageIds: unread.map((message) => message._id) }
  const hearers = user.vipSettings?.hideReadReceipts ? [_id] : conversation.people
  for (const id of hearers) tell(service, id, 'conversation_messages_read', read)
}
