import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native'
import { withAlpha } from '@/ui/colorMath'
import { Icon, type IconName } from '@/ui/Icon'
import { radius, spacing, typography } from '@/ui/theme'

type RowButtonProps = {
  icon: IconName
  color: string
  label: string
  /** Also writes the label, which otherwise only screen readers tell. */
  isWordy?: boolean
  busy?: boolean
  /** Not now, while another one is busy. */
  disabled?: boolean
  onPress: () => void
}

/** What can be done at the end of a person's row. */
export function RowButton({ icon, color, label, isWordy, busy, disabled, onPress }: RowButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={busy || disabled}
      hitSlop={spacing.xs}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        isWordy && styles.wordy,
        { backgroundColor: withAlpha(color, 0.14) },
        (pressed || (disabled && !busy)) && styles.pressed,
      ]}
    >
      {busy ? <ActivityIndicator size="small" color={color} /> : <Icon name={icon} size={18} color={color} />}
      {isWordy && (
        <Text numberOfLines={2} style={[styles.label, { color }]}>
          {label}
        </Text>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center', borderRadius: radius.full },
  wordy: { width: 'auto', flexDirection: 'row', gap: spacing.xs, maxWidth: 132, paddingHorizontal: spacing.md },
  label: { ...typography.sm, flexShrink: 1, fontWeight: typography.weight.semibold },
  pressed: { opacity: 0.6 },
})
