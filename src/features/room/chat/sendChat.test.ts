import { Keyboard } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { socketLifecycleEvents } from '@/core/buses'
import { toLine } from '@/features/visit/chat/chatLines'
import { chatTextStore, messagesStore } from '@/features/visit/chat/roomChat'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { minimizeRoom, useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { dialog } from '@/ui/sheets/dialog'
import { closeChatInput, mentionInChat, openChatInput, startReply } from './chatInput'
import { handleSendMessage, typeChatText } from './sendChat'
import './chatEvents.room'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const server = fakeRoomSocket()
const { socket } = server
/** Without the room, which is always the same. */
const sent = () => server.sent.map(([event, { roomId: _, ...data }]) => [event, data])

const question = toLine({ _id: 7, message: 'Nerede kaldın?', user: { _id: 'ayse', username: 'Ayşe' } }, [])

beforeEach(() => {
  vi.useFakeTimers()
  server.beginVisit()
  useRoomVisit.setState({ activeRoomId: 'room', isMinimized: false })
  useRoom.setState({ phase: 'joined', me: { id: 'can', isInvisible: false } })
})
afterEach(() => {
  server.endVisit()
  vi.useRealTimers()
})

test('the server hears when somebody begins to type, pauses and sends', () => {
  typeChatText('mer')
  vi.advanceTimersByTime(1999)
  typeChatText('merhaba')
  vi.advanceTimersByTime(2000)
  typeChatText(' merhaba! ')
  handleSendMessage()
  vi.advanceTimersByTime(5000)
  expect(sent()).toEqual([
    ['voice:typing', {}],
    ['voice:stop_typing', {}],
    ['voice:typing', {}],
    ['voice:send_message', { message: 'merhaba!', type: 'text' }],
    ['voice:stop_typing', {}],
  ])
  expect(chatTextStore.get()).toBe('')
})

test.each<[string, () => void, title?: string]>([
  ['blanks', () => chatTextStore.set('  ')],
  ['a name before a full field', () => mentionInChat('x'.repeat(500))],
  ['no connection', () => Object.assign(socket, { connected: false }), 'Connection Error'],
  ['a locked chat', () => useRoom.setState({ settings: { isChatLocked: true } }), 'Chat Locked'],
])('%s: nothing is sent, nothing is lost', (_name, hinder, title) => {
  const notice = vi.spyOn(dialog, 'tell').mockResolvedValue()
  chatTextStore.set('geldim')
  startReply(question)
  hinder()
  const typed = chatTextStore.get()
  handleSendMessage()
  expect(sent()).toEqual([])
  expect(notice.mock.calls.map(([{ title }]) => title)).toEqual(title ? [title] : [])
  expect(chatTextStore.get()).toBe(typed)
  expect(useRoom.getState().chat.replyingTo).toEqual({ messageId: '7', name: 'Ayşe', text: 'Nerede kaldın?' })
})

test('the field closes when the room becomes a bubble, and keeps what was typed', () => {
  vi.spyOn(Keyboard, 'dismiss').mockReturnValue()
  useRoomVisit.setState({ isRoomActive: true })
  openChatInput()
  chatTextStore.set('geldim')
  minimizeRoom()
  expect([useRoom.getState().chat.isInputOpen, chatTextStore.get()]).toEqual([false, 'geldim'])
})

test('in a locked chat those on seats write, and answer a line', () => {
  useRoom.setState({ settings: { isChatLocked: true }, mySeat: 5 })
  startReply(question)
  chatTextStore.set('geldim')
  handleSendMessage()
  expect(sent()[0]).toEqual(['voice:send_message', { message: 'geldim', type: 'text', replyTo: '7' }])
  expect(useRoom.getState().chat.replyingTo).toBeNull()
})

test('what the server refuses for being too fast stands in an open, empty field again, with its reply', () => {
  vi.spyOn(Keyboard, 'dismiss').mockReturnValue()
  const slowDown = () => server.tell('voice:rate_limited', { event: 'voice:send_message', retryAfterMs: 900 })
  const send = (text: string) => {
    startReply(question)
    chatTextStore.set(text)
    handleSendMessage()
  }
  const field = () => [chatTextStore.get(), useRoom.getState().chat.replyingTo?.messageId]

  send('bir')
  closeChatInput()
  slowDown()
  vi.advanceTimersByTime(1000)
  expect([...field(), useRoom.getState().chat.isInputOpen]).toEqual(['bir', '7', true])
  slowDown()
  expect(field()).toEqual(['bir', '7'])

  send('iki')
  chatTextStore.set('üç')
  slowDown()
  expect(field()).toEqual(['üç', undefined])

  // This one went through, and makes place.
  send('dört')
  server.tell('voice:message_received', { message: { _id: 9, message: 'dört', user: { _id: 'can' } } })
  slowDown()
  expect(field()).toEqual(['iki', '7'])

  for (const text of ['beş', 'altı', 'yedi']) send(text)
  for (let i = 0; i < 3; i++) slowDown()
  expect(field()).toEqual(['yedi', '7'])
  send('yedi')
  server.tell('voice:message_received', { message: { _id: 10, message: 'yedi', user: { _id: 'can' } } })
  expect(field()).toEqual(['beş altı', '7'])
})

const own = (message: string, _id?: string) => ({ _id, message, user: { _id: 'can' } })
test.each<[string, object[], string]>([
  ['never arrived', [own('dün')], 'geldim nasılsınız'],
  ['arrived in part', [own('geldim')], 'nasılsınız'],
  ['arrived', [own('geldim'), own('nasılsınız')], ''],
  ['were said before, too', [own('geldim'), own('nasılsınız'), own('evet', '7')], 'geldim nasılsınız'],
])('words that were cut off and %s: the field after the break', (_how, messages, typed) => {
  server.tell('voice:message_received', { message: own('evet', '7') })
  for (const text of ['geldim', 'nasılsınız']) {
    chatTextStore.set(text)
    handleSendMessage()
  }
  // Asked for before the line broke.
  server.tell('voice:messages_history', { messages: [own('evet', '7')] })
  expect(chatTextStore.get()).toBe('')
  socketLifecycleEvents.emit('SOCKET_DISCONNECTED', { reason: 'transport close' })
  // Whoever writes on keeps the field, until that has been said.
  chatTextStore.set('orada mısınız')
  server.tell('voice:messages_history', { messages })
  expect(chatTextStore.get()).toBe('orada mısınız')
  handleSendMessage()
  server.tell('voice:message_received', { message: own('orada mısınız') })
  expect(chatTextStore.get()).toBe(typed)
})

test.each<[string, object, string]>([
  ['with a masked word', own('g****m', '8'), ''],
  ['not, but an earlier one again', own('evet', '7'), 'geldim'],
  ['not, but a flying one', { ...own('uç', '8'), flying: true }, 'geldim'],
  ['not, but a picture', { ...own('', '8'), type: 'image', image: { url: 'x.webp' } }, 'geldim'],
])('a line arrives %s: the field after a later break', (_how, message, typed) => {
  server.tell('voice:message_received', { message: own('evet', '7') })
  chatTextStore.set('geldim')
  handleSendMessage()
  server.tell('voice:message_received', { message })
  socketLifecycleEvents.emit('SOCKET_DISCONNECTED', { reason: 'transport close' })
  server.tell('voice:messages_history', { messages: [own('evet', '7'), message] })
  expect(chatTextStore.get()).toBe(typed)
})

test('a message that comes twice shows once and is reported, and bad ones stop nothing', () => {
  const hear = (event: string, data: unknown) => server.tell(event, data)
  hear('voice:message_received', { message: { _id: 7, message: 'bir' } })
  hear('voice:message_received', { message: { _id: 7, message: 'bir' } })
  hear('voice:messages_history', { messages: 'none' })
  hear('voice:message_deleted', {})
  // Older servers send the bare record.
  hear('voice:message_received', { _id: 8, message: 'iki' })
  expect(messagesStore.get()).toMatchObject([{ text: 'bir' }, { text: 'iki' }])
  expect(sent()).toEqual([['client:dup_report', { messageId: '7' }]])
  hear('voice:message_deleted', { messageId: 7 })
  expect(messagesStore.get()).toHaveLength(1)
})
