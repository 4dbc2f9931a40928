import { Pressable, StyleSheet, Text, View } from 'react-native'
import { MaterialIcon, type MaterialIconName } from '@/ui/MaterialIcon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

type IconTilesProps<Value> = {
  /** What is chosen here. Without it, each tile switches something by itself. */
  label?: string
  items: readonly { value: Value; label: string; text?: string; icon: MaterialIconName }[]
  value: Value
  onChange: (value: Value) => void
}

/** Choices side by side: as high cards when they explain themselves, else flat. */
export function IconTiles<Value>({ label, items, value, onChange }: IconTilesProps<Value>) {
  return (
    <View role={label ? 'radiogroup' : undefined} aria-label={label} style={styles.row}>
      {items.map((item) => {
        const isChosen = item.value === value
        return (
          <Pressable
            key={item.label}
            role={label ? 'radio' : 'switch'}
            aria-label={item.label}
            aria-checked={isChosen}
            onPress={() => onChange(item.value)}
            style={({ pressed }) => [
              styles.tile,
              item.text ? styles.high : styles.flat,
              isChosen && styles.chosen,
              pressed && styles.pressed,
            ]}
          >
            <MaterialIcon
              name={item.icon}
              size={item.text ? 28 : 18}
              color={isChosen ? colors.goldLight : colors.textSecondary}
            />
            <Text style={[styles.label, isChosen && styles.chosenLabel]}>{item.label}</Text>
            {item.text && <Text style={styles.text}>{item.text}</Text>}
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
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing.s6,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    backgroundColor: palette.glass.base,
  },
  high: { gap: spacing.s2, borderRadius: radius.lg },
  flat: { minHeight: 40, flexDirection: 'row', gap: spacing.s6, borderRadius: radius.pill },
  chosen: { borderColor: colors.gold, backgroundColor: 'rgba(255,200,80,0.16)' },
  pressed: { opacity: 0.7 },
  label: { ...typography.bodySm, color: colors.textSecondary, textAlign: 'center' },
  chosenLabel: { fontWeight: typography.weight.bold, color: colors.text },
  text: { ...typography.xs, color: colors.textSecondary, textAlign: 'center' },
})
