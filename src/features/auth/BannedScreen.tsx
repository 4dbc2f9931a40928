import type { SessionUser } from '@protocol/auth'
import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { getUser } from '@/core/session'
import { daysLeft } from '@/core/times'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AuthLogo, AuthScreen } from './AuthScreen'
import { BanCard } from './BanCard'
import { logout } from './logout'

/** `days` is null for a ban for good. Not everybody who bans gives a reason. */
type Ban = { reason?: string; days: number | null }

/** Tells a banned person for how long, and why. The only way out is to sign out. */
export function BannedScreen() {
  const t = useText('auth')
  const [ban, setBan] = useState<Ban>()
  // Read once: signing out takes the user away while the page still shows.
  useEffect(() => {
    getUser().then((user) => setBan(banOf(user)))
  }, [])

  const { run, busy } = useAction({ send: logout })

  return (
    <AuthScreen intensity={0.55}>
      <AuthLogo opacity={0.5} />
      {ban && (
        <BanCard title={t('banned.title')}>
          <Text style={styles.time}>
            {ban.days === null ? t('banned.bannedPermanently') : t('banned.bannedForDays', { count: ban.days })}
          </Text>
          {ban.reason ? (
            <View style={styles.reason}>
              <Text style={styles.label}>{t('banned.reason')}</Text>
              <Text style={styles.text}>{ban.reason}</Text>
            </View>
          ) : null}
          <Text style={styles.contact}>{t('banned.contactAdmin')}</Text>
        </BanCard>
      )}
      <Button kind="quiet" label={t('banned.logout')} busy={busy} onPress={run} />
    </AuthScreen>
  )
}

function banOf(user: SessionUser | null): Ban {
  const { banReason, banExpiresAt } = user ?? {}
  return { reason: banReason?.trim(), days: user && !banExpiresAt ? null : daysLeft(banExpiresAt) }
}

const styles = StyleSheet.create({
  time: { ...typography.h3, color: colors.text, textAlign: 'center' },
  reason: { gap: spacing.xs, padding: spacing.md, borderRadius: radius.md, backgroundColor: colors.overlayLight },
  label: { ...typography.caption, color: colors.textSecondary },
  text: { ...typography.bodyLg, ...paragraph, color: colors.text },
  contact: { ...typography.bodySm, color: colors.textSecondary, fontStyle: 'italic', textAlign: 'center' },
})
