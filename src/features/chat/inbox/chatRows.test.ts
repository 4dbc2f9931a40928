import { expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import { changeRows, type ListedChat, previewOf, type RowNews, timeTextOf, unreadOf } from './chatRows'

const t = i18n.bind('components')
const at = (minute: number) => new Date(Date.UTC(2026, 0, 1, 12, minute)).toISOString()
const row = (name: string, minute: number, unreadCount = 0): ListedChat => ({
  friend: { _id: name, username: name, isOnline: false },
  conversation: {
    _id: `with ${name}`,
    unreadCount,
    lastMessage: { content: `hi from ${name}`, timestamp: at(minute) },
  },
})
const friend: ListedChat = { friend: { _id: 'mert', username: 'mert' }, conversation: null }
const rows = [row('can', 9, 4), row('elif', 5), friend]

const message = (senderId: string, minute: number, recipientId = 'ayse'): RowNews => ({
  type: 'message',
  now: 0,
  message: {
    messageId: `${senderId} ${minute}`,
    conversationId: `with ${senderId === 'ayse' ? recipientId : senderId}`,
    senderId,
    senderUsername: senderId,
    recipientId,
    messageType: 'text',
    message: `new ${minute}`,
    timestamp: at(minute),
  },
})
const renamed = (news: RowNews): RowNews =>
  JSON.parse(JSON.stringify(news).replace('"message":"', '"content":"').replace('timestamp', 'sentAt'))
const read = (name: string, ...messageIds: string[]): RowNews => ({
  type: 'read',
  conversationId: `with ${name}`,
  messageIds,
})

const shown = (list: readonly ListedChat[]) =>
  list.map((one) =>
    [one.friend.username, previewOf(one, t), unreadOf(one) || '', one.friend.isOnline ? 'on' : ''].join(' ').trim(),
  )

const can = 'can hi from can 4'
const elif = 'elif hi from elif'
const mert = 'mert Start a conversation'

test.each<[string, RowNews[], string[]]>([
  ['a message leads its row to the top', [message('elif', 10)], ['elif new 10 1', can, mert]],
  ['the first message of a friend', [message('mert', 10)], ['mert new 10 1', can, elif]],
  ['a stranger gets a row', [message('deniz', 10)], ['deniz new 10 1 on', can, elif, mert]],
  ['an event that comes twice counts once', [message('elif', 10), message('elif', 10)], ['elif new 10 1', can, mert]],
  ['text and time under their other names', [renamed(message('elif', 10))], ['elif new 10 1', can, mert]],
  ['nor does one count that the list has counted', [message('can', 8)], [can, elif, mert]],
  ['a late one counts, below the newer text', [message('elif', 12), message('elif', 11)], ['elif new 12 2', can, mert]],
  ['a copy of an own message', [message('ayse', 10, 'elif')], ['elif new 10', can, mert]],
  ['an own message to a stranger makes no row', [message('ayse', 10, 'deniz')], [can, elif, mert]],
  ['read', [read('can')], ['can hi from can', elif, mert]],
  ['read before it arrives here', [read('elif', 'elif 10'), message('elif', 10)], [can, elif, mert]],
  ['marked as unread', [{ type: 'markedUnread', conversationId: 'with elif' }], [can, `${elif} 1`, mert]],
  ['marked as unread keeps a count', [{ type: 'markedUnread', conversationId: 'with can' }], [can, elif, mert]],
  ['deleted', [{ type: 'deleted', conversationId: 'with can' }], [elif, mert]],
  ['presence', [{ type: 'presence', userId: 'elif', isOnline: true }], [can, `${elif}  on`, mert]],
])('%s', (_name, news, expected) => {
  expect(shown(news.reduce((list, one) => changeRows(list, one, 'ayse'), rows as readonly ListedChat[]))).toEqual(
    expected,
  )
})

test.each<[unknown, string]>([
  ['Hello\nyou', 'Hello'],
  ['Artık arkadaşsınız 🎉\n__SYS__:friends', 'You are now friends 🎉 Try sending voice messages and photos!'],
  ['__SYS__:unfriended', 'You are no longer friends'],
  [{ damaged: true }, ''],
])('the preview of %j', (content, expected) => {
  const lastMessage = { content: content as string }
  expect(previewOf({ ...friend, conversation: { _id: '1', lastMessage } }, t)).toBe(expected)
})

// Hours and days stand there as the phone writes them.
test.each([
  [new Date(2026, 0, 5, 9, 1), /^now$/],
  [new Date(2026, 0, 5, 9, 0, 1), /^now$/],
  [new Date(2026, 0, 5, 8, 1), /^59m$/],
  [new Date(2026, 0, 5, 8, 0), /8:00/],
  [new Date(2026, 0, 4, 23, 59), /^Yesterday$/],
  [new Date(2026, 0, 3, 23, 59), /\b3\b/],
])('the time of a row, from %s', (time, expected) => {
  const conversation = { _id: '1', lastMessage: { timestamp: time.toISOString() } }
  expect(timeTextOf({ ...friend, conversation }, t, new Date(2026, 0, 5, 9).getTime())).toMatch(expected)
})
