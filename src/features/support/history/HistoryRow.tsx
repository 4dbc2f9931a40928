import type { SupportSession } from '@protocol/support'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { knownNumber } from '@/core/records'
import { useText } from '@/i18n/useText'
import { CountBadge } from '@/ui/CountBadge'
import { Icon } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { SupportBadge } from '../chat/SupportBadge'
import { dateLabel, titleOf } from './historyRows'

/** A chat that is over. A press opens it. */
export function HistoryRow({ session }: { session: SupportSession }) {
  const t = useText('screens')
  const { _id, withAgent, rating, unread = 0 } = session
  const who = t(withAgent ? 'supportChat.history.withAgent' : 'supportChat.history.withBot')
  return (
    <Pressable
      role="button"
      onPress={() => go('SupportHistoryChat', { sessionId: _id })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <SupportBadge isBot={!withAgent} size={42} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.title}>
          {titleOf(t, session)}
        </Text>
        <View style={styles.details}>
          <Text numberOfLines={1} style={styles.text}>
            {dateLabel(session)} · {who}
          </Text>
          {knownNumber(rating) !== undefined && (
            <>
              <Icon name="star" size={12} color={palette.amber.base} />
              <Text style={styles.text}>{rating}</Text>
            </>
          )}
        </View>
      </View>
      <CountBadge count={unread} max={99} />
      <Icon name="chevron-forward" size={18} color={colors.textMuted} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderLight,
  },
  pressed: { backgroundColor: colors.primaryFade },
  words: { flex: 1, gap: spacing.s2 },
  title: { ...typography.bodyLg, color: colors.text },
  details: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  text: { ...typography.caption, flexShrink: 1, color: colors.textSecondary },
})
