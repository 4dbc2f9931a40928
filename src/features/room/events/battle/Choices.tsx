import { Pressable, StyleSheet, Text, View } from 'react-native'
import { MaterialIcon, type MaterialIconName } from '@/ui/MaterialIcon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type Choice<Value> = {
  value: Value
  label: string
  icon?: MaterialIconName
  /** Once it is chosen. */
  color: string
  edge: string
}

type ChoicesProps<Value> = {
  label: string
  items: readonly Choice<Value>[]
  value: Value
  onChange: (value: Value) => void
}

/** A few things side by side, one of which is chosen. */
export function Choices<Value extends string | number>({ label, items, value, onChange }: ChoicesProps<Value>) {
  return (
    <View style={styles.choices}>
      <Text style={styles.title}>{label}</Text>
      <View role="radiogroup" aria-label={label} style={styles.row}>
        {items.map((item) => {
          const isChosen = item.value === value
          return (
            <Pressable
              key={item.value}
              role="radio"
              aria-checked={isChosen}
              onPress={() => onChange(item.value)}
              style={({ pressed }) => [
                styles.choice,
                isChosen && [styles.chosen, { borderColor: item.edge }],
                pressed && styles.pressed,
              ]}
            >
              {item.icon && (
                <MaterialIcon name={item.icon} size={18} color={isChosen ? item.color : colors.textMuted} />
              )}
              <Text numberOfLines={1} style={[styles.label, isChosen && { color: item.color }]}>
                {item.label}
              </Text>
            </Pressable>
          )
        })}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  choices: { gap: spacing.s8 },
  title: { ...typography.caption, letterSpacing: 0.5, color: colors.textSecondary },
  row: { flexDirection: 'row', gap: spacing.s8 },
  choice: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s4,
    paddingHorizontal: spacing.s4,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
  },
  chosen: { backgroundColor: palette.glass.border },
  pressed: { opacity: 0.7 },
  label: { ...typography.body, flexShrink: 1, fontWeight: typography.weight.semibold, color: colors.textSecondary },
})
