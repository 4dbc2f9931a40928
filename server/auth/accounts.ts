import { randomBytes } from 'node:crypto'
import type { SessionUser, SignIn } from '@protocol/auth'
import { nicknameProblem } from '@protocol/rules/nickname'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import { newPerson } from '../people/newPerson'
import { withBanFlags } from './bans'

const MIN_AGE = 18
/** Birthdays arrive as their noon where the person is, in New Zealand as their last hour. They begin at midnight. */
const BIRTHDAY_SLACK_MS = 23 * 3_600_000

export const findAccount = (db: Db, key: 'email' | 'phoneNumber', value?: string): SessionUser | undefined =>
  value ? [...db.people.values()].find((user) => user[key]?.toLowerCase() === value.toLowerCase()) : undefined

/** Whom somebody means who signs in. */
export const findByName = (db: Db, emailOrPhone: unknown): SessionUser | undefined => {
  const name = String(emailOrPhone ?? '').trim()
  return findAccount(db, 'email', name) ?? findAccount(db, 'phoneNumber', name)
}

export function addAccount(db: Db, details: Partial<SessionUser>, password?: string): SessionUser {
  const user = newPerson(randomBytes(12).toString('hex'), 1_100_000 + db.people.size, details)
  db.people.set(user._id, user)
  if (password) db.auth.passwords.set(user._id, password)
  return user
}

/** `owner` may keep the nickname they have. */
export const isNicknameTaken = (db: Db, name: string, owner?: SessionUser): boolean =>
  [...db.people.values()].some((user) => user !== owner && user.username?.toLowerCase() === name.toLowerCase())

export function refuseNickname(db: Db, nickname: unknown, owner?: SessionUser): void {
  const name = String(nickname)
  if (nicknameProblem(name))
    refuse('VALIDATION_ERROR', 'Nicknames have 3 to 30 characters, no spaces and nothing unseen.')
  if (isNicknameTaken(db, name, owner)) refuse('USERNAME_EXISTS', 'This nickname is already taken.')
}

export function refusePassword(password: unknown, min: number): void {
  const text = String(password ?? '')
  if (text.length >= min && [/[a-z]/, /[A-Z]/, /\d/].every((kind) => kind.test(text))) return
  refuse(
    'VALIDATION_ERROR',
    `Passwords have at least ${min} characters, with a small letter, a capital letter and a number.`,
  )
}

export function refuseMinor(dateOfBirth: unknown, now: number): void {
  const latest = new Date(now)
  latest.setUTCFullYear(latest.getUTCFullYear() - MIN_AGE)
  if (Date.parse(String(dateOfBirth)) <= latest.getTime() + BIRTHDAY_SLACK_MS) return
  refuse('UNDERAGE', `You must be at least ${MIN_AGE} years old.`)
}

export function ageAt(dateOfBirth: string, now: number): number {
  const [born, today] = [new Date(dateOfBirth), new Date(now)]
  const isBeforeBirthday = today.getUTCMonth() * 100 + today.getUTCDate() < born.getUTCMonth() * 100 + born.getUTCDate()
  return today.getUTCFullYear() - born.getUTCFullYear() - Number(isBeforeBirthday)
}

/** Signs somebody in and gives what the app needs to know, or what the operator has left of it. */
export function signInAs(db: Db, user: SessionUser, device: string, now: number): SignIn {
  const tokens = db.auth.signIns.signIn(user._id, device)
  const answer = { tokens, user: withBanFlags(db, user, device, now) }
  const missing = db.mishaps.missingAtSignIn
  db.mishaps.missingAtSignIn = undefined
  if (missing === 'refresh token') return { ...answer, tokens: { accessToken: tokens.accessToken } }
  if (missing === 'user') return { tokens } as SignIn
  if (missing === 'tokens') return { user: answer.user } as SignIn
  return answer
}
