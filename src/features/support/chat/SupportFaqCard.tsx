import Ionicons from '@expo/vector-icons/Ionicons'
import type { SupportFaqCategory, SupportTopic } from '@protocol/support'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { Tabs } from '@/ui/Tabs'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { SupportBadge } from './SupportBadge'

type SupportFaqCardProps = {
  categories: readonly SupportFaqCategory[]
  onAsk: (faqId: string) => void
  /** Something is on its way already. Topics can still be looked through. */
  disabled?: boolean
  /** Opens there, once. */
  initialTopic?: SupportTopic
  /** Below a title of its own. */
  isBare?: boolean
}

/** Questions that the assistant can answer, by topic. */
export function SupportFaqCard({ categories, onAsk, disabled, initialTopic, isBare }: SupportFaqCardProps) {
  const t = useText('screens')
  const [chosen, setChosen] = useState(() =>
    Math.max(
      0,
      categories.findIndex(({ topic }) => topic === initialTopic),
    ),
  )
  const place = Math.min(chosen, categories.length - 1)
  const shown = categories[place]
  if (!shown) return null

  return (
    <View style={styles.card}>
      {!isBare && <Banner />}
      <Tabs
        items={categories.map(({ name, icon }, i) => ({ key: String(i), label: name, icon: iconOf(icon) }))}
        value={String(place)}
        onChange={(key) => setChosen(Number(key))}
      />
      {shown.items.map(({ _id, question }, i) => (
        <Pressable
          key={_id}
          role="button"
          disabled={disabled}
          onPress={() => onAsk(_id)}
          style={({ pressed }) => [styles.question, pressed && styles.pressed, disabled && styles.inert]}
        >
          <Text style={styles.number}>{t('supportFaq.qPrefix', { n: i + 1 })}</Text>
          <Text style={styles.text}>{question}</Text>
          <Icon name="chevron-forward" size={18} color={colors.textMuted} />
        </Pressable>
      ))}
    </View>
  )
}

function Banner() {
  const t = useText('screens')
  return (
    <GradientBox colors={bannerColors} start={topLeft} end={bottomRight} style={styles.banner}>
      <View style={styles.words}>
        <Text style={styles.title}>{t('supportFaq.title')}</Text>
        <Text style={styles.subtitle}>{t('supportFaq.subtitle')}</Text>
      </View>
      <SupportBadge size={40} />
    </GradientBox>
  )
}

/** The service may name icons that this app doesn't have. */
const iconOf = (name = ''): IconName =>
  Object.hasOwn(Ionicons.glyphMap, name) ? (name as IconName) : 'help-circle-outline'

const bannerColors = [colors.primaryDim, '#4f46e5'] as const
const topLeft = { x: 0, y: 0 }
const bottomRight = { x: 1, y: 1 }

const styles = StyleSheet.create({
  card: {
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
    overflow: 'hidden',
  },
  banner: { flexDirection: 'row', alignItems: 'center', gap: spacing.md, padding: spacing.md },
  words: { flex: 1, alignItems: 'flex-start' },
  title: { ...typography.h3, color: colors.white },
  subtitle: { ...typography.bodySm, color: colors.white },
  question: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderTopWidth: 1,
    borderTopColor: colors.borderLight,
  },
  pressed: { backgroundColor: colors.primaryFade },
  inert: { opacity: 0.5 },
  number: { ...typography.caption, minWidth: 24, fontWeight: typography.weight.bold, color: colors.primary },
  text: { ...typography.body, flex: 1, color: colors.text },
})
