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
  disabled?: boolean
  onPress: () => void
}

/** A round button that shows nothing but an icon. */
export function IconButton({
  icon,
  label,
  color = colors.text,
  isPlain,
  count = 0,
  disabled,
  onPress,
}: IconButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        !isPlain && styles.disc,
        pressed && styles.pressed,
        disabled && styles.inert,
      ]}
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
  inert: { opacity: 0.4 },
  badge: { position: 'absolute', top: -4, right: -4, pointerEvents: 'none' },
})
