import type { SessionUser } from '@protocol/auth'
import { useState } from 'react'
import { Linking, StyleSheet, Text, View } from 'react-native'
import { authEvents } from '@/core/buses'
import { SUPPORT_ADDRESS } from '@/core/config'
import { resetTo } from '@/core/pages/navigation'
import { isYes, textIn } from '@/core/records'
import { getAccessToken, keepAccount, sessionNumber } from '@/core/session'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { colors, palette, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AuthLogo, AuthScreen } from './AuthScreen'
import { getUserProfile } from './authApi'
import { BanCard } from './BanCard'

type Status = 'deviceStillBanned' | 'couldNotReachServer' | 'couldNotReachServerTryAgain'

/** Nobody gets in on this device, until the service says otherwise. */
export function DeviceBannedScreen() {
  const t = useText('auth')
  const [status, setStatus] = useState<Status | null>(null)
  const { run, busy } = useAction({
    send: askAgain,
    done: setStatus,
    failed: () => setStatus('couldNotReachServerTryAgain'),
  })

  function tryAgain() {
    setStatus(null)
    run()
  }

  return (
    <AuthScreen intensity={0.55}>
      <AuthLogo opacity={0.4} />
      <BanCard title={t('deviceBanned.title')}>
        <Text style={styles.message}>{t('deviceBanned.message')}</Text>
        <View style={styles.divider} />
        <Text style={styles.note}>{t('deviceBanned.appliesToAll')}</Text>
        {status && (
          <Text accessibilityLiveRegion="polite" style={styles.status}>
            {t(`deviceBanned.${status}`)}
          </Text>
        )}
        <Button kind="dangerOutline" label={t('deviceBanned.tryAgain')} busy={busy} onPress={tryAgain} />
        <Button kind="danger" label={t('deviceBanned.contactSupport')} onPress={writeToSupport} />
      </BanCard>
    </AuthScreen>
  )
}

/** Opens the page that fits the fresh user, or tells why this one stays. */
async function askAgain(): Promise<Status | null> {
  if (!(await getAccessToken())) {
    resetTo('Login')
    return null
  }
  const session = sessionNumber()
  const answer = await getUserProfile()
  // Some versions of the service send the user bare.
  const user = [answer?.user, answer].find((value) => textIn(value, '_id')) as SessionUser | undefined
  if (!user) return 'couldNotReachServer'
  await keepAccount(session, { user })
  if (isYes(user.isAdvancedBanned)) return 'deviceStillBanned'
  const isBanned = isYes(user.isBanned)
  // With the ban, the live connection had gone for good.
  if (!isBanned) authEvents.emit('AUTH_LOGIN')
  resetTo(isBanned ? 'Banned' : 'MainTabs')
  return null
}

/** Devices without a mail app do nothing. */
const writeToSupport = () => Linking.openURL(`mailto:${SUPPORT_ADDRESS}`).catch(() => {})

const styles = StyleSheet.create({
  message: { ...typography.bodyLg, color: colors.text, textAlign: 'center' },
  divider: { height: 1, backgroundColor: colors.errorBorderSoft },
  note: { ...typography.bodySm, color: colors.textSecondary, textAlign: 'center' },
  status: { ...typography.bodySm, color: palette.ruby.light, textAlign: 'center' },
})
