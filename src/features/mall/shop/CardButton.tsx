import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type CardButtonProps = { label: string; isMain?: boolean; busy?: boolean; disabled?: boolean; onPress: () => void }

/** Two of them share the width of a card. */
export function CardButton({ label, isMain = false, busy = false, disabled = false, onPress }: CardButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.target, (pressed || (disabled && !busy)) && styles.dim]}
    >
      <View style={[styles.button, isMain && styles.main]}>
        {busy ? (
          <ActivityIndicator size="small" color={colors.primary} />
        ) : (
          <FittingText minScale={0.7} style={[styles.label, isMain && styles.mainLabel]}>
            {label}
          </FittingText>
        )}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // Looks lower than what a finger hits.
  target: { flex: 1, minHeight: 40, justifyContent: 'center' },
  dim: { opacity: 0.5 },
  button: {
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: spacing.xs,
    borderRadius: radius.sm,
    backgroundColor: palette.glass.base,
  },
  main: { backgroundColor: colors.primaryFade },
  label: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.text, textAlign: 'center' },
  mainLabel: { color: colors.primary },
})
