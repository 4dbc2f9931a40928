import { expect, test, vi } from 'vitest'
import { changeThread, emptyThread, type ThreadMessage, type ThreadNews } from './messageList'
import { createOwnChanges } from './ownChanges'
import type { Talk } from './talk'

test('an edit is said again in its own words, though the service has just told of an earlier one', () => {
  vi.useFakeTimers()
  const emit = vi.fn()
  const message = { _id: '1', messageType: 'text', content: 'old', status: 'sent' } as const
  let thread = changeThread(emptyThread, { type: 'added', message })
  const change = (news: ThreadNews) => {
    thread = changeThread(thread, news)
  }
  const talk = { line: { connected: true, emit }, state: { get: () => ({ thread }) }, change }
  const { edit, lineLost } = createOwnChanges(talk as unknown as Talk)
  for (const text of ['earlier', 'new']) edit(thread.messages[0] as ThreadMessage, text)
  change({ type: 'edited', id: '1', text: 'earlier' })
  lineLost()
  expect(emit.mock.lastCall?.[1]).toEqual({ messageId: '1', newContent: 'new' })
  vi.useRealTimers()
})
