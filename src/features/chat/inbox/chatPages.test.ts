import type { ConversationRow } from '@protocol/chat'
import { expect, test } from 'vitest'
import { pause } from '@/core/pause'
import { createChatPages } from './chatPages'
import { type RowNews, unreadOf } from './chatRows'

const at = (minute: number) => new Date(Date.UTC(2026, 0, 1, 12, minute)).toISOString()
const row = (name: string, unreadCount = 0, minute = 0): ConversationRow => ({
  friend: { _id: name },
  conversation: { _id: `with ${name}`, unreadCount, lastMessage: { content: 'hi', timestamp: at(minute) } },
})
const message: RowNews = {
  type: 'message',
  now: 0,
  message: {
    messageId: '1',
    conversationId: 'with can',
    senderId: 'can',
    recipientId: 'ayse',
    messageType: 'text',
    message: 'selam',
    timestamp: at(5),
  },
}

test('a reload asks for all pages at once, also for what comes meanwhile, and doubts that all of them are gone', async () => {
  let isGone = false
  const asked: number[] = []
  const pages = createChatPages(async (page = 1) => {
    asked.push(page)
    if (page === 1) await pause(1)
    return { conversations: isGone ? [] : [row(`friend ${page}`)], hasNext: page < 3 }
  })
  const first = await pages.load('ayse')
  const second = await pages.load('ayse', first.next)
  const reload = pages.load('ayse')
  await pages.load('ayse', second.next)
  expect((await reload).rows).toHaveLength(3)
  asked.length = 0
  const all = await pages.load('ayse')
  expect(asked).toEqual([1, 2, 3])
  expect(all).toMatchObject({ rows: [{}, {}, {}], next: undefined })

  isGone = true
  await expect(pages.load('ayse')).rejects.toThrow()
  expect((await pages.load('ayse')).rows).toEqual([])
})

test.each([
  ['the second answer knows the message', [row('can', 0), row('can', 1, 5)], 1],
  ['it came during the second, too', [row('can', 0), row('can', 0)], 1],
])('a message during a load is counted once: %s', async (_name, answers, count) => {
  const left = [...answers]
  const pages = createChatPages(async () => {
    const conversation = left.shift() ?? row('can')
    pages.hear(message)
    return { conversations: [conversation] }
  })
  const { rows } = await pages.load('ayse')
  expect(rows.map(unreadOf)).toEqual([count])
  expect(left).toEqual([])
})
