import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { CountBadge } from '@/ui/CountBadge'
import { Icon } from '@/ui/Icon'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import type { ChatCard, ChatCardsState } from './useChatCards'

type ChatCardsProps = {
  cards: ChatCardsState
  /** Before another page opens. */
  onLeave?: () => void
}

/** Who else wants something of the user. */
export function ChatCards({ cards, onLeave }: ChatCardsProps) {
  const t = useText('screens')
  const card = (name: ChatCard, open: () => void) => ({
    count: cards.countOf(name),
    onPress() {
      cards.see(name)
      onLeave?.()
      open()
    },
  })

  return (
    <View style={styles.cards}>
      <FamilyChat label={t('chat.familyChat')} {...card('familyChat', () => leaveRoomFor('FamilyChat'))} />
      <View style={styles.row}>
        <Card label={t('chat.friendRequest')} {...card('friendRequests', () => leaveRoomFor('FriendRequests'))}>
          <FrescoImage source={bundledAssetUri('assets/images/icons/hand-shake.png')} style={styles.picture} />
        </Card>
        <Card label={t('chat.liveSupport')} {...card('supportAnswers', () => leaveRoomFor('SupportChat'))}>
          <Icon name="headset-outline" size={26} color={colors.primary} />
        </Card>
        <Card
          label={t('chat.agencyMessage')}
          {...card('invitations', () => leaveRoomFor('Notification', { tab: 'invitations' }))}
        >
          <Icon name="business-outline" size={26} color={colors.accent} />
        </Card>
      </View>
    </View>
  )
}

type CardProps = { label: string; count: number; onPress: () => void }

function FamilyChat({ label, count, onPress }: CardProps) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.card, styles.family, pressed && styles.pressed]}
    >
      <MaterialIcon name="account-group-outline" size={24} color={colors.primary} />
      <Text numberOfLines={1} style={[styles.label, styles.familyLabel]}>
        {label}
      </Text>
      <CountBadge count={count} />
      <Icon name="chevron-forward" size={18} color={colors.textMuted} />
    </Pressable>
  )
}

const Card = ({ label, count, onPress, children }: CardProps & { children: ReactNode }) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
    <View style={styles.icon}>{children}</View>
    <FittingText minScale={0.75} lines={2} style={styles.label}>
      {label}
    </FittingText>
    <View style={styles.count}>
      <CountBadge count={count} />
    </View>
  </Pressable>
)

const styles = StyleSheet.create({
  cards: { gap: spacing.s10, paddingHorizontal: spacing.lg, paddingBottom: spacing.sm },
  row: { flexDirection: 'row', gap: spacing.s10 },
  card: {
    flex: 1,
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  family: { flexDirection: 'row', gap: spacing.s10, minHeight: 48, paddingHorizontal: spacing.md },
  pressed: { opacity: 0.7 },
  icon: { width: 34, height: 34, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 34, height: 34 },
  label: { ...typography.bodySm, fontWeight: typography.weight.medium, textAlign: 'center', color: colors.text },
  familyLabel: { flex: 1, textAlign: 'left' },
  count: { position: 'absolute', top: -6, right: -4 },
})
