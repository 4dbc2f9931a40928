import type { WalletTransaction } from '@protocol/wallet'
import { useReducer, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { nextPage } from '@/ui/lists/pagedRows'
import { usePagedList } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { Sheet } from '@/ui/sheets/Sheet'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing } from '@/ui/theme'
import { getTransactionHistory } from './economyApi'
import { GameHistoryList } from './GameHistoryList'
import { TransactionRow } from './TransactionRow'

export type TransactionHistoryModalProps = { visible: boolean; onClose: () => void }

/** Where each coin, diamond and bean went, and the games that were played. */
export function TransactionHistoryModal(props: TransactionHistoryModalProps) {
  // Each opening begins anew.
  const [opening, beginAnew] = useReducer((before: number) => before + 1, 0)
  return <History key={opening} opening={opening} onClosed={beginAnew} {...props} />
}

type HistoryProps = TransactionHistoryModalProps & { opening: number; onClosed: () => void }

function History({ visible, onClose, onClosed, opening }: HistoryProps) {
  const t = useText('screens')
  const [tab, setTab] = useState<'tx' | 'games'>('tx')
  const { list, total } = useTransactions(visible, opening)

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      onClosed={onClosed}
      kind="full"
      title={t('transactionHistory.title')}
      subtitle={tab === 'tx' && total !== null ? t('transactionHistory.transactionCount', { count: total }) : undefined}
      scrolls={false}
    >
      <View style={styles.tabs}>
        <Tabs
          value={tab}
          onChange={setTab}
          items={[
            { key: 'tx', label: t('gameHistory.tabTransactions'), icon: 'receipt-outline' },
            { key: 'games', label: t('gameHistory.tabGames'), icon: 'game-controller-outline' },
          ]}
        />
      </View>
      {tab === 'games' ? (
        <GameHistoryList />
      ) : (
        <PagedList
          list={list}
          renderItem={renderTransaction}
          drawing={drawing}
          texts={{ loading: t('transactionHistory.loading'), failed: t('transactionHistory.failedFetch') }}
          empty={
            <StateView
              icon="receipt-outline"
              title={t('transactionHistory.noTransactions')}
              text={t('transactionHistory.activityAppear')}
            />
          }
          ending={t('transactionHistory.endOfTransactions')}
        />
      )}
    </Sheet>
  )
}

/** Each new page looks at every row that is drawn: fewer beyond the edges keep long histories smooth. */
const drawing = { windowSize: 7, onEndReachedThreshold: 0.4 }

const renderTransaction = (transaction: WalletTransaction, index: number) => (
  <TransactionRow transaction={transaction} isFirst={index === 0} />
)

function useTransactions(enabled: boolean, opening: number) {
  const [total, setTotal] = useState<number | null>(null)
  const list = usePagedList<WalletTransaction>({
    key: ['transactions', opening],
    enabled,
    async load(page = 1) {
      const { transactions, pagination } = await getTransactionHistory(page)
      setTotal(pagination?.total ?? 0)
      return { rows: recordsIn(transactions), next: nextPage(page, pagination) }
    },
  })
  return { list, total }
}

const styles = StyleSheet.create({
  tabs: { paddingHorizontal: spacing.xs, borderBottomWidth: 1, borderBottomColor: colors.borderLight },
})
