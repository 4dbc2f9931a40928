import type { AccountRequest } from '@protocol/accountRequests'
import { StyleSheet, Text, View } from 'react-native'
import { textIn } from '@/core/records'
import { dateText } from '@/core/times'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { StatusPill } from '@/ui/StatusPill'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { badgeOf, daysText, EXPORT_REASON } from './accountRequests'

/** One request of the past or the present: what it was, and what the staff said. */
export function RequestCard({ request }: { request: AccountRequest }) {
  const t = useText('screens')
  const { type, daysLeft, createdAt } = request
  const status = textIn(request, 'status')
  const isDeletion = type === 'account_delete'
  const color = isDeletion ? colors.error : colors.primary
  const days = status === 'approved' ? daysText(t, daysLeft) : ''
  const notes = textIn(request, 'adminNotes')
  const reason = textIn(request, 'reason')

  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Icon name={isDeletion ? 'trash-outline' : 'download-outline'} size={18} color={color} />
        <Text style={[styles.type, { color }]}>{t(isDeletion ? 'requests.deletion' : 'requests.dataExport')}</Text>
        <StatusPill isOutlined {...badgeOf(t, status)} />
      </View>
      <Line icon="chatbubble-outline" text={reason === EXPORT_REASON ? t('requests.exportReason') : reason} />
      <Line icon="time-outline" text={days && t('requests.daysLeft', { days })} color={colors.error} />
      <Line icon="shield-checkmark-outline" text={notes && t('requests.admin', { notes })} />
      <Line icon="close-circle-outline" text={textIn(request, 'rejectionReason')} color={colors.error} />
      <Line icon="calendar-outline" text={dateText(createdAt, 'MMM d, yyyy')} color={colors.textMuted} />
    </View>
  )
}

type LineProps = { icon: IconName; text?: string; color?: string }

function Line({ icon, text, color = colors.textSecondary }: LineProps) {
  if (!text) return null
  return (
    <View style={styles.line}>
      <View style={styles.icon}>
        <Icon name={icon} size={15} color={color} />
      </View>
      <Text numberOfLines={2} style={[styles.text, { color }]}>
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.sm,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  type: { ...typography.h3, flex: 1 },
  line: { flexDirection: 'row', gap: spacing.sm },
  // As high as the first line of the text.
  icon: { height: typography.bodySm.lineHeight, justifyContent: 'center' },
  text: { ...typography.bodySm, ...paragraph, flex: 1 },
})
