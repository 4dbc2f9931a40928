import type { DirectMessage } from '@protocol/chat'
import type { RouteData } from '@protocol/routes'
import { getUserId } from '@protocol/rules/roomRoles'
import { fieldsOf, textIn } from '@/core/records'
import { withTimes } from '@/features/chat/talk/history'
import { type ThreadMessage, type ThreadNews, timeOf } from '@/features/chat/talk/messageList'
import { readMessages } from '@/features/chat/talk/messageRecords'

/** Anything else could lead to files of this phone. */
const isWebAddress = (address: string) => /^(https?:\/\/|\/assets\/)/i.test(address)

/** A family's message in the form that those between two people have. */
const inForm = (ownId: string) => (record: unknown) => {
  const { _id, user, message, createdAt } = fieldsOf(record)
  const photo = textIn(record, 'type') === 'image' ? textIn(record, 'imageUrl') : undefined
  return {
    _id,
    senderId: user,
    messageType: photo ? 'image' : 'text',
    content: message,
    media: photo && { originalUrl: isWebAddress(photo) ? photo : undefined },
    sentAt: createdAt,
    // Anybody could use the name of an own message, and would take its place.
    tempMessageId: getUserId(user) === ownId ? textIn(record, 'tempId') : undefined,
  }
}

/** One that has just come; undefined when nobody could name it. */
export function readFamilyMessage(event: unknown, ownId: string, now: number): DirectMessage | undefined {
  const [message] = readMessages([inForm(ownId)(event)])
  return message && { ...message, sentAt: message.sentAt ?? new Date(now).toISOString() }
}

export type FamilyPage = { messages: readonly DirectMessage[]; hasMore: boolean }

/** The oldest first. */
export function readFamilyPage(data: RouteData<'GET /family/chat/history'>, ownId: string): FamilyPage {
  const { messages, hasMore } = fieldsOf(data)
  const records = Array.isArray(messages) ? messages.map(inForm(ownId)) : []
  return { messages: withTimes(readMessages(records)).toReversed(), hasMore: hasMore === true }
}

/**
 * What the newest page says of a list. `stored` is what the list had of the server when the page was asked for, and up
 * to `wholeUpTo` nothing was missing between them.
 */
export function newsOfNewest(
  { messages, hasMore }: FamilyPage,
  stored: readonly ThreadMessage[],
  wholeUpTo: number,
): ThreadNews[] {
  const [first] = messages
  const from = hasMore && first ? timeOf(first) : 0
  const ids = new Set(messages.map(({ _id }) => _id))
  const deleted = stored.filter((message) => timeOf(message) >= from && !message.isDeleted && !ids.has(message._id))
  return [
    ...(from > wholeUpTo ? [{ type: 'cut', before: from } as const] : []),
    { type: 'history', messages },
    { type: 'recalled', ids: deleted.map(({ _id }) => _id) },
  ]
}
