import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { useLoop } from '@/ui/useLoop'
import { IMG } from '../ludoAssets'

/** Bounces above the die: it is the user's turn to roll. `left` moves it off the middle. */
export function DiceArrow({ size, left }: { size: number; left: number }) {
  const loop = useLoop()
  return (
    <Animated.View style={[styles.arrow, { left, top: -0.92 * size }, loop(bouncing, 1200, 0, 'linear')]}>
      <FrescoImage source={IMG.arrow} style={{ width: size, height: size }} />
    </Animated.View>
  )
}

/** In parts of its height. Up fast, then slower and slower, and down the same way. */
const raised = (part: number, timing: 'ease-out' | 'ease-in' = 'ease-out') => ({
  transform: [{ translateY: `${-100 * part}%` as const }],
  animationTimingFunction: timing,
})
const bouncing = { from: raised(0), '50%': raised(12 / 44, 'ease-in'), to: raised(0) }

const styles = StyleSheet.create({
  arrow: { position: 'absolute', width: '100%', alignItems: 'center', pointerEvents: 'none' },
})
