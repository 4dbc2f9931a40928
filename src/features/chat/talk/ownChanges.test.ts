import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dialog } from '@/ui/sheets/dialog'
import { changeThread, emptyThread, type ThreadMessage, type ThreadNews } from './messageList'
import { createOwnChanges } from './ownChanges'
import type { Talk } from './talk'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(dialog, 'tell').mockResolvedValue()
})
afterEach(() => void vi.useRealTimers())

/** A text of one's own, and what the server holds of it. Its answers are given by hand, in the order of the changes. */
function write() {
  const emit = vi.fn()
  const held = { _id: '1', messageType: 'text', content: 'old', status: 'sent' } as const
  let thread = changeThread(emptyThread, { type: 'added', message: held })
  const change = (news: ThreadNews) => {
    thread = changeThread(thread, news)
  }
  const talk = { line: { connected: true, emit }, state: { get: () => ({ thread }) }, change, catchUp: vi.fn() }
  const changes = createOwnChanges({ ...talk, checkAgain() {}, isShown: () => true } as unknown as Talk)
  return {
    emit,
    change,
    shown: () => thread.messages[0]?.content,
    edit: (text: string) => changes.edit(thread.messages[0] as ThreadMessage, text),
    recall: () => changes.recall(thread.messages[0] as ThreadMessage),
    lineLost: changes.lineLost,
    answer: (index: number, answer: object) => emit.mock.calls[index]?.at(-1)(answer),
    /** From now on, a look at the history brings this. */
    hold: (content: string) =>
      talk.catchUp.mockImplementation(() => change({ type: 'history', messages: [{ ...held, content }] })),
  }
}

test('an edit is said again in its own words, though the service has just told of an earlier one', () => {
  const { emit, edit, change, lineLost } = write()
  for (const text of ['earlier', 'new']) edit(text)
  change({ type: 'edited', id: '1', text: 'earlier' })
  lineLost()
  expect(emit.mock.lastCall?.[1]).toEqual({ messageId: '1', newContent: 'new' })
})

test('the refusal of an edit takes back no later one', () => {
  const { edit, answer, shown } = write()
  for (const text of ['earlier', 'new']) edit(text)
  answer(0, { error: 'Something went wrong on the server.' })
  expect(shown()).toBe('new')
  answer(1, { ok: true })
  expect(shown()).toBe('new')
  expect(dialog.tell).not.toHaveBeenCalled()
})

test('a text that was edited and at once recalled is back when its recall is refused', () => {
  const { edit, recall, answer, shown, hold } = write()
  edit('new')
  recall()
  answer(0, { ok: true })
  hold('new')
  answer(1, { ok: false, error: 'too_old' })
  expect(shown()).toBe('new')
  expect(dialog.tell).toHaveBeenCalledOnce()
})
