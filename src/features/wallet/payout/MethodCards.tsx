import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/KeyboardScroll'
import { Icon } from '@/ui/Icon'
import { StatusPill } from '@/ui/StatusPill'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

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
        <Pressable
          key={step}
          role="button"
          onPress={() => onChoose(step)}
          style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        >
          <Text style={styles.emoji}>{emoji}</Text>
          <View style={styles.words}>
            <Text style={styles.title}>{t(title)}</Text>
            <Text style={styles.text}>{t(text)}</Text>
            <View style={styles.badge}>
              <StatusPill isOutlined tone="success" icon={badge.icon} label={t(badge.label)} />
            </View>
          </View>
          <Icon name="chevron-forward" size={20} color={colors.textMuted} />
        </Pressable>
      ))}
    </KeyboardScroll>
  )
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.lg },
  heading: { ...typography.caption, color: colors.textSecondary },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.lg,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.7 },
  emoji: { fontSize: 30 },
  words: { flex: 1, gap: spacing.xs },
  title: { ...typography.h3, color: colors.text },
  text: { ...typography.bodySm, color: colors.textSecondary },
  badge: { flexDirection: 'row' },
})
