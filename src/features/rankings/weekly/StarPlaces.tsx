import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { NameNow } from '@/features/people/hiddenNames'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { type Place, Podium } from '@/ui/lists/Podium'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { type LoadState, StateView } from '@/ui/StateView'
import { FittingText } from '@/ui/text/FittingText'
import { colors, spacing, typography } from '@/ui/theme'
import { FramedAvatar } from '../FramedAvatar'
import { Opens } from '../Opens'
import { profileOf } from '../openRow'
import type { RankedPerson, StarRanking } from './contest'
import { fmtNum } from './contestWords'
import { PanelPart } from './Panel'
import { WS_ART } from './starArt'
import { gold } from './starLook'
import { useStarSizes } from './useStarSizes'

type StarPodiumProps = {
  ranking: StarRanking | undefined
  query: LoadState
}

/** The first three, or why there are none. */
export function StarPodium({ ranking, query }: StarPodiumProps) {
  const t = useText('liveRoom')
  if (!ranking) return <StateView query={query} failed={t('weeklyStar.loadFailed')} />
  if (ranking.rows.length > 0) {
    return <Podium rows={ranking.rows} renderPlace={(place, row) => <PodiumCard place={place} row={row} />} />
  }
  return (
    <View style={styles.nobody}>
      <FrescoImage source={bundledAssetUri(WS_ART.iconTrophy.art)} resizeMode="contain" style={styles.trophy} />
      <Text style={styles.empty}>{t('weeklyStar.empty')}</Text>
    </View>
  )
}

/** How wide the frames are where all three fit. */
const widths = { 1: 132, 2: 104, 3: 104 }
const ALL = 340

function PodiumCard({ place, row }: { place: Place; row: RankedPerson | undefined }) {
  const t = useText('liveRoom')
  const { inner } = useStarSizes()
  const width = widths[place] * Math.min(1, inner / ALL)
  // The first stays in the middle, also when there is no third.
  if (!row) return <View style={{ width }} />
  const { count, person } = row
  const gifts = t('weeklyStar.giftsCount', { count })
  return (
    <Opens
      label={`${place}. ${person.name}, ${gifts}`}
      onPress={profileOf(person)}
      style={[styles.card, { width }, place === 1 && styles.first]}
    >
      <FramedAvatar uri={person.avatar} name={person.name} rank={place} width={width} />
      <FittingText minScale={0.66} style={[styles.nick, place === 1 && styles.firstNick]}>
        <NameNow name={person.name} />
      </FittingText>
      <Text numberOfLines={1} style={styles.gifts}>
        {gifts}
      </Text>
    </Opens>
  )
}

/** From the fourth place on. */
export const StarRow = ({ row: { count, person, rank } }: { row: RankedPerson }) => (
  <PanelPart>
    <Opens label={`${rank}. ${person.name}, ${fmtNum(count)}`} onPress={profileOf(person)} style={styles.row}>
      <Text style={styles.rank}>{rank}</Text>
      <Avatar uri={person.avatar} name={person.name} size={36} />
      <Text numberOfLines={1} style={styles.name}>
        <NameNow name={person.name} />
      </Text>
      <Text style={styles.count}>{fmtNum(count)}</Text>
    </Opens>
  </PanelPart>
)

const styles = StyleSheet.create({
  nobody: { alignItems: 'center', gap: spacing.md, paddingVertical: spacing.xl },
  trophy: { width: 96, height: 96 },
  empty: { ...typography.md, textAlign: 'center', color: colors.textSecondary },
  card: { alignItems: 'center', marginBottom: spacing.md },
  first: { marginBottom: spacing.s28 },
  nick: {
    ...typography.md,
    width: '96%',
    textAlign: 'center',
    fontWeight: typography.weight.semibold,
    color: colors.text,
  },
  firstNick: { ...typography.lg, textAlign: 'center', fontWeight: typography.weight.bold, color: colors.goldLight },
  gifts: { ...typography.sm, color: colors.textSecondary },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s10,
    borderTopWidth: 1,
    borderColor: gold.tint,
  },
  rank: { ...typography.md, width: 32, fontWeight: typography.weight.bold, textAlign: 'center', color: colors.gold },
  name: { ...typography.md, flex: 1, color: colors.text },
  count: { ...typography.md, fontWeight: typography.weight.semibold, color: colors.goldLight },
})
