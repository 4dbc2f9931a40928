import type { ProfileChange, SessionUser } from '@protocol/auth'
import { seenName } from '@protocol/rules/nickname'
import { dayKey } from '@/core/times'
import { birthDateText, isAdult } from '@/features/auth/age'

/** What stands in the editor. */
export type ProfileAnswers = {
  nickname: string
  bio: string
  birthDate: Date | null
  gender: string
  /** Its English name. */
  country: string
}

/** What the server knows, before anybody changes it. */
export function answersOf({ username, bio, dateOfBirth, gender, location }: SessionUser) {
  const day = dayKey(dateOfBirth)
  const birthDate = day === '' ? null : new Date(`${day}T12:00`)
  // Some services write null for what nobody has filled in.
  return {
    nickname: username ?? '',
    bio: bio ?? '',
    birthDate,
    gender: gender ?? '',
    country: location ?? '',
  } satisfies ProfileAnswers
}

/** The text that says what has to be changed first, else what goes to the server: all of it, changed or not. */
export function profileChange(answers: ProfileAnswers, { dateOfBirth, username: present }: SessionUser, now?: Date) {
  const { nickname, bio, birthDate, gender, country } = answers
  // Who has an odd name keeps it until they change it.
  const username = (nickname === present ? nickname : seenName(nickname)).trim()
  if (!username) return 'editProfile.usernameRequired'

  const isNewDay = birthDate !== null && dayKey(birthDate) !== dayKey(dateOfBirth)
  if (isNewDay && !isAdult(birthDate, now)) return 'editProfile.underage'
  return {
    username,
    bio: bio.trim(),
    // The old one goes back as it came: written anew it could be the day before for others.
    dateOfBirth: isNewDay ? birthDateText(birthDate) : dateOfBirth || null,
    gender,
    location: country.trim(),
  } satisfies ProfileChange
}
