import { Pressable, StyleSheet } from 'react-native'
import { useSessionUser } from '@/core/session'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius } from '@/ui/theme'

/** To the list of friends. */
export function FriendsButton({ onLeave }: { onLeave?: () => void }) {
  const t = useText('screens')
  const userId = useSessionUser((user) => user?._id)
  if (!userId) return null

  const open = () => {
    onLeave?.()
    leaveRoomFor('UserLists', { type: 'friends', userId, title: t('profile.friends') })
  }
  return (
    <Pressable
      role="button"
      aria-label={t('profile.friends')}
      onPress={open}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon name="people-outline" size={22} color={colors.primary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.6 },
})
