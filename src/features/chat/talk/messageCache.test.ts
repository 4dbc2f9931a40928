import type { DirectMessage } from '@protocol/chat'
import { expect, test } from 'vitest'
import { mergeCached } from './messageCache'

const message = (_id: string, second?: number, more: Partial<DirectMessage> = {}): DirectMessage => ({
  ...{ _id, messageType: 'text', status: 'sent', content: _id },
  sentAt: second === undefined ? undefined : new Date(second * 1000).toISOString(),
  ...more,
})
const many = (from: number, to: number) =>
  Array.from({ length: to - from }, (_, index) => message(`${from + index}`, from + index))

test.each<[string, DirectMessage[], DirectMessage[], string[]]>([
  ['new copies win', [message('a', 1), message('b', 2)], [message('a', 1, { content: 'x' })], ['x', 'b']],
  [
    'equal times keep their order, none comes first',
    [message('a', 1)],
    [message('b', 1), message('c')],
    ['c', 'a', 'b'],
  ],
  [
    'others are not ours',
    [message('a', 1, { conversationId: 'd' })],
    [message('b', 2, { conversationId: 'c' })],
    ['b'],
  ],
  ['the newest 500 stay', many(1, 400), many(300, 1000), many(500, 1000).map(({ _id }) => _id)],
])('%s', (_name, held, messages, expected) => {
  expect(mergeCached('c', held, messages).map(({ content }) => content)).toEqual(expected)
})
