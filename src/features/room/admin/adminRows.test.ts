import { expect, test, vi } from 'vitest'
import { buildHiddenMember, buildMember } from '@/features/visit/people/roomPeople'
import { adminRows } from './adminRows'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const me = { id: 'host', isInvisible: false }
const can = buildMember({ _id: 'can', username: 'Can', age: 25, vipLevel: 3 }, 'admin', me)
const hidden = buildHiddenMember('can', 48213)

test.each([
  ['an id alone is completed, but not named', ['can'], can, [{ name: 'User', age: 25, vip: 3 }]],
  ['what the admin says counts', [{ user: { _id: 'can', username: 'C', vipLevel: 5 } }], can, [{ name: 'C', vip: 5 }]],
  ['whoever hides by now has no name', [{ _id: 'can', username: 'Can' }], hidden, [{ name: 'Hidden User 48213' }]],
  ['nobody without an id', [{ username: 'Can' }], can, []],
])('%s', (_name, admins, member, rows) => {
  expect(adminRows(admins, member ? [member] : [])).toMatchObject(rows)
})
