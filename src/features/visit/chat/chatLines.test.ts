import type { RoomChatRecord } from '@protocol/roomChat'
import { expect, test, vi } from 'vitest'
import { buildMember } from '../people/roomPeople'
import type { RoomMember } from '../roomTypes'
import { useRoom } from '../useRoom'
import { appendLine, historyLines, toLine, withoutLine } from './chatLines'
import type { NamingWords, RoomChatMessage, UserLine } from './chatTypes'
import { maskLines } from './maskLines'
import { mutedPeople } from './mutedPeople'
import { messagesStore } from './roomChat'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const nobody = { id: '', isInvisible: false }
const memberOf = (user: object) => buildMember(user, 'listener', nobody) as RoomMember
const can = { _id: 'can', username: 'Can', equippedFrameUrl: 'ring.webp', vipLevel: 3, age: 27 }
const leyla = {
  _id: 'leyla',
  username: 'Leyla',
  profilePicture: 'leyla.webp',
  vipLevel: 7,
  badges: ['a.webp'],
  age: 30,
}
/** The room knows that she hides; her messages don't say so. */
const members = [memberOf(can), memberOf({ ...leyla, isInvisible: true, hiddenId: 48213 })]

const nothing = { vipLevel: 0, badges: undefined, equippedNickEffect: null, equippedFrameUrl: null, age: null }
const hidden = { ...nothing, username: 'Hidden User 48213', isInvisible: true, businessRoles: [] }

test.each<[string, unknown, object, isLive?: boolean]>([
  [
    'a live message: the room adds what it knows of the sender',
    { _id: 1007, message: 'Selam', user: { _id: 'can', username: 'Can' }, equippedNickEffect: 'legendary' },
    { id: 1007, messageId: '1007', senderId: 'can', vipLevel: 3, age: 27, equippedNickEffect: 'legendary' },
    true,
  ],
  [
    'an old message: the sender as they were, but for the frame',
    { _id: 'a', message: 'Selam', user: { _id: 'can', username: 'Can' }, equippedNickEffect: 'legendary' },
    { vipLevel: 0, age: null, equippedFrameUrl: 'ring.webp', equippedNickEffect: undefined },
  ],
  ['a sender beside the user', { message: 'Selam', userId: 'can' }, { senderId: 'can', username: 'User' }, true],
  ['a live message of somebody who hides', { _id: 'a', message: 'Pst', user: leyla }, hidden, true],
  ['an old message of somebody who hides', { _id: 'a', message: 'Pst', user: leyla }, hidden],
  [
    'somebody who hides by their own record',
    { message: 'Pst', user: { ...can, vipSettings: { isInvisible: true }, hiddenId: 48213 } },
    hidden,
  ],
  [
    'badges in all their forms',
    { user: { badges: ['a.webp', { imageUrl: 'b.webp' }, { url: 'c.webp' }, '', null] } },
    { badges: ['a.webp', 'b.webp', 'c.webp'] },
  ],
  [
    'a picture',
    { type: 'image', image: { url: 'x.webp', width: '300', height: 'tall' } },
    { image: { url: 'x.webp', width: 300, height: 0 } },
  ],
  ['a picture without an address', { type: 'image', image: { url: '' } }, { type: 'message', image: null }],
  [
    'a gift',
    { _id: 'g', type: 'gift', giftInfo: { quantity: 7 } },
    { type: 'gift', text: '', giftInfo: { quantity: 7 } },
  ],
  ['a gift of nothing', { type: 'gift', message: 'Gül' }, { type: 'message', text: 'Gül' }],
  [
    'a gift with a name for each language and no address',
    { type: 'gift', giftInfo: { senderName: {}, giftName: { tr: 'Gül', en: 'Rose' }, quantity: 'x', imageUrl: 7 } },
    { giftInfo: { senderName: '', recipientName: '', giftName: 'Rose', quantity: 1, imageUrl: undefined } },
  ],
  [
    'addresses that are none',
    { user: { equippedFrameUrl: 7, equippedNickEffect: {} }, bubble: { imageUrl: {} } },
    { equippedFrameUrl: null, equippedNickEffect: null, bubble: null },
    true,
  ],
  [
    'nothing but nonsense',
    { message: {}, user: 'can', replyTo: { name: [] }, bubble: 'x', image: null, type: 7 },
    { type: 'message', text: '', senderId: '', username: 'User', replyTo: { name: '', text: '' }, bubble: null },
  ],
])('%s', (_name, record, line, isLive) => expect(toLine(record as RoomChatRecord, members, isLive)).toMatchObject(line))

