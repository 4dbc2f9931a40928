import type { HostTeam } from '@protocol/rules/battleTeams'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, gradients, palette, radius, shadows, spacing, typography } from '@/ui/theme'
import { teamColors } from '../../seats/BattleRing'
import { prepareBattle } from './battleActions'
import { Choices } from './Choices'
import { TeamPreview } from './TeamPreview'

/** How long a battle shall last, and whose side its host takes. Both stay chosen until the room is left. */
export function TeamBattleModal({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const isHost = useRoom((room) => room.isHost)
  const [duration, setDuration] = useState(300)
  const [hostTeam, setHostTeam] = useState<HostTeam>('none')

  const gold = { color: colors.gold, edge: colors.gold }
  const durations = [
    { value: 300, label: t('teamBattle.duration5'), ...gold },
    { value: 900, label: t('teamBattle.duration15'), ...gold },
    { value: 1800, label: t('teamBattle.duration30'), ...gold },
  ]
  const teams = [
    {
      value: 'none',
      label: t('teamBattle.neither'),
      icon: 'account-cancel-outline',
      color: colors.textSecondary,
      edge: colors.border,
    },
    { value: 'red', label: t('teamBattle.red'), icon: 'shield', color: teamColors.red, edge: 'rgba(239,68,68,0.45)' },
    {
      value: 'blue',
      label: t('teamBattle.blue'),
      icon: 'shield',
      color: teamColors.blue,
      edge: 'rgba(59,130,246,0.45)',
    },
  ] as const

  return (
    <Sheet
      visible={visible && isHost}
      onClose={close}
      kind="bottom"
      title={t('teamBattle.title')}
      left={<MaterialIcon name="sword-cross" size={22} color={colors.gold} />}
      footer={<StartButton onPress={() => prepareBattle({ duration, hostTeam }) && close()} />}
    >
      <View style={styles.parts}>
        <TeamPreview />
        <Choices label={t('teamBattle.duration')} items={durations} value={duration} onChange={setDuration} />
        <Choices label={t('teamBattle.yourTeam')} items={teams} value={hostTeam} onChange={setHostTeam} />
      </View>
    </Sheet>
  )
}

function StartButton({ onPress }: { onPress: () => void }) {
  const t = useText('liveRoom')
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => pressed && styles.pressed}>
      <GradientBox colors={gradients.gold} style={styles.start}>
        <MaterialIcon name="sword-cross" size={20} color={palette.bg900} />
        <Text style={styles.label}>{t('teamBattle.start')}</Text>
      </GradientBox>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  parts: { gap: spacing.lg },
  start: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s8,
    borderRadius: radius.full,
    ...shadows.glowGold,
  },
  label: { ...typography.lg, fontWeight: typography.weight.extrabold, color: palette.bg900 },
  pressed: { opacity: 0.8 },
})
