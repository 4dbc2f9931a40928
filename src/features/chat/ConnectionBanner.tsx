import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'

/** Says that nothing arrives at the moment. */
export function ConnectionBanner({ isConnected }: { isConnected: boolean }) {
  const t = useText('components')
  if (isConnected) return null
  return (
    <View role="status" style={styles.banner}>
      <Icon name="cloud-offline-outline" size={16} color={colors.warning} />
      <Text style={styles.text}>{t('chatDetail.reconnecting')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s6,
    paddingVertical: spacing.s6,
    backgroundColor: colors.warningFade,
  },
  text: { ...typography.caption, color: colors.warning },
})
