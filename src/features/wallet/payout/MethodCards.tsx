import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { StatusPill } from '@/ui/StatusPill'
import { colors, spacing, typography } from '@/ui/theme'
import { WayCard } from '@/ui/WayCard'

const methods = [
  {
    step: 'market',
    emoji: '🔄',
    title: 'withdraw.transferCoindealer',
    text: 'withdraw.transferCoindealerDesc',
    badge: { label: 'withdraw.alwaysAvailable', icon: 'checkmark-circle' },
  },
  {
    step: 'load_coins',
    emoji: '🪙',
    title: 'withdraw.loadCoinsTitle',
    text: 'withdraw.loadCoinsDesc',
    badge: { label: 'withdraw.instant', icon: 'flash' },
  },
] as const

type MethodCardsProps = { onChoose: (step: (typeof methods)[number]['step']) => void }

export function MethodCards({ onChoose }: MethodCardsProps) {
  const t = useText('screens')
  return (
    <KeyboardScroll contentContainerStyle={styles.page}>
      <Text style={styles.heading}>{t('withdraw.chooseMethod')}</Text>
      {methods.map(({ step, emoji, title, text, badge }) => (
        <WayCard
          key={step}
          lead={<Text style={styles.emoji}>{emoji}</Text>}
          title={t(title)}
          text={t(text)}
          onPress={() => onChoose(step)}
        >
          <StatusPill isOutlined tone="success" icon={badge.icon} label={t(badge.label)} />
        </WayCard>
      ))}
    </KeyboardScroll>
  )
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.lg },
  heading: { ...typography.caption, color: colors.textSecondary },
  emoji: { fontSize: 30 },
})
