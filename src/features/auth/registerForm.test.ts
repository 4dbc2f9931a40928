import { expect, test } from 'vitest'
import { type RegisterForm, registerProblem } from './registerForm'

const complete: RegisterForm = {
  username: 'defne',
  email: 'defne@example.com ',
  phone: '(555) 123-45-67',
  password: 'Abcde1',
  repeated: 'Abcde1',
}

test.each<[string, Partial<RegisterForm>, problem: string | null]>([
  ['a phone number with separators, a space after the address', {}, null],
  ['no phone number', { phone: ' ' }, null],
  ['nothing but spaces', { username: '   ' }, 'errors.usernameRequired'],
  ['short, with a space', { username: 'a ' }, 'register.usernameLength'],
  ['a space within', { username: 'de fne' }, 'register.usernameCharacters'],
  ['no address', { email: '' }, 'register.emailRequired'],
  ['half an address', { email: 'defne@example' }, 'errors.emailInvalid'],
  ['eleven digits', { phone: '0555 123 45 67' }, 'register.phoneInvalid'],
  ['no password', { password: '' }, 'register.passwordRequired'],
  ['five characters', { password: 'Abcd1' }, 'register.passwordTooShort'],
  ['small letters only', { password: 'abcdef' }, 'register.passwordRequirementsMsg'],
  ['another password repeated', { repeated: 'Abcde2' }, 'errors.passwordsMismatch'],
  ['several at once: the first', { email: '', password: '' }, 'register.emailRequired'],
])('%s', (_name, answers, problem) => expect(registerProblem({ ...complete, ...answers })).toBe(problem))
