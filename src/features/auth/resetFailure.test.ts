import { ApiError } from '@protocol/apiError'
import { expect, test } from 'vitest'
import { resetFailure } from './resetFailure'

const refusal = (error: string, ...paths: string[]) =>
  new ApiError('refused', 'No.', { error, data: { error, errors: paths.map((path) => ({ path })) } })

test.each([
  ['an old proof', refusal('PHONE_TOKEN_INVALID'), 'errTokenInvalid'],
  ['a form without a proof', refusal('VALIDATION_ERROR', 'idToken', 'newPassword'), 'errTokenInvalid'],
  ['a bad password', refusal('VALIDATION_ERROR', 'newPassword', 'idToken'), 'passwordRuleMessage'],
  ['a form with no field named', refusal('VALIDATION_ERROR'), 'passwordRuleMessage'],
  ['a code nobody knows', refusal('constructor'), 'couldNotReset'],
])('%s', (_name, error, reason) => expect(resetFailure(error)).toBe(reason))
