import type { SpecialIdPrice } from '@protocol/specialIds'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { fmtDays } from './specialIdText'

type PriceChipsProps = {
  prices: readonly SpecialIdPrice[]
  value: SpecialIdPrice | undefined
  disabled?: boolean
  onChange: (days: number) => void
}

/** For how long, and for how much. */
export function PriceChips({ prices, value, disabled, onChange }: PriceChipsProps) {
  const t = useText('screens')
  if (prices.length === 0) return null
  return (
    <View style={styles.part}>
      <Text style={styles.label}>{t('specialId.duration')}</Text>
      <View role="radiogroup" aria-label={t('specialId.duration')} style={styles.row}>
        {prices.map((price) => {
          const term = fmtDays(t, price.days)
          const isChosen = price.days === value?.days
          return (
            <Pressable
              key={price.days}
              role="radio"
              aria-label={`${term}, ${t('supportChat.ctx.coins', { coins: grouped(price.coins) })}`}
              aria-checked={isChosen}
              disabled={disabled}
              onPress={() => onChange(price.days)}
              style={({ pressed }) => [styles.chip, isChosen && styles.chosen, pressed && styles.pressed]}
            >
              <Text style={styles.days}>{term}</Text>
              <Text style={styles.coins}>
                <CoinIcon size={12} /> {grouped(price.coins)}
              </Text>
            </Pressable>
          )
        })}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  part: { gap: spacing.s6 },
  label: { ...typography.caption, color: colors.textSecondary },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  chip: {
    flexGrow: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing.sm,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.md,
    backgroundColor: palette.glass.soft,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.6 },
  days: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.text },
  coins: { ...typography.sm, color: colors.goldLight },
})
