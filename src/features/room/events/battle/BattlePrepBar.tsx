import type { BattleTeam } from '@protocol/rules/battleTeams'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { teamColors } from '../../seats/BattleRing'
import { CancelBattleButton } from './CancelBattleButton'
import { SplitBar } from './SplitBar'
import { SwordBadge } from './SwordBadge'
import { TeamPanel } from './TeamPanel'

/** Two teams without points yet. */
export function BattlePrepBar({ isHost, onCancel }: { isHost: boolean; onCancel: () => void }) {
  const t = useText('liveRoom')
  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <Team team="red" />
        <View style={styles.middle}>
          <SwordBadge size={28} />
          <Text style={styles.title}>{t('teamBattle.title')}</Text>
          {isHost && <CancelBattleButton onPress={onCancel} />}
        </View>
        <Team team="blue" />
      </View>
      <View style={styles.split}>
        <SplitBar share={0.5} height={4} />
      </View>
    </View>
  )
}

function Team({ team }: { team: BattleTeam }) {
  const t = useText('liveRoom')
  const color = teamColors[team]
  return (
    <TeamPanel team={team} icon={<MaterialIcon name="shield" size={22} color={color} />}>
      <Text style={[styles.name, { color }]}>{t(`teamBattle.${team}`)}</Text>
      <Text style={styles.preparing}>{t('teamBattle.preparing')}</Text>
      <Text style={styles.level}>Lv0</Text>
    </TeamPanel>
  )
}

const styles = StyleSheet.create({
  bar: {
    gap: spacing.s6,
    paddingTop: spacing.s6,
    borderTopWidth: 1,
    borderTopColor: palette.glass.borderSoft,
    backgroundColor: palette.overlay.medium,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  middle: { alignItems: 'center', gap: spacing.s2 },
  title: { ...typography.caption, color: colors.gold },
  name: { ...typography.caption, fontWeight: typography.weight.bold },
  preparing: { ...typography.xs, fontStyle: 'italic', color: colors.textMuted },
  level: { ...typography.xs, color: colors.textSecondary },
  split: { opacity: 0.55 },
})
