import { ApiError } from '@protocol/apiError'
import type { DirectMessage } from '@protocol/chat'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents, socketLifecycleEvents } from '@/core/buses'
import { type UploadFields, type UploadOptions, upload } from '@/core/calls/upload'
import type { AppSocket } from '@/core/connection/socket'
import { draftText } from '@/core/keptForSession'
import { kv } from '@/platform/storage/kv'
import { dialog } from '@/ui/sheets/dialog'
import * as chatApi from '../chatApi'
import { openConversation } from '../talk/conversation'
import type { ThreadMessage } from '../talk/messageList'
import { draftPlace } from '../talk/talk'
import { copyOf } from './ownCopies'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/core/calls/upload', () => ({ upload: vi.fn() }))
vi.mock('../chatApi', { spy: true })

type Request = {
  fields: UploadFields
  options: UploadOptions
  answer: (data: unknown) => void
  fail: (error: unknown) => void
}

/** What went out: tests answer by hand. And what the server's history holds. */
let requests: Request[]
let held: DirectMessage[]

const photos = (...names: string[]) =>
  names.map((name) => ({ file: { uri: `blob:${name}`, name: `${name}.jpg`, type: 'image/jpeg' } }))
const stored = (...ids: string[]) => ({
  conversationId: 'c',
  messages: ids.map((_id) => ({ _id, content: _id, media: { thumbnailUrl: `/${_id}` } })),
})
const lost = new ApiError('timeout', '')
const refused = new ApiError('refused', 'No.')
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
const notices = () => vi.mocked(dialog.tell).mock.calls.map(([{ message }]) => message)

/** A line on which the server hears, or one that has died without anybody noticing: then it lasts until it is closed. */
function lineOf(id: string, { connected = true, isDead = false } = {}) {
  const emit = vi.fn((event: string, _data: object, answer?: () => void) => {
    if (event === 'authenticate' && !isDead) answer?.()
  })
  const line = { id, connected, on() {}, off() {}, emit, io: { engine: { close: () => (line.connected = false) } } }
  return line as unknown as AppSocket
}

/** Opens the chat with somebody, as a page does. */
async function open(partnerId = 'can') {
  const { conversation, close } = openConversation(partnerId)
  conversation.connect(lineOf('1'))
  await pass()
  const messages = () => conversation.state.get().thread.messages
  return {
    ...conversation,
    close,
    message: (index: number) => messages()[index] as ThreadMessage,
    shown: () => messages().map(({ _id, media, status }) => `${_id.slice(0, 8)} ${media?.thumbnailUrl} ${status}`),
  }
}

beforeEach(() => {
  vi.useFakeTimers({ now: Date.UTC(2026, 0, 1, 12) })
  requests = []
  held = []
  vi.mocked(upload).mockImplementation((_route, _params, fields, options = {}) => {
    return new Promise((answer, fail) => requests.push({ fields, options, answer: answer as never, fail }))
  })
  const saved = new Map([['user', JSON.stringify({ _id: 'ayse' })]])
  vi.spyOn(kv, 'get').mockImplementation(async (key) => saved.get(key) ?? null)
  vi.spyOn(kv, 'set').mockImplementation(async (pairs) => {
    for (const [key, value] of Object.entries(pairs)) saved.set(key, value)
  })
  vi.spyOn(dialog, 'tell').mockResolvedValue()
  vi.spyOn(URL, 'revokeObjectURL').mockReturnValue()
  vi.mocked(chatApi.markConversationAsRead).mockResolvedValue(undefined)
  vi.mocked(chatApi.getConversations).mockResolvedValue({
    conversations: [{ friend: { _id: 'can' }, hasConversation: true, conversation: { _id: 'c' } }],
  })
  vi.mocked(chatApi.getConversationMessages).mockImplementation(async (_id, { after = '' } = {}) => ({
    messages: held.filter(({ sentAt = '' }) => sentAt > after).toReversed(),
  }))
})
afterEach(() => {
  authEvents.emit('AUTH_LOGOUT')
  vi.useRealTimers()
})

