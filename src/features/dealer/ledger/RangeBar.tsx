import { StyleSheet, Text, View } from 'react-native'
import { dateText, dayKey } from '@/core/times'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { pickDate } from '@/ui/forms/pickDate'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { type Days, LEDGER_RANGES, type LedgerRange } from './ledgerRange'

export type Period = { range: LedgerRange; days: Days }

type RangeBarProps = { value: Period; onChange: (period: Period) => void }

const texts = {
  all: 'incomingTransfers.rangeAll',
  today: 'incomingTransfers.rangeToday',
  week: 'incomingTransfers.rangeWeek',
  month: 'incomingTransfers.rangeMonth',
  custom: 'incomingTransfers.rangeCustom',
} as const

/** From when to when. Chosen days stay for whoever looks at another range in between. */
export function RangeBar({ value, onChange }: RangeBarProps) {
  const t = useText('screens')
  const { range, days } = value
  const dayButton = (end: 'from' | 'to') => {
    const day = days[end]
    const name = t(end === 'from' ? 'incomingTransfers.startDate' : 'incomingTransfers.endDate')
    const choose = async () => {
      const date = await pickDate({ title: name, value: day ? new Date(`${day}T12:00`) : new Date(), max: new Date() })
      if (date) onChange({ range, days: { ...days, [end]: dayKey(date) } })
    }
    return (
      <View style={styles.day}>
        <Button
          kind="quiet"
          icon="calendar-outline"
          label={day ? dateText(day, 'dd.MM.yyyy') : name}
          onPress={choose}
        />
      </View>
    )
  }
  return (
    <View>
      <Tabs
        isInset
        look="chips"
        items={LEDGER_RANGES.map((key) => ({ key, label: t(texts[key]) }))}
        value={range}
        onChange={(chosen) => onChange({ range: chosen, days })}
      />
      {range === 'custom' && (
        <View style={styles.days}>
          {dayButton('from')}
          <Text style={styles.arrow}>→</Text>
          {dayButton('to')}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  days: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingTop: spacing.s6,
  },
  day: { flex: 1 },
  arrow: { ...typography.body, color: colors.textSecondary },
})
