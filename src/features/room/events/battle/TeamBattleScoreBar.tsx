import type { BattleTeam } from '@protocol/rules/battleTeams'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { FittingText } from '@/ui/text/FittingText'
import { colors, spacing, typography } from '@/ui/theme'
import { teamColors } from '../../seats/BattleRing'
import { BattleCountdown } from './BattleCountdown'
import { redShareOf } from './battleFigures'
import type { ActiveBattle } from './battleState'
import { CancelBattleButton } from './CancelBattleButton'
import { SplitBar } from './SplitBar'
import { SwordBadge } from './SwordBadge'

type TeamBattleScoreBarProps = {
  /** Null while one is prepared. */
  activeBattle: ActiveBattle | null
  /** Has the button that calls it off. */
  isHost: boolean
  onCancel: () => void
}

/** How a battle stands, below the seats of its teams. */
export function TeamBattleScoreBar({ activeBattle, isHost, onCancel }: TeamBattleScoreBarProps) {
  return (
    <View style={styles.bar}>
      <SplitBar share={activeBattle ? redShareOf(activeBattle) : 0.5} height={6} />
      <View style={styles.badge}>
        <SwordBadge size={BADGE} />
      </View>
      <View style={styles.row}>
        <Team team="red" points={activeBattle?.redPK} level={activeBattle?.redWeaponLevel} />
        <View style={styles.middle}>
          <Text style={styles.pk}>PK</Text>
          <BattleCountdown battle={activeBattle} />
          {isHost && (
            <View style={styles.cancel}>
              <CancelBattleButton onPress={onCancel} />
            </View>
          )}
        </View>
        <Team team="blue" points={activeBattle?.bluePK} level={activeBattle?.blueWeaponLevel} />
      </View>
    </View>
  )
}

/** Without points it gets ready. */
function Team({ team, points, level = 0 }: { team: BattleTeam; points?: number; level?: number }) {
  const t = useText('liveRoom')
  const color = teamColors[team]
  const isBlue = team === 'blue'
  return (
    <View role="group" aria-label={t(`teamBattle.${team}`)} style={[styles.team, isBlue && styles.mirrored]}>
      <View style={[styles.dot, { backgroundColor: color, boxShadow: `0 0 6px ${color}` }]} />
      <View style={styles.score}>
        {points === undefined ? (
          <FittingText minScale={0.6} style={[styles.preparing, isBlue && styles.right]}>
            {t('teamBattle.preparing')}
          </FittingText>
        ) : (
          <FittingText minScale={0.6} style={[styles.points, { textShadowColor: color }, isBlue && styles.right]}>
            {grouped(points)}
          </FittingText>
        )}
        <Text style={[styles.level, isBlue && styles.right]}>Lv{level}</Text>
      </View>
      <MaterialIcon name="flag" size={16} color={withAlpha(color, 0.5)} />
    </View>
  )
}

const BADGE = 22

const styles = StyleSheet.create({
  bar: { paddingHorizontal: spacing.sm, paddingTop: spacing.s10, paddingBottom: spacing.s4 },
  badge: { position: 'absolute', top: spacing.s10 + 3 - BADGE / 2, alignSelf: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', paddingTop: spacing.s6 },
  team: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  mirrored: { flexDirection: 'row-reverse' },
  right: { textAlign: 'right' },
  dot: { width: 8, height: 8, borderRadius: 4 },
  score: { flex: 1 },
  points: {
    fontFamily: typography.md.fontFamily,
    fontSize: 15,
    lineHeight: 18,
    fontWeight: typography.weight.extrabold,
    color: colors.white,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 8,
  },
  preparing: { ...typography.sm, lineHeight: 18, fontStyle: 'italic', color: colors.textMuted },
  level: { ...typography.xs, lineHeight: 12, color: colors.textSecondary },
  // Room for the button on one side, and as much on the other.
  middle: { minWidth: 50, alignItems: 'center', paddingTop: 3, paddingHorizontal: 40 },
  pk: { ...typography.xs, lineHeight: 12, fontWeight: typography.weight.extrabold, color: colors.gold },
  cancel: { position: 'absolute', right: 0, top: -4 },
})
