import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { passwordProblem } from './passwordRule'

const MIN_PASSWORD = 8

export type NewPassword = { newPassword: string; confirmPassword: string }

/** What has to be changed about a new password first, and where. Null when it can be sent. */
export function newPasswordProblem(page: 'resetPassword' | 'changePassword', form: NewPassword) {
  const t = i18n.bind('auth')
  const look = { icon: 'alert-circle-outline' } as const
  if (passwordProblem(form.newPassword, MIN_PASSWORD)) {
    const notice = { title: t(`${page}.weakPasswordTitle`), message: t(`${page}.passwordRuleMessage`), ...look }
    return { field: 'newPassword', notice } as const
  }
  if (form.newPassword === form.confirmPassword) return null
  const notice = { title: t(`${page}.mismatchTitle`), message: t(`${page}.mismatchMessage`), ...look }
  return { field: 'confirmPassword', notice } as const
}

/** To people who were signed in before, and still are. */
export function tellChanged(): Promise<void> {
  const t = i18n.bind('auth')
  return dialog.tell({
    title: t('changePassword.successTitle'),
    message: t('changePassword.successMessage'),
    tone: 'success',
  })
}
