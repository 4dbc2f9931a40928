/*
 * Checks the queue of toasts through its store, without a screen. Each test starts with an empty
 * queue and a clock that stands still, which makes the creation time exact and puts all pushes
 * into the same millisecond.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents, banEvents } from '@/core/buses'
import { dismissToast, keepToastsAway, pushToast, replaceToast, type Toast, useToasts } from './toasts'

const queue = () => useToasts.getState().toastQueue
const titles = () => queue().map(({ title }) => title)

beforeEach(() => {
  vi.useFakeTimers({ now: Date.parse('2026-01-02T03:04:05.678Z') })
  useToasts.setState({ toastQueue: [] })
})
afterEach(() => vi.useRealTimers())

// A falls out as the oldest of four. Then closing B leaves C and D, which works only because ids
// made in the same millisecond still differ.
test('of four toasts pushed at once the last three wait, and each is closed by itself', () => {
  for (const title of ['A', 'B', 'C', 'D']) pushToast({ title })
  expect(titles()).toEqual(['B', 'C', 'D'])
  dismissToast('unknown')
  dismissToast(queue()[0]?.id ?? '')
  expect(titles()).toEqual(['C', 'D'])
})

// Both rows end the same way: the first A is dropped, whether it waited or came later, and the
// second A stays. `end` has nothing left to stop by then.
test.each([
  ['waits', ['A', 'B'], []],
  ['comes', [], ['A', 'B']],
])('a toast that %s is replaced once by what the screen tells', (_name, before, after) => {
  for (const title of before) pushToast({ title })
  const end = replaceToast(({ title }) => title === 'A')
  for (const title of [...after, 'A']) pushToast({ title })
  end()
  expect(titles()).toEqual(['B', 'A'])
})

// Of the first A, B, A only B is left, and the second round adds just another B. Once `end` is
// called, A stays again.
test('what a page tells by itself stays away, whether it waits or comes, until the page has gone', () => {
  const tell = () => ['A', 'B', 'A'].forEach((title) => void pushToast({ title }))
  tell()
  const end = keepToastsAway(({ title }) => title === 'A')
  tell()
  expect(titles()).toEqual(['B', 'B'])
  end()
  pushToast({ title: 'A' })
  expect(titles()).toEqual(['B', 'B', 'A'])
})

// The store is emptied only through `onSessionEnd`, so both events have to arrive there.
test.each<[string, () => void]>([
  ['a sign-out', () => authEvents.emit('AUTH_LOGOUT')],
  [
    'a ban that leaves the session stored',
    () => banEvents.emit('BAN_DETECTED', { type: 'ACCOUNT_BANNED', message: '' }),
  ],
])('%s takes them from the eyes of the next person', (_name, end) => {
  pushToast({ title: 'A' })
  end()
  expect(titles()).toEqual([])
})

const can = { _id: 'u2', fullName: 'Can Schneider', username: 'Can', profilePicture: 'can.webp' }

// What is given, then what must be stored. An own `id` wins over `_id`, which wins over a local
// one. The pattern leaves the digits open, as local ids count on from earlier tests.
test.each<[string, Partial<Toast>, Partial<Toast>]>([
  [
    'of the app itself',
    { type: 'warning', title: 'Hi' },
    {
      id: expect.stringMatching(/^local_\d{13}$/),
      sender: { _id: '', fullName: '', username: '', profilePicture: '' },
      isRead: false,
      createdAt: '2026-01-02T03:04:05.678Z',
    },
  ],
  ['of a notification', { _id: 'n1', sender: can, isRead: true }, { id: 'n1', _id: 'n1', sender: can, isRead: true }],
  ['with an id of its own', { _id: 'n1', id: 'n1_5' }, { id: 'n1_5', _id: 'n1' }],
])('a toast %s', (_name, given, stored) => {
  pushToast(given)
  expect(queue()[0]).toMatchObject(stored)
})
