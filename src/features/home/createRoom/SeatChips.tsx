import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { SEAT_COUNTS } from './roomForm'

/** How many can speak at once. */
export function SeatChips({ value, onChange }: { value: number; onChange: (seats: number) => void }) {
  const t = useText('liveRoom')
  return (
    <View role="radiogroup" aria-label={t('room.seatCount')} style={styles.chips}>
      {SEAT_COUNTS.map((count) => {
        const isChosen = count === value
        return (
          <Pressable
            key={count}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChange(count)}
            style={({ pressed }) => [styles.chip, isChosen && styles.chosen, pressed && styles.pressed]}
          >
            <Icon name="mic" size={16} color={isChosen ? colors.white : colors.textMuted} />
            <Text style={[styles.count, isChosen && styles.chosenCount]}>{count}</Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  chip: {
    minWidth: 68,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.pill,
    backgroundColor: palette.glass.base,
  },
  chosen: { borderColor: colors.accent, backgroundColor: colors.accentDim },
  pressed: { opacity: 0.7 },
  count: { ...typography.h3, color: colors.textSecondary },
  chosenCount: { color: colors.white },
})
