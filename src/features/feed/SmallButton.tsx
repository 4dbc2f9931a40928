import { Pressable, StyleSheet, Text } from 'react-native'
import { pressedState } from '@/platform/screen/pressedState'
import { Icon, type IconName } from '@/ui/Icon'
import { radius, spacing, typography } from '@/ui/theme'

type SmallButtonProps = {
  icon: IconName
  label: string
  size: number
  /** Of the icon. */
  color: string
  /** Beside the icon. */
  text?: { words: string; color: string }
  isOn?: boolean
  busy?: boolean
  onPress: () => unknown
}

/** A small button on a post or a comment. */
export function SmallButton({ icon, label, size, color, text, isOn, busy, onPress }: SmallButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...pressedState(isOn)}
      aria-busy={busy}
      disabled={busy}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.button, text && styles.wide, pressed && styles.pressed]}
    >
      <Icon name={icon} size={size} color={color} />
      {text && <Text style={[styles.text, { color: text.color }]}>{text.words}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    minWidth: 40,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    borderRadius: radius.full,
  },
  wide: { justifyContent: 'flex-start', paddingHorizontal: spacing.s6 },
  pressed: { opacity: 0.5 },
  text: typography.sm,
})
