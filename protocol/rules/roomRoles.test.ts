/*
 * Checks that users and admins are recognised in the different forms a record can give them, down
 * to one id and one complete admin.
 */
import { expect, test } from 'vitest'
import { getUserId, normalizeAdminUser } from './roomRoles'

test.each<[string, unknown, string]>([
  ['an id', 'u1', 'u1'],
  ['a record in a record in a record', { _id: 'member', user: { user: { id: 'u1' } } }, 'u1'],
  ['an empty id before another', { _id: '', userId: 'u1' }, 'u1'],
  ['nothing', null, ''],
  ['an empty record', {}, ''],
])('the id of %s', (_name, ref, id) => expect(getUserId(ref)).toBe(id))

test('an admin has one form, whatever the server sends', () => {
  const bare = { username: 'Admin', profilePicture: '', vipLevel: 0, equippedFrameUrl: null, age: null, gender: null }
  expect(normalizeAdminUser({ user: { _id: 'u1' } })).toEqual({ ...bare, _id: 'u1', userId: 'u1' })

  // The inner record wins wherever it has a value, and 0 is one: level 0 beats 5. An empty
  // username doesn't count, so "ayse" comes from outside, as does the missing age.
  const inner = { userId: 'u1', username: '', vipLevel: 0, userProfilePicture: 'a.webp' }
  const outer = { _id: 'entry', username: 'ayse', vipLevel: 5, age: 23 }
  const ayse = { username: 'ayse', vipLevel: 0, profilePicture: 'a.webp', age: 23 }
  expect(normalizeAdminUser({ ...outer, user: inner })).toMatchObject({ _id: 'u1', ...ayse })
  expect(normalizeAdminUser({ username: 'ayse' })).toBeNull()
})
