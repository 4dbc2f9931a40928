import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon, type IconName } from './Icon'
import { colors, palette, radius, spacing, typography } from './theme'

type RadioTilesProps<Value> = {
  /** What is chosen here, for screen readers. */
  label: string
  items: readonly { value: Value; label: string; icon?: IconName }[]
  value: Value
  disabled?: boolean
  onChange: (value: Value) => void
}

/** Two or three answers side by side, of which one holds. */
export function RadioTiles<const Value>({ label, items, value, disabled, onChange }: RadioTilesProps<Value>) {
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {items.map((item) => {
        const isChosen = item.value === value
        return (
          <Pressable
            key={item.label}
            role="radio"
            aria-checked={isChosen}
            disabled={disabled}
            onPress={() => onChange(item.value)}
            style={({ pressed }) => [
              styles.tile,
              items.length > 2 && styles.narrow,
              isChosen && styles.chosen,
              pressed && styles.pressed,
            ]}
          >
            {item.icon && <Icon name={item.icon} size={20} color={isChosen ? colors.primary : colors.textSecondary} />}
            <Text style={[styles.label, items.length > 2 && styles.small, isChosen && styles.chosenLabel]}>
              {item.label}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  tile: {
    flex: 1,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    padding: spacing.sm,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  narrow: { flexDirection: 'column', gap: spacing.xs, paddingHorizontal: spacing.xs },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.7 },
  label: { ...typography.body, textAlign: 'center', color: colors.textSecondary },
  small: typography.bodySm,
  chosenLabel: { color: colors.text, fontWeight: typography.weight.bold },
})
