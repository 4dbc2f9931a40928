import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import type { RouteParams } from '@/core/pages/routes'
import { useSwipeBack } from '@/core/pages/useSwipeBack'
import { textIn } from '@/core/records'
import { getUser } from '@/core/session'
import { useText } from '@/i18n/useText'
import { deviceLocale } from '@/platform/deviceLocale'
import { Button } from '@/ui/Button'
import { useWrongField } from '@/ui/forms/useWrongField'
import { showAlert } from '@/ui/sheets/alertStore'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AuthScreen } from './AuthScreen'
import { MIN_AGE } from './age'
import { getDefaultProfileImages } from './authApi'
import { logout } from './logout'
import { ProfileFields } from './ProfileFields'
import { ProfilePicture } from './ProfilePicture'
import { phoneProof } from './phoneProof'
import {
  answersOf,
  countryOfFlag,
  countryOfLocale,
  defaultPictureFor,
  emptyForm,
  type FormProblem,
  fieldOf,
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
  const { tellWrong, errorOf } = useWrongField(form)
  const { data: defaults } = useQuery({ queryKey: ['auth', 'default pictures'], queryFn: getDefaultProfileImages })

  const change = (answers: Partial<ProfileForm>) => setForm((now) => ({ ...now, ...answers }))
  const defaultPicture = defaultPictureFor(form.gender, defaults)
  const [newPicture, picture] =
    typeof form.picture === 'object' ? [form.picture, form.picture.uri] : [undefined, form.picture]

  useEffect(() => {
    // Only an account that was left unfinished has answers in store.
    if (!params) getUser().then((user) => user && setForm((now) => ({ ...now, ...answersOf(user) })))
  }, [params])

  useEffect(() => {
    if (phone) phoneProof.keepAnswers(phone.dialCode + phone.phoneNumber, form)
  }, [phone, form])

  const { run, busy } = useAction({
    send: (sending: () => Promise<void>) => sending(),
    failed: (error) => {
      // Whoever has left the form meanwhile has nothing to correct. After the end of a sign-in, that is "Login".
      if (!navigation.isFocused()) return
      if (textIn(error, 'error') !== 'USERNAME_EXISTS') return tellProfileFailure(error, phone !== null)
      const title = t('completeProfile.accountExists')
      return tellWrong('nickname', { title, message: t('completeProfile.usernameTaken') })
    },
  })

  // Whoever has come in with the wrong account finds no other way to the right one.
  const leaving = useAction({ send: logout })
  // A swipe would leave without signing out.
  useSwipeBack(phone !== null)

  function submit() {
    const details = readForm(form, phone !== null)
    if (typeof details === 'string') return tellProblem(details)
    if (!phone) return run(() => completeAccount(details, newPicture))
    const proof = phoneProof.getProof()
    if (proof) {
      return run(() => createAccount(details, { phone, proof, password: form.password, defaultPicture }, newPicture))
    }
    return showAlert({
      title: t('common:alerts.sessionExpired'),
      message: t('completeProfile.verificationExpired'),
      icon: 'time-outline',
      iconColor: colors.error,
      onClose: () => navigation.dispatch(StackActions.popTo('PhoneEntry')),
    })
  }

  function tellProblem(problem: FormProblem) {
    const isSimplePassword = problem === 'completeProfile.passwordRequirementsMsg'
    return tellWrong(fieldOf[problem], {
      title: t(isSimplePassword ? 'completeProfile.passwordRequirements' : 'common:status.error'),
      message: t(problem, { age: MIN_AGE }),
      ...(isSimplePassword && { tone: 'warning', icon: 'lock-closed-outline' }),
      ...(problem === 'completeProfile.dobRequired' && { icon: 'calendar-outline' }),
    })
  }

  return (
    <AuthScreen
      title={t('completeProfile.title')}
      onBack={phone ? navigation.goBack : leaving.run}
      isLeaving={leaving.busy}
      footer={<Button label={t('completeProfile.submit')} busy={busy} onPress={submit} />}
    >
      {params && <VerifiedBadge by={params} />}
      <ProfilePicture uri={picture || defaultPicture} disabled={busy} onPick={(file) => change({ picture: file })} />
      <ProfileFields form={form} errorOf={errorOf} withPassword={phone !== null} disabled={busy} onChange={change} />
    </AuthScreen>
  )
}

/** What is known before anybody types. */
function firstAnswers(params: RouteParams['CompleteProfile']): ProfileForm {
  const form = { ...emptyForm, country: countryOfLocale(deviceLocale()) }
  if (!params) return form
  if ('phoneNumber' in params) {
    const { dialCode, phoneNumber, flag } = params
    const country = countryOfFlag(flag) || form.country
    return phoneProof.answersOf(dialCode + phoneNumber) ?? { ...form, country }
  }
  return { ...form, picture: params.photo, ...(params.user && answersOf(params.user)) }
}
