import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native'
import { GradientBox } from '@/ui/GradientBox'
import { radius, spacing, typography } from '@/ui/theme'
import { CP, cpFont } from '../cpArt'
import { TIER_PILL, tierKey } from '../guardianTiers'

type TierPillProps = { level: unknown; label: string; style?: StyleProp<ViewStyle> }

/** A few words in the colours of a tier. */
export function TierPill({ level, label, style }: TierPillProps) {
  const { edge, fill } = TIER_PILL[tierKey(level)]
  return (
    <GradientBox colors={edge} style={[styles.edge, style]}>
      <GradientBox colors={fill} style={styles.fill}>
        <Text numberOfLines={1} allowFontScaling={false} style={styles.label}>
          {label}
        </Text>
      </GradientBox>
    </GradientBox>
  )
}

const styles = StyleSheet.create({
  edge: { alignSelf: 'center', maxWidth: '100%', padding: 1, borderRadius: radius.pill },
  fill: { minHeight: 14, justifyContent: 'center', paddingHorizontal: spacing.s2, borderRadius: radius.pill },
  label: {
    ...typography.xs,
    // Its own space, or the shadow ends with the letters.
    paddingHorizontal: spacing.xs,
    textAlign: 'center',
    fontWeight: cpFont.bold,
    color: CP.white,
    // Some tiers are nearly as light as the letters.
    textShadowColor: CP.dim80,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 3,
  },
})
