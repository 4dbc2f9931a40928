import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

const tones = {
  success: colors.success,
  danger: colors.error,
  warning: palette.amber.base,
  accent: colors.primary,
  muted: colors.textSecondary,
}

export type StaffTone = keyof typeof tones

type StaffButtonProps = {
  label: string
  icon?: IconName
  tone: StaffTone
  /** A spinner in place of the icon. */
  busy?: boolean
  disabled?: boolean
  onPress: () => void
}

/** What the staff can do with somebody or something: quiet, but for its colour. Several share a line. */
export function StaffButton({ label, icon, tone, busy = false, disabled = busy, onPress }: StaffButtonProps) {
  const color = tones[tone]
  return (
    <Pressable
      role="button"
      aria-busy={busy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.button, { borderColor: color }, (pressed || disabled) && styles.faint]}
    >
      {busy ? <ActivityIndicator size="small" color={color} /> : icon && <Icon name={icon} size={17} color={color} />}
      <Text numberOfLines={2} style={[styles.label, { color }]}>
        {label}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  label: { ...typography.body, flexShrink: 1, fontWeight: typography.weight.semibold, textAlign: 'center' },
  faint: { opacity: 0.5 },
})
