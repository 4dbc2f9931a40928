import { StyleSheet, Text, View } from 'react-native'
import { SUPPORT_ADDRESS } from '@/core/config'
import { useText } from '@/i18n/useText'
import { radius, spacing, typography } from '@/ui/theme'
import { GateButton, GatePage, gateColors, openAddress } from './GatePage'

type Props = { message?: string; supportEmail?: string; onRetry?: () => void; loading?: boolean }

export function MaintenanceScreen({ message, supportEmail = SUPPORT_ADDRESS, onRetry, loading = false }: Props) {
  const t = useText('components')
  const contact = t('maintenance.contactSupport')
  return (
    <GatePage
      icon="construct-outline"
      title={t('maintenance.title')}
      message={message ?? t('maintenance.inProgress')}
      note={{ icon: 'information-circle-outline', text: t('maintenance.thanks') }}
    >
      <View style={styles.status}>
        <View style={styles.dot} />
        <Text style={styles.statusText}>{t('maintenance.message')}</Text>
      </View>
      {onRetry && (
        <GateButton label={t('maintenance.tryAgain')} icon="refresh-outline" busy={loading} onPress={onRetry} />
      )}
      <GateButton
        label={contact}
        icon="mail-outline"
        kind="outline"
        onPress={() => openAddress(`mailto:${supportEmail}`, { title: contact, address: supportEmail })}
      />
    </GatePage>
  )
}

const styles = StyleSheet.create({
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.sm,
    borderRadius: radius.pill,
    backgroundColor: '#fff4dc',
    marginTop: spacing.xl,
    marginBottom: spacing.md,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: '#e08a00' },
  statusText: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: gateColors.ink, flexShrink: 1 },
})
