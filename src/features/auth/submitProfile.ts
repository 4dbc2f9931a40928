import { ApiError } from '@protocol/apiError'
import type { PhoneProof } from '@protocol/auth'
import { resetTo } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { sessionNumber } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { showAlert } from '@/ui/sheets/alertStore'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { firebasePhoneSignup, updateUserProfile } from './authApi'
import { finishSignIn } from './finishSignIn'
import { phoneProof } from './phoneProof'
import type { ProfileDetails } from './profileForm'

type NewAccount = {
  phone: RouteParams['ResetPassword']
  proof: PhoneProof
  password: string
  /** Shown to others until there is a picture of their own. */
  defaultPicture?: string
}

/** Opens the account of a verified phone number. */
export async function createAccount(details: ProfileDetails, account: NewAccount, picture?: PickedFile): Promise<void> {
  const { phone, proof, password, defaultPicture } = account
  const answer = await firebasePhoneSignup({
    ...proof,
    ...details,
    gender: details.gender ?? 'prefer_not_to_say',
    password,
    location: '',
    phoneNumber: phone.dialCode + phone.phoneNumber,
    profilePicture: picture ? undefined : defaultPicture,
  })
  // A proof opens one account. After a failure it stays, for the corrected form.
  phoneProof.clear()
  await finishSignIn('signUp', answer, picture)
}

/** For accounts that have a sign-in, but not yet a profile. */
export async function completeAccount(details: ProfileDetails, picture?: PickedFile): Promise<void> {
  const session = sessionNumber()
  const answer = await updateUserProfile({ ...details, profileCompleted: true })
  // By now its owner may have signed out.
  if (session === sessionNumber()) await finishSignIn('profile', answer, picture)
}

export function tellProfileFailure(error: unknown, isNewAccount: boolean): void {
  const { status, message = '' }: Partial<ApiError> = error instanceof ApiError ? error : {}
  if (isNewAccount && (status === 409 || message.toLowerCase().includes('exist'))) {
    showAlert({
      title: i18n.t('auth:completeProfile.accountExists'),
      message: i18n.t('auth:completeProfile.accountExistsMsg'),
      icon: 'person-circle-outline',
      iconColor: colors.warning,
      buttons: [{ text: i18n.t('buttons.login'), onPress: () => resetTo('Login') }],
    })
  } else {
    const fallback = i18n.t('auth:completeProfile.registrationFailed')
    dialog.fail(error, { title: i18n.t('auth:errors.registerFailed'), fallback, withCode: false })
  }
}
