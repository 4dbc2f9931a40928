import { ApiError } from '@protocol/apiError'
import type { PhoneProof } from '@protocol/auth'
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { isLost } from '@/core/calls/requestKeys'
import { go, returnTo } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { textIn } from '@/core/records'
import { serverNow } from '@/core/serverClock'
import { useNow } from '@/core/useNow'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { dialog } from '@/ui/sheets/dialog'
import { colors, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AuthScreen } from './AuthScreen'
import { addSignInWay } from './addSignInWay'
import { linkPhone } from './authApi'
import { CodeBoxes } from './CodeBoxes'
import { tellCodeFailure } from './failureMessage'
import { codeCheck, requestAnotherCode } from './phoneCodes'
import { maskPhone } from './phoneNumbers'
import { phoneProof } from './phoneProof'
import { TextLink } from './TextLink'

const noDigits = ['', '', '', '', '', '']
const RESEND_SECONDS = 60
const nextResend = () => serverNow() + RESEND_SECONDS * 1000

/** Takes the code that was sent to a phone number, and goes on with the proof it is exchanged for. */
export function OTPVerifyScreen() {
  const t = useText('auth')
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RouteParams, 'OTPVerify'>>()
  const { phoneNumber, dialCode, flag, mode } = params
  const [digits, setDigits] = useState(noDigits)
  const [resendAt, setResendAt] = useState(nextResend)
  const [wrongCodes, setWrongCodes] = useState(0)

  const verifying = useAction({
    send: async (exchange: () => Promise<PhoneProof>) => {
      const proof = await exchange()
      phoneProof.setProof(proof)
      if (mode === 'bind') await addSignInWay('phoneNumber', () => linkPhone(proof))
    },
    done: () => {
      const isHere = navigation.isFocused()
      if (mode === 'bind') tellBound(!isHere)
      // Whoever has gone back meanwhile stays there.
      if (!isHere) return
      if (mode === 'bind') showBound(navigation.getState()?.routes.some(({ name }) => name === 'ChangePassword'))
      else go(mode === 'resetPassword' ? 'ResetPassword' : 'CompleteProfile', { phoneNumber, dialCode, flag })
    },
    failed: async (error) => {
      await tellWrong(error)
      if (!isWrongCode(error)) return
      setDigits(noDigits)
      setWrongCodes((count) => count + 1)
    },
  })

  const resending = useAction({
    send: () => requestAnotherCode(params),
    done: () => {
      setDigits(noDigits)
      setResendAt(nextResend())
      dialog.tell({ title: t('otp.sentTitle'), message: t('otp.sentMessage'), tone: 'success' })
    },
    failed: (error) => tellCodeFailure(error, t('otp.resendFailed'), t('otp.couldNotResendOtp')),
  })

  function verify() {
    const code = digits.join('')
    if (code.length < digits.length) {
      return dialog.tell({ title: t('otp.incompleteTitle'), message: t('otp.incompleteMessage'), tone: 'error' })
    }
    const check = codeCheck(params)
    if (check) return verifying.run(() => check(code))
    return dialog.tell({
      title: t('common:alerts.sessionExpired'),
      message: t('otp.sessionExpired'),
      tone: 'error',
    })
  }

  return (
    <AuthScreen
      title={t('otp.title')}
      subtitle={t('otp.subtitle', { phone: `${dialCode}\u00a0${maskPhone(phoneNumber)}` })}
      onBack={navigation.goBack}
    >
      <CodeBoxes
        // For another code, or another try, they begin anew, with the focus on the first.
        key={`boxes ${resendAt} ${wrongCodes}`}
        digits={digits}
        disabled={verifying.busy}
        onDigit={(box, digit) => setDigits((now) => now.map((old, i) => (i === box ? digit : old)))}
      />
      <Button label={t('otp.verifyContinue')} busy={verifying.busy} onPress={verify} />
      <ResendLine key={resendAt} at={resendAt} busy={resending.busy} onPress={resending.run} />
    </AuthScreen>
  )
}

/** Counts down to the moment `at`; then another code can be had. */
function ResendLine({ at, busy, onPress }: { at: number; busy: boolean; onPress: () => void }) {
  const t = useText('auth')
  const [isDue, setDue] = useState(false)
  const now = useNow(1000, !isDue)
  if (!isDue && now >= at) setDue(true)

  const seconds = Math.min(Math.ceil((at - now) / 1000), RESEND_SECONDS)
  return (
    <View style={styles.resend}>
      {isDue && <TextLink label={t('otp.resend')} busy={busy} onPress={onPress} />}
      {!isDue && <Text style={styles.waiting}>{t('otp.resendIn', { seconds })}</Text>}
    </View>
  )
}

const tellBound = (isNews: boolean) =>
  dialog.tell({
    title: i18n.t('auth:otp.bindSuccessTitle'),
    message: i18n.t('auth:otp.bindSuccessMsg'),
    tone: 'success',
    isNews,
  })

function showBound(isForPassword = false) {
  if (isForPassword) return returnTo('ChangePassword')
  // Back leads from there to the tab where it began.
  returnTo('MainTabs')
  go('Security')
}

/** The phone service's own code. */
const isWrongForPhone = (error: unknown) => textIn(error, 'code') === 'auth/invalid-verification-code'

/** The same digits would be refused again. */
const isWrongCode = (error: unknown) =>
  isWrongForPhone(error) || (error instanceof ApiError && !isLost(error) && error.error !== 'PHONE_TAKEN')

function tellWrong(error: unknown) {
  const tell = (title: string, message: string) => dialog.tell({ title, message, tone: 'error' })
  if (isWrongForPhone(error)) return tell(i18n.t('auth:otp.wrongTitle'), i18n.t('auth:otp.wrongMessage'))
  if (textIn(error, 'error') === 'PHONE_TAKEN') {
    return tell(i18n.t('auth:otp.bindTakenTitle'), i18n.t('auth:otp.bindTakenMsg'))
  }
  return tellCodeFailure(error, i18n.t('auth:otp.verificationFailed'), i18n.t('auth:otp.verificationFailedMsg'))
}

const styles = StyleSheet.create({
  resend: { minHeight: 40, alignItems: 'center', justifyContent: 'center' },
  waiting: { ...typography.body, color: colors.textSecondary },
})
