import { Pressable, StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import type { Person } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

export type ChatHeaderProps = {
  partner: Person
  isOnline: boolean
  /** What the two have earned together as a couple. */
  heat?: number
  onBack: () => void
  onAvatarPress: (userId: string) => void
  /** Without it there is no heart. */
  onHeartPress?: () => void
}

/** With whom this conversation is. */
export function ChatHeader({ partner, isOnline, heat = 0, onBack, onAvatarPress, onHeartPress }: ChatHeaderProps) {
  const t = useText('common')
  const { id, name, avatar, vip } = partner
  return (
    <View style={styles.header}>
      <Pressable role="button" aria-label={t('buttons.back')} onPress={onBack} style={pressable(styles.back)}>
        <Icon name="arrow-back" size={24} color={colors.text} />
      </Pressable>
      <Pressable role="button" aria-label={name} onPress={() => onAvatarPress(id)} style={pressable()}>
        <AvatarWithFrame profilePicture={avatar} name={name} size={40} isOnline={isOnline} animated={false} />
      </Pressable>
      <View style={styles.words}>
        <ColoredUsername username={name} vipLevel={vip} numberOfLines={1} style={styles.name} />
        <Text style={[styles.presence, isOnline && styles.online]}>
          {t(isOnline ? 'components:chatDetail.online' : 'components:chatDetail.offline')}
        </Text>
      </View>
      {onHeartPress && <Heart heat={heat} onPress={onHeartPress} />}
    </View>
  )
}

function Heart({ heat, onPress }: { heat: number; onPress: () => void }) {
  const t = useText('screens')
  const points = grouped(heat)
  return (
    <Pressable
      role="button"
      aria-label={`${t('relationship.title')}: ${points}`}
      hitSlop={spacing.xs}
      onPress={onPress}
      style={pressable(styles.heart)}
    >
      <Icon name="heart" size={16} color={colors.accent} />
      <Text style={styles.heat}>{points}</Text>
    </Pressable>
  )
}

const pressable =
  (style?: object) =>
  ({ pressed }: { pressed: boolean }) => [style, pressed && styles.pressed]

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 56,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
    borderBottomWidth: 1,
    borderBottomColor: colors.border,
  },
  back: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  words: { flex: 1, minWidth: 0, paddingLeft: spacing.xs },
  name: { ...typography.h3, color: colors.text },
  presence: { ...typography.sm, color: colors.textMuted },
  online: { color: colors.success },
  heart: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderColor: colors.accentBorder,
    borderRadius: radius.pill,
    backgroundColor: palette.magenta.soft,
  },
  heat: { ...typography.body, fontWeight: typography.weight.bold, color: colors.accent },
})
