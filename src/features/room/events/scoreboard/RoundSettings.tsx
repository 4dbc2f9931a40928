import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { ActionList } from '@/ui/lists/ActionList'
import { colors, spacing, typography } from '@/ui/theme'
import { startRound } from './boardActions'
import { COUNT_BAR } from './scoreboardLook'
import type { RoundPlan } from './scoreboardState'

export const durationLabel = (t: ReturnType<typeof useText<'liveRoom'>>, minutes: number): string =>
  minutes === 0 ? t('scoreboard.durationManual') : t('scoreboard.durationLimit', { count: minutes })

type RoundSettingsProps = {
  plan: RoundPlan
  onChange: (plan: RoundPlan) => void
  onDuration: () => void
  close: () => void
}

/** How long the next round lasts, and when points are lost. */
export function RoundSettings({ plan, onChange, onDuration, close }: RoundSettingsProps) {
  const t = useText('liveRoom')
  const rule = (clearMode: RoundPlan['clearMode'], label: string) => {
    const isChosen = plan.clearMode === clearMode
    return {
      label,
      icon: isChosen ? ('checkmark-circle' as const) : ('ellipse-outline' as const),
      color: colors.textMuted,
      ...(isChosen && { tone: 'primary' as const, color: undefined }),
      checked: isChosen,
      run: () => onChange({ ...plan, clearMode }),
    }
  }
  return (
    <View style={styles.parts}>
      <View>
        <Text role="heading" style={styles.title}>
          {t('scoreboard.duration')}
        </Text>
        <ActionList
          items={[{ label: durationLabel(t, plan.minutes), icon: 'time-outline', value: '›', run: onDuration }]}
        />
      </View>
      <View>
        <Text role="heading" style={styles.title}>
          {t('scoreboard.resetRule')}
        </Text>
        <ActionList
          items={[
            rule('leave_seat', t('scoreboard.resetLeaveSeat')),
            rule('leave_room', t('scoreboard.resetLeaveRoom')),
          ]}
        />
      </View>
      <Button label={t('scoreboard.start')} colors={COUNT_BAR.gradient} onPress={() => startRound(plan) && close()} />
    </View>
  )
}

const styles = StyleSheet.create({
  parts: { gap: spacing.lg },
  title: { ...typography.caption, letterSpacing: 0.5, color: colors.textSecondary },
})
