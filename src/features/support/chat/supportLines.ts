import type { DirectMessage } from '@protocol/chat'
import type { SupportMessage } from '@protocol/support'
import { fieldsOf, textIn } from '@/core/records'
import { withTimes } from '@/features/chat/talk/history'
import type { ThreadMessage } from '@/features/chat/talk/messageList'
import { readMessages } from '@/features/chat/talk/messageRecords'

/** Who looks at a chat: whoever asks, or the staff. */
export type SupportSide = 'user' | 'staff'

/** What other messages don't have. */
const ownFields = ['code', 'faqId', 'link', 'linkLabel', 'feedback'] as const
type OwnFields = Partial<Pick<SupportMessage, (typeof ownFields)[number]>>

/** A line of a chat with support. `senderId` tells its side, `conversationId` its chat. */
export type SupportLine = ThreadMessage & OwnFields
type SupportRecord = DirectMessage & OwnFields

/** A line in the form that messages between people have. `key` names an own one that is under way. */
const inForm = (own: SupportSide, key?: string) => (record: unknown) => {
  const { _id, type, createdAt, readByStaff, readByUser } = fieldsOf(record)
  const senderId = textIn(record, 'from') ?? 'staff'
  const photo = textIn(record, 'imageUrl')
  const isOwn = senderId === own && type !== 'system'
  return {
    _id,
    conversationId: textIn(record, 'session'),
    senderId,
    messageType: type,
    content: textIn(record, 'text') ?? '',
    media: photo && { originalUrl: photo },
    status: (senderId === 'user' ? readByStaff : readByUser) === true ? 'read' : 'sent',
    sentAt: createdAt,
    // A question and its answer share one name. It is the question's.
    tempMessageId: isOwn ? (textIn(record, 'tempId') ?? key) : undefined,
    // What an update doesn't name stays as it is.
    ...Object.fromEntries(ownFields.flatMap((name) => entryOf(name, textIn(record, name)))),
  }
}

const entryOf = (name: string, value?: string) => (value ? [[name, value]] : [])

const listOf = (records: unknown): unknown[] => (Array.isArray(records) ? records : [])

/** What has just come, the oldest first. */
export const readNews = (records: unknown, own: SupportSide, now: number, key?: string): SupportRecord[] =>
  readMessages(listOf(records).map(inForm(own, key))).map((message) => ({
    ...message,
    sentAt: message.sentAt ?? new Date(now).toISOString(),
  }))

/** A page of what the server holds. It lists the newest first, here the oldest leads. */
export const readPage = (records: unknown, own: SupportSide): SupportRecord[] =>
  withTimes(readMessages(listOf(records).map(inForm(own)))).toReversed()
