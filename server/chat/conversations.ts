import type { SessionUser } from '@protocol/auth'
import type { DirectMessage, IncomingMessage, MessageGift, MessageMedia } from '@protocol/chat'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'

/** A message as it is kept. Names and pictures are looked up when somebody asks. */
export type StoredMessage = {
  _id: string
  from: string
  to: string
  /** When it came, in ms. */
  at: number
  content: string
  gift?: MessageGift
  /** Of files. */
  kind?: 'image' | 'voice' | 'video'
  media?: MessageMedia
  /** An uploaded clip, of which its receiver hears nothing yet. */
  isHeld?: boolean
  /** What its sender's app calls it. */
  tempMessageId?: string
  status: 'sent' | 'delivered' | 'read'
  /** Its reader hides that. */
  isReadInSecret?: boolean
  isEdited?: boolean
  isDeleted?: boolean
  /** Recalled, and the receiver's phone may still hold the old text. */
  isRecallOpen?: boolean
}

export type Conversation = {
  _id: string
  people: readonly [string, string]
  /** The oldest first. No two have the same time: apps ask for what came before or after one. */
  messages: StoredMessage[]
  /** Who can only read here. */
  readerId?: string
  /** Who has emptied it for themselves, and until when. */
  cleared: Map<string, { until: number; isOffList: boolean }>
}

declare module '../core/db' {
  interface Db {
    /** By the ids of both people. */
    conversations: Map<string, Conversation>
    /** The same messages by their ids. */
    directMessages: Map<string, StoredMessage>
  }
}

export const conversationId = (one: string, other: string): string => [one, other].sort().join('-')

export const conversationBetween = ({ conversations }: Db, one: string, other: string): Conversation | undefined =>
  conversations.get(conversationId(one, other))

export const newConversation = (one: string, other: string): Conversation => ({
  _id: conversationId(one, other),
  people: [one, other],
  messages: [],
  cleared: new Map(),
})

/** One of the user's own. */
export function findConversation({ conversations }: Db, user: SessionUser, id: string): Conversation {
  const found = conversations.get(id)
  return found?.people.includes(user._id)
    ? found
    : refuse('CONVERSATION_NOT_FOUND', 'There is no such conversation.', 404)
}

export const conversationsOf = ({ conversations }: Db, userId: string): Conversation[] =>
  [...conversations.values()].filter(({ people }) => people.includes(userId))

export const partnerIn = ({ people: [one, other] }: Conversation, userId: string): string =>
  one === userId ? other : one

/** Whom somebody has written with. */
export const partnersOf = (db: Db, userId: string): string[] =>
  conversationsOf(db, userId).map((conversation) => partnerIn(conversation, userId))

/** What has reached somebody, and they haven't taken off their own side. */
export function messagesFor({ messages, cleared }: Conversation, userId: string): StoredMessage[] {
  const until = cleared.get(userId)?.until ?? 0
  return messages.filter(({ at, to, isHeld }) => at > until && !(isHeld && to === userId))
}

export const unreadIn = (conversation: Conversation, userId: string): StoredMessage[] =>
  messagesFor(conversation, userId).filter(({ to, status }) => to === userId && status !== 'read')

export const countUnread = (db: Db, userId: string): number =>
  conversationsOf(db, userId).reduce((sum, conversation) => sum + unreadIn(conversation, userId).length, 0)

const typeOf = ({ gift, kind }: StoredMessage) => (gift ? 'gift' : (kind ?? 'text'))

const timeText = (at: number) => new Date(at).toISOString()

export function recordFor({ people }: Db, viewerId: string, message: StoredMessage): DirectMessage {
  const { _id, from, to, at, content, gift, media, tempMessageId, status, isDeleted, isEdited } = message
  const side = (id: string) => {
    const { fullName, profilePicture } = people.get(id) ?? {}
    return { _id: id, fullName, profilePicture }
  }
  return {
    _id,
    conversationId: conversationId(from, to),
    senderId: side(from),
    recipientId: side(to),
    content,
    messageType: typeOf(message),
    giftData: gift,
    media,
    status: message.isReadInSecret && from === viewerId ? 'delivered' : status,
    sentAt: timeText(at),
    sequenceNumber: at,
    tempMessageId: from === viewerId ? tempMessageId : undefined,
    isDeleted,
    isEdited,
  }
}

/** The same as an event for the one it is for. */
export function newsOf({ people }: Db, message: StoredMessage): IncomingMessage {
  const { _id, from, to, at, content, gift, kind, media } = message
  const sender = people.get(from)
  return {
    messageId: _id,
    conversationId: conversationId(from, to),
    senderId: from,
    senderName: sender?.fullName,
    senderUsername: sender?.username,
    senderProfilePicture: sender?.profilePicture,
    recipientId: to,
    messageType: typeOf(message),
    message: content,
    giftData: gift,
    ...(kind === 'video' ? { videoUrl: media?.originalUrl, duration: media?.duration } : { media }),
    timestamp: timeText(at),
    sequenceNumber: at,
  }
}
