import type { DirectMessage } from '@protocol/chat'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents, socketLifecycleEvents } from '@/core/buses'
import type { AppSocket } from '@/core/connection/socket'
import { pause } from '@/core/pause'
import { kv } from '@/platform/storage/kv'
import { dialog } from '@/ui/sheets/dialog'
import * as chatApi from '../chatApi'
import { forgetConversation, openConversation } from './conversation'

const start = Date.UTC(2026, 0, 1, 12)
const at = (second: number) => new Date(start + second * 1000).toISOString()
const text = (content: string, second: number, more: Partial<DirectMessage> = {}): DirectMessage => ({
  ...{ _id: content, conversationId: 'c', senderId: 'can', content, messageType: 'text', status: 'sent' },
  sentAt: at(second),
  ...more,
})

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('../chatApi', { spy: true })

type Answer = (answer: unknown) => void
type Data = { tempMessageId?: string; message?: string; messageIds?: string[] }

/** What the server holds, and what reached it: tests answer by hand. */
let held: DirectMessage[]
let sent: { event: string; data: Data; answer: Answer }[]
const about = (event: string) => sent.filter((one) => one.event === event)
const store = ({ data }: { data: Data }, id: string) =>
  held.push(text(data.message ?? '', (Date.now() - start) / 1000, { _id: id, senderId: 'ayse', ...data }))

let connections = 0
/** The live connection, which can go and come back, or die without anybody noticing. */
function createLine() {
  const listeners = new Map<string, Set<(data: unknown) => void>>()
  let isDead = false
  const socket = {
    id: '',
    connected: false,
    on: (event: string, run: () => void) => listeners.set(event, (listeners.get(event) ?? new Set()).add(run)),
    off: (event: string, run: () => void) => listeners.get(event)?.delete(run),
    emit: (event: string, data: Data, answer: Answer) => {
      sent.push({ event, data, answer })
      if (event === 'authenticate' && !isDead) answer({})
    },
  }
  return {
    up() {
      connections += 1
      isDead = false
      Object.assign(socket, { connected: true, id: `${connections}` })
      return socket as unknown as AppSocket
    },
    down: () => Object.assign(socket, { connected: false }),
    die: () => {
      isDead = true
    },
    tell: (event: string, data: object) => [...(listeners.get(event) ?? [])].map((run) => run(data)),
  }
}

const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)

let line: ReturnType<typeof createLine>
/** Opens Can's chat, as a page does. */
async function open() {
  const { conversation, close } = openConversation('can', undefined, 'Can')
  const shown = () =>
    conversation.state.get().thread.messages.map(({ _id, content, status }) => `${_id} ${content} ${status}`)
  conversation.connect(line.up())
  const leave = conversation.view()
  await pass()
  return {
    ...conversation,
    shown,
    message: (index = -1) => conversation.state.get().thread.messages.at(index) as never,
    close() {
      leave()
      close()
    },
  }
}

let user: string
beforeEach(() => {
  vi.useFakeTimers({ now: start + 3_600_000 })
  held = []
  sent = []
  line = createLine()
  user = 'ayse'
  const stored = new Map<string, string>()
  vi.spyOn(kv, 'get').mockImplementation(async (key) =>
    key === 'user' ? JSON.stringify({ _id: user }) : (stored.get(key) ?? null),
  )
  vi.spyOn(kv, 'set').mockImplementation(async (pairs) => {
    for (const [key, value] of Object.entries(pairs)) stored.set(key, value)
  })
  vi.spyOn(dialog, 'tell').mockResolvedValue()
  vi.mocked(chatApi.markConversationAsRead).mockResolvedValue(undefined)
  vi.mocked(chatApi.getConversations).mockImplementation(async () => ({
    conversations:
      held.length > 0 ? [{ friend: { _id: 'can' }, hasConversation: true, conversation: { _id: 'c' } }] : [],
  }))
  vi.mocked(chatApi.getConversationMessages).mockImplementation(async (_id, part = {}) => {
    const { page = 1, limit = 50, after = '', before = 'x' } = part
    const wanted = held.filter(({ sentAt = '' }) => sentAt > after && sentAt < before).toReversed()
    return { messages: wanted.slice((page - 1) * limit, page * limit), hasMore: wanted.length > page * limit }
  })
})
afterEach(() => {
  authEvents.emit('AUTH_LOGOUT')
  vi.useRealTimers()
})

