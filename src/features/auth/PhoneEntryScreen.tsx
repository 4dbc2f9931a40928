import { ApiError } from '@protocol/apiError'
import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { useAppSettings } from '@/core/appSettings'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AuthScreen } from './AuthScreen'
import { failureMessage } from './failureMessage'
import { LegalLine } from './LegalLine'
import { PhoneField } from './PhoneField'
import { type PhoneMode, requestCode } from './phoneCodes'
import { defaultPhoneCountry, type PhoneParts } from './phoneNumbers'
import { readPhone } from './readPhone'
import { SocialAuthButtons } from './SocialAuthButtons'
import { TextLink } from './TextLink'

const words = {
  signup: ['phoneEntry.titleSignup', 'phoneEntry.subtitleSignup'],
  resetPassword: ['phoneEntry.titleReset', 'phoneEntry.subtitleReset'],
  bind: ['phoneEntry.titleBind', 'phoneEntry.subtitleBind'],
} as const satisfies Record<PhoneMode, readonly string[]>

/** Every road that proves a phone number begins here: it has the code sent. */
export function PhoneEntryScreen() {
  const t = useText('auth')
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RouteParams, 'PhoneEntry'>>()
  const { settings } = useAppSettings()
  const [country, setCountry] = useState(defaultPhoneCountry)
  const [text, setText] = useState('')

  const mode = params?.mode ?? 'signup'
  const [title, subtitle] = words[mode] ?? words.signup
  // The login page lies below this one, with everything typed there.
  const openLogin = () => navigation.dispatch(StackActions.popTo('Login'))

  const { run, busy } = useAction({
    send: (number: PhoneParts) => requestCode(number, mode, settings),
    // Whoever has gone elsewhere meanwhile stays there.
    done: (page) => navigation.isFocused() && go('OTPVerify', page),
    failed: async (error) => (await tellRefusal(error)) && openLogin(),
  })

  async function submit() {
    const number = await readPhone(text, country)
    if (number) run(number)
  }

  return (
    <AuthScreen
      logo
      title={t(title)}
      subtitle={t(subtitle)}
      // The other two have a link that leads back.
      onBack={mode === 'bind' ? navigation.goBack : undefined}
    >
      <PhoneField
        country={country}
        onCountry={setCountry}
        value={text}
        onChange={setText}
        disabled={busy}
        onSubmit={submit}
      />
      <Button label={t('phoneEntry.sendOTP')} busy={busy} onPress={submit} />
      {mode === 'signup' && (
        <>
          <SocialAuthButtons />
          <LegalLine />
        </>
      )}
      {mode !== 'bind' && <TextLink label={t('login.hasAccount')} onPress={openLogin} />}
    </AuthScreen>
  )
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
    const message = failureMessage(error, i18n.t('auth:phoneEntry.couldNotSendOtp'))
    await dialog.tell({ title: i18n.t('auth:phoneEntry.sendOtpFailed'), message, tone: 'error' })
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
