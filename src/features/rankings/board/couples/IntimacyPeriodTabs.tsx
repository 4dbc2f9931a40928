/*
 * Passes the period and its handler on to `PeriodTabs`, adding text styles and a picture as the
 * indicator. The choice itself stays with the page.
 */
import { StyleSheet } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, typography } from '@/ui/theme'
import { type PeriodChoice, PeriodTabs } from '../PeriodTabs'
import { INTIMACY_RANK } from './coupleArt'

/** Day, week or month of the couples' ranking. */
export const IntimacyPeriodTabs = (choice: PeriodChoice) => (
  <PeriodTabs {...choice} label={styles.label} chosenLabel={styles.chosen}>
    <FrescoImage source={INTIMACY_RANK.periodIndicator} resizeMode="stretch" style={styles.indicator} />
  </PeriodTabs>
)

/**
 * The picture is stretched to this size, whatever its own proportions.
 */
const styles = StyleSheet.create({
  indicator: { width: 106, height: 32 },
  label: { ...typography.md, fontWeight: typography.weight.medium, color: colors.textSecondary },
  chosen: { color: colors.white },
})
