import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { palette } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'

const turn = { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } }
const TURN_MS = 1600

/** Sweeps over a seat while somebody is looked for. */
export function Radar({ size }: { size: number }) {
  const loop = useLoop()
  const half = size / 2
  return (
    <Animated.View style={[{ width: size, height: size }, loop(turn, TURN_MS, 0, 'linear')]}>
      <View
        style={[
          styles.wedge,
          { left: half, top: half - 0.18 * size, width: half, height: 0.18 * size, borderTopRightRadius: half },
        ]}
      />
      <View style={[styles.line, { left: half, top: half - 1.5, width: half }]} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  wedge: { position: 'absolute', backgroundColor: palette.cyan.light, opacity: 0.18 },
  line: { position: 'absolute', height: 3, backgroundColor: palette.cyan.light, opacity: 0.9 },
})
