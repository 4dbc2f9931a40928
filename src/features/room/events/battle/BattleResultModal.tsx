import type { BattleTeam } from '@protocol/rules/battleTeams'
import { StyleSheet, Text, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { springIn } from '@/ui/springIn'
import { across, colors, radius, spacing, typography } from '@/ui/theme'
import { teamColors } from '../../seats/BattleRing'
import type { BattleCardProps } from './BattleWinnerCard'
import { PassingCard } from './PassingCard'
import { outcomeOf, outcomes, winnersLight } from './resultLooks'

const SHOWN_MS = 4000

/** The final points of both teams. */
export function BattleResultModal({ visible, resultData, onDismiss }: BattleCardProps) {
  const t = useText('liveRoom')
  if (!visible || !resultData) return null

  const outcome = outcomeOf(resultData)
  const { banner, icon, iconColor, color, above, title, bar } = outcomes[outcome]
  return (
    <PassingCard dim={0.72} shownMs={SHOWN_MS} onDismiss={onDismiss}>
      <Animated.View aria-live="polite" style={[styles.card, grow]}>
        <GradientBox colors={banner} {...across} style={styles.banner}>
          <MaterialIcon name={icon} size={32} color={iconColor} />
          <View style={styles.words}>
            <Text style={[styles.above, { color }]}>{t(above)}</Text>
            <Text style={[styles.title, { color }]}>{t(title)}</Text>
          </View>
          <MaterialIcon name={icon} size={32} color={iconColor} style={styles.mirrored} />
        </GradientBox>
        {outcome === 'cancelled' ? (
          <Text style={styles.note}>{t('teamBattle.cancelledMsg')}</Text>
        ) : (
          <View style={styles.scores}>
            <ScoreBlock team="red" points={resultData.redPK} isWinner={outcome === 'red'} />
            <View style={styles.versus}>
              <MaterialIcon name="sword-cross" size={20} color={colors.gold} />
              <Text style={styles.vs}>{t('teamBattle.vs')}</Text>
            </View>
            <ScoreBlock team="blue" points={resultData.bluePK} isWinner={outcome === 'blue'} />
          </View>
        )}
        <Animated.View style={[styles.time, { backgroundColor: bar }]} />
        <Text style={styles.hint}>{t('teamBattle.tapDismiss')}</Text>
      </Animated.View>
    </PassingCard>
  )
}

function ScoreBlock({ team, points, isWinner }: { team: BattleTeam; points: number; isWinner: boolean }) {
  const t = useText('liveRoom')
  const color = teamColors[team]
  return (
    <View style={[styles.block, team === 'blue' && styles.right]}>
      <Text style={[styles.team, { color }]}>{t(`teamBattle.${team}`)}</Text>
      <Text style={[styles.points, isWinner && { color: winnersLight[team] }]}>{grouped(points)}</Text>
      {isWinner && (
        <View style={[styles.badge, { backgroundColor: color }]}>
          <MaterialIcon name="crown" size={11} color={colors.white} />
          <Text style={styles.badgeText}>{t('teamBattle.winner')}</Text>
        </View>
      )}
    </View>
  )
}

const grow = springIn(0.6, 14, 240)

const styles = {
  ...StyleSheet.create({
    card: { width: 300, borderRadius: radius.xl, overflow: 'hidden', backgroundColor: colors.surfaceModal },
    banner: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: spacing.lg,
      paddingVertical: spacing.md,
    },
    words: { flexShrink: 1, alignItems: 'center' },
    above: { ...typography.caption, opacity: 0.8 },
    title: { ...typography.h1, textAlign: 'center' },
    mirrored: { transform: [{ scaleX: -1 }] },
    note: { ...typography.body, padding: spacing.xl, color: colors.textSecondary, textAlign: 'center' },
    scores: { flexDirection: 'row', padding: spacing.lg },
    block: { flex: 1 },
    right: { alignItems: 'flex-end' },
    team: { ...typography.caption, fontWeight: typography.weight.bold },
    points: { ...typography.numberLg, color: colors.text },
    badge: {
      flexDirection: 'row',
      alignSelf: 'flex-start',
      alignItems: 'center',
      gap: spacing.s4,
      marginTop: spacing.s4,
      paddingHorizontal: spacing.s8,
      borderRadius: radius.full,
    },
    badgeText: { ...typography.xs, fontWeight: typography.weight.bold, color: colors.white },
    versus: { alignItems: 'center', paddingHorizontal: spacing.s8 },
    vs: { ...typography.caption, color: colors.gold },
    hint: { ...typography.sm, padding: spacing.md, color: colors.textMuted, textAlign: 'center' },
  }),
  ...css.create({
    // What is left of its time.
    time: {
      height: 3,
      transformOrigin: 'left',
      animationName: { from: { transform: [{ scaleX: 1 }] }, to: { transform: [{ scaleX: 0 }] } },
      animationDuration: SHOWN_MS,
      animationTimingFunction: 'linear',
      animationFillMode: 'forwards',
    },
  }),
}