test.each<[string, (request: Request) => void, string[], string[]]>([
  ['arrive', ({ answer }) => answer(stored('1', '2')), ['1 /1 delivered', '2 /2 delivered'], []],
  ['are refused', ({ fail }) => fail(refused), [], ['Failed to upload images. Please try again.']],
  [
    'get no answer',
    ({ fail }) => fail(lost),
    ['temp_img blob:a failed', 'temp_img blob:b failed'],
    ['Failed to send images. Please try again.'],
  ],
  [
    'are missing in the answer',
    ({ answer }) => answer({}),
    ['temp_img blob:a failed', 'temp_img blob:b failed'],
    ['Failed to send images. Please try again.'],
  ],
  [
    'a proxy finds too large',
    ({ fail }) => fail(new ApiError('network', '', { error: 'TOO_LARGE' })),
    ['temp_img blob:a failed', 'temp_img blob:b failed'],
    ['This file is too large.'],
  ],
  ['arrive in part', ({ answer }) => answer(stored('1')), ['1 /1 delivered', 'temp_img blob:b failed'], []],
])('photos that %s', async (_name, settle, expected, said) => {
  const chat = await open()
  const sending = chat.sendMedia('image', photos('a', 'b'), ' gezi ')
  await pass()
  expect(chat.shown()).toEqual(['temp_img blob:a sending', 'temp_img blob:b sending'])
  expect(requests.map(({ fields }) => fields)).toEqual([
    { recipientId: 'can', messageText: 'gezi', images: photos('a', 'b').map(({ file }) => file) },
  ])

  settle(requests[0] as Request)
  expect(await sending).toBe(expected.some((one) => one.endsWith('delivered')))
  expect(chat.shown()).toEqual(expected)
  expect(notices()).toEqual(said)
  // What still stands in the chat keeps its words itself.
  expect(draftText(draftPlace('can')).get()).toBe(expected.length > 0 ? '' : 'gezi')
})

test('words show below the last photo at once, and return to the field when it is deleted', async () => {
  const chat = await open()
  chat.sendMedia('image', photos('a', 'b'), 'gezi')
  await pass()
  expect([0, 1].map((i) => chat.message(i).content)).toEqual(['Image', 'gezi'])
  requests[0]?.fail(lost)
  await pass()
  const field = draftText(draftPlace('can'))
  field.set('more')
  chat.drop(chat.message(0))
  expect(field.get()).toBe('more')
  chat.drop(chat.message(0))
  expect(field.get()).toBe('gezi\nmore')
})

test('photos without an answer go out once more, and then only what is missing', async () => {
  const chat = await open()
  chat.sendMedia('image', photos('a', 'b'))
  await pass()
  requests[0]?.fail(lost)
  await pass(600_000)
  chat.retry(chat.message(1))
  await pass()
  expect(requests[1]?.fields).toEqual(requests[0]?.fields)

  requests[1]?.answer(stored('1'))
  await pass()
  chat.retry(chat.message(1))
  await pass()
  expect(requests[2]?.fields.images).toEqual([photos('b')[0]?.file])
})

test('photos that the history turns out to have are neither shown nor sent a second time', async () => {
  const chat = await open()
  chat.sendMedia('image', photos('a', 'b'))
  await pass()
  held = ['1', '2'].map((_id, i) => ({
    ...{ _id, senderId: 'ayse', messageType: 'image', status: 'sent', content: 'Image' },
    sentAt: new Date(Date.now() + i).toISOString(),
    media: { thumbnailUrl: `/${_id}` },
  }))
  await chat.catchUp()
  const keys = [0, 1].map((i) => copyOf(chat.message(i).key))
  expect(keys).toEqual(['blob:a', 'blob:b'])
  requests[0]?.fail(lost)
  await pass()
  expect([chat.shown(), notices()]).toEqual([['1 /1 delivered', '2 /2 delivered'], []])
})

