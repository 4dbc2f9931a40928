import type { BattleTeam } from '@protocol/rules/battleTeams'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { spacing } from '@/ui/theme'
import { teamColors } from '../../seats/BattleRing'

/** One team's half of a bar: a light along its outer edge, an icon, lines of text. The blue one is mirrored. */
export function TeamPanel({ team, icon, children }: { team: BattleTeam; icon: ReactNode; children: ReactNode }) {
  const color = teamColors[team]
  const isBlue = team === 'blue'
  return (
    <View style={[styles.panel, isBlue && styles.mirrored]}>
      <View style={[styles.edge, { backgroundColor: color, boxShadow: `0 0 8px ${color}` }]} />
      {icon}
      <View style={isBlue && styles.right}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.s8 },
  mirrored: { flexDirection: 'row-reverse' },
  edge: { alignSelf: 'stretch', width: 2.5 },
  right: { alignItems: 'flex-end' },
})
