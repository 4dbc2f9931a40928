import type { ConversationRow, IncomingMessage } from '@protocol/chat'
import { textIn } from '@/core/records'
import { serverNow } from '@/core/serverClock'
import { addDays, dateText, dayKey, hourText, msOf } from '@/core/times'
import type { TextKey, Translate } from '@/i18n/textTypes'
import { SYS_MARKER, sysKindOf } from '../messages/systemLine'

/** Somebody to write to, as the list of conversations shows them. */
export type ListedChat = ConversationRow & {
  /** The time of the last message when the server sent this row: its count holds all until then. */
  countedUntil?: number
  /** Messages that have been counted or read since. */
  known?: readonly string[]
}

export type RowNews =
  | { type: 'message'; message: IncomingMessage; now: number }
  | { type: 'presence'; userId: string; isOnline: boolean; lastActive?: string }
  /** By the user, on whatever device. */
  | { type: 'read'; conversationId: string; messageIds?: readonly string[] }
  | { type: 'markedUnread' | 'deleted'; conversationId: string }

/** What news change in the list of the user `me`. Rows in which nothing changes stay the same objects. */
export function changeRows(rows: readonly ListedChat[], news: RowNews, me: string): readonly ListedChat[] {
  switch (news.type) {
    case 'message':
      return receive(rows, news.message, news.now, me)
    case 'presence':
      return rows.map((row) => withPresence(row, news))
    case 'read':
      return rows.map((row) => (isConversation(row, news.conversationId) ? withRead(row, news.messageIds) : row))
    case 'markedUnread':
      return rows.map((row) => (isConversation(row, news.conversationId) && !unreadOf(row) ? withUnread(row, 1) : row))
    case 'deleted':
      return rows.filter((row) => !isConversation(row, news.conversationId))
  }
}

/** What the service calls a message without words. */
const wordless = new Map<string, TextKey<'components'>>([
  ['Image', 'chatDetail.photo'],
  ['Voice message', 'chatDetail.voiceMessagePlaceholder'],
  ['Video message', 'chatDetail.videoMessage'],
  ['This message was deleted', 'chatDetail.deletedLine'],
])

/** Nobody knows here whose doing it was. */
const toldOfFriendship = { friends: 'chatDetail.sysFriends', unfriended: 'chatDetail.sysUnfriended' }

/** What stands below the name: the first line of the last message. A shared room has its address in the others. */
export function previewOf({ conversation }: ListedChat, t: Translate<'components'>): string {
  if (!conversation?.lastMessage) return t('chatDetail.noMessages')
  const content = textIn(conversation.lastMessage, 'content') ?? ''
  const [line = ''] = content.replace(SYS_MARKER, '').trim().split('\n')
  const told = sysKindOf(content)
  if (told) return t.named(toldOfFriendship[told], line, 'tr')
  const key = wordless.get(line)
  return key ? t(key) : line
}

/** When the last message was written: "now", "5m", "14:05", "Yesterday", "Dec 5". '' without one. */
export function timeTextOf(row: ListedChat, t: Translate<'components'>, now = serverNow()): string {
  const time = timeOf(row)
  if (!time) return ''
  const minutes = Math.floor((now - time) / 60_000)
  if (minutes < 1) return t('chatDetail.now')
  if (minutes < 60) return t('common:time.minutes', { m: minutes })
  if (dayKey(time) === dayKey(now)) return hourText(time)
  if (dayKey(time) === addDays(dayKey(now), -1)) return t('common:time.yesterday')
  return dateText(time, 'MMM d')
}

export const unreadOf = ({ conversation }: ListedChat): number => Number(conversation?.unreadCount) || 0

const timeOf = ({ conversation }: ListedChat) => msOf(conversation?.lastMessage?.timestamp) || 0

const isConversation = ({ conversation }: ListedChat, id: string) => Boolean(id) && conversation?._id === id

/** What the message belongs to goes where its time puts it: to the top, unless it comes late. */
function receive(
  rows: readonly ListedChat[],
  message: IncomingMessage,
  now: number,
  me: string,
): readonly ListedChat[] {
  const { senderId, recipientId, conversationId } = message
  const isOwn = senderId === me
  const partnerId = isOwn ? recipientId : senderId
  const known = rows.find((row) => row.friend._id === partnerId || isConversation(row, conversationId))
  if (!known && (isOwn || !senderId || !conversationId)) return rows

  const changed = withMessage(known ?? rowOfStranger(message), message, now, isOwn)
  if (changed === known) return rows
  const others = rows.filter((row) => row !== known)
  const place = others.findIndex((row) => timeOf(row) <= timeOf(changed))
  return others.toSpliced(place < 0 ? others.length : place, 0, changed)
}

/** Each message counts once, also when its event comes twice, or later than a list that holds it. */
function withMessage(row: ListedChat, message: IncomingMessage, now: number, isOwn: boolean): ListedChat {
  const latest = timeOf(row)
  const { conversation, countedUntil = latest, known = [] } = row
  const time = msOf(message.timestamp ?? message.sentAt) || now
  if (time <= countedUntil || known.includes(message.messageId)) return row

  const lastMessage = { content: message.message ?? message.content, timestamp: new Date(time).toISOString() }
  return {
    ...row,
    countedUntil,
    known: [...known, message.messageId],
    hasConversation: true,
    status: 'existing',
    conversation: {
      _id: conversation?._id ?? message.conversationId,
      unreadCount: unreadOf(row) + (isOwn ? 0 : 1),
      lastMessage: time < latest ? conversation?.lastMessage : lastMessage,
    },
  }
}

const rowOfStranger = (message: IncomingMessage): ListedChat => ({
  friend: {
    _id: message.senderId,
    username: message.senderUsername,
    fullName: message.senderName,
    profilePicture: message.senderProfilePicture,
    isOnline: true,
  },
})

const withUnread = (row: ListedChat, unreadCount: number): ListedChat =>
  row.conversation ? { ...row, conversation: { ...row.conversation, unreadCount } } : row

/** News of reading may overtake the message: it doesn't count when it arrives. */
const withRead = (row: ListedChat, messageIds: readonly string[] | null | undefined): ListedChat => ({
  ...withUnread(row, 0),
  countedUntil: row.countedUntil ?? timeOf(row),
  known: [...(row.known ?? []), ...(messageIds ?? [])],
})

function withPresence(
  row: ListedChat,
  { userId, isOnline, lastActive }: Extract<RowNews, { type: 'presence' }>,
): ListedChat {
  const { friend } = row
  if (friend._id !== userId || friend.isOnline === isOnline) return row
  return { ...row, friend: { ...friend, isOnline, lastActive: lastActive ?? friend.lastActive } }
}