test('a text without an answer has failed after a while; one that comes late still sends it', async () => {
  const chat = await open()
  expect(chat.send(' selam ')).toBe(true)
  await pass(14_999)
  expect(chat.shown()).toEqual([expect.stringMatching(/^temp_.* selam sending$/)])
  await pass(1)
  expect(chat.shown()).toEqual([expect.stringMatching(/failed$/)])

  about('chat_message_send')[0]?.answer({ success: true, messageId: '1', conversationId: 'c' })
  expect(chat.shown()).toEqual(['1 selam sent'])
})

test('a text that never arrived is there after a restart, and goes out once more by the same name', async () => {
  const before = await open()
  before.send('duydun mu?')
  await pass(20_000)
  before.close()
  await pass()

  const chat = await open()
  expect(chat.shown()).toEqual([expect.stringMatching(/duydun mu\? failed$/)])
  expect(about('chat_message_send')).toHaveLength(1)
  chat.retry(chat.message())
  await pass()
  const [first, second] = about('chat_message_send')
  expect(second?.data).toEqual(first?.data)
  second?.answer({ success: true, messageId: '1' })
  expect(chat.shown()).toEqual(['1 duydun mu? sent'])

  chat.close()
  await pass()
  expect((await open()).shown()).toEqual([])
})

test.each([
  ['had reached the server is not sent again', true, 1],
  ['got lost is sent once more', false, 2],
])('a text that lost its answer with the line and %s', async (_name, isStored, times) => {
  const chat = await open()
  chat.send('selam')
  await pass()
  const [first] = about('chat_message_send')
  if (isStored && first) store(first, '1')
  line.down()
  chat.connect(null)
  await pass(5000)
  chat.connect(line.up())
  await pass()
  expect(new Set(about('chat_message_send').map(({ data }) => data.tempMessageId)).size).toBe(1)
  expect(about('chat_message_send')).toHaveLength(times)
  expect(chat.shown()).toEqual([expect.stringMatching(isStored ? /^1 selam sent$/ : /selam sending$/)])
})

test.each(['lost', 'refused'])('a text whose page has closed goes out again, and is missed when %s', async (end) => {
  held = [text('old', 1, { senderId: 'ayse' })]
  const chat = await open()
  // Something else may still be under way by then.
  edit(chat)
  chat.send('selam')
  await pass()
  chat.close()
  line.down()
  await pass(5000)
  line.up()
  socketLifecycleEvents.emit('SOCKET_RECONNECTED')
  await pass()
  const [first, second] = about('chat_message_send')
  expect(second?.data).toEqual(first?.data)
  expect(about('join_chat_room')).toHaveLength(1)
  expect(dialog.tell).not.toHaveBeenCalled()
  if (end === 'refused') second?.answer({ error: 'RATE_LIMITED' })
  else await pass(15_000)
  expect(vi.mocked(dialog.tell).mock.calls).toEqual([[expect.objectContaining({ title: 'Can', isNews: true })]])
})

test('a text whose answer got lost when its page had closed is not missed: the server has it', async () => {
  held = [text('old', 1, { senderId: 'ayse' })]
  const chat = await open()
  chat.send('selam')
  await pass()
  chat.close()
  store(about('chat_message_send')[0] as never, '1')
  await pass(60_000)
  expect(dialog.tell).not.toHaveBeenCalled()
})

