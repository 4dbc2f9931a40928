import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import type { RouteParams } from '@/core/routes'
import { getUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { deviceLocale } from '@/platform/deviceLocale'
import { showAlert } from '@/ui/alertStore'
import { Button } from '@/ui/Button'
import { dialog } from '@/ui/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AuthScreen } from './AuthScreen'
import { MIN_AGE } from './age'
import { getDefaultProfileImages } from './authApi'
import { ProfileFields } from './ProfileFields'
import { ProfilePicture } from './ProfilePicture'
import { phoneProof } from './phoneProof'
import {
  answersOf,
  countryOfLocale,
  defaultPictureFor,
  emptyForm,
  type FormProblem,
  type ProfileForm,
  readForm,
} from './profileForm'
import { completeAccount, createAccount, tellProfileFailure } from './submitProfile'
import { VerifiedBadge } from './VerifiedBadge'

/** Every new account passes here: it has a nickname, a birthday and a country before it gets in. */
export function CompleteProfileScreen() {
  const t = useText('auth')
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RouteParams, 'CompleteProfile'>>()
  const phone = params && 'phoneNumber' in params ? params : null
  const [form, setForm] = useState<ProfileForm>(() => firstAnswers(params))
  const { data: defaults } = useQuery({ queryKey: ['auth', 'default pictures'], queryFn: getDefaultProfileImages })

  const change = (answers: Partial<ProfileForm>) => setForm((now) => ({ ...now, ...answers }))
  const defaultPicture = defaultPictureFor(form.gender, defaults?.categories)
  const [newPicture, picture] =
    typeof form.picture === 'object' ? [form.picture, form.picture.uri] : [undefined, form.picture]

  useEffect(() => {
    // Only an account that was left unfinished has answers in store.
    if (!params) getUser().then((user) => user && setForm((now) => ({ ...now, ...answersOf(user) })))
  }, [params])

  const { run, busy } = useAction({
    send: (sending: () => Promise<void>) => sending(),
    failed: (error) => tellProfileFailure(error, phone !== null),
  })

  function submit() {
    const details = readForm(form, phone !== null)
    if (typeof details === 'string') return tellProblem(details)
    if (!phone) return run(() => completeAccount(details, newPicture))
    const proof = phoneProof.getProof()
    if (proof) {
      return run(() => createAccount(details, { phone, proof, password: form.password, defaultPicture }, newPicture))
    }
    return showAlert({
      // In English everywhere.
      title: 'Session Expired',
      message: 'Verification session expired. Please start again.',
      icon: 'time-outline',
      iconColor: colors.error,
      onClose: () => navigation.dispatch(StackActions.popTo('PhoneEntry')),
    })
  }

  function tellProblem(problem: FormProblem) {
    const isSimplePassword = problem === 'completeProfile.passwordRequirementsMsg'
    return dialog.tell({
      title: t(isSimplePassword ? 'completeProfile.passwordRequirements' : 'common:status.error'),
      message: t(problem, { age: MIN_AGE }),
      tone: isSimplePassword ? 'warning' : 'error',
      ...(isSimplePassword && { icon: 'lock-closed-outline' }),
      ...(problem === 'completeProfile.dobRequired' && { icon: 'calendar-outline' }),
    })
  }

  return (
    <AuthScreen title={t('completeProfile.title')} onBack={phone ? navigation.goBack : undefined}>
      {params && <VerifiedBadge by={params} />}
      <ProfilePicture uri={picture || defaultPicture} disabled={busy} onPick={(file) => change({ picture: file })} />
      <ProfileFields form={form} withPassword={phone !== null} disabled={busy} onChange={change} />
      <Button label={t('completeProfile.submit')} busy={busy} onPress={submit} />
    </AuthScreen>
  )
}

function firstAnswers(params: RouteParams['CompleteProfile']): ProfileForm {
  const picture = params && 'photo' in params ? params.photo : ''
  return { ...emptyForm, country: countryOfLocale(deviceLocale()), picture }
}
