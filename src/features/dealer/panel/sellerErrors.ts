import { ApiError } from '@protocol/apiError'
import { i18n } from '@/i18n/i18n'
import { actionFailed } from '../pinErrText'

const t = i18n.bind('screens')

const refusals = {
  USER_NOT_FOUND: 'errNotFound',
  SELF_SELLER: 'errSelf',
  TARGET_IS_DEALER: 'errDealer',
  ALREADY_YOURS: 'errYours',
  ALREADY_SELLER: 'errOther',
  SELLER_LIMIT: 'errLimit',
  INVALID_LIMIT: 'errInvalidLimit',
} as const

/** Why somebody couldn't become a seller, or remain one. */
export function errMsg(error: unknown): string {
  const code = error instanceof ApiError ? error.error : undefined
  if (code && Object.hasOwn(refusals, code)) {
    return t(`creatorHub.coinDealer.sellers.${refusals[code as keyof typeof refusals]}`)
  }
  return actionFailed(error)
}
