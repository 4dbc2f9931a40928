/*
 * Draws one ranked couple as a card: rank, two faces with a heart between them, both names, and
 * the score. The faces take no presses themselves; two press areas laid over them open the
 * profiles. Either person may be null, and the card keeps its shape.
 */
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { CpPairAvatar } from '@/features/relations/CpPairAvatar'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import type { LeaderboardRow } from '../../boardRows'
import { Opens } from '../../Opens'
import { profileOf } from '../../openRow'
import { INTIMACY_RANK } from './coupleArt'
import { SideName } from './SideName'

/** A couple from the fourth place on. Other rows leave it as it is drawn. */
export const IntimacyRankRow = memo(function IntimacyRankRow({ row }: { row: LeaderboardRow }) {
  // Either side can be null. The face then gets no picture and no name, and its press area an
  // empty label.
  const [left, right] = row.pair
  // `presses` covers the pair of faces and splits it into equal halves, so a touch on the left
  // half opens the first person and one on the right half the second. Both follow the order of
  // `row.pair`, as the faces and names do.
  return (
    <View style={styles.card}>
      <FittingText minScale={0.6} style={styles.rank}>
        {row.rank}
      </FittingText>
      <View style={styles.pair}>
        <CpPairAvatar
          leftAvatar={left?.avatar}
          leftName={left?.name}
          rightAvatar={right?.avatar}
          rightName={right?.name}
          size={FACE}
          gap={-4}
          ringWidth={0}
          centre={<FrescoImage source={INTIMACY_RANK.heart30} resizeMode="contain" style={styles.heart} />}
        />
        <View style={styles.presses}>
          {row.pair.map((person, side) => (
            <Opens key={side} label={person?.name ?? ''} onPress={profileOf(person)} style={styles.press} />
          ))}
        </View>
      </View>
      <View style={styles.names}>
        <SideName person={left} side={0} />
        <SideName person={right} side={1} />
      </View>
      <FrescoImage source={INTIMACY_RANK.heart12} resizeMode="contain" style={styles.smallHeart} />
      <Text numberOfLines={1} style={styles.score}>
        {short(row.value, 'ranking')}
      </Text>
    </View>
  )
})

const FACE = 46

/**
 * The rank has a fixed width, so the faces line up from row to row; a long number shrinks, to 0.6
 * at the least. The names take the width that is left over.
 */
const styles = StyleSheet.create({
  card: {
    height: 69,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: spacing.sm,
    marginBottom: spacing.sm,
    paddingLeft: spacing.lg,
    paddingRight: spacing.lg,
    borderRadius: radius.sm,
    backgroundColor: palette.bg600,
  },
  rank: { ...typography.xl, width: 24, fontWeight: typography.weight.bold, color: colors.white },
  pair: { marginLeft: spacing.sm, marginRight: spacing.lg },
  heart: { width: 30, height: 30 },
  presses: { position: 'absolute', inset: 0, flexDirection: 'row' },
  press: { flex: 1 },
  names: { flex: 1, alignItems: 'flex-start', gap: spacing.sm },
  smallHeart: { width: 12, height: 12, marginHorizontal: spacing.xs },
  score: { ...typography.sm, fontWeight: typography.weight.bold, color: palette.magenta.base },
})
