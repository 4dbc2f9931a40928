import { ApiError } from '@protocol/apiError'
import { useNavigation } from '@react-navigation/native'
import { useAppSettings } from '@/core/appSettings'
import { go } from '@/core/pages/navigation'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { tellCodeFailure } from './failureMessage'
import { type PhoneMode, requestCode } from './phoneCodes'
import type { PhoneParts } from './phoneNumbers'

/** Has a code sent to a number, and opens the page that takes it. */
export function useCodeRequest(mode: PhoneMode, openLogin?: () => void) {
  const navigation = useNavigation()
  const { settings } = useAppSettings()
  return useAction({
    send: (number: PhoneParts) => requestCode(number, mode, settings),
    // Whoever has gone elsewhere meanwhile stays there.
    done: (page) => navigation.isFocused() && go('OTPVerify', page),
    failed: async (error) => (await tellRefusal(error)) && openLogin?.(),
  })
}

/** What keeps a number from getting a code, though nothing went wrong. */
const refusals = {
  PHONE_ALREADY_REGISTERED: ['auth:phoneEntry.phoneAlreadyRegistered', 'person-circle-outline'],
  USER_NOT_FOUND: ['auth:phoneEntry.phoneNotRegistered', 'help-circle-outline'],
  PHONE_TAKEN: ['auth:phoneEntry.phoneTaken', 'person-remove-outline'],
  PHONE_IS_CURRENT: ['auth:phoneEntry.phoneIsCurrent', 'information-circle-outline'],
  RATE_LIMITED: ['auth:phoneEntry.otpRateLimited', 'time-outline'],
} as const satisfies Record<string, readonly [string, IconName]>

const isRefusal = (code = ''): code is keyof typeof refusals => Object.hasOwn(refusals, code)

/** True when the answer to it is to log in. */
async function tellRefusal(error: unknown): Promise<boolean> {
  const code = error instanceof ApiError ? error.error : undefined
  if (!isRefusal(code)) {
    await tellCodeFailure(error, i18n.t('auth:phoneEntry.sendOtpFailed'), i18n.t('auth:phoneEntry.couldNotSendOtp'))
    return false
  }

  const [message, icon] = refusals[code]
  const notice = {
    title: i18n.t('auth:phoneEntry.cannotContinue'),
    message: i18n.t(message),
    icon,
    iconColor: colors.warning,
  }
  if (code === 'PHONE_ALREADY_REGISTERED') {
    return dialog.ask({ ...notice, yes: i18n.t('buttons.login'), no: i18n.t('buttons.cancel') })
  }
  await dialog.tell(notice)
  return false
}
