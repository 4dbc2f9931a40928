import { Pressable, StyleSheet, View } from 'react-native'
import { CountBadge } from './CountBadge'
import { Icon, type IconName } from './Icon'
import { colors, palette, radius } from './theme'

type IconButtonProps = {
  icon: IconName
  label: string
  color?: string
  /** Without a disc behind it, for headers with several. */
  isPlain?: boolean
  /** What waits behind it. */
  count?: number
  onPress: () => void
}

/** A round button that shows nothing but an icon. */
export function IconButton({ icon, label, color = colors.text, isPlain, count = 0, onPress }: IconButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.button, !isPlain && styles.disc, pressed && styles.pressed]}
    >
      <Icon name={icon} size={21} color={color} />
      {count > 0 && (
        <View style={styles.badge}>
          <CountBadge count={count} />
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  disc: { backgroundColor: palette.glass.base },
  pressed: { backgroundColor: colors.primaryFade },
  badge: { position: 'absolute', top: -4, right: -4, pointerEvents: 'none' },
})
