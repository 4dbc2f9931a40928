import { expect, test } from 'vitest'
import type { ThreadMessage } from '../talk/messageList'
import { kindOf } from './kindOf'
import { extractRoomShare, roomShareText } from './roomShare'

test.each([
  ['a name with blanks, quotes, signs and emoji', 'Gece "Sohbeti" 100% & a=b 🎤', 'https://x.example/a b.webp?s=1&t=2'],
  ['a path of the service', 'Room', '/assets/covers/1.webp'],
  ['no cover', 'Room', undefined],
  ['a name with a marker of its own', '__ROOM__:elsewhere __SYS__:friends', undefined],
])('a shared room comes back: %s', (_case, name, cover) => {
  expect(extractRoomShare(roomShareText({ id: 'room_1-A', name, cover }))).toMatchObject({
    roomId: 'room_1-A',
    roomName: name,
  })
})

test('half an emoji at the end of a name keeps nobody from sharing the room', () => {
  const text = roomShareText({ id: 'room_1', name: 'Songs 🎤'.slice(0, -1) })
  expect(extractRoomShare(text)?.roomName).toBe('Songs ')
})

test.each([
  ['without a query the preview is the title', 'Come in\n__ROOM__:abcdef', 'Come in'],
  ['a broken name is ignored', 'Come\n__ROOM__:abcdef?name=%E0%A4&x=1', 'Come'],
  ['the first valid one wins', '__ROOM__:short __ROOM__:abcdef?name=A __ROOM__:ghijkl?name=B', 'A'],
])('%s', (_case, text, roomName) => expect(extractRoomShare(text)).toMatchObject({ roomId: 'abcdef', roomName }))

test.each<[string, Partial<ThreadMessage>, string]>([
  ['a marker at the very end', { content: 'Hello\n__SYS__:friends \n' }, 'system'],
  ['a marker with words behind it', { content: 'Hello __SYS__:friends and more' }, 'text'],
  ['a marker behind a shared room', { content: '__ROOM__:abcdef\n__SYS__:unfriended' }, 'system'],
  ['a room id that is too short', { content: '__ROOM__:abcde' }, 'text'],
  ['a recalled room', { content: '__ROOM__:abcdef', isDeleted: true }, 'recalled'],
  ['a text that is none', { content: { text: 'x' } as unknown as string }, 'empty'],
  ['a gift without its record', { messageType: 'gift', content: 'Sent 1x Rose' }, 'unknown'],
])('%s is drawn as its kind', (_case, message, kind) => {
  expect(kindOf({ messageType: 'text', ...message } as ThreadMessage)).toBe(kind)
})