test('a phone that was gone gets all it missed, and only then says that it was read', async () => {
  held = [text('a', 1), text('b', 2, { senderId: 'ayse' })]
  const chat = await open()
  expect(chat.shown()).toEqual(['a a sent', 'b b sent'])
  line.down()
  chat.connect(null)
  await pass(3000)

  held = [text('a', 1, { content: 'edited' }), text('b', 2, { senderId: 'ayse', status: 'read' })]
  for (let second = 3; second < 253; second++) held.push(text(`m${second}`, second))
  vi.mocked(chatApi.markConversationAsRead).mockClear()
  const whole = vi.mocked(chatApi.getConversationMessages).getMockImplementation()
  vi.mocked(chatApi.getConversationMessages).mockImplementation(async (id, part) => {
    if (part?.page === 2) throw new Error('gone again')
    return whole?.(id, part) ?? {}
  })
  chat.connect(line.up())
  await pass()
  expect(chatApi.markConversationAsRead).not.toHaveBeenCalled()

  vi.mocked(chatApi.getConversationMessages).mockImplementation(whole as never)
  line.tell('chat_message_receive', { messageId: 'live', senderId: 'can', message: 'hey', timestamp: at(400) })
  await chat.catchUp()
  expect(chat.shown()).toEqual([
    'a edited sent',
    'b b read',
    ...held.slice(2).map(({ _id }) => `${_id} ${_id} sent`),
    'live hey delivered',
  ])
  expect(chatApi.markConversationAsRead).toHaveBeenCalledOnce()
  expect(about('chat_message_read').map(({ data }) => data)).toEqual([{ messageId: 'live', senderId: 'can' }])

  sent = []
  await pass(600)
  expect(about('chat_message_ack').map(({ data }) => data.messageIds?.length)).toEqual([251])
})

test('a conversation that could not be loaded is asked for again, also without a line, and that is told once', async () => {
  held = [text('a', 1)]
  const ask = vi.mocked(chatApi.getConversationMessages)
  const answer = ask.getMockImplementation()
  ask.mockClear().mockRejectedValue(new Error('broken'))
  const chat = await open()
  chat.connect(null)
  await pass(60_000)
  expect(chat.shown()).toEqual([])
  expect(dialog.tell).toHaveBeenCalledOnce()
  expect(ask.mock.calls.length).toBeLessThan(10)

  ask.mockImplementation(answer as never)
  await pass(30_000)
  expect(chat.shown()).toEqual(['a a sent'])
})

test('what comes below somebody who reads further up counts as read once they get there', async () => {
  held = [text('a', 1)]
  const chat = await open()
  vi.mocked(chatApi.markConversationAsRead).mockClear()
  const arrive = () =>
    line.tell('chat_message_receive', { messageId: 'live', senderId: 'can', message: 'hey', timestamp: at(400) })
  chat.reach(false)
  arrive()
  await pass(3000)
  expect([about('chat_message_read'), vi.mocked(chatApi.markConversationAsRead).mock.calls]).toEqual([[], []])
  chat.reach(true)
  expect(chatApi.markConversationAsRead).toHaveBeenCalledOnce()
})

test('whoever signs in next sees and sends nothing of what was under way', async () => {
  const chat = await open()
  chat.send('selam')
  await pass()
  authEvents.emit('AUTH_LOGOUT')
  user = 'deniz'
  about('chat_message_send')[0]?.answer({ error: 'USER_BLOCKED' })
  const next = await open()
  await pass(20_000)
  expect(next.shown()).toEqual([])
  expect(about('chat_message_send')).toHaveLength(1)
  expect(dialog.tell).not.toHaveBeenCalled()

  authEvents.emit('AUTH_LOGOUT')
  user = 'ayse'
  expect((await open()).shown()).toEqual([expect.stringMatching(/selam failed$/)])
})

type Chat = Awaited<ReturnType<typeof open>>
const recall = (chat: Chat) => chat.recall(chat.message())
const edit = (chat: Chat) => chat.edit(chat.message(), 'new')

