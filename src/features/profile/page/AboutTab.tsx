import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { profileSlots } from '@/features/people/profileSlots'
import { useShownProfile } from '@/features/people/ShownProfile'
import { useText } from '@/i18n/useText'
import { sideOf } from '@/ui/text/sideOf'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'

/** What there is to know about somebody, down to the heading of their posts. */
export function AboutTab() {
  const t = useText('screens')
  const { profile } = useShownProfile()
  const { postsCount, followersCount, followingCount } = profile?.stats ?? {}
  return (
    <View style={styles.tab}>
      <View style={styles.counters}>
        <Counter count={postsCount} label={t('userProfile.posts')} />
        <View style={styles.line} />
        <Counter count={followersCount} label={t('userProfile.followers')} />
        <View style={styles.line} />
        <Counter count={followingCount} label={t('userProfile.following')} />
      </View>
      {profile?.bio ? <Text style={[styles.bio, sideOf(profile.bio)]}>{profile.bio}</Text> : null}
      {profileSlots.at('section').map(({ id, Component }) => (
        <Component key={id} />
      ))}
      <Text role="heading" style={styles.heading}>
        {t('userProfile.posts')}
      </Text>
    </View>
  )
}

function Counter({ count, label }: { count: number | undefined; label: string }) {
  return (
    <View style={styles.counter}>
      <Text style={styles.count}>{grouped(count)}</Text>
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  tab: { gap: spacing.lg, padding: spacing.lg, paddingBottom: spacing.sm },
  counters: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: spacing.md,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: palette.glass.border,
    backgroundColor: palette.glass.soft,
  },
  line: { width: 1, height: 28, backgroundColor: palette.glass.borderSoft },
  counter: { flex: 1, alignItems: 'center', paddingHorizontal: spacing.xs },
  count: { ...typography.numberLg, color: colors.text },
  label: { ...typography.caption, color: colors.textSecondary },
  bio: { ...typography.body, ...paragraph, color: colors.text },
  heading: { ...typography.h3, color: colors.text },
})
