import type { RoomChatRecord } from '@protocol/roomChat'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apiClient } from '@/core/calls/apiClient'
import { applyChange } from '@/features/visit/applyChange'
import { toLine } from '@/features/visit/chat/chatLines'
import type { RoomChatMessage } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { loadRoom } from '@/features/visit/loadRoom'
import { enterRoom, exitRoomAtOnce } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { startReply } from '../chat/chatInput'
import { addContribution } from '../page/topSenders'
import '../media/video/videoState'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('react-native', () => ({ Keyboard: {}, AppState: { addEventListener() {} } }))

const ayse = { _id: 'ayse', username: 'Ayşe' }
const can = { _id: 'u1', username: 'Can', profilePicture: 'can.webp', vipLevel: 7, equippedFrameUrl: 'ring.webp' }
const hiddenCan = { _id: 'u1', vipSettings: { isInvisible: true }, hiddenId: 40682 }

/** What the server answers when the room is loaded. */
let people: { user: object }[]

beforeEach(async () => {
  vi.stubGlobal('localStorage', { getItem: () => null, setItem() {} })
  people = [{ user: ayse }, { user: can }]
  vi.spyOn(apiClient, 'request').mockImplementation(async () => {
    const room = { _id: 'r1', roomName: 'Gece', maxSeats: 2 }
    const seats = people.map((person, i) => ({ ...person, seatNumber: i + 1 }))
    return { status: 200, headers: {}, data: { success: true, data: { user: ayse, room, seats, members: people } } }
  })
  await enterRoom('r1')
  await loadRoom()
})
afterEach(exitRoomAtOnce)

const say = (record: RoomChatRecord) => messagesStore.set((lines) => [...lines, toLine(record, [], true)])

test.each<[string, () => unknown]>([
  [
    'goes and comes back hidden',
    () => {
      applyChange('room:user_left', { userId: 'u1' })
      applyChange('room:user_joined', { anonymousJoin: true, hiddenUser: { userId: 'u1', hiddenId: 40682 } })
    },
  ],
  ['sits down hidden', () => applyChange('room:seat_taken', { seatNumber: 2, user: hiddenCan })],
  [
    'hides in the next load',
    () => {
      people = [{ user: ayse }, { user: hiddenCan }]
      return loadRoom()
    },
  ],
])('nothing in the room names somebody who %s', async (_name, hide) => {
  say({ _id: 1, message: 'Selam', user: can, bubble: { imageUrl: 'can-gold.webp' } })
  say({ _id: 2, message: 'Aynen', user: ayse, replyTo: { name: 'Can', text: 'Selam' } })
  say({ _id: 3, type: 'gift', giftInfo: { senderName: 'Can', recipientName: 'Ayşe', giftName: 'Rose' } })
  addSystemMessage([{ name: 'Can' }, ' joined the room'], { senderId: 'u1', username: 'Can' })
  addContribution({ senderId: 'u1', senderName: 'Can', senderAvatar: 'can.webp', amount: 10 })
  startReply(messagesStore.get()[0] as RoomChatMessage)
  useRoom.setState({ videoQueue: [{ id: '1', vid: 'a', byNick: 'Can' }] })
  const everything = () => JSON.stringify([useRoom.getState(), messagesStore.get()])
  expect(everything()).toMatch(/can-gold/)

  await hide()
  // A late gift may still tell the name.
  say({ _id: 4, type: 'gift', giftInfo: { senderName: 'Ayşe', recipientName: 'Can', giftName: 'Rose' } })

  const { members, seats, senders, chat, hidden, videoQueue } = useRoom.getState()
  expect(JSON.stringify([members, seats, senders, chat, videoQueue, messagesStore.get()])).not.toMatch(
    /\bCan\b|can\.webp|can-gold|ring/,
  )
  expect(hidden).toMatchObject([{ id: 'u1', name: 'Hidden User 40682' }])
  expect(messagesStore.get()).toMatchObject([
    { username: 'Hidden User 40682', text: 'Selam', bubble: null },
    { username: 'Ayşe', replyTo: { name: 'Hidden User 40682', text: 'Selam' } },
    { giftInfo: { senderName: 'Hidden User', recipientName: 'Ayşe' } },
    { words: [{ name: 'Hidden User 40682' }, ' joined the room'], isInvisible: true, hiddenId: '40682' },
    { giftInfo: { senderName: 'Ayşe', recipientName: 'Hidden User' } },
  ])
})
