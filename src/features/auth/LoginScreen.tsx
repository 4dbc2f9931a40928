import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AuthLogo, AuthScreen } from './AuthScreen'
import { login } from './authApi'
import { finishSignIn } from './finishSignIn'
import { LegalLine } from './LegalLine'
import { PhoneField } from './PhoneField'
import { defaultPhoneCountry } from './phoneNumbers'
import { readPhone } from './readPhone'
import { ProviderButtons, WayButton } from './SocialAuthButtons'
import { tellSignInFailure } from './signInFailure'
import { type Provider, signInWith, tellSocialFailure } from './socialSignIn'
import { TextLink } from './TextLink'

type Credentials = { name: string; password: string }
type Tab = 'email' | 'phone'

const SamplePeople: typeof import('./SamplePeople').SamplePeople | null =
  process.env.EXPO_PUBLIC_DEV === '1' ? require('./SamplePeople').SamplePeople : null

/** The first page of whoever is not signed in, and the door to every other way in. */
export function LoginScreen() {
  const t = useText('auth')
  const [tab, setTab] = useState<Tab>('email')
  const [email, setEmail] = useState('')
  const [phone, setPhone] = useState('')
  const [country, setCountry] = useState(defaultPhoneCountry)
  const [password, setPassword] = useState('')

  // One for all ways in: only one sign-in runs at a time.
  const { run, busy } = useAction({
    send: (way: Credentials | Provider) => (typeof way === 'string' ? signInWith[way]() : enter(way)),
    failed(error, way) {
      if (typeof way === 'string') tellSocialFailure(error, way)
      else tellSignInFailure(error, t('errors.loginFailed'))
    },
  })

  async function submit() {
    const typed = (tab === 'email' ? email : phone).trim()
    if (!typed || !password) {
      const [title, message] = [t('errors.missingFieldsTitle'), t('errors.missingFieldsMessage')]
      return dialog.tell({ title, message, tone: 'warning' })
    }
    const name = tab === 'email' ? typed : (await readPhone(typed, country))?.international
    if (name) run({ name, password })
  }

  return (
    <AuthScreen>
      <AuthLogo size={160} />
      <NameTabs value={tab} disabled={busy} onChange={setTab} />
      {tab === 'email' ? (
        <FormField kind="email" placeholder={t('login.email')} value={email} disabled={busy} onChange={setEmail} />
      ) : (
        <PhoneField country={country} onCountry={setCountry} value={phone} disabled={busy} onChange={setPhone} />
      )}
      <View style={styles.close}>
        <FormField
          kind="secret"
          placeholder={t('login.password')}
          value={password}
          disabled={busy}
          onChange={setPassword}
          onSubmit={submit}
        />
        <TextLink
          align="right"
          label={t('login.forgotPassword')}
          onPress={() => go('PhoneEntry', { mode: 'resetPassword' })}
        />
        <Button label={t('login.title')} busy={busy} onPress={submit} />
      </View>

      <ProviderButtons appleLook="signIn" busy={busy} onPick={run}>
        <WayButton
          icon="phone-portrait-outline"
          iconColor={colors.primary}
          label={t('login.providerPhone')}
          disabled={busy}
          onPress={() => go('PhoneEntry')}
        />
      </ProviderButtons>
      <View style={styles.close}>
        <LegalLine />
        <TextLink label={t('login.newHereSignUp')} onPress={() => go('PhoneEntry')} />
      </View>
      {SamplePeople && <SamplePeople disabled={busy} onPick={run} />}
    </AuthScreen>
  )
}

const enter = async ({ name, password }: Credentials) => finishSignIn('password', await login(name, password))

type NameTabsProps = { value: Tab; disabled: boolean; onChange: (tab: Tab) => void }

/** Whether people sign in by e-mail address or phone number. */
function NameTabs({ value, disabled, onChange }: NameTabsProps) {
  const t = useText('auth')
  const labels: Record<Tab, string> = { email: t('login.email'), phone: t('login.providerPhone') }
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {(['email', 'phone'] as const).map((tab) => (
        <Pressable
          key={tab}
          accessibilityRole="tab"
          aria-selected={tab === value}
          disabled={disabled}
          onPress={() => onChange(tab)}
          style={[styles.tab, tab === value && styles.chosen]}
        >
          <Text style={[styles.tabText, tab === value && styles.chosenText]}>{labels[tab]}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  close: { gap: spacing.xs },
  tabs: { flexDirection: 'row', padding: spacing.xs, borderRadius: radius.md, backgroundColor: palette.glass.base },
  tab: {
    flex: 1,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.transparent,
    borderRadius: radius.sm,
  },
  chosen: { borderColor: colors.primaryBorder, backgroundColor: colors.primaryFade },
  tabText: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.textSecondary },
  chosenText: { color: colors.text },
})
