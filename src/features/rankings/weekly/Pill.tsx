import { Pressable, StyleSheet, View } from 'react-native'
import { GradientBox } from '@/ui/GradientBox'
import { FittingText } from '@/ui/text/FittingText'
import { colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { gold } from './starLook'

type PillProps<Key extends string> = {
  items: readonly { key: Key; label: string }[]
  value: Key
  onChange: (key: Key) => void
}

/** A switch with two sides. */
export const Pill = <Key extends string>({ items, value, onChange }: PillProps<Key>) => (
  <View role="tablist" style={styles.pill}>
    {items.map(({ key, label }) => {
      const isChosen = key === value
      return (
        <Pressable
          key={key}
          role="tab"
          aria-label={label}
          aria-selected={isChosen}
          onPress={() => onChange(key)}
          style={styles.half}
        >
          <GradientBox colors={isChosen ? gradients.gold : clear} style={styles.side}>
            <FittingText minScale={0.65} style={[styles.label, isChosen && styles.onGold]}>
              {label}
            </FittingText>
          </GradientBox>
        </Pressable>
      )
    })}
  </View>
)

const clear = [colors.transparent, colors.transparent] as const

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    width: '100%',
    maxWidth: 300,
    alignSelf: 'center',
    padding: spacing.s2,
    borderWidth: 1,
    borderColor: gold.line,
    borderRadius: radius.pill,
    backgroundColor: palette.overlay.soft,
  },
  half: { flex: 1 },
  side: { minHeight: 36, justifyContent: 'center', paddingHorizontal: spacing.md, borderRadius: radius.pill },
  label: { ...typography.md, fontWeight: typography.weight.semibold, textAlign: 'center', color: colors.textSecondary },
  onGold: { color: palette.bg900 },
})
