import type { CoinTransfer } from '@protocol/dealer'
import { useRoute } from '@react-navigation/native'
import { StyleSheet, Text } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { StatusPill } from '@/ui/StatusPill'
import { colors, palette, typography } from '@/ui/theme'
import { transferState } from '../coinStates'
import { fmtDateTime } from '../coinTexts'
import { getCoinDealerTransferHistory, getSellerHistory } from '../dealerApi'
import { CoinSum } from './CoinSum'
import type { EntryDetails } from './EntrySheet'
import { Ledger, type Totals } from './Ledger'
import { Partner } from './Partner'

/** Coins that a dealer has sent, or that somebody has sold for one. */
export function TransferHistoryScreen() {
  const t = useText('screens')
  const isSeller = (useRoute().params as RouteParams['TransferHistory'])?.seller === true

  const details = (transfer: CoinTransfer): EntryDetails => {
    const { _id, to, amount, status, createdAt, metadata, rollbackReason, notes } = transfer
    const seller = metadata?.soldByUsername
    return {
      id: _id,
      partner: partnerOf(transfer),
      sum: { value: <Sent coins={amount} />, color: colors.error },
      facts: [
        { label: t('incomingTransfers.dateTime'), value: fmtDateTime(createdAt) },
        { label: t('transferHistory.receiverId'), value: to?.playerId ?? '—' },
        { label: t('incomingTransfers.amount'), value: <CoinSum coins={amount} />, color: colors.error },
        !isSeller && {
          label: t('transferHistory.soldByLabel'),
          value: seller ? t('transferHistory.sellerName', { name: seller }) : t('transferHistory.dealerSelf'),
        },
        { label: t('transferHistory.statusLabel'), state: transferState(status) },
        rollbackReason && {
          label: t('transferHistory.rollbackReason'),
          value: rollbackReason,
          color: colors.error,
        },
        notes && { label: t('incomingTransfers.note'), value: notes },
      ],
    }
  }

  return (
    <Ledger
      name={isSeller ? 'sales' : 'transfers'}
      title={t(isSeller ? 'creatorHub.coinSeller.mySales' : 'transferHistory.title')}
      load={isSeller ? getSellerHistory : getCoinDealerTransferHistory}
      empty={{ icon: 'swap-horizontal-outline', title: t('transferHistory.noTransfers') }}
      summary={drawTotal}
      row={isSeller ? drawSale : drawTransfer}
      details={details}
    />
  )
}

const partnerOf = ({ to }: CoinTransfer) => ({
  name: to?.username,
  playerId: to?.playerId,
  picture: to?.profilePicture,
})

const drawTotal = ({ totalAmount }: Totals) => (
  <Text style={styles.sent}>
    <CoinSum coins={totalAmount} />
  </Text>
)

const drawSale = (transfer: CoinTransfer) => <TransferRow transfer={transfer} />
const drawTransfer = (transfer: CoinTransfer) => (
  <TransferRow transfer={transfer} seller={transfer.metadata?.soldByUsername} />
)

function TransferRow({ transfer, seller }: { transfer: CoinTransfer; seller?: string }) {
  const t = useText('screens')
  const { amount, status, createdAt } = transfer
  const isDone = status === 'completed'
  return (
    <Partner
      partner={partnerOf(transfer)}
      size={36}
      lines={
        <>
          <Text style={styles.time}>{fmtDateTime(createdAt)}</Text>
          {seller ? <Text style={styles.seller}>{t('transferHistory.soldBy', { name: seller })}</Text> : null}
        </>
      }
      right={
        <>
          <Text style={[styles.sum, isDone ? styles.sent : styles.undone]}>
            <Sent coins={amount} />
          </Text>
          {!isDone && <StatusPill isOutlined {...transferState(status)} />}
        </>
      }
    />
  )
}

const Sent = ({ coins }: { coins?: number }) => (
  <Text>
    -<CoinSum coins={coins} />
  </Text>
)

const styles = StyleSheet.create({
  time: { ...typography.sm, color: colors.textSecondary },
  seller: { ...typography.sm, color: palette.gold.base },
  sum: { ...typography.bodyLg, fontWeight: typography.weight.semibold },
  sent: { color: colors.error },
  undone: { color: colors.textMuted, textDecorationLine: 'line-through' },
})
