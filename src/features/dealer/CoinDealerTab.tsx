import type { DealerDashboard } from '@protocol/dealer'
import { useQuery } from '@tanstack/react-query'
import { formatNumber } from '@/core/numbers'
import { go } from '@/core/pages/navigation'
import { queryClient } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { useReloadOn } from '@/core/useReloadOn'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { contactChannels } from '@/features/wallet/dealers/contactChannels'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { RowButton } from '@/ui/lists/RequestRow'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { Figures } from '@/ui/text/Figures'
import { colors } from '@/ui/theme'
import { dashboardQuery, packagesQuery, reloadDealer } from './dealerQueries'
import { IncomingRow } from './ledger/IncomingRow'
import { DealerPackages } from './offers/DealerPackages'
import { editContacts } from './offers/editOffer'
import { DealerWallet } from './panel/DealerWallet'
import { RecentTopups } from './panel/RecentTopups'
import { SellersSection } from './panel/SellersSection'
import { sendCoins } from './sendCoins'
import { stockUp } from './stockUp'

/** Where a dealer buys, offers and sells coins. */
export function CoinDealerTab() {
  const t = useText('screens')
  const query = useQuery(dashboardQuery)
  useReloadOn(['wallet_updated'], () => reloadDealer('dashboard', 'sellers'))
  const dashboard = query.data
  if (!dashboard) return <StateView query={query} failed={t('creatorHub.coinDealer.failedToLoad')} />

  // The packages of this moment: the section that shows them loads by itself.
  const sell = () => sendCoins({ packages: queryClient.getQueryData(packagesQuery.queryKey) ?? [] })
  const contacts = async () => {
    const contactInfo = await editContacts(dashboard.contactInfo ?? {})
    if (contactInfo) queryClient.setQueryData(dashboardQuery.queryKey, (old) => old && { ...old, contactInfo })
  }
  const channels = contactChannels(dashboard.contactInfo)

  return (
    <RefreshableScroll query={query} onRefresh={() => reloadDealer('dashboard', 'packages', 'sellers')}>
      <DealerWallet dashboard={dashboard} />
      <ActionList
        look="bar"
        items={[
          { label: t('creatorHub.coinDealer.buyCoinsBtn'), icon: 'cart-outline', tone: 'warning', run: stockUp },
          { label: t('creatorHub.coinDealer.transferBtn'), icon: 'send-outline', run: sell },
        ]}
      />
      <ActionList
        look="bar"
        items={[
          { label: t('creatorHub.coinDealer.contactInfoBtn'), icon: 'call-outline', run: contacts },
          {
            label: t('creatorHub.coinDealer.topupHistoryBtn'),
            icon: 'receipt-outline',
            run: () => go('TopupHistory'),
          },
        ]}
      />
      <DealerFigures dashboard={dashboard} />
      {channels.length > 0 && (
        <ActionList
          look="card"
          items={[
            {
              icon: 'call-outline',
              label: t('creatorHub.coinDealer.contactMethods'),
              text: channels.map(({ emoji, value }) => `${emoji}\u00A0${value}`).join('   '),
              run: contacts,
            },
          ]}
        />
      )}
      <DealerPackages />
      <SellersSection />
      <ActionList
        look="card"
        items={[
          {
            icon: 'swap-horizontal-outline',
            label: t('creatorHub.coinDealer.viewTransferHistory'),
            run: () => go('TransferHistory'),
          },
        ]}
      />
      <IncomingBeansSection dashboard={dashboard} />
      <RecentTopups topups={recordsIn(dashboard.recentTopups)} onBuy={stockUp} />
    </RefreshableScroll>
  )
}

type PartProps = { dashboard: DealerDashboard }

function DealerFigures({ dashboard: { salesStats, topupStats } }: PartProps) {
  const t = useText('screens')
  const waiting = topupStats?.pendingRequests ?? 0
  return (
    <>
      <Section title={t('creatorHub.coinDealer.sales')}>
        <Figures
          columns={2}
          cells={[
            { value: salesStats?.totalTransactions ?? 0, label: t('creatorHub.coinDealer.transactions') },
            { value: formatNumber(salesStats?.totalCoinsSold), label: t('creatorHub.coinDealer.coinsSold') },
          ]}
        />
      </Section>
      <Section title={t('creatorHub.coinDealer.topups')}>
        <Figures
          cells={[
            { value: formatNumber(topupStats?.totalCoinsReceived), label: t('creatorHub.coinDealer.coinsRecv') },
            {
              value: <BeanAmount sell value={topupStats?.totalUSDPaid} />,
              label: t('creatorHub.coinDealer.usdPaid'),
            },
            {
              value: waiting,
              label: t('creatorHub.coinDealer.pending'),
              color: waiting > 0 ? colors.primary : undefined,
            },
          ]}
        />
      </Section>
    </>
  )
}

function IncomingBeansSection({ dashboard }: PartProps) {
  const t = useText('screens')
  const transfers = recordsIn(dashboard.recentIncomingTransfers)
  return (
    <Section
      title={t('creatorHub.coinDealer.incomingTransfers')}
      action={
        <RowButton tone="muted" label={t('common:actions.viewAll')} onPress={() => go('CoinDealerIncomingTransfers')} />
      }
    >
      {transfers.length === 0 && (
        <StateView icon="cash-outline" title={t('creatorHub.coinDealer.noIncomingTransfers')} />
      )}
      {transfers.map((transfer, i) => (
        <IncomingRow key={transfer._id ?? i} transfer={transfer} />
      ))}
    </Section>
  )
}
