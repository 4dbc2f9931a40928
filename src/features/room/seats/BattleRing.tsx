import type { BattleTeam } from '@protocol/rules/battleTeams'
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { circle } from '@/ui/circle'
import { useLoop } from '@/ui/useLoop'

export const teamColors: Record<BattleTeam, string> = { red: '#ef4444', blue: '#3b82f6' }

/** Glows in the colour of somebody's team. */
export function BattleRing({ team, size }: { team: BattleTeam; size: number }) {
  const loop = useLoop()
  const borderColor = teamColors[team]
  const glow = { borderColor, boxShadow: `0 0 12px ${borderColor}` }
  return <Animated.View style={[styles.ring, circle(size + 10), glow, loop(breathe, 2200)]} />
}

const breathe = { from: { opacity: 0.25 }, '50%': { opacity: 1 }, to: { opacity: 0.25 } }

const styles = StyleSheet.create({
  ring: { position: 'absolute', borderWidth: 2.5, pointerEvents: 'none' },
})
