import { StyleSheet } from 'react-native'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { colors, diagonal, palette, radius, typography } from '@/ui/theme'
import { type PeriodChoice, PeriodTabs } from './PeriodTabs'

/** Day, week or month of a board in this colour. */
export const PeriodPills = ({ color, ...choice }: PeriodChoice & { color: string }) => (
  <PeriodTabs {...choice} label={styles.label} chosenLabel={styles.chosen}>
    <GradientBox colors={[withAlpha(color, 0.95), withAlpha(color, 0.7)]} {...diagonal} style={styles.pill} />
  </PeriodTabs>
)

const styles = StyleSheet.create({
  pill: { position: 'absolute', inset: 3, borderRadius: radius.pill },
  label: { ...typography.md, fontWeight: typography.weight.semibold, color: colors.textSecondary },
  chosen: { fontWeight: typography.weight.bold, color: palette.bg900 },
})
