import { i18n } from '@/i18n/i18n'
import { passwordProblem } from './passwordRule'

const MIN_PASSWORD = 8

/** What has to be changed about a new password first, as a notice. Null when it can be sent. */
export function newPasswordNotice(page: 'resetPassword' | 'changePassword', password: string, repeated: string) {
  const notice = (title: string, message: string) => ({
    title: i18n.t(`auth:${page}.${title}` as 'auth:resetPassword.weakPasswordTitle'),
    message: i18n.t(`auth:${page}.${message}` as 'auth:resetPassword.passwordRuleMessage'),
  })
  if (passwordProblem(password, MIN_PASSWORD)) return notice('weakPasswordTitle', 'passwordRuleMessage')
  return password === repeated ? null : notice('mismatchTitle', 'mismatchMessage')
}
