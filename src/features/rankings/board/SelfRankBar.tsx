/*
 * Draws one line with three parts: the rank as a number, a text that says what it is, and the
 * score. The rank and the score take the colour handed in, and the border a fainter shade of it.
 * It holds no state; the page gives it the `me` part of a loaded board.
 */
import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { colors, radius, shadows, spacing, typography } from '@/ui/theme'
import type { LeaderboardResult } from '../boardRows'

/** The own place, above the foot of the page. */
export function SelfRankBar({ me, color }: { me: LeaderboardResult['me']; color: string }) {
  const t = useText('screens')
  const score = short(me.value, 'ranking')
  // Both null and 0 count as not ranked. A rank of 12 is read out as the translated words, then `:
  // 12`, and drawn as `#12`; without one, a dash is drawn and only the words are read.
  const label = me.rank ? `${t('board.yourRank')}: ${me.rank}` : t('board.notRanked')
  return (
    <View
      accessible
      role="img"
      aria-label={`${label}, ${score}`}
      style={[styles.bar, { borderColor: withAlpha(color, 0.4) }]}
    >
      <Text style={[styles.number, { color }]}>{me.rank ? `#${me.rank}` : '—'}</Text>
      <Text numberOfLines={1} style={styles.text}>
        {t(me.rank ? 'board.yourRank' : 'board.notRanked')}
      </Text>
      <Text style={[styles.number, { color }]}>{score}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    ...shadows.lg,
    position: 'absolute',
    left: spacing.md,
    right: spacing.md,
    bottom: spacing.lg,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    minHeight: 52,
    paddingHorizontal: spacing.xl,
    borderWidth: 1,
    borderRadius: radius.xl,
    backgroundColor: colors.surface,
  },
  number: { ...typography.h2, fontWeight: typography.weight.extrabold },
  text: { ...typography.md, flex: 1, color: colors.text },
})
