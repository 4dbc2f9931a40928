import { ApiError } from '@protocol/apiError'
import { setSession } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import { login } from './authApi'

/** Signs in without opening any page: for the time before the first one. */
export async function signIn(emailOrPhone: string, password: string): Promise<void> {
  const { tokens, user } = (await login(emailOrPhone, password)) ?? {}
  if (!tokens?.accessToken || !user) throw new ApiError('refused', i18n.t('auth:errors.invalidServerResponse'))
  await setSession({ tokens, user })
}
