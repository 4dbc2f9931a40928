import { i18n } from '@/i18n/i18n'
import { passwordProblem } from './passwordRule'

const MIN_PASSWORD = 8

/** What has to be changed about a new password first, as a notice. Null when it can be sent. */
export function newPasswordNotice(page: 'resetPassword' | 'changePassword', password: string, repeated: string) {
  const t = i18n.bind('auth')
  if (passwordProblem(password, MIN_PASSWORD)) {
    return { title: t(`${page}.weakPasswordTitle`), message: t(`${page}.passwordRuleMessage`) }
  }
  if (password !== repeated) return { title: t(`${page}.mismatchTitle`), message: t(`${page}.mismatchMessage`) }
  return null
}
