import type { GameHistoryRow } from '@protocol/wallet'
import { StyleSheet } from 'react-native'
import { recordsIn } from '@/core/records'
import { useLanguage, useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { getGameHistory } from './economyApi'
import { GameCard } from './GameCard'

/** Every game somebody played, and what it brought or cost. */
export function GameHistoryList() {
  const t = useText('screens')
  const language = useLanguage()
  const list = usePagedList<GameHistoryRow, string>({
    // The service may word names anew for another language.
    key: ['games', 'history', language],
    async load(before) {
      const { rows, next } = await getGameHistory({ before })
      return { rows: recordsIn(rows), next: next ?? undefined }
    },
  })

  return (
    <PagedList
      list={list}
      renderItem={renderItem}
      drawing={drawing}
      contentStyle={styles.list}
      texts={{ loading: t('transactionHistory.loading'), failed: t('transactionHistory.failedFetch') }}
      empty={
        <StateView icon="game-controller-outline" title={t('gameHistory.empty')} text={t('gameHistory.emptySub')} />
      }
      ending={t('gameHistory.end')}
    />
  )
}

const drawing = { onEndReachedThreshold: 0.4 }

const renderItem = (game: GameHistoryRow) => <GameCard game={game} />

const styles = StyleSheet.create({ list: { padding: spacing.lg, paddingBottom: 0 } })
