import type { BattleTeam } from '@protocol/rules/battleTeams'
import { StyleSheet, Text, View } from 'react-native'
import Animated, { type CSSAnimationKeyframes } from 'react-native-reanimated'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { teamColors } from '../../seats/BattleRing'
import { BattleCountdown } from './BattleCountdown'
import { redShareOf } from './battleFigures'
import type { ActiveBattle } from './battleState'
import { CancelBattleButton } from './CancelBattleButton'
import { SplitBar } from './SplitBar'
import { SwordBadge } from './SwordBadge'
import { TeamPanel } from './TeamPanel'
import { WeaponLevelIndicator } from './WeaponLevelIndicator'

type PKBarProps = { activeBattle: ActiveBattle; isHost: boolean; onCancel: () => void }

/** How a battle stands, with room for large figures. */
export function PKBar({ activeBattle, isHost, onCancel }: PKBarProps) {
  const loop = useLoop()
  const { redPK, bluePK, redWeaponLevel, blueWeaponLevel } = activeBattle
  return (
    <View style={styles.bar}>
      <Animated.View style={[styles.neon, loop(glow, 2400)]} />
      <View style={styles.split}>
        <SplitBar share={redShareOf(activeBattle)} height={14} />
        <Animated.View style={[styles.course, loop(sweep, 1850)]}>
          <GradientBox colors={shine} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.shine} />
        </Animated.View>
      </View>
      <View style={styles.row}>
        <Team team="red" points={redPK} level={redWeaponLevel} />
        <View style={styles.middle}>
          <SwordBadge size={28} />
          <BattleCountdown battle={activeBattle} size="large" />
          {isHost && <CancelBattleButton onPress={onCancel} />}
        </View>
        <Team team="blue" points={bluePK} level={blueWeaponLevel} />
      </View>
    </View>
  )
}

function Team({ team, points, level }: { team: BattleTeam; points: number; level: number }) {
  const t = useText('liveRoom')
  return (
    <TeamPanel team={team} icon={<WeaponLevelIndicator team={team} level={level} />}>
      <Text style={[styles.tag, { color: teamColors[team] }]}>{t(`teamBattle.${team}Caps`)}</Text>
      <Text style={styles.points}>{grouped(points)}</Text>
    </TeamPanel>
  )
}

const SHINE = 90
const shine = ['transparent', 'rgba(255,255,255,0.55)', 'transparent'] as const
/** Over the whole bar, then a moment of rest. */
const sweep: CSSAnimationKeyframes = {
  from: { transform: [{ translateX: '0%' }] },
  '81%': { transform: [{ translateX: '100%' }] },
  to: { transform: [{ translateX: '100%' }] },
}
const glow = { from: { opacity: 0.4 }, '50%': { opacity: 0.9 }, to: { opacity: 0.4 } }

const styles = StyleSheet.create({
  bar: { gap: spacing.s8, padding: spacing.s8, backgroundColor: palette.overlay.medium },
  neon: { position: 'absolute', top: 0, left: 0, right: 0, height: 1.5, backgroundColor: colors.genderOther },
  split: { overflow: 'hidden', borderRadius: radius.full },
  course: { position: 'absolute', top: 0, right: 0, bottom: 0, left: -SHINE },
  shine: { width: SHINE, height: '100%' },
  row: { flexDirection: 'row', alignItems: 'center' },
  middle: { alignItems: 'center' },
  tag: { ...typography.xs, fontWeight: typography.weight.extrabold },
  points: { ...typography.numberLg, color: colors.white },
})
