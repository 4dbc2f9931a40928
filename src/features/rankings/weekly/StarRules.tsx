/*
 * Draws the contest's rules as five numbered paragraphs in one panel, followed by this week's
 * gifts as tiles. The wording comes from the liveRoom texts; the only figure handed to it is the
 * contest's newUserDays.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import type { Contest } from './contest'
import { GiftTiles } from './GiftTiles'
import { Panel } from './Panel'
import { useStarSizes } from './useStarSizes'

/**
 * A number makes two text keys: 3 gives weeklyStar.r3Title and weeklyStar.r3, so both must exist
 * before a number is added. With "as const" the keys keep exact types.
 */
const rules = [1, 2, 3, 4, 5] as const

/** How the contest goes, and which gifts count this week. */
export function StarRules({ contest: { gifts, newUserDays } }: { contest: Contest }) {
  const t = useText('liveRoom')
  const { inner } = useStarSizes()
  return (
    <Panel>
      <View style={styles.rules}>
        {rules.map((n) => (
          <View key={n} style={styles.rule}>
            <Text role="heading" style={styles.title}>
              {n}. {t(`weeklyStar.r${n}Title`)}
            </Text>
            <Text style={styles.text}>{t(`weeklyStar.r${n}`, { days: newUserDays })}</Text>
          </View>
        ))}
        <GiftTiles width={inner} gifts={gifts.current} />
      </View>
    </Panel>
  )
}

const styles = StyleSheet.create({
  rules: { gap: spacing.lg, paddingBottom: spacing.sm },
  rule: { gap: spacing.xs },
  title: { ...typography.h3, color: colors.goldLight },
  text: { ...typography.body, ...paragraph, color: colors.textSecondary },
})
