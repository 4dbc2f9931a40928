import { StyleSheet, Text, View } from 'react-native'
import { addDays, addMonths, dateText, dayKey } from '@/core/times'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { colors, spacing, typography } from '@/ui/theme'

type StepperProps = { value: string; onChange: (key: string) => void }

/** "2026-12" on this phone. */
export const thisMonth = (): string => dayKey(Date.now()).slice(0, 7)

/** "2026-12-24" in Greenwich, where the days of broadcasters begin. */
export const todayInUtc = (): string => new Date().toISOString().slice(0, 10)

/** One month back or on, up to the present one. Its name is English in every language. */
export const MonthPicker = ({ value, onChange }: StepperProps) => (
  <Stepper
    label={dateText(`${value}-01`, 'MMMM yyyy')}
    isLast={value >= thisMonth()}
    step={(months) => onChange(addMonths(value, months))}
  />
)

export const DayPicker = ({ value, onChange }: StepperProps) => (
  <Stepper
    label={dateText(value, 'EEE, MMM d')}
    isLast={value >= todayInUtc()}
    step={(days) => onChange(addDays(value, days))}
  />
)

type Step = { label: string; isLast: boolean; step: (by: 1 | -1) => void }

function Stepper({ label, isLast, step }: Step) {
  const t = useText('common')
  return (
    <View style={styles.row}>
      <IconButton icon="chevron-back" label={t('time.earlier')} onPress={() => step(-1)} />
      <Text accessibilityLiveRegion="polite" style={styles.label}>
        {label}
      </Text>
      <IconButton icon="chevron-forward" label={t('later')} disabled={isLast} onPress={() => step(1)} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  label: { ...typography.h3, flex: 1, textAlign: 'center', color: colors.text },
})
