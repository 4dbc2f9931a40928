import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { go } from '@/core/pages/navigation'
import { textIn } from '@/core/records'
import { useSessionUser } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { useWrongField } from '@/ui/forms/useWrongField'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { AuthScreen } from './AuthScreen'
import { changePassword } from './authApi'
import { newPasswordProblem, tellChanged } from './newPassword'
import { defaultPhoneCountry } from './phoneNumbers'
import { readPhone } from './readPhone'
import { TextLink } from './TextLink'
import { useCodeRequest } from './useCodeRequest'

const empty = { currentPassword: '', newPassword: '', confirmPassword: '' }

/** For people who know their password. They stay signed in. */
export function ChangePasswordScreen() {
  const t = useText('auth')
  const navigation = useNavigation()
  const [form, setForm] = useState(empty)
  const { tellWrong, errorOf } = useWrongField(form)

  const { run, busy } = useAction({
    send: () => changePassword(form),
    done: async () => {
      await tellChanged()
      // Whoever has been led elsewhere meanwhile stays there.
      if (navigation.isFocused()) navigation.goBack()
    },
    failed: (error) => dialog.fail(error, { ...failureTexts(error), withCode: false }),
  })

  function submit() {
    if (!form.currentPassword) {
      const [title, message] = [t('changePassword.requiredTitle'), t('changePassword.enterCurrentPassword')]
      return tellWrong('currentPassword', { title, message, icon: 'alert-circle-outline' })
    }
    const problem = newPasswordProblem('changePassword', form)
    return problem ? tellWrong(problem.field, problem.notice) : run()
  }

  const ownNumber = useSessionUser((user) => textIn(user, 'phoneNumber'))
  const asking = useCodeRequest('resetPassword')

  async function recover() {
    // Whoever has signed up with Google may have neither password nor number.
    if (!ownNumber) return go('PhoneEntry', { mode: 'bind' })
    const number = await readPhone(ownNumber, defaultPhoneCountry())
    if (number) asking.run(number)
  }

  const field = (name: keyof typeof empty) => ({
    kind: name === 'currentPassword' ? ('secret' as const) : ('newSecret' as const),
    value: form[name],
    error: errorOf(name),
    disabled: busy,
    onChange: (text: string) => setForm((now) => ({ ...now, [name]: text })),
  })

  return (
    <AuthScreen title={t('changePassword.title')} onBack={navigation.goBack}>
      <FormField
        {...field('currentPassword')}
        label={t('changePassword.currentPassword')}
        placeholder={t('changePassword.currentPasswordPlaceholder')}
      />
      <TextLink align="right" label={t('login.forgotPassword')} busy={asking.busy} onPress={recover} />
      <FormField
        {...field('newPassword')}
        label={t('changePassword.newPassword')}
        placeholder={t('changePassword.newPasswordPlaceholder')}
      />
      <FormField
        {...field('confirmPassword')}
        label={t('changePassword.confirmNewPassword')}
        placeholder={t('changePassword.confirmPasswordPlaceholder')}
        onSubmit={submit}
      />
      <Button label={t('changePassword.submit')} busy={busy} onPress={submit} />
    </AuthScreen>
  )
}

function failureTexts(error: unknown) {
  const t = i18n.bind('auth')
  const code = textIn(error, 'error')
  if (code === 'INVALID_CURRENT_PASSWORD') {
    return { title: t('changePassword.wrongCurrentTitle'), refused: t('changePassword.wrongCurrentMessage') }
  }
  const isTooWeak = code === 'VALIDATION_ERROR'
  return {
    title: t('changePassword.failedTitle'),
    refused: t(isTooWeak ? 'changePassword.passwordRuleMessage' : 'changePassword.couldNotChangePassword'),
  }
}
