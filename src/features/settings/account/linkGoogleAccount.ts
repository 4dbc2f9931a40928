import { ApiError } from '@protocol/apiError'
import { refreshUser } from '@/core/refreshUser'
import { whileSignedIn } from '@/core/whileSignedIn'
import { addSignInWay } from '@/features/auth/addSignInWay'
import { linkGoogle } from '@/features/auth/authApi'
import { i18n } from '@/i18n/i18n'
import { googleSignIn } from '@/platform/signIn/googleSignIn'
import { dialog } from '@/ui/sheets/dialog'

/** From Google's own window to the account that can be signed in to with it. */
export async function linkGoogleAccount(): Promise<void> {
  // Nothing is awaited before: browsers open the window only right after a press. It can stay open for long, and
  // must not link the account of whoever is signed in by then.
  const result = await whileSignedIn(() => googleSignIn.signIn())
  if (!('idToken' in result)) {
    const { problem } = result
    const isKnown = problem === 'cancelled' || problem === 'inProgress'
    throw new ApiError(isKnown ? 'cancelled' : 'refused', '', { error: problem })
  }
  await addSignInWay('email', () => linkGoogle(result.idToken))
}

export function tellLinked(): void {
  const t = i18n.bind('screens')
  dialog.tell({ title: t('security.gmail'), message: t('security.gmailLinked'), tone: 'success' })
}

export function tellLinkFailure(error: unknown): void {
  const t = i18n.bind('screens')
  const code = error instanceof ApiError ? error.error : undefined
  const texts: Record<string, string> = {
    GOOGLE_ACCOUNT_TAKEN: t('security.gmailTaken'),
    ALREADY_LINKED: t('security.gmailAlreadyLinked'),
  }
  dialog.fail(error, {
    title: t('common:status.error'),
    refused: texts[code ?? ''] ?? t('security.gmailLinkFailed'),
    icon: code === 'noToken' ? 'logo-google' : 'alert-circle-outline',
    withCode: false,
  })
  // Another device may have linked one.
  refreshUser()
}
