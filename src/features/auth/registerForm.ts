import { nicknameProblem, seenName } from '@protocol/rules/nickname'
import { MIN_PASSWORD, passwordProblem } from './passwordRule'

export type RegisterForm = { username: string; email: string; phone: string; password: string; repeated: string }

export const emptyRegisterForm: RegisterForm = { username: '', email: '', phone: '', password: '', repeated: '' }

/** The text that says what has to be changed first. Null when the form can be sent. */
export function registerProblem({ username, email, phone, password, repeated }: RegisterForm) {
  const name = seenName(username)
  const wrong = nicknameProblem(name)
  if (!name.trim()) return 'errors.usernameRequired'
  if (wrong) return wrong === 'length' ? 'register.usernameLength' : 'register.usernameCharacters'

  if (!email.trim()) return 'register.emailRequired'
  if (!/^\S+@\S+\.\S+$/.test(email.trim())) return 'errors.emailInvalid'
  if (phone.trim() && phone.replace(/\D/g, '').length !== 10) return 'register.phoneInvalid'

  if (!password) return 'register.passwordRequired'
  const problem = passwordProblem(password, MIN_PASSWORD)
  if (problem === 'short') return 'register.passwordTooShort'
  if (problem === 'simple') return 'register.passwordRequirementsMsg'
  return repeated === password ? null : 'errors.passwordsMismatch'
}

type RegisterProblem = NonNullable<ReturnType<typeof registerProblem>>

/** Where to look for each problem. */
export const fieldOf: Record<RegisterProblem, keyof RegisterForm> = {
  'errors.usernameRequired': 'username',
  'register.usernameLength': 'username',
  'register.usernameCharacters': 'username',
  'register.emailRequired': 'email',
  'errors.emailInvalid': 'email',
  'register.phoneInvalid': 'phone',
  'register.passwordRequired': 'password',
  'register.passwordTooShort': 'password',
  'register.passwordRequirementsMsg': 'password',
  'errors.passwordsMismatch': 'repeated',
}
