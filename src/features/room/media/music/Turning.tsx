import type { ReactNode } from 'react'
import Animated from 'react-native-reanimated'
import { useLoop } from '@/ui/useLoop'

const TURN_MS = 8000
const round = { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } }

/** Turns as steadily as a record, and halts at its angle. */
export function Turning({ isOn, children }: { isOn: boolean; children: ReactNode }) {
  const loop = useLoop(isOn)
  return <Animated.View style={loop(round, TURN_MS, 0, 'linear')}>{children}</Animated.View>
}
