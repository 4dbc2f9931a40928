import { StyleSheet, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { across, colors, radius } from '@/ui/theme'
import { teamColors } from '../../seats/BattleRing'

/** `share` is what the red team has of all points, from 0 to 1. The bar slides there from wherever it stands. */
export function SplitBar({ share, height }: { share: number; height: number }) {
  return (
    <GradientBox colors={blue} {...across} style={[styles.bar, { height }]}>
      {/* As wide as the bar, and pushed out of it: a changing width would lay out its surroundings in every frame. */}
      <Animated.View style={[styles.red, { transform: [{ translateX: `${(share - 1) * 100}%` }] }]}>
        <GradientBox colors={red} {...across} style={StyleSheet.absoluteFill} />
        <View style={styles.border} />
      </Animated.View>
    </GradientBox>
  )
}

const red = ['#7f1d1d', teamColors.red] as const
const blue = ['#1d4ed8', '#93c5fd'] as const
const styles = {
  ...StyleSheet.create({
    bar: { overflow: 'hidden', borderRadius: radius.full, boxShadow: `0 0 8px ${withAlpha(teamColors.red, 0.5)}` },
    border: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 2, backgroundColor: colors.white },
  }),
  ...css.create({
    red: { position: 'absolute', inset: 0, transitionProperty: 'transform', transitionDuration: 500 },
  }),
}