test.each<[string, (chat: Chat) => unknown, unknown[], string, string | undefined]>([
  ['a recall that is agreed to', recall, [{ ok: true }], 'This message was deleted', undefined],
  [
    'a recall that comes too late',
    recall,
    [{ ok: false, error: 'too_old' }],
    'old',
    'Messages older than 1 hour cannot be deleted.',
  ],
  ['a recall that is never answered', recall, [], 'old', 'Message could not be deleted, please try again.'],
  ['a recall with an empty answer', recall, [null], 'old', 'Message could not be deleted, please try again.'],
  [
    'an edit that is refused',
    edit,
    [{ ok: false, error: 'too_old' }],
    'old',
    'Failed to send message. Please try again.',
  ],
  ['an edit that is never answered', edit, [], 'old', undefined],
])('%s', async (_name, change, answers, content, notice) => {
  held = [text('old', 1, { senderId: 'ayse' })]
  const chat = await open()
  change(chat)
  expect(chat.shown()).not.toEqual(['old old sent'])
  for (const answer of answers) sent.at(-1)?.answer(answer)
  await pass(8000)
  expect(chat.shown()).toEqual([`old ${content} sent`])
  expect(vi.mocked(dialog.tell).mock.calls.map(([{ message }]) => message)).toEqual(notice ? [notice] : [])
})

test.each(['open', 'closed'])('an edit that a dead line has swallowed is said again, its page %s', async (page) => {
  held = [text('old', 1, { senderId: 'ayse' })]
  const chat = await open()
  chat.edit(chat.message(), 'earlier')
  line.die()
  edit(chat)
  about('chat_message_edit')[0]?.answer({ ok: true })
  if (page === 'closed') chat.close()
  await pass(20_000)
  expect(chat.shown()).toEqual(['old new sent'])
  line.down()
  if (page === 'open') chat.connect(null)
  await pass(10_000)
  const socket = line.up()
  if (page === 'open') chat.connect(socket)
  socketLifecycleEvents.emit('SOCKET_RECONNECTED')
  await pass(1000)
  expect(chat.shown()).toEqual(['old new sent'])
  const edits = about('chat_message_edit').map(({ data }) => data)
  expect(edits.slice(1)).toEqual(Array(2).fill({ messageId: 'old', newContent: 'new' }))
})

test('an edit stays when an older answer of the server comes after it', async () => {
  held = [text('a', 1)]
  const chat = await open()
  const old = held
  vi.mocked(chatApi.getConversationMessages).mockImplementationOnce(async () => {
    await pause(1000)
    return { messages: old }
  })
  chat.catchUp()
  await pass(500)
  held = [text('a', 1, { content: 'new', isEdited: true })]
  line.tell('chat_message_edited', { messageId: 'a', newContent: 'new' })
  await pass(500)
  expect(chat.shown()).toEqual(['a new sent'])
})

test('what was deleted while its page lay open comes back with no later text, and with no late answer', async () => {
  held = [text('a', 1)]
  const chat = await open()
  const old = held
  vi.mocked(chatApi.getConversationMessages).mockImplementationOnce(async () => {
    await pause(1000)
    return { messages: old }
  })
  chat.catchUp()
  await pass(500)
  held = []
  await forgetConversation('can', 'c')
  chat.send('selam')
  await pass()
  about('chat_message_send')[0]?.answer({ success: true, messageId: '1', conversationId: 'c' })
  await pass(1000)
  expect(chat.shown()).toEqual(['1 selam sent'])

  chat.close()
  await pass()
  expect((await open()).shown()).toEqual(['1 selam sent'])
})

test('a message without a time stands where the server lists it', async () => {
  held = [text('a', 1), text('b', 2), text('c', 3)]
  vi.mocked(chatApi.getConversationMessages).mockImplementation(async () => ({
    messages: held.map((message) => (message._id === 'b' ? { ...message, sentAt: undefined } : message)).toReversed(),
  }))
  expect((await open()).shown()).toEqual(['a a sent', 'b b sent', 'c c sent'])
})

test('damaged news stop nothing, and a message without a time that can be read has just come', async () => {
  held = [text('a', 1)]
  const chat = await open()
  const receive = (part: object) => line.tell('chat_message_receive', { senderId: 'can', ...part })
  receive({})
  receive({ messageId: 'b', message: 'timeless', timestamp: 'soon' })
  line.tell('chat_message_edited', { messageId: 'b', newContent: 7 })
  receive({ messageId: 'c', message: 'next' })
  expect(chat.shown()).toEqual(['a a sent', 'b timeless delivered', 'c next delivered'])
})
