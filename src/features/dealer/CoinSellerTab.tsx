import { ApiError } from '@protocol/apiError'
import type { SellerPanel } from '@protocol/dealer'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { AppEvents } from '@/core/buses'
import { go } from '@/core/pages/navigation'
import { refreshUser } from '@/core/refreshUser'
import { useReloadOn } from '@/core/useReloadOn'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Outdated } from '@/ui/lists/Outdated'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { RowButton } from '@/ui/lists/RequestRow'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { Figures } from '@/ui/text/Figures'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { fmtCoins, fmtDateTime } from './coinTexts'
import { leaveSellerRole } from './dealerApi'
import { panelQuery, reloadDealer, salesQuery } from './dealerQueries'
import { CoinSum } from './ledger/CoinSum'
import { Partner } from './ledger/Partner'
import { sendCoins } from './sendCoins'

const notSelling = ['NOT_SELLER', 'NOT_COINDEALER']

/** Where somebody sells the coins of a dealer. */
export function CoinSellerTab() {
  const t = useText('screens')
  const [leftAt, setLeftAt] = useState(0)
  const query = useQuery(panelQuery)
  const reload = () => reloadDealer('panel', 'sales')
  useReloadOn(['wallet_updated', 'roles_updated'], reload)
  const { run: leave, busy } = useLeave(query.data, () => setLeftAt(Date.now()))

  const { error, dataUpdatedAt } = query
  // The dealer may have them back later.
  const hasLeft = leftAt > dataUpdatedAt
  if (hasLeft || (error instanceof ApiError && notSelling.includes(error.error ?? ''))) {
    return <StateView icon="storefront-outline" title={t('creatorHub.coinSeller.notSeller')} />
  }
  const panel = query.data
  if (!panel) return <StateView query={query} />

  const sell = () => sendCoins({ packages: [], isSeller: true })
  return (
    <RefreshableScroll query={query} onRefresh={reload}>
      <DealerCard panel={panel} />
      <SoldFigures panel={panel} />
      <Button icon="send-outline" label={t('creatorHub.coinDealer.transferBtn')} onPress={sell} />
      <Text style={styles.hint}>{t('creatorHub.coinSeller.hint')}</Text>
      <LatestSales />
      <Button
        kind="quiet"
        icon="exit-outline"
        label={t('creatorHub.coinSeller.leaveTitle')}
        busy={busy}
        onPress={leave}
      />
    </RefreshableScroll>
  )
}

function useLeave(panel: SellerPanel | undefined, onLeft: () => void) {
  const t = useText('screens')
  return useAction({
    ask: {
      title: t('creatorHub.coinSeller.leaveTitle'),
      message: t('creatorHub.coinSeller.leaveMsg', { name: panel?.dealer?.username ?? '' }),
      icon: 'exit-outline',
      iconColor: colors.error,
      yes: t('creatorHub.coinSeller.leave'),
      danger: true,
    },
    send: leaveSellerRole,
    // The hub shows the roles of the stored user, and this page follows the news.
    async refresh() {
      const isRead = await refreshUser()
      AppEvents.emit('roles_updated')
      return isRead
    },
    done: onLeft,
  })
}

function DealerCard({ panel: { dealer, dealerCoins } }: { panel: SellerPanel }) {
  const t = useText('screens')
  return (
    <Section title={t('creatorHub.coinSeller.sellingFor')}>
      <Partner
        partner={{ name: dealer?.username || dealer?.fullName, playerId: dealer?.playerId, picture: dealer?.avatar }}
        size={48}
      />
      <View style={styles.balance}>
        <Text style={styles.label}>{t('creatorHub.coinSeller.dealerBalance')}</Text>
        <Text style={styles.coins}>
          <CoinSum coins={dealerCoins} size={18} />
        </Text>
      </View>
    </Section>
  )
}

function SoldFigures({ panel }: { panel: SellerPanel }) {
  const t = useText('screens')
  const { myTodaySold = 0, myDailyLimit, totalSold, totalCount = 0 } = panel
  const left = myDailyLimit ? Math.max(myDailyLimit - myTodaySold, 0) : null
  return (
    <Figures
      columns={2}
      cells={[
        {
          value: `${fmtCoins(myTodaySold)}${myDailyLimit ? ` / ${fmtCoins(myDailyLimit)}` : ''}`,
          label: [
            t('creatorHub.coinSeller.today'),
            left !== null && t('creatorHub.coinSeller.left', { n: fmtCoins(left) }),
          ]
            .filter(Boolean)
            .join('\n'),
        },
        {
          value: fmtCoins(totalSold),
          label: `${t('creatorHub.coinSeller.total')}\n${t('creatorHub.coinSeller.count', { n: totalCount })}`,
        },
      ]}
    />
  )
}

function LatestSales() {
  const t = useText('screens')
  const query = useQuery(salesQuery)
  return (
    <Section
      title={t('creatorHub.coinSeller.mySales')}
      action={
        <RowButton
          tone="muted"
          label={t('common:actions.viewAll')}
          onPress={() => go('TransferHistory', { seller: true })}
        />
      }
    >
      {query.data ? <Outdated query={query} /> : <StateView query={query} />}
      {query.data?.length === 0 && <Text style={styles.hint}>{t('creatorHub.coinSeller.noSales')}</Text>}
      {query.data?.map(({ _id, to, amount, createdAt }, i) => (
        <Partner
          key={_id ?? i}
          partner={{ name: to?.username, picture: to?.profilePicture }}
          size={36}
          lines={<Text style={styles.label}>{fmtDateTime(createdAt)}</Text>}
          right={
            <Text style={styles.sold}>
              -<CoinSum coins={amount} />
            </Text>
          }
        />
      ))}
    </Section>
  )
}

const styles = StyleSheet.create({
  hint: { ...typography.sm, textAlign: 'center', color: colors.textSecondary },
  balance: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  label: { ...typography.sm, flex: 1, color: colors.textSecondary },
  coins: { ...typography.h2, color: colors.text },
  sold: { ...typography.bodyLg, color: colors.error },
})
