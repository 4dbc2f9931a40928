import type { TopupRequest } from '@protocol/dealer'
import { bundlePrice } from '@protocol/rules/dealerMoney'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { go } from '@/core/pages/navigation'
import { numberOf } from '@/core/records'
import { dateText } from '@/core/times'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { RowButton } from '@/ui/lists/RequestRow'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { colors, spacing, typography } from '@/ui/theme'
import { topupState } from '../coinStates'

type RecentTopupsProps = { topups: readonly TopupRequest[]; onBuy: () => void }

/** Coins the dealer has bought, or asked for. */
export function RecentTopups({ topups, onBuy }: RecentTopupsProps) {
  const t = useText('screens')
  return (
    <Section
      title={t('creatorHub.coinDealer.recentTopups')}
      action={<RowButton tone="muted" label={t('common:actions.viewAll')} onPress={() => go('TopupHistory')} />}
    >
      {topups.length === 0 && (
        <StateView
          icon="receipt-outline"
          title={t('creatorHub.coinDealer.noTopupRequests')}
          action={<Button label={t('creatorHub.coinDealer.buyFirstCoins')} onPress={onBuy} />}
        />
      )}
      {topups.map((topup, i) => (
        <TopupRow key={topup._id ?? i} topup={topup} />
      ))}
    </Section>
  )
}

function TopupRow({ topup }: { topup: TopupRequest }) {
  const t = useText('screens')
  const { bundleSnapshot, coins, paymentReference, createdAt, status } = topup
  const { name, priceUSD, discountPercent } = bundleSnapshot ?? {}
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        {name ? <Text style={styles.name}>{name}</Text> : null}
        <Text style={styles.coins}>
          {formatNumber(bundleSnapshot?.coins ?? coins)} <CoinIcon size={13} />
        </Text>
        {/* In dollars, as it was recorded. */}
        {priceUSD ? (
          <Text style={styles.text}>
            ${bundlePrice({ priceUSD, discountPercent }).toFixed(2)}
            {numberOf(discountPercent) ? ` (-${discountPercent}%)` : ''}
          </Text>
        ) : null}
        {paymentReference ? (
          <Text style={styles.text}>
            {t('coinTopupHistory.ref')}: {paymentReference}
          </Text>
        ) : null}
        <Text style={styles.text}>{dateText(createdAt, 'MMM d, yyyy')}</Text>
      </View>
      <StatusPill isOutlined {...topupState(status)} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.s6 },
  words: { flex: 1 },
  name: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  coins: { ...typography.body, color: colors.warning },
  text: { ...typography.sm, color: colors.textSecondary },
})
