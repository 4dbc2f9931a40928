import type { FamilyChatMessage } from '@protocol/family'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import type { AppSocket } from '@/core/connection/socket'
import { draftText } from '@/core/keptForSession'
import { dialog } from '@/ui/sheets/dialog'
import * as familyApi from '../familyApi'
import { createFamilyChat } from './familyChat'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('../familyApi', { spy: true })

const PAGE = 30
const start = Date.UTC(2026, 0, 1, 12)
const ayse = { _id: 'ayse', username: 'Ayşe' }

/** What the server holds; and how it answers a message, when at all. */
let held: FamilyChatMessage[]
let answer: unknown
/** What the next tries to join are told. */
const joining: unknown[] = []
let sent: { tempId: string; message: string }[]

const line = {
  connected: true,
  emit: (event: string, _data: unknown, done?: (answer?: unknown) => void) =>
    done?.(event === 'family:join_chat' ? joining.shift() : undefined),
  timeout: (ms: number) => ({
    emitWithAck(_event: string, data: { tempId: string; message: string }) {
      sent.push(data)
      if (answer !== undefined) return Promise.resolve(answer)
      return new Promise((_resolve, reject) => setTimeout(reject, ms))
    },
  }),
}

const write = (id: string, more: Partial<FamilyChatMessage> = {}): FamilyChatMessage => {
  const createdAt = new Date(start + held.length * 1000).toISOString()
  const message = { _id: id, message: id, type: 'text' as const, createdAt, user: { _id: 'can' }, ...more }
  held.push(message)
  return message
}
const writeMany = (count: number, name: string) => Array.from({ length: count }, (_, i) => write(`${name}${i + 1}`))

/** What is being written. */
const field = () => draftText('family f')
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)

async function open() {
  const chat = createFamilyChat('f', ayse as never)
  const close = chat.open()
  await chat.catchUp(line as unknown as AppSocket)
  const messages = () => chat.state.getState().thread.messages.filter(({ isDeleted }) => !isDeleted)
  return {
    ...chat,
    close,
    shown: () => messages().map(({ content, status }) => (status === 'sent' ? content : `${content} ${status}`)),
    hear: (message: FamilyChatMessage) => chat.events['family:new_message']?.({ ...message, family: 'f' }),
  }
}

beforeEach(() => {
  vi.useFakeTimers({ now: start + 3_600_000 })
  held = []
  sent = []
  answer = { ok: true }
  line.connected = true
  field().set('')
  vi.spyOn(dialog, 'tell').mockResolvedValue()
  vi.mocked(familyApi.getFamilyChatHistory).mockImplementation(async (before = 'x') => {
    const wanted = held.filter(({ createdAt }) => createdAt < before).toReversed()
    return { messages: wanted.slice(0, PAGE), hasMore: wanted.length > PAGE, familyId: 'f' }
  })
})
afterEach(() => vi.useRealTimers())

test('after a broken line the list has what was written, and lacks what was deleted', async () => {
  writeMany(40, 'a')
  const chat = await open()
  await chat.loadOlder()
  answer = undefined
  chat.sendText('own')
  held = held.filter(({ _id }) => _id !== 'a38' && _id !== 'a40')
  writeMany(5, 'b')
  await chat.catchUp()
  const a = Array.from({ length: 40 }, (_, i) => `a${i + 1}`)
  expect(chat.shown()).toEqual([...a.slice(0, 37), 'a39', 'b1', 'b2', 'b3', 'b4', 'b5', 'own sending'])
})

test('whoever was refused the chat at first has what was written until they were let in', async () => {
  joining.push({ ok: false, error: 'BUSY' })
  const chat = await open()
  write('a1')
  await pass(3000)
  expect(chat.shown()).toEqual(['a1'])
})

