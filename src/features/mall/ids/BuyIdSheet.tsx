import { exampleFor, matchesPattern } from '@protocol/rules/specialIds'
import type { SpecialIdPattern } from '@protocol/specialIds'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { PatternField } from './PatternField'
import { PriceChips } from './PriceChips'
import { SheetButtons } from './SheetButtons'
import { useBuyId } from './useBuyId'
import { useIdCheck } from './useIdCheck'

type BuyIdSheetProps = { pattern: SpecialIdPattern; visible: boolean; onClose: () => void }

/** Where people choose their digits and pay for them. */
export function BuyIdSheet({ pattern, visible, onClose }: BuyIdSheetProps) {
  const t = useText('screens')
  const { code, label, prefix = '', pattern: shape = '' } = pattern
  const prices = pattern.prices ?? []
  const [value, setValue] = useState(prefix)
  const [days, setDays] = useState<number>()
  const price = prices.find((other) => other.days === days) ?? prices[0]
  const { answer, isChecking, check } = useIdCheck(value, code)
  const purchase = useBuyId(value, code, price, onClose)
  const fits = matchesPattern(value, prefix, shape)
  const example = t('specialId.example', { id: exampleFor(pattern) })
  const words = t.named(answer?.available ? 'specialId.available' : 'specialId.taken', answer?.message, 'tr')

  const reset = () => {
    setValue(prefix)
    setDays(undefined)
  }
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      onClosed={reset}
      kind="card"
      title={`${code} — ${t('mall.buy')}`}
      busy={purchase.busy}
      footer={
        <SheetButtons
          label={t('specialId.buy')}
          price={price && grouped(price.coins)}
          busy={purchase.busy}
          disabled={!fits || !price || answer?.available === false}
          onCancel={onClose}
          onPress={purchase.run}
        />
      }
    >
      <View style={styles.form}>
        <Text style={styles.hint}>{`${label || `${prefix} + ${shape}`} · ${example}`}</Text>
        <PatternField pattern={pattern} value={value} disabled={purchase.busy} onChange={setValue} />
        <Button
          kind="outline"
          label={t('specialId.check')}
          busy={isChecking}
          disabled={!fits || purchase.busy}
          onPress={check}
        />
        <Text accessibilityLiveRegion="polite" style={[styles.answer, answer?.available && styles.free]}>
          {answer && `${answer.available ? '✓' : '✕'} ${words}`}
        </Text>
        <PriceChips prices={prices} value={price} disabled={purchase.busy} onChange={setDays} />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing.sm },
  hint: { ...typography.bodySm, color: colors.textSecondary },
  // The sheet doesn't jump when it comes.
  answer: { ...typography.bodySm, minHeight: typography.bodySm.lineHeight, textAlign: 'center', color: colors.error },
  free: { color: colors.success },
})
