import type { SessionUser } from '@protocol/auth'
import { expect, test } from 'vitest'
import { birthDateText } from '@/features/auth/age'
import { answersOf, type ProfileAnswers, profileChange } from './profileChange'

const unchanged = {
  username: 'Ayşe',
  bio: 'Merhaba',
  dateOfBirth: '2000-05-20T21:00:00.000Z',
  gender: 'female',
  location: 'Turkey',
}
const user: SessionUser = { _id: 'ayse', ...unchanged }
const child = '2015-01-01T00:00:00.000Z'

type Outcome = ReturnType<typeof profileChange>

test.each<[string, Partial<SessionUser>, Partial<ProfileAnswers>, Outcome]>([
  ['nothing changed: all of it goes back as it came', {}, {}, unchanged],
  ['spaces at the ends', {}, { nickname: ' Ayşe ', bio: ' Hi\n' }, { ...unchanged, bio: 'Hi' }],
  ['a nickname of spaces', {}, { nickname: '   ' }, 'editProfile.usernameRequired'],
  [
    'nothing known',
    { bio: undefined, dateOfBirth: undefined, gender: undefined, location: undefined },
    {},
    { username: 'Ayşe', bio: '', dateOfBirth: null, gender: '', location: '' },
  ],
  [
    'nothing known, said with nulls',
    JSON.parse('{ "bio": null, "dateOfBirth": null, "gender": null, "location": null }'),
    {},
    { username: 'Ayşe', bio: '', dateOfBirth: null, gender: '', location: '' },
  ],
  [
    'a new birthday is the same day everywhere',
    {},
    { birthDate: new Date(1999, 0, 1) },
    { ...unchanged, dateOfBirth: birthDateText(new Date(1999, 0, 1)) },
  ],
  ['18 tomorrow', {}, { birthDate: new Date(2008, 2, 6) }, 'editProfile.underage'],
  ['too young, but let in', { dateOfBirth: child }, {}, { ...unchanged, dateOfBirth: child }],
])('%s', (_name, details, edits, expected) => {
  const person = { ...user, ...details }
  expect(profileChange({ ...answersOf(person), ...edits }, person, new Date(2026, 2, 5))).toEqual(expected)
})
