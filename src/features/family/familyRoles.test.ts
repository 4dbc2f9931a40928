import { expect, test } from 'vitest'
import { roleRank, shownRole } from './familyRoles'

test('leader, admins, members, applicants; a role from the future is a member who stands last', () => {
  const roles = ['member', 'wizard', 'patriarch', 'apply', 'admin', undefined]
  const inOrder = [...roles].sort((a, b) => roleRank(a) - roleRank(b))
  expect(inOrder).toEqual(['patriarch', 'admin', 'member', 'apply', 'wizard', undefined])
  expect(inOrder.map(shownRole)).toEqual(['patriarch', 'admin', 'member', 'apply', 'member', 'member'])
})
