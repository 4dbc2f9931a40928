import { expect, test } from 'vitest'
import { memberName } from './agencyMembers'

test.each<[string, Parameters<typeof memberName>[0], string]>([
  ['a record', { user: { _id: '1', username: 'can', fullName: 'Can' } }, 'can'],
  ['the person without a frame', { _id: '1', fullName: 'Can' }, 'Can'],
  ['the id of a record', { user: '66aa00112233445566778899' }, '778899'],
  ['a bare id', '66aa00112233445566778899', '778899'],
  ['somebody without a name', { user: { _id: '66aa00112233445566778899' } }, '778899'],
  ['somebody who is gone', { _id: '66aa00112233445566778899', user: null }, '778899'],
])('a member given as %s', (_name, member, name) => expect(memberName(member)).toBe(name))
