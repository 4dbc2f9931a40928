import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { CountBadge, useCounted } from './CountBadge'
import { Icon, type IconName } from './Icon'
import { RestingShield } from './sheets/pressShield'
import { colors, palette, radius } from './theme'

export type IconButtonProps = {
  icon: IconName
  label: string
  color?: string
  /** The disc behind it. */
  fill?: string
  /** Without a disc, for headers with several. */
  isPlain?: boolean
  /** What waits behind it. */
  count?: number
  /** What it has begun is still under way. */
  busy?: boolean
  disabled?: boolean
  onPress: () => void
}

/** A round button that shows nothing but an icon. */
export function IconButton({
  icon,
  label,
  color = colors.text,
  fill = palette.glass.base,
  isPlain,
  count = 0,
  busy = false,
  disabled = busy,
  onPress,
}: IconButtonProps) {
  const name = useCounted(label, count)
  return (
    <Pressable
      role="button"
      aria-label={name}
      aria-busy={busy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        !isPlain && { backgroundColor: fill },
        pressed && styles.pressed,
        disabled && !busy && styles.inert,
      ]}
    >
      {busy ? <ActivityIndicator size="small" color={color} /> : <Icon name={icon} size={21} color={color} />}
      {count > 0 && (
        <View style={styles.badge}>
          <CountBadge count={count} />
        </View>
      )}
      {disabled && <RestingShield />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  pressed: { backgroundColor: colors.primaryFade },
  inert: { opacity: 0.4 },
  badge: { position: 'absolute', top: -4, right: -4, pointerEvents: 'none' },
})
