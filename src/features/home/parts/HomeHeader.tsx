import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { openFamily } from '@/features/family/openFamily'
import { refreshUnreadCount, useUnreadCount } from '@/features/notifications/unreadCount'
import { useText } from '@/i18n/useText'
import { CountBadge, useCounted } from '@/ui/CountBadge'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { openOwnRoom } from '../openOwnRoom'

/** Title and the ways to other pages. */
export function HomeHeader() {
  const t = useText('screens')
  const family = useAction({ send: openFamily })
  const ownRoom = useAction({ send: openOwnRoom })
  return (
    <View style={styles.header}>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {t('tabs.home')}
      </Text>
      <HeaderButton icon="people" label={t('profile.family')} busy={family.busy} onPress={family.run} />
      <HeaderButton icon="trophy" label={t('board.title')} onPress={() => go('YuvoBoard')} />
      <HeaderButton icon="mic" label={t('home.createRoom')} busy={ownRoom.busy} onPress={ownRoom.run} />
      <Bell />
      <HeaderButton icon="search-outline" label={t('common:buttons.search')} onPress={() => go('Search')} />
    </View>
  )
}

function Bell() {
  const t = useText('screens')
  const count = useUnreadCount()
  const name = useCounted(t('notification.title'), count)
  const open = () => {
    refreshUnreadCount()
    go('Notification')
  }
  return (
    <View>
      <HeaderButton icon="notifications" label={name} onPress={open} />
      {/* The button's name says it, too. */}
      <View aria-hidden style={styles.badge}>
        <CountBadge count={count} />
      </View>
    </View>
  )
}

type HeaderButtonProps = { icon: IconName; label: string; busy?: boolean; onPress: () => void }

function HeaderButton({ icon, label, busy = false, onPress }: HeaderButtonProps) {
  return (
    <Pressable role="button" aria-label={label} aria-busy={busy} onPress={() => onPress()} style={styles.button}>
      {({ pressed }) => (
        <View style={[styles.disc, pressed && styles.pressed]}>
          {busy ? <ActivityIndicator color={colors.text} /> : <Icon name={icon} size={19} color={colors.text} />}
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 42,
    paddingLeft: spacing.md,
    // The last disc ends where the banner below it does.
    paddingRight: spacing.md - 3,
  },
  // Leaves room for a longer word than "Home" on a narrow phone.
  title: { ...typography.h2, flex: 1, fontWeight: typography.weight.bold, color: colors.text },
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  // Smaller than what a finger hits, so that the bar needs no room around it.
  disc: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: palette.glass.base,
  },
  pressed: { backgroundColor: colors.primaryFade },
  badge: { position: 'absolute', top: -2, right: -2, pointerEvents: 'none' },
})
