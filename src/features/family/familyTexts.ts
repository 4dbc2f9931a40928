import { ApiError } from '@protocol/apiError'
import { fieldsOf } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'

const refusals = {
  WEALTH_TOO_LOW: 'wealthTooLow',
  NAME_TAKEN: 'nameTaken',
  ALREADY_IN_FAMILY: 'already',
  FAMILY_DISABLED: 'disabled',
  NAME_TOO_LONG: 'nameTooLong',
  NAME_REQUIRED: 'nameRequired',
} as const

/** Why a family couldn't be founded or changed. */
export const failFamily = (error: unknown): Promise<unknown> =>
  dialog.fail(error, { texts: textsFor(error), icon: 'alert-circle-outline' })

function textsFor(error: unknown): Record<string, string> {
  const required = String(requiredLevel(error) ?? '?')
  return Object.fromEntries(
    Object.entries(refusals).map(([code, key]) => [code, i18n.t(`screens:family.create.${key}`, { required })]),
  )
}

/** The wealth level that a founder needs. */
const requiredLevel = (error: unknown) =>
  error instanceof ApiError ? fieldsOf(fieldsOf(error.data).data).required : undefined
