import type { DirectMessage } from '@protocol/chat'
import { expect, test } from 'vitest'
import { changeThread, emptyThread, type Thread, type ThreadNews } from './messageList'

const at = (second: number) => new Date(Date.UTC(2026, 0, 1, 12, 0, second)).toISOString()
const text = (content: string, second: number, more: Partial<DirectMessage> = {}): DirectMessage => ({
  ...{ _id: content, senderId: 'can', content, messageType: 'text', status: 'sent', sentAt: at(second) },
  ...more,
})
const own = (content: string, second: number) =>
  text(content, second, {
    _id: `temp_${content}`,
    tempMessageId: `temp_${content}`,
    senderId: 'ayse',
    status: 'sending',
  })

const play = (news: readonly ThreadNews[], start: Thread = emptyThread) => news.reduce(changeThread, start)
const shown = ({ messages }: Thread) => messages.map(({ _id, content, status }) => `${_id} ${content} ${status}`)

function orders<T>(list: readonly T[]): T[][] {
  return list.length < 2
    ? [[...list]]
    : list.flatMap((first, i) => orders(list.toSpliced(i, 1)).map((rest) => [first, ...rest]))
}

test('two own texts and their news end in one list, in whatever order the news come', () => {
  const start = play([
    { type: 'added', message: own('a', 1) },
    { type: 'added', message: own('b', 2) },
  ])
  const news: ThreadNews[] = [
    { type: 'confirmed', key: 'temp_a', id: '1' },
    { type: 'confirmed', key: 'temp_b', id: '2' },
    // Doesn't say which one it means.
    { type: 'confirmed', id: '2' },
    { type: 'read', ids: ['1'] },
    { type: 'delivered', ids: ['1', '2'] },
    { type: 'recalled', ids: ['2'] },
    { type: 'history', messages: [text('b', 2, { _id: '2', senderId: 'ayse' }), text('hi', 3)] },
  ]
  const ends = new Set(orders(news).map((order) => shown(play(order, start)).join('\n')))
  expect([...ends]).toEqual(['1 a read\n2 This message was deleted delivered\nhi hi sent'])
})

test.each<[string, ThreadNews[], string]>([
  [
    'a late answer still sends what had failed',
    [
      { type: 'failed', key: 'temp_a' },
      { type: 'confirmed', key: 'temp_a', id: '1' },
    ],
    '1 a sent',
  ],
  [
    'a refused recall brings the text back',
    [
      { type: 'confirmed', key: 'temp_a', id: '1' },
      { type: 'changing', id: '1' },
      { type: 'settled', id: '1', isAgreed: false },
    ],
    '1 a sent',
  ],
  [
    'a refused edit brings back what the server holds by now',
    [
      { type: 'confirmed', key: 'temp_a', id: '1' },
      { type: 'changing', id: '1', text: 'x' },
      { type: 'history', messages: [text('b', 1, { _id: '1', status: 'read' })] },
      { type: 'settled', id: '1', isAgreed: false },
    ],
    '1 b read',
  ],
  [
    'an event that comes twice undoes no edit',
    [
      { type: 'confirmed', key: 'temp_a', id: '1' },
      { type: 'edited', id: '1', text: 'x' },
      { type: 'added', message: text('a', 1, { _id: '1' }) },
    ],
    '1 x sent',
  ],
  [
    'what turned out to be sent stays when somebody deletes what had failed',
    [
      { type: 'failed', key: 'temp_a' },
      { type: 'confirmed', key: 'temp_a', id: '1' },
      { type: 'dropped', key: 'temp_a' },
    ],
    '1 a sent',
  ],
  [
    'a conversation that the server has lost leaves what it never had',
    [{ type: 'history', messages: [text('old', 0)] }, { type: 'confirmed', id: '1' }, { type: 'forgotten' }],
    'temp_a a sending',
  ],
  [
    'a copy without the first id is known by its text',
    [{ type: 'history', messages: [text('a', 20, { _id: '1', senderId: 'ayse' })] }],
    '1 a sent',
  ],
  [
    'what was deleted stays so, whatever page or echo still brings it',
    [
      { type: 'confirmed', key: 'temp_a', id: '1' },
      { type: 'recalled', ids: ['1'] },
      { type: 'history', messages: [text('a', 1, { _id: '1', tempMessageId: 'temp_a', senderId: 'ayse' })] },
      { type: 'added', message: text('a', 1, { _id: '1', tempMessageId: 'temp_a', senderId: 'ayse' }) },
    ],
    '1 This message was deleted sent',
  ],
  [
    'what lies before a gap goes, but not what the server never had',
    [
      { type: 'history', messages: [text('old', 0)] },
      { type: 'cut', before: Date.parse(at(5)) },
    ],
    'temp_a a sending',
  ],
  [
    'an ended conversation takes its lines along, but not what waits to be sent',
    [
      { type: 'history', messages: [text('old', 0, { conversationId: 'first' })] },
      { type: 'ended', conversationId: 'first' },
    ],
    'temp_a a sending',
  ],
])('%s', (_name, news, expected) => {
  expect(shown(play([{ type: 'added', message: own('a', 1) }, ...news]))).toEqual([expected])
})

test('texts of the same moment keep their order, whichever is confirmed first', () => {
  const thread = play([
    { type: 'added', message: own('a', 1) },
    { type: 'added', message: own('b', 1) },
    { type: 'confirmed', key: 'temp_a', id: '1' },
  ])
  expect(shown(thread)).toEqual(['1 a sent', 'temp_b b sending'])
})

test('two own texts keep their order when the server dates only the first, and later than this phone the second', () => {
  const thread = play([
    { type: 'added', message: { ...own('a', 1), isTimedHere: true } },
    { type: 'added', message: { ...own('b', 2), isTimedHere: true } },
    { type: 'history', messages: [text('hi', 3), text('a', 4, { _id: '1', tempMessageId: 'temp_a' })] },
  ])
  expect(shown(thread)).toEqual(['hi hi sent', '1 a sent', 'temp_b b sending'])
  const stored = text('b', 5, { _id: '2', tempMessageId: 'temp_b' })
  expect(shown(play([{ type: 'history', messages: [stored] }], thread))).toEqual(['hi hi sent', '1 a sent', '2 b sent'])
})

test.each([
  ['in order', [text('b', 2, { tempMessageId: 't' }), text('a', 1)]],
  ['each once', [text('b', 2, { tempMessageId: 't' }), text('a', 1), text('b', 2)]],
])('what a phone holds is shown %s', (_name, messages) => {
  const thread = play([{ type: 'history', messages }])
  expect(shown(thread)).toEqual(['a a sent', 'b b sent'])
  expect(play([{ type: 'history', messages }], thread)).toBe(thread)
})

test('a clip that the server holds without its length is the own one, and keeps it', () => {
  const file = { key: 'temp_a', caption: '', file: { uri: 'blob:a', name: 'a.m4a', type: 'audio/m4a' } }
  const voice = { messageType: 'voice', senderId: 'ayse' }
  const sent = { ...own('a', 1), ...voice, media: { compressedUrl: 'blob:a', duration: 7 }, upload: file }
  const stored = text('Voice message', 4, { ...voice, _id: '1', media: { compressedUrl: '/1' } })
  const { messages } = play([
    { type: 'added', message: sent },
    { type: 'history', messages: [stored] },
  ])
  expect(messages).toMatchObject([{ _id: '1', key: 'temp_a', media: { compressedUrl: '/1', duration: 7 } }])
})
