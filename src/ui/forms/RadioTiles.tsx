import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon, type IconName } from '../Icon'
import { colors, palette, radius, spacing, typography } from '../theme'

type RadioTilesProps<Value> = {
  /** What is chosen here, for screen readers. */
  label: string
  /** `color` fills the chosen one. */
  items: readonly { value: Value; label: string; icon?: IconName; color?: string }[]
  value: Value
  /** Two to a line, for more than three. */
  isWrapped?: boolean
  disabled?: boolean
  onChange: (value: Value) => void
}

/** A few answers side by side, of which one holds. */
export function RadioTiles<const Value>({
  label,
  items,
  value,
  isWrapped,
  disabled,
  onChange,
}: RadioTilesProps<Value>) {
  return (
    <View role="radiogroup" aria-label={label} style={[styles.row, isWrapped && styles.wrapped]}>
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
              isWrapped && styles.half,
              isChosen && styles.chosen,
              isChosen && item.color ? { borderColor: item.color, backgroundColor: item.color } : null,
              pressed && styles.pressed,
            ]}
          >
            {item.icon && <Icon name={item.icon} size={20} color={isChosen ? colors.primary : colors.textSecondary} />}
            <Text
              style={[
                styles.label,
                items.length > 2 && styles.small,
                isChosen && styles.chosenLabel,
                isChosen && isWrapped && styles.chosenCard,
              ]}
            >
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
  wrapped: { flexWrap: 'wrap' },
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
  half: { flexBasis: '40%' },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.7 },
  label: { ...typography.body, textAlign: 'center', color: colors.textSecondary },
  small: { ...typography.bodySm, textAlign: 'center' },
  chosenLabel: { color: colors.text, fontWeight: typography.weight.bold },
  chosenCard: { color: colors.primary },
})
