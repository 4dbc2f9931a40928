import type { SupportTicket } from '@protocol/tickets'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { recordsIn } from '@/core/records'
import { dateText } from '@/core/times'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { TicketPriority, TicketStatus } from './TicketStatus'
import { categoryOf } from './ticketThread'

export function TicketCard({ ticket }: { ticket: SupportTicket }) {
  const t = useText('screens')
  const { _id, subject, message, createdAt, replyCount = 0 } = ticket
  const attachments = recordsIn(ticket.attachments)
  return (
    <Pressable
      role="button"
      onPress={() => go('TicketDetail', { id: _id })}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
    >
      <View style={styles.line}>
        <TicketStatus ticket={ticket} />
        <TicketPriority ticket={ticket} />
        <Text style={styles.time}>{dateText(createdAt, 'MMM d, hh:mm a')}</Text>
      </View>
      <Text numberOfLines={1} style={styles.subject}>
        {subject}
      </Text>
      <Text numberOfLines={2} style={styles.message}>
        {message}
      </Text>
      <View style={styles.facts}>
        <Fact icon="pricetag-outline" text={categoryOf(ticket, t)} />
        {replyCount > 0 && <Fact icon="chatbubble-outline" text={t('support.replyCount', { count: replyCount })} />}
        {attachments.length > 0 && (
          <Fact icon="attach" text={t('support.attachments', { count: attachments.length })} />
        )}
      </View>
    </Pressable>
  )
}

const Fact = ({ icon, text }: { icon: IconName; text: string }) => (
  <View style={styles.fact}>
    <Icon name={icon} size={13} color={colors.textSecondary} />
    <Text style={styles.factText}>{text}</Text>
  </View>
)

const styles = StyleSheet.create({
  card: {
    gap: spacing.xs,
    marginBottom: spacing.s10,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  pressed: { backgroundColor: palette.glass.base },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs, marginBottom: spacing.xs },
  time: { ...typography.xs, marginLeft: 'auto', color: colors.textSecondary },
  subject: { ...typography.h3, color: colors.text },
  message: { ...typography.bodySm, ...paragraph, color: colors.textSecondary },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.md, marginTop: spacing.xs },
  fact: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  factText: { ...typography.sm, color: colors.textSecondary },
})
