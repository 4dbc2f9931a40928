import type { BoardCategory } from '@protocol/rankings'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import type { LeaderboardRow } from '../boardRows'
import { BoardPodium } from './BoardPodium'
import { BoardRow } from './BoardRow'
import { categories } from './boards'
import { IntimacyEmpty } from './couples/IntimacyEmpty'
import { IntimacyFooter } from './couples/IntimacyFooter'
import { IntimacyRankRow } from './couples/IntimacyRankRow'
import { IntimacyTop3 } from './couples/IntimacyTop3'
import { RankingList } from './RankingList'
import type { BoardQuery } from './useBoards'

/** The rows of the chosen board, or why there are none. */
export function BoardContent({ board, category }: { board: BoardQuery; category: BoardCategory }) {
  const t = useText('common')
  const { data, isFetching } = board
  const { color } = categories[category]
  if (!data && isFetching) {
    return <ActivityIndicator size="large" color={color} accessibilityLabel={t('status.loading')} style={styles.busy} />
  }
  if (!data) return <StateView query={board} />
  if (category === 'intimacy') return data.top.length > 0 ? <CoupleRanking rows={data.top} /> : <IntimacyEmpty />
  if (data.top.length === 0) return <NoRankings color={color} />
  return (
    <RankingList
      rows={data.top}
      header={<BoardPodium rows={data.top} category={category} />}
      renderRow={(row) => <BoardRow row={row} category={category} />}
      contentStyle={styles.aboveBar}
    />
  )
}

const CoupleRanking = ({ rows }: { rows: readonly LeaderboardRow[] }) => (
  <RankingList
    rows={rows}
    header={<IntimacyTop3 top3={rows} />}
    renderRow={(row) => <IntimacyRankRow row={row} />}
    footer={<IntimacyFooter />}
    style={styles.couples}
  />
)

function NoRankings({ color }: { color: string }) {
  const t = useText('screens')
  return (
    <View style={styles.empty}>
      <View style={[styles.cup, { borderColor: withAlpha(color, 0.4) }]}>
        <Icon name="trophy-outline" size={40} color={color} />
      </View>
      <Text style={styles.title}>{t('board.emptyTitle')}</Text>
      <Text style={styles.text}>{t('board.emptyText')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  busy: { flex: 1 },
  // The own place floats there.
  aboveBar: { paddingBottom: 100 },
  couples: { marginHorizontal: spacing.sm },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.sm, padding: spacing.xxxl },
  cup: { ...circle(84), alignItems: 'center', justifyContent: 'center', marginBottom: spacing.sm, borderWidth: 1 },
  title: { ...typography.h2, textAlign: 'center', color: colors.text },
  text: { ...typography.body, textAlign: 'center', color: colors.textSecondary },
})
