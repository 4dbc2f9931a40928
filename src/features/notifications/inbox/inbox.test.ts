import type { AppNotification } from '@protocol/notifications'
import { expect, test, vi } from 'vitest'
import { buildGroups } from './buildGroups'
import { formatTimeAgo } from './formatTimeAgo'
import { pageAfter, readPart } from './notificationPages'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const note = (_id: string, from = '', more: Partial<AppNotification> = {}): AppNotification => ({
  ...{ _id, type: 'follow', title: '', message: '', sender: from ? { _id: from } : null, isRead: false, createdAt: '' },
  ...more,
})

test('all of one person stand where their newest is; what needs an answer stands alone', () => {
  const list = [
    note('1', 'can'),
    note('2', 'mert', { isRead: true }),
    note('3', 'can', { type: 'agency_invitation' }),
    note('4'),
    note('5', 'can', { isRead: true }),
  ]
  const groups = buildGroups(list)
  expect(groups.map(({ key, items, unreadCount }) => [key, items.map(({ _id }) => _id).join(), unreadCount])).toEqual([
    ['g:can', '1,5', 1],
    ['g:mert', '2', 0],
    ['n:3', '3', 1],
    ['n:4', '4', 1],
  ])

  const next = buildGroups([note('6', 'mert'), ...list], groups)
  expect(next.map((group) => groups.includes(group))).toEqual([false, true, true, true])
})

const rows = (from: number, to: number, isRead = false) =>
  Array.from({ length: to - from }, (_, i) => note(String(from + i), '', { isRead }))

test.each([
  ['all', rows(0, 40), 3],
  ['all', rows(0, 39), 2],
  ['unread', [...rows(0, 5, true), ...rows(5, 40)], 2],
  ['unread', rows(0, 20, true), 1],
] as const)('under "%s" the list goes on where the server counts (%#)', (filter, loaded, page) =>
  expect(pageAfter(loaded, filter)).toBe(page),
)

test.each<[string, object, number, boolean]>([
  ['a damaged row is left out', { notifications: [{ _id: '1' }, null, { title: 'no id' }], pagination: {} }, 1, false],
  ['the pages are counted', { notifications: rows(0, 2), pagination: { currentPage: 2, totalPages: 3 } }, 2, true],
  ['no list is an empty one', { notifications: null }, 0, false],
  ['a bare list', rows(0, 20), 20, true],
])('%s', (_name, answer, count, hasMore) => {
  const part = readPart(answer as never)
  expect([part.rows.length, part.hasMore]).toEqual([count, hasMore])
})
test('a page without a list is a failure, not an empty inbox', () => expect(() => readPart({})).toThrow())

const now = Date.UTC(2026, 0, 1)
const second = 1000
test.each([
  [59 * second, 'just now'],
  [60 * second, '1m ago'],
  [3599 * second, '59m ago'],
  [86_400 * second, '1d ago'],
  [60 * 86_400 * second, '8w ago'],
  [-second, 'just now'],
])('%s ms ago reads "%s"', (age, text) => expect(formatTimeAgo(new Date(now - age).toISOString(), now)).toBe(text))
test('a time that can not be read says nothing', () => expect(formatTimeAgo('soon', now)).toBe(''))
