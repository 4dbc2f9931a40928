import { expect, test } from 'vitest'
import type { RoomMember } from '@/features/visit/roomTypes'
import { firstFreeSeat, getInvitableListeners, groupOnlineMembers } from './memberGroups'

const person = (id: string, more: Partial<RoomMember> = {}) =>
  ({ id, name: id, username: id, role: 'listener', isInvisible: false, ...more }) as RoomMember

const [ayse, can, emre, ali] = [person('Ayse', { role: 'host' }), person('Can'), person('Emre'), person('Ali')]
const hidden = person('leyla', { name: 'Hidden User 48213', username: '', isInvisible: true })
const host = { _id: 'Ayse' }

test.each<[string, RoomMember[], unknown[], string, string[]]>([
  ['host, admins, members', [can, emre, ayse], ['Emre'], '', ['host Ayse host', 'admin Emre admin', 'member Can user']],
  [
    'admins in whatever form, once',
    [emre, can],
    [{ user: { _id: 'Can' } }, 'Emre', 'Can'],
    '',
    ['admin Emre admin', 'admin Can admin'],
  ],
  ['nobody who is absent', [can], ['Emre'], '', ['member Can user']],
  ['a host among the admins', [ayse], [{ userId: 'Ayse' }], '', ['host Ayse host']],
  ['a hidden admin among the members', [hidden], ['leyla'], '', ['member leyla admin']],
  [
    'a search without regard to capitals',
    [ayse, can, ali],
    [],
    'A',
    ['host Ayse host', 'member Can user', 'member Ali user'],
  ],
  ['a search without regard to dots and accents', [person('İrem'), can], [], 'irem', ['member İrem user']],
  ['a search whose blank counts', [ayse, can], [], ' a', []],
  ['a search for blanks', [can], [], '  ', ['member Can user']],
  ['nobody by the name they hide', [hidden], [], 'leyla', []],
])('%s', (_name, members, admins, search, expected) => {
  const rows = groupOnlineMembers({ members, host, admins, search })
  expect(rows.map(({ section, member, role }) => `${section} ${member.id} ${role}`)).toEqual(expected)
})

test('invites whoever has no seat, to a seat that nobody has closed', () => {
  expect(getInvitableListeners([ayse, can, emre, ali], new Set(['Emre']), '')).toEqual([can, ali])
  expect([firstFreeSeat([{ isLocked: true }, null]), firstFreeSeat([{ seatMuted: true }])]).toEqual([2, null])
})
