import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { type Person, toPerson } from './toPerson'

beforeAll(() => vi.useFakeTimers({ now: new Date(2026, 4, 20) }))
afterAll(() => vi.useRealTimers())

const someone: Person = {
  id: '',
  name: 'User',
  avatar: null,
  frame: null,
  nameEffect: null,
  vip: 0,
  wealth: 0,
  charm: 0,
  age: null,
  gender: null,
  roles: [],
  online: false,
  hidden: false,
}

const profile = {
  _id: 'u1',
  username: 'ayse',
  fullName: 'Ayşe K.',
  profilePicture: 'a.webp',
  equippedFrameUrl: 'f.svga?fs=2',
  equippedNickEffect: 'legendary',
  vip: { level: 5 },
  levelInfo: { wealthLevel: 62, charmingLevel: 115 },
  age: 23,
  gender: 'female',
  role: 'moderator',
  businessRoles: ['broadcaster'],
  isOnline: true,
}

const ayse: Person = {
  id: 'u1',
  name: 'ayse',
  avatar: 'a.webp',
  frame: 'f.svga?fs=2',
  nameEffect: 'legendary',
  vip: 5,
  wealth: 62,
  charm: 115,
  age: 23,
  gender: 'female',
  roles: ['moderator', 'broadcaster'],
  online: true,
  hidden: false,
}

test.each<[string, unknown, Person]>([
  ['a profile', profile, ayse],
  ['a room member: the role is the one in the room', { user: profile, role: 'admin', joinedAt: 5 }, ayse],
  [
    'a chat sender: the role is the one in the room, too',
    { userId: 7, userName: 'Can', userProfilePicture: 'c.webp', role: 'admin', appRole: null, vipLevel: 2 },
    { ...someone, id: '7', name: 'Can', avatar: 'c.webp', vip: 2 },
  ],
  [
    'a ranking row, with numbers as texts',
    { id: 'u3', name: 'Elif', avatar: 'e.webp', frame: 'f.webp', vipLevel: '', wealthLevel: '51', charmingLevel: 2 },
    { ...someone, id: 'u3', name: 'Elif', avatar: 'e.webp', frame: 'f.webp', wealth: 51, charm: 2 },
  ],
  ['a birthday today', { dateOfBirth: '2000-05-20T12:00:00' }, { ...someone, age: 26 }],
  ['a birthday tomorrow', { dateOfBirth: '2000-05-21T12:00:00' }, { ...someone, age: 25 }],
  ['an unreadable birthday', { dateOfBirth: '?' }, someone],
  ['a bare id', 'u4', { ...someone, id: 'u4' }],
  ['nothing', null, someone],
  ['a flag that is no boolean', { isInvisible: 'true' }, someone],
])('%s', (_name, record, expected) => expect(toPerson(record)).toEqual(expected))

test.each<[string, object]>([
  ['on the record', { isInvisible: true }],
  ['in the settings', { vipSettings: { isInvisible: true } }],
  ['in the settings of the VIP level', { vip: { level: 7, settings: { isInvisible: true } } }],
  ['in a name that the server has masked', { username: 'Hidden User 48213' }],
])('a hidden user shows nothing but a number: flag %s', (_name, flag) => {
  const person = toPerson({ ...profile, ...flag, hiddenId: 48213 }, { name: 'ayse', avatar: 'a.webp' })
  const mask = 'assets/images/hidden-user.png'
  expect(person).toEqual({ ...someone, id: 'u1', name: 'Hidden User 48213', avatar: mask, hidden: true })
})

test('the fallback stands in for what is missing or blank', () => {
  const fallback = { name: 'Kullanıcı', avatar: 'default.webp' }
  expect(toPerson({ username: ' ', profilePicture: '' }, fallback)).toMatchObject(fallback)
  expect(toPerson(profile, fallback)).toMatchObject({ name: 'ayse', avatar: 'a.webp' })
})
