import { StyleSheet, Text, View } from 'react-native'
import type { TextKey } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

const glass = palette.glass.base
const warning = { color: colors.warning, backgroundColor: colors.warningFade }
const success = { color: colors.success, backgroundColor: colors.successFade }
const error = { color: colors.error, backgroundColor: colors.errorFade }
const muted = { color: colors.textMuted, backgroundColor: glass }
const plain = { color: colors.textSecondary, backgroundColor: glass }

type Look = { look: typeof plain; text: TextKey<'screens'> }

const looks: Record<string, Look> = {
  pending_admin: { look: warning, text: 'notification.statusPendingReview' },
  pending: { look: warning, text: 'notification.statusPending' },
  approved: { look: success, text: 'notification.statusApproved' },
  rejected: { look: error, text: 'notification.statusRejected' },
  expired: { look: muted, text: 'notification.statusExpired' },
  pending_user: { look: warning, text: 'notification.statusPendingUser' },
  completed: { look: success, text: 'notification.statusApproved' },
  cancelled: { look: muted, text: 'notification.statusCancelled' },
  notified: { look: plain, text: 'notification.statusNotified' },
}
const usual: Look = { look: plain, text: 'notification.statusPending' }

/** How far an invitation has come. */
export function InvitationStatusBadge({ status = '' }: { status?: string }) {
  const t = useText('screens')
  const { look, text } = (Object.hasOwn(looks, status) && looks[status]) || usual
  return (
    <View style={[styles.badge, { backgroundColor: look.backgroundColor }]}>
      <Text style={[styles.text, { color: look.color }]}>{t(text)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: { alignSelf: 'flex-start', paddingHorizontal: spacing.s10, paddingVertical: 3, borderRadius: radius.full },
  text: { ...typography.caption, fontWeight: '600' },
})
