import { expect, test } from 'vitest'
import { countryOfLocale, emptyForm, nicknameOf, type ProfileForm, readForm } from './profileForm'

const complete: ProfileForm = {
  ...emptyForm,
  nickname: 'defne',
  password: 'Abcde1',
  repeated: 'Abcde1',
  birthDate: new Date(2000, 0, 1),
  country: 'Turkey',
}

test.each<[string, Partial<ProfileForm>, problem: string]>([
  ['a short nickname', { nickname: 'ab' }, 'completeProfile.usernameLength'],
  ['a long one', { nickname: 'a'.repeat(31) }, 'completeProfile.usernameLength'],
  ['nothing but spaces', { nickname: '    ' }, 'completeProfile.usernameLength'],
  ['a space within', { nickname: 'de fne' }, 'completeProfile.usernameCharacters'],
  ['a short password, though of all kinds', { password: 'Abcd1' }, 'completeProfile.passwordTooShort'],
  ['small letters only', { password: 'abcdef' }, 'completeProfile.passwordRequirementsMsg'],
  ['another password repeated', { repeated: 'Abcde2' }, 'errors.passwordsMismatch'],
  ['no birth date', { birthDate: null }, 'completeProfile.dobRequired'],
  ['18 tomorrow', { birthDate: new Date(2008, 2, 6) }, 'completeProfile.underage'],
  ['no country', { country: '' }, 'completeProfile.selectCountryRequired'],
  ['several at once: the first', { nickname: '', password: '', country: '' }, 'completeProfile.usernameLength'],
])('%s', (_name, answers, problem) =>
  expect(readForm({ ...complete, ...answers }, true, new Date(2026, 2, 5))).toBe(problem),
)

test('an account that has a sign-in of its own needs no password', () =>
  expect(readForm({ ...complete, password: '', repeated: '' }, false)).toMatchObject({
    username: 'defne',
    gender: undefined,
    country: 'Turkey',
  }))

test.each([
  ['tr_TR', 'Turkey'],
  ['zh-Hans-CN', 'China'],
  ['ar', 'Argentina'],
  ['en', ''],
])('a phone set to %s proposes "%s"', (locale, country) => expect(countryOfLocale(locale)).toBe(country))

test('nicknames are in plain small letters', () => expect(nicknameOf('İREM')).toBe('irem'))
