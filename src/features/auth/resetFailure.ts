import { ApiError } from '@protocol/apiError'
import { isRecord } from '@/core/records'

const reasons = {
  USER_NOT_FOUND: 'errUserNotFound',
  ACCOUNT_BANNED: 'errBanned',
  ACCOUNT_DEACTIVATED: 'errDeactivated',
  FIREBASE_TOKEN_INVALID: 'errTokenInvalid',
  INVALID_FIREBASE_TOKEN: 'errTokenInvalid',
  PHONE_TOKEN_INVALID: 'errTokenInvalid',
  NO_PHONE_PROOF: 'errTokenInvalid',
  RATE_LIMIT_EXCEEDED: 'errRateLimit',
  VALIDATION_ERROR: 'passwordRuleMessage',
} as const

const isKnown = (code = ''): code is keyof typeof reasons => Object.hasOwn(reasons, code)

/** Why a password was not replaced, and so what to do about it. */
export function resetFailure(error: unknown): (typeof reasons)[keyof typeof reasons] | 'couldNotReset' {
  const { error: code, data = undefined } = error instanceof ApiError ? error : {}
  if (!isKnown(code)) return 'couldNotReset'
  const concernsProof = code === 'VALIDATION_ERROR' && firstField(data) === 'idToken'
  return concernsProof ? 'errTokenInvalid' : reasons[code]
}

/** The first field of the form that the service complains about. */
function firstField(answer: unknown): unknown {
  const errors = isRecord(answer) ? answer.errors : undefined
  const first: unknown = Array.isArray(errors) ? errors[0] : undefined
  return isRecord(first) ? first.path : undefined
}
