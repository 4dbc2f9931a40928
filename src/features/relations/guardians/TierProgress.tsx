/*
 * Draws a bar from the name of the present tier to that of the next, with the value reached and
 * the value needed below it. `levelProgress` works out the share and the next threshold from the
 * configured levels. At the highest tier the bar is full, and both the next name and the threshold
 * are left out.
 */
import type { GuardianConfig } from '@protocol/guardians'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { across, radius, spacing, typography } from '@/ui/theme'
import { cpFont } from '../cpArt'
import { tierNameTr } from '../guardianNames'
import { levelProgress } from '../tierProgress'
import { GD } from './guardianLook'

type TierProgressProps = { value: number; level: number; levels: GuardianConfig['levels'] }

/**
 * At 10 or above `level + 1` is no longer named. At 9 the tenth still stands at the end of the
 * bar.
 */
const HIGHEST = 10

/** How far it is to the next tier. */
export function TierProgress({ value, level, levels }: TierProgressProps) {
  const t = useText('screens')
  const isHighest = level >= HIGHEST
  // `ratio` is a fraction: 0.35 makes the bar 35% wide. At the highest tier it is ignored in
  // favour of 100. `nextVal` can be null below that tier too, and then the value stands alone.
  const { nextVal, ratio } = levelProgress(value, level, levels)
  return (
    <View style={styles.progress}>
      <View style={styles.row}>
        <Text style={styles.tier}>{tierNameTr(t, level)}</Text>
        <View style={styles.bar}>
          <GradientBox
            colors={GD.applyBtn}
            {...across}
            style={[styles.fill, { width: `${isHighest ? 100 : ratio * 100}%` }]}
          />
        </View>
        {!isHighest && <Text style={styles.tier}>{tierNameTr(t, level + 1)}</Text>}
      </View>
      <Text style={styles.value}>
        <Text style={styles.reached}>{value}</Text>
        {!isHighest && nextVal !== null && ` / ${nextVal}`}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  progress: { alignSelf: 'stretch', alignItems: 'center', gap: spacing.xs },
  row: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  tier: { ...typography.sm, fontWeight: cpFont.medium, color: GD.sheetText },
  bar: {
    flex: 1,
    height: 12,
    padding: 1,
    borderWidth: 1,
    borderColor: GD.progressStroke,
    borderRadius: radius.pill,
    overflow: 'hidden',
  },
  fill: { height: '100%', borderRadius: radius.pill },
  value: { ...typography.bodySm, color: GD.sheetTextSoft },
  reached: { fontWeight: cpFont.bold, color: GD.accent },
})
