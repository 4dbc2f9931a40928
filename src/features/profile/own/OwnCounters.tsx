import type { SessionUser } from '@protocol/auth'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { CountBadge } from '@/ui/CountBadge'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

export type OwnCountersProps = {
  user: SessionUser
  /** Visitors since the last look at them. */
  unseenVisitors: number
  onVisitors: () => void
}

/** Who came by, and who belongs together: each number leads to its people. */
export function OwnCounters({ user, unseenVisitors, onVisitors }: OwnCountersProps) {
  const t = useText('screens')
  const openList = (type: 'friends' | 'following' | 'followers', title: string) => () =>
    go('UserLists', { type, userId: user._id, title })
  const openVisitors = () => {
    onVisitors()
    go('Visitors')
  }
  const [friends, following, fans] = [t('profile.friends'), t('profile.following'), t('profile.fans')]
  const visitors = user.profileVisitorCount ?? user.profileVisitors?.length ?? 0

  return (
    <View style={styles.row}>
      <Counter count={visitors} label={t('profile.visitors')} news={unseenVisitors} onPress={openVisitors} />
      <Counter count={user.friendCount} label={friends} onPress={openList('friends', friends)} />
      <Counter count={user.followingCount} label={following} onPress={openList('following', following)} />
      <Counter count={user.followerCount} label={fans} onPress={openList('followers', fans)} />
    </View>
  )
}

type CounterProps = { count: number | undefined; label: string; news?: number; onPress: () => void }

const Counter = ({ count, label, news = 0, onPress }: CounterProps) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.counter, pressed && styles.pressed]}>
    <FittingText minScale={0.5} style={styles.number}>
      {count}
    </FittingText>
    <Text numberOfLines={1} style={styles.label}>
      {label}
    </Text>
    <View style={styles.news}>
      <CountBadge count={news} />
    </View>
  </Pressable>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // The outer labels may come nearer to the edge than the rest of the card.
    marginHorizontal: -spacing.sm,
    paddingTop: spacing.sm,
    borderTopWidth: 1,
    borderTopColor: palette.glass.borderSoft,
  },
  counter: { flex: 1, alignItems: 'center', paddingVertical: spacing.sm, borderRadius: radius.md },
  pressed: { backgroundColor: palette.glass.base },
  // A missing number leaves its place empty.
  number: {
    ...typography.numberLg,
    minHeight: typography.numberLg.lineHeight,
    maxWidth: '100%',
    color: colors.text,
  },
  label: { ...typography.caption, color: colors.textSecondary },
  news: { position: 'absolute', top: -2, left: '50%', marginLeft: spacing.md, pointerEvents: 'none' },
})
