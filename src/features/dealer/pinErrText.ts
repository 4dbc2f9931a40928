import { ApiError } from '@protocol/apiError'
import { fieldsOf } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import { failureText } from '@/ui/sheets/failureText'

const t = i18n.bind('screens')

export const pinLocked = (waitMinutes: unknown): string =>
  t('creatorHub.coinDealer.pin.locked', { m: String(waitMinutes ?? 15) })

/** Why a PIN wasn't taken. */
export function pinErrText(error: unknown): string {
  const facts = error instanceof ApiError ? fieldsOf(fieldsOf(error.data).data) : {}
  return actionFailed(error, {
    PIN_LOCKED: pinLocked(facts.waitMinutes),
    PIN_WRONG: t('creatorHub.coinDealer.pin.wrong', { n: String(facts.attemptsLeft ?? '-') }),
    PIN_TOO_SIMPLE: t('creatorHub.coinDealer.pin.tooSimple'),
    PIN_FORMAT: t('creatorHub.coinDealer.pin.format'),
  })
}

/** `texts` by the server's codes. Without an answer nobody knows whether it has failed. */
export function actionFailed(error: unknown, texts: Record<string, string>): string {
  const fallback = t('creatorHub.coinDealer.pin.failed')
  return failureText(error, { texts, fallback, withCode: false })
}
