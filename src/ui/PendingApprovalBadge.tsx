import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from './Icon'
import { colors, radius, spacing, typography } from './theme'

type PendingApprovalBadgeProps =
  | { textKey?: 'pendingBadge' | 'coverNote' | 'avatarNote' }
  /** The nickname that waits. */
  | { textKey: 'nickNote'; name: string }
  /** From when on there may be another one. */
  | { textKey: 'nickNext'; time: string }

/** Says that something new shows only after the staff has seen it, or has to wait itself. */
export function PendingApprovalBadge({ textKey = 'pendingBadge', ...values }: PendingApprovalBadgeProps) {
  const t = useText('screens')
  return (
    <View style={styles.badge}>
      <Icon name="time-outline" size={14} color={colors.warning} />
      <Text numberOfLines={2} style={styles.text}>
        {t(`approval.${textKey}`, values)}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: colors.warningBorder,
    backgroundColor: colors.warningFade,
  },
  text: { ...typography.sm, flexShrink: 1, color: colors.warning },
})
