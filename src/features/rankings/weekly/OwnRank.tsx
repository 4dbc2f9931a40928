import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, spacing, typography } from '@/ui/theme'
import type { StarRanking } from './contest'
import { WS_ART } from './starArt'
import { dark, gold } from './starLook'
import { useStarSizes } from './useStarSizes'

/** The viewer's place, below all others. */
export function OwnRank({ me: { count, rank } }: { me: NonNullable<StarRanking['me']> }) {
  const t = useText('liveRoom')
  const { page } = useStarSizes()
  const { bottom } = useSafeAreaInsets()
  const place = rank > 0 ? `#${rank}` : t('weeklyStar.notRanked')
  const gifts = t('weeklyStar.giftsCount', { count })
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]}>
      <View
        accessible
        role="img"
        aria-label={`${t('weeklyStar.myRank')}: ${place}, ${gifts}`}
        style={[styles.row, { width: page }]}
      >
        <FrescoImage source={bundledAssetUri(WS_ART.iconTrophy.art)} resizeMode="contain" style={styles.trophy} />
        <FittingText minScale={0.7} style={styles.label}>
          {t('weeklyStar.myRank')}
        </FittingText>
        <Text style={styles.rank}>{place}</Text>
        <Text style={styles.count}>{gifts}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, borderColor: gold.edge, backgroundColor: dark },
  row: {
    minHeight: 56,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: 14,
  },
  trophy: { width: 36, height: 36 },
  label: { ...typography.md, flexShrink: 1, color: colors.textSecondary },
  rank: { ...typography.h3, color: colors.goldLight },
  count: { ...typography.md, marginLeft: 'auto', color: colors.text },
})
