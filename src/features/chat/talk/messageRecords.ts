import type { ChatServerEvents, DirectMessage, IncomingMessage, MessageStatus } from '@protocol/chat'
import { isRecord, textIn } from '@/core/records'
import { msOf } from '@/core/times'
import { isUnsent, type ThreadMessage } from './messageList'

const statuses: readonly unknown[] = ['failed', 'sending', 'sent', 'delivered', 'read'] satisfies MessageStatus[]

/** As a text, whatever form it came in. */
function timeIn(value: unknown): string | undefined {
  const ms = msOf(value as string)
  return Number.isNaN(ms) ? undefined : new Date(ms).toISOString()
}

/** Without a time that can be read it has just come: the top of the list is far away. */
const timeOr = (now: number, ...times: unknown[]) => times.find(timeIn) ?? new Date(now).toISOString()

/** A record from outside in the form that everybody here relies on; null when nobody could name it. */
function readMessage(record: unknown): DirectMessage | null {
  const id = textIn(record, '_id')
  if (!isRecord(record) || !id) return null
  const { status, media, giftData } = record
  return {
    ...record,
    _id: id,
    messageType: textIn(record, 'messageType') ?? 'text',
    content: textIn(record, 'content'),
    sentAt: timeIn(record.sentAt),
    media: isRecord(media) ? media : undefined,
    giftData: isRecord(giftData) ? giftData : undefined,
    status: statuses.includes(status) ? (status as MessageStatus) : 'sent',
  }
}

/** What of a list from outside can be shown. */
export const readMessages = (list: unknown): DirectMessage[] =>
  Array.isArray(list) ? list.flatMap((record) => readMessage(record) ?? []) : []

export function readReceived(event: IncomingMessage, now: number) {
  const { messageId, message, content, timestamp, sentAt, messageType, videoUrl, duration } = event
  return readMessage({
    _id: messageId,
    conversationId: event.conversationId,
    senderId: { _id: event.senderId, fullName: event.senderName, profilePicture: event.senderProfilePicture },
    recipientId: event.recipientId,
    content: message ?? content,
    messageType,
    giftData: event.giftData,
    media: messageType === 'video' ? { originalUrl: videoUrl, duration } : event.media,
    status: 'delivered',
    sentAt: timeOr(now, timestamp, sentAt),
    sequenceNumber: event.sequenceNumber ?? now,
  })
}

export function readReceivedOlder({ message }: ChatServerEvents['message_received'], now: number) {
  return readMessage({ ...message, status: 'delivered', sentAt: timeOr(now, message?.sentAt), sequenceNumber: now })
}

/** The server holds it, for all that is known. */
export const isStored = (message: ThreadMessage): boolean =>
  !isUnsent(message) && !message.unguessed && !message._id.startsWith('temp_')

/** A message as it is stored: what the server agreed to, without the marks of this visit. */
export function recordOf(message: ThreadMessage): DirectMessage & Pick<ThreadMessage, 'upload'> {
  const { key: _, before: _before, unguessed: _unguessed, ...record } = message.unguessed ?? message.before ?? message
  return isStored(message) ? { ...record, upload: undefined } : record
}
