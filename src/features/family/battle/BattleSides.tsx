import type { FamilyBattle } from '@protocol/family'
import { StyleSheet, Text, View } from 'react-native'
import { numberOf } from '@/core/records'
import { FittingText } from '@/ui/FittingText'
import { colors, spacing, typography } from '@/ui/theme'
import { FAMILY_GOLD } from '../familyArt'

/** Who fights whom, and how many points each has: those who invited stand at the left. */
export function BattleSides({ battle, winner }: { battle: FamilyBattle; winner: 'A' | 'B' | null }) {
  return (
    <View style={styles.sides}>
      <Side name={battle.famA?.name} score={battle.scoreA} hasWon={winner === 'A'} />
      <Text style={styles.versus}>VS</Text>
      <Side name={battle.famB?.name} score={battle.scoreB} hasWon={winner === 'B'} />
    </View>
  )
}

function Side({ name, score, hasWon }: { name?: string; score?: number; hasWon: boolean }) {
  return (
    <View style={styles.side}>
      <View style={styles.line}>
        <FittingText minScale={0.7} style={styles.name}>
          {name || '—'}
        </FittingText>
      </View>
      <Text numberOfLines={1} style={[styles.score, hasWon && styles.won]}>
        {numberOf(score)}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  sides: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  side: { flex: 1, alignItems: 'center', gap: spacing.s2 },
  line: { maxWidth: '100%' },
  name: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  score: { ...typography.numberLg, color: colors.textSecondary },
  won: { color: FAMILY_GOLD },
  versus: { ...typography.h2, fontStyle: 'italic', color: colors.textMuted },
})