test('whoever has missed more than a page reads it all by scrolling up', async () => {
  writeMany(20, 'a')
  const chat = await open()
  const missed = writeMany(70, 'b')
  // The line is back, and the page that should fill the gap doesn't come at first.
  vi.mocked(familyApi.getFamilyChatHistory).mockRejectedValueOnce(new Error('lost'))
  await chat.catchUp()
  chat.hear(write('c'))
  await pass(3000)
  expect(chat.shown()).toEqual([...missed.slice(-29).map(({ _id }) => _id), 'c'])
  for (let i = 0; i < 3; i++) await chat.loadOlder()
  expect(chat.shown()).toEqual(held.map(({ _id }) => _id))
})

test.each<[string, unknown, number, string]>([
  ['refused', { ok: false, error: 'FORBIDDEN' }, 0, 'selam failed'],
  ['answered with nothing', null, 0, 'selam failed'],
  ['not answered yet', undefined, 7999, 'selam sending'],
  ['not answered', undefined, 8000, 'selam failed'],
  ['taken, but nobody hears of it yet', { ok: true }, 4999, 'selam sending'],
  ['taken, and the server lacks it', { ok: true }, 5000, 'selam failed'],
])('a text that was %s', async (_name, given, ms, expected) => {
  const chat = await open()
  answer = given
  expect(chat.sendText(' selam ')).toBe(true)
  await pass(ms)
  expect(chat.shown()).toEqual([expected])
  expect(chat.state.getState().isSendingText).toBe(given === undefined && ms < 8000)

  // Late, and twice.
  const stored = write('1', { message: 'selam', user: ayse, tempId: sent[0]?.tempId })
  chat.hear(stored)
  chat.hear(stored)
  expect(chat.shown()).toEqual(['selam'])
})

test('a text whose echo got lost is found in the newest page; without a line it stays in its field', async () => {
  const chat = await open()
  chat.sendText('selam')
  write('1', { message: 'selam', user: ayse, tempId: sent[0]?.tempId })
  await pass(5000)
  expect(chat.shown()).toEqual(['selam'])

  line.connected = false
  expect(chat.sendText('var mı?')).toBe(false)
  expect(dialog.tell).toHaveBeenCalledOnce()
  expect(sent).toHaveLength(1)
})

test.each<[string, string, (chat: Awaited<ReturnType<typeof open>>) => unknown, string, string[]]>([
  ['lacked by the next page', '', (chat) => chat.catchUp(), 'selam\nkimse yok mu?', []],
  ['beside something new', 'yeni', (chat) => chat.catchUp(), 'yeni', ['selam failed', 'kimse yok mu? failed']],
  ['left with their page', 'yeni', (chat) => chat.close(), 'selam\nkimse yok mu?\nyeni', []],
])('words that never arrived, %s', async (_how, typed, happen, written, shown) => {
  const chat = await open()
  answer = undefined
  for (const text of ['selam', 'kimse yok mu?']) {
    chat.sendText(text)
    await pass(8000)
  }
  field().set(typed)
  await happen(chat)
  expect([field().get(), chat.shown()]).toEqual([written, shown])
})

test('a text that fails after its page was left returns to its writer, never to the next person', async () => {
  answer = undefined
  const chat = await open()
  chat.sendText('selam')
  chat.close()
  field().set('yeni')
  await pass(8000)
  expect(field().get()).toBe('selam\nyeni')

  const last = await open()
  last.sendText('gizli')
  authEvents.emit('AUTH_LOGOUT')
  last.close()
  await pass(8000)
  expect(field().get()).toBe('')
})

test('a damaged message stops nothing, and none takes the place of somebody else’s', async () => {
  const chat = await open()
  answer = undefined
  chat.sendText('mine')
  chat.hear({ ...write('no sender'), user: null })
  chat.hear({ ...write('no time'), createdAt: 'soon' })
  chat.hear({ ...write('stolen name'), tempId: sent[0]?.tempId })
  chat.hear({ ...write('photo'), type: 'image', imageUrl: 'file:///data/secret' })
  chat.hear({ _id: undefined } as never)
  expect(chat.shown()).toEqual(['no sender', 'stolen name', 'photo', 'mine sending', 'no time'])
  expect(chat.state.getState().thread.messages[2]?.media?.originalUrl).toBeUndefined()
  await chat.catchUp()
  expect(chat.shown()).toHaveLength(5)
})
