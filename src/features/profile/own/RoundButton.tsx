import { Pressable, StyleSheet, View } from 'react-native'
import { CountBadge } from '@/ui/CountBadge'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, radius } from '@/ui/theme'

type RoundButtonProps = {
  icon: IconName
  label: string /** What waits behind it. */
  count?: number
  onPress: () => void
}

export function RoundButton({ icon, label, count = 0, onPress }: RoundButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon name={icon} size={21} color={colors.text} />
      <View style={styles.badge}>
        <CountBadge count={count} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: palette.glass.base,
  },
  pressed: { backgroundColor: colors.primaryFade },
  badge: { position: 'absolute', top: -4, right: -4, pointerEvents: 'none' },
})
