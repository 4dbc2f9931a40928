import { ApiError } from '@protocol/apiError'
import { fieldsOf } from '@/core/records'
import { isLost } from '@/core/requestKeys'
import { i18n } from '@/i18n/i18n'
import { failureText } from '@/ui/failureText'

const t = i18n.bind('screens')

export const pinLocked = (waitMinutes: unknown): string =>
  t('creatorHub.coinDealer.pin.locked', { m: String(waitMinutes ?? 15) })

/** Why a PIN wasn't taken. */
export function pinErrText(error: unknown): string {
  const { error: code, data } = error instanceof ApiError ? error : {}
  const facts = fieldsOf(fieldsOf(data).data)
  if (code === 'PIN_LOCKED') return pinLocked(facts.waitMinutes)
  if (code === 'PIN_WRONG') return t('creatorHub.coinDealer.pin.wrong', { n: String(facts.attemptsLeft ?? '-') })
  if (code === 'PIN_TOO_SIMPLE') return t('creatorHub.coinDealer.pin.tooSimple')
  if (code === 'PIN_FORMAT') return t('creatorHub.coinDealer.pin.format')
  return actionFailed(error)
}

/** Without an answer nobody knows whether it has failed. */
export const actionFailed = (error: unknown): string =>
  failureText(error, { fallback: isLost(error) ? undefined : t('creatorHub.coinDealer.pin.failed'), withCode: false })
