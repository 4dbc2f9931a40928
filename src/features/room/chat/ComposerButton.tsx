import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { keepsKeyboard } from '@/features/chat/composer/ComposerBar'
import { pressedState } from '@/platform/screen/pressedState'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type ComposerButtonProps = {
  label: string
  /** Of a button that switches something. */
  isOn?: boolean
  busy?: boolean
  /** Rights that are left. */
  badge?: string
  badgeColor?: string
  onPress: () => void
  children: ReactNode
}

/** A round button before the field. */
export function ComposerButton({ label, isOn, busy, badge, badgeColor, onPress, children }: ComposerButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={busy}
      {...pressedState(isOn)}
      hitSlop={spacing.xs}
      onPress={onPress}
      style={({ pressed }) => [styles.button, isOn && styles.on, pressed && styles.pressed]}
      {...keepsKeyboard}
    >
      {children}
      {badge && (
        <Text allowFontScaling={false} style={[styles.badge, badgeColor && { backgroundColor: badgeColor }]}>
          {badge}
        </Text>
      )}
    </Pressable>
  )
}

const SIDE = 36

const styles = StyleSheet.create({
  button: {
    width: SIDE,
    height: SIDE,
    borderRadius: SIDE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.glass.base,
  },
  on: { backgroundColor: colors.accent },
  pressed: { opacity: 0.6 },
  badge: {
    ...typography.xs,
    position: 'absolute',
    top: -5,
    right: -5,
    overflow: 'hidden',
    minWidth: 16,
    paddingHorizontal: 3,
    borderRadius: radius.sm,
    fontWeight: typography.weight.bold,
    textAlign: 'center',
    color: colors.background,
    backgroundColor: colors.primary,
  },
})
