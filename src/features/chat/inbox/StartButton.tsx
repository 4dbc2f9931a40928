import { ActivityIndicator, Pressable, StyleSheet } from 'react-native'
import { Icon, type IconName } from '@/ui/Icon'
import { colors } from '@/ui/theme'

type StartButtonProps = {
  icon: IconName
  label: string
  disabled?: boolean
  /** What it began is still under way. */
  busy?: boolean
  onPress?: () => void
}

/** Beside the field: begins something else than a text. */
export function StartButton({ icon, label, busy = false, disabled = busy, onPress, ...rest }: StartButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.start, pressed && onPress && styles.pressed, disabled && !busy && styles.dimmed]}
      {...rest}
    >
      {busy ? (
        <ActivityIndicator size="small" color={colors.accent} />
      ) : (
        <Icon name={icon} size={24} color={colors.accent} />
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // As high as the field, so that nothing moves when the send button takes its place.
  start: { width: 40, height: 38, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  dimmed: { opacity: 0.4 },
})