const line = (id: number): RoomChatMessage => toLine({ _id: id, message: `${id}` }, [])
const ids = (lines: readonly RoomChatMessage[]) => lines.map(({ id }) => id)

test('rockets of one room share a line, the newest', () => {
  const rocket = (roomId: string, level: number): RoomChatMessage => ({
    ...{ id: level, type: 'rocket', text: '' },
    rocketInfo: { roomId, level, launcherName: null, hostName: null },
  })
  const lines = [rocket('a', 1), rocket('b', 2), rocket('a', 3)].reduce(appendLine, [] as readonly RoomChatMessage[])
  expect(ids(lines)).toEqual([2, 3])
})

test('each line stands there once', () => {
  const lines = historyLines([null, 'x', { _id: 1 }, { _id: 2 }, { _id: 3 }], [])
  expect(appendLine(lines, line(2))).toBe(lines)
  expect(ids(appendLine(lines, line(4)))).toEqual([1, 2, 3, 4])
  expect(ids(withoutLine(lines, '2'))).toEqual([1, 3])
})

const isDigit = (letter: string) => letter >= '0' && letter <= '9'

/** Digits are dice, "m" is somebody muted. What stands in capitals stays for now, and "Z" did until a moment ago. */
function lineOf(letter: string): RoomChatMessage {
  const id = letter
  if (isDigit(letter)) return { id, type: 'dice', text: '', senderId: 'can', diceInfo: { name: 'Can', face: 1 } }
  const said = toLine({ _id: id, user: { _id: letter === 'm' ? 'muted' : 'can' } }, []) as UserLine
  return letter === letter.toUpperCase() ? { ...said, staysUntil: letter === 'Z' ? 1 : Date.now() + 5000 } : said
}

test.each<[string, came: string, stay: string]>([
  ['ten lines', 'abcdefghijkl', 'cdefghijkl'],
  ['dice after words', 'abcdefgh12345', 'bcdefgh345'],
  ['dice alone', '0123456789a', '123456789a'],
  ['dice before a flood', '123abcdefghijk', 'bcdefghijk'],
  ['own words in a flood', 'aBcdefghijklno', 'Bfghijklno'],
  ['own words, a little later', 'aZcdefghijklno', 'efghijklno'],
  ['an own flood', 'ABCDEFGHIJKL', 'CDEFGHIJKL'],
  ['somebody muted in a flood', 'amm1mmmmmmmmmbc', 'a1bc'],
])('%s', async (_name, came, stay) => {
  useRoom.setState({ me: { id: 'ayse', isInvisible: false } })
  await mutedPeople.set({ ayse: ['muted'] })
  const lines = [...came].map(lineOf)
  const shown = () => ids(messagesStore.get()).join('')

  messagesStore.set([])
  for (const next of lines) messagesStore.set((all) => appendLine(all, next))
  expect(shown()).toBe(stay)
  messagesStore.set(lines)
  expect(shown(), 'as a history').toBe(stay)
})

test('whoever is called like a word of ours hides alone', () => {
  const joined = (name: string): NamingWords => [{ name }, ' joined the room']
  const line = (name: string): RoomChatMessage => ({ id: name, type: 'system', words: joined(name), username: name })
  const hidden = { id: 'x', name: 'Hidden User 48213', avatar: '', formerName: 'room' }
  expect(maskLines([line('Can'), line('room')], [hidden])).toEqual([
    line('Can'),
    { ...line('room'), words: joined(hidden.name), username: hidden.name },
  ])
})
