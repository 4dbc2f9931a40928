import type { PhoneProof } from '@protocol/auth'
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import type { RouteParams } from '@/core/routes'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { dialog } from '@/ui/dialog'
import { FormField } from '@/ui/FormField'
import { useAction } from '@/ui/useAction'
import { AuthScreen } from './AuthScreen'
import { forgotPassword } from './authApi'
import { finishSignIn } from './finishSignIn'
import { newPasswordNotice } from './newPassword'
import { maskPhone } from './phoneNumbers'
import { phoneProof } from './phoneProof'
import { resetFailure } from './resetFailure'

/** The end of a forgotten password: whoever has proven the phone number gives a new one, and is in. */
export function ResetPasswordScreen() {
  const t = useText('auth')
  const navigation = useNavigation()
  const { dialCode, phoneNumber } = useRoute<RouteProp<RouteParams, 'ResetPassword'>>().params
  const [password, setPassword] = useState('')
  const [repeated, setRepeated] = useState('')

  const { run, busy } = useAction({
    send: (proof: PhoneProof) => resetPassword(proof, password),
    failed: (error) =>
      dialog.tell({
        title: t('resetPassword.failedTitle'),
        message: t(`resetPassword.${resetFailure(error)}`),
        tone: 'error',
      }),
  })

  function submit() {
    const proof = phoneProof.getProof()
    const notice = newPasswordNotice('resetPassword', password, repeated)
    if (!notice && proof) return run(proof)
    const expired = { title: t('common:alerts.sessionExpired'), message: t('resetPassword.sessionExpiredMsg') }
    return dialog.tell({ ...(notice ?? expired), tone: 'error', icon: 'alert-circle-outline' })
  }

  return (
    <AuthScreen
      title={t('resetPassword.title')}
      subtitle={t('resetPassword.subtitle', { phone: `${dialCode} ${maskPhone(phoneNumber)}` })}
      onBack={navigation.goBack}
    >
      <FormField
        kind="secret"
        label={t('resetPassword.newPassword')}
        placeholder={t('resetPassword.newPasswordPlaceholder')}
        value={password}
        disabled={busy}
        onChange={setPassword}
      />
      <FormField
        kind="secret"
        label={t('resetPassword.confirmPassword')}
        placeholder={t('resetPassword.confirmPasswordPlaceholder')}
        value={repeated}
        disabled={busy}
        onChange={setRepeated}
        onSubmit={submit}
      />
      <Button label={t('resetPassword.submit')} busy={busy} onPress={submit} />
    </AuthScreen>
  )
}

async function resetPassword(proof: PhoneProof, newPassword: string) {
  const answer = await forgotPassword({ ...proof, newPassword })
  // A proof changes one password. After a failure it stays, for another try.
  phoneProof.clear()
  await finishSignIn('reset', answer)
}
