import { expect, test, vi } from 'vitest'
import { call } from '@/core/calls/call'
import { fixMediaUrl, staffGetPendingInvitations } from './queuesApi'

vi.mock('@/core/calls/call', () => ({ call: vi.fn() }))

test.each<[string, unknown, unknown]>([
  ['the first name', { invitations: [{ _id: 'a' }], requests: [] }, [{ _id: 'a' }]],
  ['the other name', { requests: [{ _id: 'a' }, null] }, [{ _id: 'a' }]],
  ['no name', [{ _id: 'a' }], [{ _id: 'a' }]],
  ['a null in its place', { invitations: null }, []],
  ['no list at all: nobody knows', { message: 'Maintenance' }, 'failed'],
  ['no answer', undefined, 'failed'],
])('a queue comes under %s', async (_name, answer, rows) => {
  vi.mocked(call).mockResolvedValue(answer as never)
  expect(await staffGetPendingInvitations().catch(() => 'failed')).toEqual(rows)
})

test.each([
  ['', ''],
  [undefined, ''],
  ['/uploads/a.jpg', '/uploads/a.jpg'],
  ['uploads/a.jpg', 'uploads/a.jpg'],
  ['cdn.yuvo.example/a.mp4', 'https://cdn.yuvo.example/a.mp4'],
  ['yuvo.example', 'yuvo.example'],
  ['localhost:4000/a.jpg', 'localhost:4000/a.jpg'],
  ['HTTP://yuvo.example/a.jpg', 'HTTP://yuvo.example/a.jpg'],
])('the address %s loads as %s', (stored, loaded) => expect(fixMediaUrl(stored)).toBe(loaded))
