import { ActivityIndicator, Pressable, StyleSheet } from 'react-native'
import { Icon, type IconName } from '@/ui/Icon'
import { palette, radius } from '@/ui/theme'

type RowButtonProps = {
  icon: IconName
  label: string
  color: string
  fill?: string
  busy?: boolean
  disabled?: boolean
  onPress: () => void
}

/** What can be done with the person in a row. */
export function RowButton({
  icon,
  label,
  color,
  fill = palette.glass.base,
  busy = false,
  disabled = busy,
  onPress,
}: RowButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: fill },
        pressed && styles.pressed,
        disabled && !busy && styles.inert,
      ]}
    >
      {busy ? <ActivityIndicator size="small" color={color} /> : <Icon name={icon} size={20} color={color} />}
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
  },
  pressed: { opacity: 0.6 },
  inert: { opacity: 0.4 },
})
