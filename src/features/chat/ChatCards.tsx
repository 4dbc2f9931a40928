import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { CountBadge } from '@/ui/CountBadge'
import { FrescoImage } from '@/ui/FrescoImage'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type ChatCardsProps = {
  friendRequests: number
  supportAnswers: number
  onRequests: () => void
  onSupport: () => void
}

/** Who else wants something of the user. */
export function ChatCards({ friendRequests, supportAnswers, onRequests, onSupport }: ChatCardsProps) {
  const t = useText('screens')
  return (
    <View style={styles.row}>
      <Card label={t('chat.friendRequest')} count={friendRequests} onPress={onRequests}>
        <FrescoImage source={bundledAssetUri('assets/images/icons/hand-shake.png')} style={styles.picture} />
      </Card>
      <Card label={t('chat.liveSupport')} count={supportAnswers} onPress={onSupport}>
        <Icon name="headset-outline" size={26} color={colors.primary} />
      </Card>
    </View>
  )
}

type CardProps = { label: string; count: number; onPress: () => void; children: ReactNode }

const Card = ({ label, count, onPress, children }: CardProps) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
    <View style={styles.icon}>{children}</View>
    <Text numberOfLines={2} style={styles.label}>
      {label}
    </Text>
    <View style={styles.count}>
      <CountBadge count={count} />
    </View>
  </Pressable>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.s10, paddingHorizontal: spacing.lg, paddingBottom: spacing.sm },
  card: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s10,
    minHeight: 60,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  pressed: { opacity: 0.7 },
  icon: { width: 34, height: 34, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 34, height: 34 },
  label: { ...typography.bodySm, flex: 1, fontWeight: typography.weight.medium, color: colors.text },
  count: { position: 'absolute', top: -6, right: -4 },
})
