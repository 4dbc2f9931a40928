import type { DefaultPicture, ProfileChange, SessionUser } from '@protocol/auth'
import { nicknameProblem, seenName } from '@protocol/rules/nickname'
import { dayKey, msOf } from '@/core/times'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { countryByCode, countryFacts } from '@/ui/forms/countryByCode'
import { birthDateText, isAdult } from './age'
import { MIN_PASSWORD, passwordProblem } from './passwordRule'

/** What stands in the form. Empty texts are fields that nobody has filled in. */
export type ProfileForm = {
  nickname: string
  password: string
  repeated: string
  gender: string
  birthDate: Date | null
  /** Its English name, as the service stores it. */
  country: string
  /** A new file, or the address of the picture the account already has. */
  picture: PickedFile | string
}

export const emptyForm: ProfileForm = {
  nickname: '',
  password: '',
  repeated: '',
  gender: '',
  birthDate: null,
  country: '',
  picture: '',
}

export const genders = {
  male: 'completeProfile.genderMale',
  female: 'completeProfile.genderFemale',
  other: 'completeProfile.genderOther',
  prefer_not_to_say: 'completeProfile.genderPreferNot',
} as const

export const isGender = (value: string): value is keyof typeof genders => Object.hasOwn(genders, value)

/** In lower case. A Turkish "İ" would otherwise leave its dot behind as a character of its own. */
export const nicknameOf = (text: string): string => text.replaceAll('İ', 'i').toLowerCase()

/** The text that says what has to be changed first, else what goes to the service. */
export function readForm(form: ProfileForm, withPassword: boolean, now?: Date) {
  const { password, repeated, gender, birthDate, country } = form
  const nickname = seenName(form.nickname)
  const wrong = nicknameProblem(nickname)
  if (wrong) return wrong === 'length' ? 'completeProfile.usernameLength' : 'completeProfile.usernameCharacters'

  const problem = withPassword && passwordProblem(password, MIN_PASSWORD)
  if (problem === 'short') return 'completeProfile.passwordTooShort'
  if (problem === 'simple') return 'completeProfile.passwordRequirementsMsg'
  if (withPassword && repeated !== password) return 'errors.passwordsMismatch'

  if (!birthDate) return 'completeProfile.dobRequired'
  if (!isAdult(birthDate, now)) return 'completeProfile.underage'
  if (!country) return 'completeProfile.selectCountryRequired'

  return {
    username: nickname,
    fullName: nickname,
    gender: gender || undefined,
    dateOfBirth: birthDateText(birthDate),
    country,
  } satisfies ProfileChange
}

export type FormProblem = Extract<ReturnType<typeof readForm>, string>
export type ProfileDetails = Exclude<ReturnType<typeof readForm>, string>

/** Where to look for each problem. */
export const fieldOf: Record<FormProblem, keyof ProfileForm> = {
  'completeProfile.usernameLength': 'nickname',
  'completeProfile.usernameCharacters': 'nickname',
  'completeProfile.passwordTooShort': 'password',
  'completeProfile.passwordRequirementsMsg': 'password',
  'errors.passwordsMismatch': 'repeated',
  'completeProfile.dobRequired': 'birthDate',
  'completeProfile.underage': 'birthDate',
  'completeProfile.selectCountryRequired': 'country',
}

/** The country of a phone number, which travels with its flag. */
export const countryOfFlag = (flag = ''): string =>
  countryFacts.find((country) => country.flag === flag)?.englishName ?? ''

/** The country that the end of a locale names: that of "tr-TR", but also of a mere "tr". */
export const countryOfLocale = (locale: string): string =>
  countryByCode(locale.split(/[-_]/).at(-1) ?? '')?.englishName ?? ''

/** The answers that an unfinished account already holds. */
export function answersOf({ username, gender, location, dateOfBirth, profilePicture }: SessionUser) {
  return {
    ...(username && { nickname: nicknameOf(username) }),
    ...(gender && gender !== 'prefer_not_to_say' && { gender }),
    ...(location && { country: location }),
    ...(dayKey(dateOfBirth) && { birthDate: new Date(msOf(dateOfBirth)) }),
    ...(profilePicture && { picture: profilePicture }),
  } satisfies Partial<ProfileForm>
}

/** For those who bring no picture of their own. */
export function defaultPictureFor(gender: string, categories: Record<string, DefaultPicture[]> = {}) {
  const first = (name: string) => categories[name]?.[0]?.url
  return gender === 'male' || gender === 'female' ? first(gender) : (first('avatars') ?? first('general'))
}
