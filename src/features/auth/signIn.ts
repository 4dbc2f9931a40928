import { ApiError } from '@protocol/apiError'
import type { SessionUser } from '@protocol/auth'
import { call } from '@/core/call'
import { getDeviceId } from '@/core/deviceId'
import { setSession } from '@/core/session'
import { i18n } from '@/i18n/i18n'

/** Signs in and stores the session. The connection follows by itself. */
export async function signIn(emailOrPhone: string, password: string): Promise<SessionUser> {
  const deviceId = await getDeviceId()
  const body = { emailOrPhone: emailOrPhone.trim(), password, deviceId }
  const answer = await call('POST /auth/login', {}, body, { fallback: 'Network error' })
  if (!answer?.tokens?.accessToken || !answer.user) {
    throw new ApiError('refused', i18n.t('auth:errors.invalidServerResponse'))
  }
  await setSession(answer)
  return answer.user
}
