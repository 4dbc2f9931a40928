import type { SessionUser, SignIn } from '@protocol/auth'
import { go, navigationRef, resetTo } from '@/core/pages/navigation'
import { isYes } from '@/core/records'
import { getAccessToken, getRefreshToken, sessionNumber, setHalfSession, setSession, updateUser } from '@/core/session'
import { setupFCM } from '@/features/notifications/pushMessaging'
import { i18n } from '@/i18n/i18n'
import type { TextKey } from '@/i18n/textTypes'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { showAlert } from '@/ui/sheets/alertStore'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { uploadCustomProfileImage } from './authApi'
import { hasProfile } from './hasProfile'

export type SignInRoad = 'password' | 'profile' | 'signUp' | 'reset' | 'register'

type Answer = Partial<SignIn> | undefined
type Picture = Pick<PickedFile, 'uri' | 'name' | 'type'>

/**
 * Ends every road into the app: stores what has to be stored, and opens the next page.
 * `picture` was chosen on the way, and is uploaded once there is a session.
 */
export async function finishSignIn(road: SignInRoad, answer: Answer, picture?: Picture): Promise<void> {
  const user = answer?.user
  // Whoever fills in a profile has had their tokens since the sign-in before it.
  const tokens = road === 'profile' ? await storedTokens() : answer?.tokens
  if (!tokens?.accessToken || !user) return goOnWithoutSession(road)
  if (road === 'password' && isYes(user.isAdvancedBanned)) return resetTo('DeviceBanned')
  if (road === 'password' && isYes(user.isBanned)) return refuseBanned(user)

  await setSession({ tokens, user })
  const session = sessionNumber()
  if (picture) await uploadPicture(picture)
  // A new account needs a moment until the service takes a push token for it.
  if (road !== 'password' && road !== 'reset') await new Promise((resolve) => setTimeout(resolve, 500))
  const push = await setupFCM()
  if (session === sessionNumber()) await welcome(road, push.success)
  // Also a ban takes the place of the welcome, and then the tabs are closed.
  if (session !== sessionNumber()) return
  resetTo(needsProfile(road, user) ? 'CompleteProfile' : 'MainTabs')
}

/** Whoever comes from the form has just filled it in. */
function needsProfile(road: SignInRoad, user: SessionUser): boolean {
  if (road === 'profile' || road === 'signUp') return false
  return road === 'password' ? !hasProfile(user) : user.profileCompleted === false
}

/**
 * Ends a sign-in with Google or Apple. Who has no complete account yet goes on to the profile form,
 * with their tokens but no session. `person` is what the provider itself told about them.
 */
export async function finishSocialSignIn(
  mode: 'google' | 'apple',
  answer: Answer,
  person: { fullName?: string; email?: string } = {},
): Promise<void> {
  const { tokens, user, isNewUser } = answer ?? {}
  if (!tokens?.accessToken || !user || (!isNewUser && hasProfile(user))) return finishSignIn('password', answer)

  await setHalfSession({ tokens })
  const form = {
    mode,
    fullName: user.fullName || person.fullName || '',
    email: user.email || person.email || '',
    photo: user.profilePicture || '',
    user,
  }
  // The phone page stays below the form, the login page gives way to it.
  const isAtLogin = navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === 'Login'
  if (isAtLogin) resetTo('CompleteProfile', form)
  else go('CompleteProfile', form)
}

async function storedTokens() {
  const [accessToken, refreshToken] = await Promise.all([getAccessToken(), getRefreshToken()])
  return accessToken ? { accessToken, refreshToken: refreshToken ?? undefined } : undefined
}

/** Without the picture an account is as good as with it. */
async function uploadPicture(picture: Picture): Promise<void> {
  const answer = await uploadCustomProfileImage(picture).catch(() => undefined)
  const user = answer?.user
  if (user) await updateUser(() => user)
}

type Words = { title: TextKey<'common'>; message: TextKey<'common'>; ok?: TextKey<'common'> }

const tell = ({ title, message, ok }: Words, tone: 'success' | 'error') =>
  dialog.tell({ title: i18n.t(title), message: i18n.t(message), ok: ok && i18n.t(ok), tone })

const welcomeWords: Words = {
  title: 'auth:completeProfile.welcome',
  message: 'auth:completeProfile.accountCreatedSuccessfully',
  ok: 'auth:completeProfile.getStarted',
}

async function welcome(road: SignInRoad, hasPush: boolean): Promise<void> {
  if (road === 'profile' || road === 'signUp') return tell(welcomeWords, 'success')
  if (road !== 'register') return
  const words: Words = hasPush
    ? { title: 'status.success', message: 'auth:register.accountCreatedWithNotifications' }
    : { title: 'auth:register.accountCreated', message: 'auth:register.accountCreatedNotificationsLater' }
  return tell(words, 'success')
}

/** What has worked all the same: the account is there, or the password is new. Only the sign-in is left to do. */
const doneWithoutSession: Partial<Record<SignInRoad, Words>> = {
  signUp: { title: 'auth:completeProfile.accountCreated', message: 'auth:completeProfile.pleaseLoginToContinue' },
  reset: {
    title: 'auth:resetPassword.successTitle',
    message: 'auth:resetPassword.successMessage',
    ok: 'buttons.login',
  },
  register: { title: 'status.success', message: 'auth:register.accountCreatedPleaseLogin' },
}

async function goOnWithoutSession(road: SignInRoad): Promise<void> {
  const words = doneWithoutSession[road]
  if (words) {
    await tell(words, 'success')
    resetTo('Login')
  } else {
    const message = road === 'profile' ? 'auth:completeProfile.registrationFailed' : 'auth:errors.invalidServerResponse'
    tell({ title: 'status.error', message }, 'error')
  }
}

/** Its page reads the reason from the stored user. Nothing else is stored, so no live connection opens. */
async function refuseBanned(user: SessionUser): Promise<void> {
  await setHalfSession({ user })
  const { banReason: reason } = user
  showAlert({
    title: i18n.t('auth:errors.accountBanned'),
    message: reason
      ? i18n.t('auth:errors.accountBannedWithReason', { reason })
      : i18n.t('auth:errors.accountBannedGeneric'),
    icon: 'ban-outline',
    iconColor: colors.error,
    onClose: () => resetTo('Banned'),
  })
}
