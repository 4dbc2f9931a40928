import { ApiError } from '@protocol/apiError'
import { seenName } from '@protocol/rules/nickname'
import { StackActions, useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { useWrongField } from '@/ui/forms/useWrongField'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AuthScreen } from './AuthScreen'
import { register } from './authApi'
import { failureMessage } from './failureMessage'
import { finishSignIn } from './finishSignIn'
import { PolicyLink } from './LegalLine'
import { nicknameOf } from './profileForm'
import { emptyRegisterForm, fieldOf, type RegisterForm, registerProblem } from './registerForm'
import { TextLink } from './TextLink'

/** Sign-up with an e-mail address. No page leads here yet: people sign up with their phone number. */
export function RegisterScreen() {
  const t = useText('auth')
  const navigation = useNavigation()
  const [form, setForm] = useState(emptyRegisterForm)
  const { tellWrong, errorOf } = useWrongField(form)
  const [isAgreed, setAgreed] = useState(false)

  const { run, busy } = useAction({
    send: () => createAccount({ ...form, username: seenName(form.username) }),
    failed: tellFailure,
  })

  function submit() {
    const problem = registerProblem(form)
    if (problem === 'register.passwordRequirementsMsg') {
      const title = t('register.passwordRequirements')
      return tellWrong('password', { title, message: t(problem), tone: 'warning', icon: 'lock-closed-outline' })
    }
    const look = { title: t('common:status.error'), tone: 'error', icon: 'alert-circle-outline' } as const
    if (problem) return tellWrong(fieldOf[problem], { ...look, message: t(problem) })
    if (isAgreed) return run()
    return dialog.tell({ ...look, message: t('register.mustAcceptTerms') })
  }

  const field = (name: keyof RegisterForm) => ({
    value: form[name],
    error: errorOf(name),
    disabled: busy,
    onChange: (text: string) => setForm((now) => ({ ...now, [name]: name === 'username' ? nicknameOf(text) : text })),
  })

  return (
    <AuthScreen logo title={t('register.title')}>
      <FormField {...field('username')} kind="username" placeholder={t('register.username')} />
      <FormField {...field('email')} kind="email" placeholder={t('register.email')} />
      <FormField {...field('phone')} kind="phone" placeholder={t('register.phoneOptional')} />
      <FormField {...field('password')} kind="newSecret" placeholder={t('register.password')} />
      <FormField
        {...field('repeated')}
        kind="newSecret"
        placeholder={t('register.confirmPassword')}
        onSubmit={submit}
      />
      <TermsRow isAgreed={isAgreed} disabled={busy} onPress={() => setAgreed(!isAgreed)} />
      <Button label={t('register.signUp')} busy={busy} onPress={submit} />
      <TextLink
        label={t('register.alreadyHaveAccount')}
        onPress={() => navigation.dispatch(StackActions.popTo('Login'))}
      />
    </AuthScreen>
  )
}

type TermsRowProps = { isAgreed: boolean; disabled: boolean; onPress: () => void }

function TermsRow({ isAgreed, disabled, onPress }: TermsRowProps) {
  const t = useText('auth')
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={isAgreed}
      disabled={disabled}
      onPress={onPress}
      style={styles.terms}
    >
      <Icon
        name={isAgreed ? 'checkbox' : 'square-outline'}
        size={22}
        color={isAgreed ? colors.primary : colors.textSecondary}
      />
      <Text style={styles.text}>
        {`${t('login.agreePrefix')} `}
        <PolicyLink type="terms" label={t('login.termsOfUse')} />
        {` ${t('login.agreeAnd')} `}
        <PolicyLink type="privacy" label={t('login.privacyPolicy')} />.
      </Text>
    </Pressable>
  )
}

async function createAccount({ username, email, phone, password }: RegisterForm): Promise<void> {
  const answer = await register({
    fullName: username,
    username,
    // Keyboards like to add a space after an address. Nobody could sign in with that.
    email: email.trim(),
    phoneNumber: phone.trim() || undefined,
    password,
    acceptedTerms: true,
  })
  await finishSignIn('register', answer)
}

function tellFailure(error: unknown) {
  const t = i18n.bind('auth')
  // The service names the fields in a form nobody could read.
  const isInvalid = error instanceof ApiError && error.message.includes('Validation failed')
  return dialog.tell({
    title: t(isInvalid ? 'errors.registerFailed' : 'common:status.error'),
    message: isInvalid
      ? t('register.checkInformationTryAgain')
      : failureMessage(error, t('register.registrationFailed')),
    tone: 'error',
  })
}

const styles = StyleSheet.create({
  terms: { flexDirection: 'row', alignItems: 'center', gap: spacing.md, minHeight: 44 },
  text: { ...typography.bodySm, flex: 1, color: colors.textSecondary },
})
