import type { PhoneProof } from '@protocol/auth'
import { getUserId } from '@protocol/rules/roomRoles'
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { returnTo } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { getUser, keepAccount, sessionNumber } from '@/core/session'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { useWrongField } from '@/ui/forms/useWrongField'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { AuthScreen } from './AuthScreen'
import { forgotPassword } from './authApi'
import { finishSignIn } from './finishSignIn'
import { type NewPassword, newPasswordProblem, tellChanged } from './newPassword'
import { maskPhone } from './phoneNumbers'
import { phoneProof } from './phoneProof'
import { resetFailure } from './resetFailure'

/** The end of a forgotten password: whoever has proven the phone number gives a new one, and is in, or still is. */
export function ResetPasswordScreen() {
  const t = useText('auth')
  const navigation = useNavigation()
  const { dialCode, phoneNumber } = useRoute<RouteProp<RouteParams, 'ResetPassword'>>().params
  const [form, setForm] = useState<NewPassword>({ newPassword: '', confirmPassword: '' })
  const { tellWrong, errorOf } = useWrongField(form)

  // By the way they came, not by what is stored: another window may have signed in since this one showed "Login".
  const isIn = navigation.getState()?.routes.some(({ name }) => name === 'ChangePassword') ?? false
  const { run, busy } = useAction({
    send: (proof: PhoneProof) => finishReset(forgotPassword(dialCode + phoneNumber, proof, form.newPassword), isIn),
    done: async (wasSignedIn) => {
      if (!wasSignedIn) return
      await tellChanged()
      // Whoever has been led elsewhere meanwhile stays there.
      if (navigation.isFocused()) returnTo('Settings')
    },
    failed: (error) =>
      dialog.fail(error, {
        title: t('resetPassword.failedTitle'),
        refused: t(`resetPassword.${resetFailure(error)}`),
        withCode: false,
      }),
  })

  function submit() {
    const problem = newPasswordProblem('resetPassword', form)
    if (problem) return tellWrong(problem.field, problem.notice)
    const proof = phoneProof.getProof()
    if (proof) return run(proof)
    return dialog.tell({
      title: t('common:alerts.sessionExpired'),
      message: t('resetPassword.sessionExpiredMsg'),
      tone: 'error',
      icon: 'alert-circle-outline',
    })
  }

  const field = (name: keyof NewPassword) => ({
    kind: 'newSecret' as const,
    value: form[name],
    error: errorOf(name),
    disabled: busy,
    onChange: (text: string) => setForm((now) => ({ ...now, [name]: text })),
  })

  return (
    <AuthScreen
      title={t('resetPassword.title')}
      subtitle={t('resetPassword.subtitle', { phone: `${dialCode}\u00a0${maskPhone(phoneNumber)}` })}
      onBack={navigation.goBack}
    >
      <FormField
        {...field('newPassword')}
        label={t('resetPassword.newPassword')}
        placeholder={t('resetPassword.newPasswordPlaceholder')}
      />
      <FormField
        {...field('confirmPassword')}
        label={t('resetPassword.confirmPassword')}
        placeholder={t('resetPassword.confirmPasswordPlaceholder')}
        onSubmit={submit}
      />
      <Button label={t('resetPassword.submit')} busy={busy} onPress={submit} />
    </AuthScreen>
  )
}

/** True for people who were signed in, and only changed their own password. Anybody else has come in by it. */
async function finishReset(asking: ReturnType<typeof forgotPassword>, isIn: boolean): Promise<boolean> {
  const session = sessionNumber()
  const [answer, own] = await Promise.all([asking, isIn ? getUser() : null])
  // A proof changes one password. After a failure it stays, for another try.
  phoneProof.clear()
  const wasSignedIn = own !== null && getUserId(answer?.user ?? own) === getUserId(own)
  if (wasSignedIn) await keepAccount(session, answer ?? {})
  else await finishSignIn('reset', answer)
  return wasSignedIn
}
