import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { AuthScreen } from './AuthScreen'
import { LegalLine } from './LegalLine'
import { PhoneField } from './PhoneField'
import type { PhoneMode } from './phoneCodes'
import { defaultPhoneCountry } from './phoneNumbers'
import { readPhone } from './readPhone'
import { SocialAuthButtons } from './SocialAuthButtons'
import { TextLink } from './TextLink'
import { useCodeRequest } from './useCodeRequest'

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
  const [country, setCountry] = useState(defaultPhoneCountry)
  const [text, setText] = useState('')

  const mode = params?.mode ?? 'signup'
  const [title, subtitle] = words[mode] ?? words.signup
  // The login page lies below this one, with everything typed there.
  const openLogin = () => navigation.dispatch(StackActions.popTo('Login'))

  const { run, busy } = useCodeRequest(mode, openLogin)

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
