import type { IncomingBeans } from '@protocol/dealer'
import { StyleSheet, Text } from 'react-native'
import { knownNumber } from '@/core/records'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { useText } from '@/i18n/useText'
import { colors, palette, typography } from '@/ui/theme'
import { fmtDateTime } from '../coinTexts'
import { getCoindealerIncomingTransfers } from '../dealerApi'
import { CoinSum } from './CoinSum'
import type { EntryDetails } from './EntrySheet'
import { IncomingRow, senderOf } from './IncomingRow'
import { Ledger, type Totals } from './Ledger'

/** Beans that people have paid out to the dealer, and the coins they became. */
export function CoinDealerIncomingTransfersScreen() {
  const t = useText('screens')

  const details = (transfer: IncomingBeans): EntryDetails => {
    const { _id, from, amount = 0, coins, coinDiscount, notes, createdAt } = transfer
    const beans = { value: <BeanAmount value={amount} />, color: colors.success }
    return {
      id: _id,
      partner: senderOf(transfer),
      sum: { ...beans, value: <Text>+{beans.value}</Text> },
      facts: [
        { label: t('incomingTransfers.dateTime'), value: fmtDateTime(createdAt) },
        { label: t('incomingTransfers.senderId'), value: from?.playerId ?? '—' },
        { ...beans, label: t('incomingTransfers.amount') },
        !!coins && {
          label: t('incomingTransfers.coinsLoaded'),
          value: <CoinSum coins={coins} />,
          color: palette.gold.base,
        },
        !!coins &&
          knownNumber(coinDiscount) !== undefined && {
            label: t('incomingTransfers.coinRate'),
            value: t('incomingTransfers.coinRateVal', { p: coinDiscount }),
          },
        notes && { label: t('incomingTransfers.note'), value: notes },
      ],
    }
  }

  return (
    <Ledger
      name="incoming"
      title={t('incomingTransfers.title')}
      load={getCoindealerIncomingTransfers}
      empty={{ icon: 'cash-outline', title: t('incomingTransfers.empty') }}
      summary={drawTotals}
      row={drawRow}
      details={details}
    />
  )
}

const drawRow = (transfer: IncomingBeans) => <IncomingRow isLong transfer={transfer} />

const drawTotals = ({ totalAmount, totalCoins = 0 }: Totals) => (
  <Text style={styles.beans}>
    <BeanAmount value={totalAmount ?? 0} size={14} />
    {totalCoins > 0 && (
      <Text style={styles.coins}>
        {'  →  '}
        <CoinSum coins={totalCoins} />
      </Text>
    )}
  </Text>
)

const styles = StyleSheet.create({
  beans: { ...typography.body, color: colors.success },
  coins: { color: palette.gold.base },
})
