import type { FamilyBattle } from '@protocol/family'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { FamilyEmblem } from '../FamilyEmblem'
import { FAMILY_GOLD } from '../familyArt'
import { useFamilyPage } from '../page/familyPage'

/** Who fights whom, and how many points each has: those who invited stand at the left. */
export function BattleSides({ battle, winner }: { battle: FamilyBattle; winner: 'A' | 'B' | null }) {
  const { familyId, family } = useFamilyPage()
  const { famA, famB, familyA, familyB } = battle
  const [a, b] = [numberOf(battle.scoreA), numberOf(battle.scoreB)]
  const emblemOf = (id: string, emblem: string | null | undefined) => emblem ?? (id === familyId ? family.emblem : null)
  return (
    <>
      <View style={styles.sides}>
        <Side name={famA?.name} emblem={emblemOf(familyA, famA?.emblem)} score={a} hasWon={winner === 'A'} />
        <Text style={styles.versus}>VS</Text>
        <Side name={famB?.name} emblem={emblemOf(familyB, famB?.emblem)} score={b} hasWon={winner === 'B'} />
      </View>
      <View style={styles.bar}>
        {/* Both begin alike, and nobody's part is gone. */}
        <View style={[styles.left, { flexGrow: a + (a + b) / 12 + 1 }]} />
        <View style={[styles.right, { flexGrow: b + (a + b) / 12 + 1 }]} />
      </View>
    </>
  )
}

type SideProps = { name?: string; emblem?: string | null; score: number; hasWon: boolean }

function Side({ name, emblem, score, hasWon }: SideProps) {
  return (
    <View style={styles.side}>
      <FamilyEmblem uri={emblem} size={56} />
      <View style={styles.line}>
        <FittingText minScale={0.7} style={styles.name}>
          {name || '—'}
        </FittingText>
      </View>
      <Text numberOfLines={1} style={[styles.score, hasWon && styles.won]}>
        {grouped(score)}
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
  bar: { flexDirection: 'row', gap: spacing.s2, height: 8, borderRadius: radius.pill, overflow: 'hidden' },
  left: { flexBasis: 0, backgroundColor: palette.cyan.base },
  right: { flexBasis: 0, backgroundColor: palette.magenta.base },
})
