import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { type PouchChoice, type PouchWish, peopleLabel } from './pouchChoice'
import { coinText } from './pouchLooks'

type PouchChoicesProps = {
  choice: PouchChoice
  text: string
  /** It is on its way. */
  isLocked: boolean
  onChoose: (wish: PouchWish) => void
  onText: (text: string) => void
}

/** How much, for how many, and with which words. */
export function PouchChoices({ choice, text, isLocked, onChoose, onText }: PouchChoicesProps) {
  const t = useText('liveRoom')
  const { tier, presets, preset, peopleOptions, people } = choice
  if (!preset) return <Text style={styles.none}>{t('pouch.noPresets')}</Text>
  const { amount, allowMessage, gatherSeconds } = preset
  return (
    <View style={styles.parts}>
      <Chips title={t('pouch.amount')}>
        {presets.map((one) => (
          <Chip
            key={one.id}
            label={coinText(one.amount) + (one.amount >= CROWNED ? ' 👑' : '')}
            isChosen={one.amount === amount}
            disabled={isLocked}
            onPress={() => onChoose({ tier, amount: one.amount })}
          />
        ))}
      </Chips>
      <Chips title={t('pouch.people')}>
        {peopleOptions.map((count) => (
          <Chip
            key={count}
            label={peopleLabel(count, preset)}
            isChosen={count === people}
            disabled={isLocked}
            onPress={() => onChoose({ tier, amount, people: count })}
          />
        ))}
      </Chips>
      {allowMessage && (
        <FormField placeholder={t('pouch.message')} max={120} value={text} disabled={isLocked} onChange={onText} />
      )}
      {gatherSeconds ? <Text style={styles.note}>{t('pouch.opensAfter', { seconds: gatherSeconds })}</Text> : null}
    </View>
  )
}

const CROWNED = 3_333_333

const Chips = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.part}>
    <Text style={styles.title}>{title}</Text>
    <View role="radiogroup" aria-label={title} style={styles.chips}>
      {children}
    </View>
  </View>
)

type ChipProps = { label: string; isChosen: boolean; disabled: boolean; onPress: () => void }

const Chip = ({ label, isChosen, disabled, onPress }: ChipProps) => (
  <Pressable
    role="radio"
    aria-checked={isChosen}
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [
      styles.chip,
      isChosen && styles.chosen,
      disabled && !isChosen && styles.inert,
      pressed && styles.pressed,
    ]}
  >
    <Text style={[styles.label, isChosen && styles.chosenLabel]}>{label}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  none: { ...typography.body, paddingVertical: spacing.s40, textAlign: 'center', color: colors.textSecondary },
  parts: { gap: spacing.lg, paddingTop: spacing.md },
  part: { gap: spacing.s8 },
  title: { ...typography.caption, letterSpacing: 0.5, color: colors.textSecondary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.s8 },
  chip: {
    minWidth: 64,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.s14,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
    backgroundColor: palette.glass.soft,
  },
  chosen: { borderColor: colors.gold, backgroundColor: palette.amber.soft },
  inert: { opacity: 0.4 },
  pressed: { opacity: 0.7 },
  label: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.textSecondary },
  chosenLabel: { color: colors.goldLight },
  note: { ...typography.bodySm, color: colors.textSecondary },
})
