import { Pressable, StyleSheet, Text } from 'react-native'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'

type StageButtonProps = { icon: IconName; label: string; isRound?: boolean; onPress: () => void }

/** The main thing to do on a video. A round one is larger, and shows its icon alone. */
export function StageButton({ icon, label, isRound = false, onPress }: StageButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.button, isRound && styles.round, pressed && styles.pressed]}
    >
      <Icon name={icon} size={isRound ? 30 : 22} color={colors.white} />
      {!isRound && <Text style={styles.label}>{label}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.lg,
    borderRadius: 28,
    backgroundColor: palette.overlay.base,
  },
  round: { width: 56, height: 56, paddingHorizontal: 0 },
  pressed: { opacity: 0.6 },
  label: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.white },
})
