import { StyleSheet, Text } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { colors, typography } from '@/ui/theme'

/** "By proceeding, you agree to our Terms of Use and Privacy Policy for the YuvoLive." */
export function LegalLine() {
  const t = useText('auth')
  return (
    <Text style={styles.line}>
      {`${t('login.agreePrefix')} `}
      <PolicyLink type="terms" label={t('login.termsOfUse')} />
      {` ${t('login.agreeAnd')} `}
      <PolicyLink type="privacy" label={t('login.privacyPolicy')} />
      {` ${t('login.agreeForThe')} `}
      <Text style={styles.name}>{t('common:brand.appName')}</Text>.
    </Text>
  )
}

export function PolicyLink({ type, label }: { type: 'terms' | 'privacy'; label: string }) {
  return (
    <Text accessibilityRole="link" onPress={() => go('Policy', { type })} style={styles.link}>
      {label}
    </Text>
  )
}

const styles = StyleSheet.create({
  line: { ...typography.caption, color: colors.textSecondary, textAlign: 'center' },
  name: { color: colors.primary },
  link: { color: colors.primary, textDecorationLine: 'underline' },
})
