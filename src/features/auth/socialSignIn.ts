import { ApiError } from '@protocol/apiError'
import { i18n } from '@/i18n/i18n'
import { appleSignIn } from '@/platform/signIn/appleSignIn'
import { googleSignIn } from '@/platform/signIn/googleSignIn'
import type { GoogleResult } from '@/platform/signIn/googleSignIn.types'
import { dialog } from '@/ui/sheets/dialog'
import { appleLogin, googleLogin } from './authApi'
import { finishSocialSignIn } from './finishSignIn'
import { tellSignInFailure } from './signInFailure'

export type Provider = 'google' | 'apple'

/** From the provider's own window to the next page. What the provider itself can't do is told here. */
export const signInWith: Record<Provider, () => Promise<void>> = {
  async google() {
    const result = await googleSignIn.signIn()
    if (!('idToken' in result)) return tellGoogleProblem(result)
    await finishSocialSignIn('google', await googleLogin(result.idToken))
  },

  async apple() {
    const person = await appleSignIn.signIn().catch(({ code, message }) => {
      throw new ApiError(code === 'E_USER_CANCELLED' ? 'cancelled' : 'refused', message, { code })
    })
    const { identityToken, fullName } = person
    if (identityToken) return finishSocialSignIn('apple', await appleLogin(identityToken, fullName), person)
    dialog.tell({ title: i18n.t('status.error'), message: appleFailed(), icon: 'logo-apple', tone: 'error' })
  },
}

export function tellSocialFailure(error: unknown, provider: Provider): void {
  tellSignInFailure(error, provider === 'google' ? i18n.t('auth:errors.googleSignInFailed') : appleFailed())
}

const appleFailed = () => i18n.t('auth:errors.appleSignInFailed')

const googleProblems = {
  noToken: {
    title: 'status.error',
    message: 'auth:errors.googleTokenFailed',
    icon: 'logo-google',
    tone: 'error',
  },
  inProgress: {
    title: 'auth:errors.signInInProgressTitle',
    message: 'auth:errors.signInInProgressMessage',
    icon: 'time-outline',
    tone: 'warning',
  },
  servicesMissing: {
    title: 'auth:errors.playServicesUnavailableTitle',
    message: 'auth:errors.playServicesUnavailableMessage',
    icon: 'logo-google',
    tone: 'error',
  },
} as const

function tellGoogleProblem(result: Exclude<GoogleResult, { idToken: string }>): void {
  if (result.problem === 'failed') throw new ApiError('refused', result.message)
  // They closed the window, and know it.
  if (result.problem === 'cancelled') return
  const { title, message, ...look } = googleProblems[result.problem]
  dialog.tell({ title: i18n.t(title), message: i18n.t(message), ...look })
}
