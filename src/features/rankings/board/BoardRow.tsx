import type { BoardCategory } from '@protocol/rankings'
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { PersonBadges } from '@/features/people/PersonBadges'
import { UserRow } from '@/features/people/UserRow'
import { withAlpha } from '@/ui/colorMath'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import type { LeaderboardRow } from '../boardRows'
import { openingOf } from '../openRow'
import { BoardScore } from './BoardScore'
import { categories } from './boards'

/** From the fourth place on. Other rows leave it as it is drawn. */
export const BoardRow = memo(function BoardRow({ row, category }: { row: LeaderboardRow; category: BoardCategory }) {
  return (
    <View style={styles.card}>
      <UserRow
        person={{ ...row.person, online: row.isLive }}
        size={44}
        border={withAlpha(categories[category].color, 0.6)}
        lead={<Text style={styles.rank}>{row.rank}</Text>}
        line2={<PersonBadges person={row.person} size="xs" />}
        right={<BoardScore category={category} value={row.value} />}
        onPress={openingOf(row)}
      />
    </View>
  )
})

const styles = StyleSheet.create({
  card: {
    marginHorizontal: spacing.md,
    marginTop: spacing.sm,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  rank: {
    ...typography.md,
    width: 24,
    fontWeight: typography.weight.bold,
    textAlign: 'center',
    color: colors.textSecondary,
  },
})