test('a first photo whose answer got lost is found, though a later text has been answered', async () => {
  const chat = await open()
  const line = lineOf('2')
  chat.connect(line)
  chat.sendMedia('image', photos('a'))
  await pass(1000)
  const photo = { _id: '1', senderId: 'ayse', messageType: 'image', media: { thumbnailUrl: '/1' } }
  held = [{ ...photo, status: 'sent', sentAt: new Date().toISOString() }]
  await pass(1000)
  chat.send('selam')
  await pass()
  const answer = vi.mocked(line.emit).mock.lastCall?.at(-1) as unknown as (data: object) => void
  answer({ success: true, messageId: '2', conversationId: 'c' })
  await chat.catchUp()
  expect(chat.shown()).toEqual(['1 /1 delivered', '2 undefined sent'])
})

test('uploads end where they began, whatever page shows by then, and each in its own photos', async () => {
  const chat = await open()
  chat.sendMedia('image', photos('a'))
  chat.sendMedia('image', photos('b'))
  await pass()
  chat.close()
  const other = await open('deniz')
  requests[1]?.answer(stored('2'))
  await pass()
  expect(other.shown()).toEqual([])
  const again = await open()
  expect(again.shown()).toEqual(['temp_img blob:a sending', '2 /2 delivered'])
  requests[0]?.answer(stored('1'))
  await pass()
  expect(again.shown()).toEqual(['1 /1 delivered', '2 /2 delivered'])

  again.close()
  expect(vi.mocked(URL.revokeObjectURL).mock.calls.flat().sort()).toEqual(['blob:a', 'blob:b'])
})

test.each([
  ['is gone', 'open'],
  ['is gone', 'closed'],
  ['is dead', 'open'],
  ['is dead', 'closed'],
])('a clip that arrives while the line %s is told on the next one, its page %s', async (line, page) => {
  const chat = await open()
  chat.sendMedia('voice', [{ file: { uri: 'blob:a', name: 'a.m4a', type: 'audio/m4a' }, duration: 7 }])
  await pass()
  const old = lineOf('2', { connected: line === 'is dead', isDead: true })
  chat.connect(old, old.connected)
  await pass()
  if (page === 'closed') chat.close()
  requests[0]?.answer({ conversationId: 'c', message: { _id: '1', media: { compressedUrl: '/1', duration: 7 } } })
  await pass(10_000)
  expect([old.connected, chat.message(0).status]).toEqual([false, 'sending'])

  held = [{ _id: '1', senderId: 'ayse', messageType: 'voice', status: 'sent', sentAt: new Date().toISOString() }]
  Object.assign(old, { id: '3', connected: true, emit: lineOf('3').emit })
  if (page === 'open') chat.connect(old)
  socketLifecycleEvents.emit('SOCKET_CONNECTED')
  await pass()
  const { key, status } = chat.message(0)
  const told = { recipientId: 'can', voiceUrl: '/1', duration: 7, tempMessageId: key }
  expect(vi.mocked(old.emit).mock.calls.filter(([event]) => event === 'chat_voice')).toEqual([['chat_voice', told]])
  expect(status).toBe('delivered')
})

test('of a clip whose answer got lost the partner hears too, while one like it still waits', async () => {
  const chat = await open()
  for (const name of ['a', 'b']) {
    chat.sendMedia('voice', [{ file: { uri: `blob:${name}`, name: 'clip.m4a', type: 'audio/m4a' }, duration: 7 }])
  }
  chat.connect(lineOf('2', { isDead: true }))
  await pass()
  requests[0]?.fail(lost)
  requests[1]?.answer({ conversationId: 'c', message: { _id: '2', media: { compressedUrl: '/2' } } })
  await pass()
  held = ['1', '2'].map((_id, i) => ({
    _id,
    senderId: 'ayse',
    messageType: 'voice',
    status: 'sent',
    media: { compressedUrl: `/${_id}` },
    sentAt: new Date(Date.now() + i).toISOString(),
  }))
  const line = lineOf('3')
  chat.connect(line)
  await pass()
  const told = vi.mocked(line.emit).mock.calls.flatMap(([event, data]) => (event === 'chat_voice' ? [data] : []))
  expect(told).toEqual(expect.arrayContaining(['/1', '/2'].map((voiceUrl) => expect.objectContaining({ voiceUrl }))))
})

