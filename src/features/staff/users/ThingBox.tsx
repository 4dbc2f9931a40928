import { memo, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'
import type { Thing } from './rewardKinds'

const ROW = 40
const HEIGHT = 200
/** By so many rows the drawn part moves on. */
const STEP = 10
/** What shows, and as much above and below as a quick finger passes before the next part is there. */
const DRAWN = HEIGHT / ROW + 3 * STEP

type ThingBoxProps = {
  /** What is chosen here, for screen readers. */
  name: string
  things: readonly Thing[]
  value: Thing | null
  onChange: (thing: Thing) => void
}

/**
 * One of ten thousand, in a box that scrolls within a form. Only the rows around those in view are drawn: a `FlatList`
 * can't do that inside of something that scrolls itself.
 */
export function ThingBox({ name, things, value, onChange }: ThingBoxProps) {
  const [step, setStep] = useState(0)
  const first = Math.max(0, step - 1) * STEP
  return (
    <ScrollView
      nestedScrollEnabled
      role="radiogroup"
      aria-label={name}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => setStep(Math.floor(nativeEvent.contentOffset.y / (ROW * STEP)))}
      style={styles.box}
      contentContainerStyle={{ height: things.length * ROW }}
    >
      {things.slice(first, first + DRAWN).map((thing, i) => (
        <ThingRow
          key={first + i}
          thing={thing}
          top={(first + i) * ROW}
          isChosen={thing.key === value?.key}
          onChange={onChange}
        />
      ))}
    </ScrollView>
  )
}

type ThingRowProps = { thing: Thing; top: number; isChosen: boolean; onChange: (thing: Thing) => void }

/** Those that stay aren't drawn again when the part moves on. */
const ThingRow = memo(function ThingRow({ thing, top, isChosen, onChange }: ThingRowProps) {
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      onPress={() => onChange(thing)}
      style={({ pressed }) => [styles.row, { top }, isChosen && styles.chosen, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} style={[styles.label, isChosen && styles.chosenLabel]}>
        {thing.label}
      </Text>
      {isChosen && <Icon name="checkmark" size={18} color={colors.primary} />}
    </Pressable>
  )
})

const styles = StyleSheet.create({
  box: { maxHeight: HEIGHT, flexGrow: 0, borderWidth: 1, borderColor: colors.border, borderRadius: radius.md },
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
  },
  chosen: { backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.6 },
  label: { ...typography.body, flex: 1, color: colors.text },
  chosenLabel: { fontWeight: typography.weight.semibold, color: colors.primary },
})
