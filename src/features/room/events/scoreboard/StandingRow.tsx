import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { Avatar } from '@/features/people/Avatar'
import { colors, spacing, typography } from '@/ui/theme'

type StandingRowProps = { place: number; person: { nick: string; avatar: string | null; score: number } }

/** Somebody's place in a round, and their points. */
export const StandingRow = ({ place, person: { nick, avatar, score } }: StandingRowProps) => (
  <View style={styles.row}>
    <Text style={styles.place}>{place}</Text>
    <Avatar uri={avatar} name={nick} size={46} />
    <Text numberOfLines={1} style={styles.nick}>
      {nick}
    </Text>
    <Text style={styles.score}>{short(score, 'seatScore')}</Text>
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingVertical: spacing.sm,
    borderBottomWidth: 1,
    borderColor: colors.borderLight,
  },
  place: { ...typography.h3, minWidth: 20, textAlign: 'center', color: colors.textSecondary },
  nick: { ...typography.bodyLg, flex: 1, color: colors.text },
  score: { ...typography.h3, fontVariant: ['tabular-nums'], color: colors.primary },
})
