import { expect, test } from 'vitest'
import type { ThreadMessage } from '../talk/messageList'
import { messageActions } from './canActOnMessage'

const now = Date.UTC(2026, 0, 1, 12)
const ago = (minutes: number) => new Date(now - minutes * 60_000).toISOString()
const own: ThreadMessage = {
  ...{ _id: '1', key: 'temp_1', senderId: { _id: 'ayse' }, content: 'hi', messageType: 'text', status: 'sent' },
  sentAt: ago(59),
}

test.each<[string, Partial<ThreadMessage>, string]>([
  ['own', {}, 'copy edit delete'],
  ['own, with a bare id', { senderId: 'ayse' }, 'copy edit delete'],
  ['an hour old', { sentAt: ago(60) }, 'copy'],
  ['without a time', { sentAt: undefined }, 'copy'],
  ["somebody else's", { senderId: 'can' }, 'copy'],
  ['recalled', { isDeleted: true }, ''],
  ['on its way', { status: 'sending' }, 'copy'],
  ['with an id that may be of another one', { unguessed: own }, 'copy'],
  ['never sent, however old', { status: 'failed', sentAt: ago(600) }, 'copy retry delete'],
])('the menu of a text: %s', (_name, fields, expected) => {
  const ofText = ['copy', 'retry', 'edit', 'delete'] as const
  expect(messageActions({ ...own, ...fields }, ofText, 'ayse', now).join(' ')).toBe(expected)
})