test('a clip stays below the text that it was sent after, though that one reached the server late', async () => {
  const chat = await open()
  chat.send('selam')
  await pass(1)
  chat.sendMedia('voice', [{ file: { uri: 'blob:a', name: 'a.m4a', type: 'audio/m4a' }, duration: 7 }])
  await pass(1000)
  held = [{ ...chat.message(0), _id: '1', status: 'sent', sentAt: new Date().toISOString() }]
  await chat.catchUp()
  requests[0]?.answer({ conversationId: 'c', message: { _id: '2', media: {} } })
  await pass()
  expect([0, 1].map((i) => chat.message(i)._id)).toEqual(['1', '2'])
})

test('for a clip, a service that never answers has one line closed, and no more', async () => {
  const chat = await open()
  chat.sendMedia('voice', [{ file: { uri: 'blob:a', name: 'a.m4a', type: 'audio/m4a' }, duration: 7 }])
  const lines = ['2', '3', '4'].map((id) => lineOf(id, { isDead: true }))
  chat.connect(lines[0] as AppSocket)
  await pass()
  requests[0]?.answer({ conversationId: 'c', message: { _id: '1', media: { compressedUrl: '/1' } } })
  for (const line of lines) {
    chat.connect(line)
    await pass(20_000)
  }
  await pass(60_000)
  expect(lines.map(({ connected }) => connected)).toEqual([false, true, true])
  expect(chat.message(0).status).toBe('delivered')
})

test('of lines that die one after the other, the first that answers has heard of a clip', async () => {
  const chat = await open()
  chat.sendMedia('voice', [{ file: { uri: 'blob:a', name: 'a.m4a', type: 'audio/m4a' }, duration: 7 }])
  const line = lineOf('2', { isDead: true })
  chat.connect(line)
  await pass()
  requests[0]?.answer({ conversationId: 'c', message: { _id: '1', media: { compressedUrl: '/1' } } })
  // It has come back by itself before its proof was over.
  await pass(8000)
  chat.connect(Object.assign(line, { id: '3' }))
  await pass(20_000)
  expect([line.connected, chat.message(0).status]).toEqual([true, 'sending'])

  chat.connect(Object.assign(line, { id: '4', emit: lineOf('4').emit }))
  await pass()
  expect(chat.message(0).status).toBe('delivered')
})

test('whoever leaves while a first photo is on its way no longer counts as reading there', async () => {
  vi.mocked(chatApi.getConversations).mockResolvedValue({ conversations: [] })
  const chat = await open()
  const emit = vi.fn()
  chat.connect({ id: '2', connected: true, on() {}, off() {}, emit } as unknown as AppSocket)
  chat.sendMedia('image', photos('a'))
  await pass()
  chat.close()
  requests[0]?.answer(stored('1'))
  await pass()
  expect(emit.mock.calls.map(([event]) => event)).toEqual(['join_chat_room', 'leave_chat_room'])
})

test('a sign-out stops what is under way, and says nothing to whoever comes next', async () => {
  const chat = await open()
  chat.sendMedia('image', photos('a'))
  await pass()
  authEvents.emit('AUTH_LOGOUT')
  expect(requests[0]?.options.signal?.aborted).toBe(true)
  requests[0]?.fail(lost)
  await pass()
  expect(notices()).toEqual([])
})
