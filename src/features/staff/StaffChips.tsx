import { Pressable, StyleSheet, Text, View } from 'react-native'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type StaffChipsProps<Value extends string> = {
  /** What is chosen here, for screen readers. */
  name: string
  items: readonly { key: Value; label: string }[]
  value: Value | null
  onChange: (value: Value) => void
}

/** A few short answers, of which one holds. Those that don't fit into a line begin another. */
export const StaffChips = <Value extends string>({ name, items, value, onChange }: StaffChipsProps<Value>) => (
  <View role="radiogroup" aria-label={name} style={styles.row}>
    {items.map(({ key, label }) => {
      const isChosen = key === value
      return (
        <Pressable
          key={key}
          role="radio"
          aria-checked={isChosen}
          onPress={() => onChange(key)}
          style={({ pressed }) => [styles.chip, isChosen && styles.chosen, pressed && styles.pressed]}
        >
          <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
        </Pressable>
      )
    })}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
  chip: {
    flexGrow: 1,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.s6,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
    backgroundColor: palette.glass.soft,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.6 },
  label: { ...typography.bodySm, textAlign: 'center', color: colors.textSecondary },
  chosenLabel: { color: colors.text },
})
