import type { OwnerDashboard } from '@protocol/agencies'
import { StyleSheet, Text } from 'react-native'
import { recordsIn } from '@/core/records'
import { PayoutButton } from '@/features/wallet/payout/PayoutButton'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useText } from '@/i18n/useText'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import type { LoadState } from '@/ui/StateView'
import { Figures } from '@/ui/text/Figures'
import { colors, typography } from '@/ui/theme'
import { AgencyHead } from './AgencyHead'
import { reloadAgency } from './agencyQueries'
import { OpenRequests } from './OpenRequests'
import { PurseCard } from './PurseCard'
import { RecentCommissions } from './RecentCommissions'

type OwnerPageProps = {
  dashboard: OwnerDashboard
  query: LoadState & { data: unknown }
  onCommissions: () => void
}

export function OwnerPage({ dashboard, query, onCommissions }: OwnerPageProps) {
  const t = useText('screens')
  const { formatBeans } = useCurrency()
  const { agency, agencyWallet, stats, recentCommissions } = dashboard
  const code = agency?.agencyCode
  return (
    <RefreshableScroll query={query} onRefresh={reloadAgency}>
      <AgencyHead
        name={agency?.name ?? t('creatorHub.myAgency')}
        logo={agency?.logo}
        role={t('creatorHub.agencyOwner.agencyOwnerRole')}
      >
        {code ? (
          <Text style={styles.code}>
            {t('creatorHub.agencyOwner.agencyCode')}: {code}
          </Text>
        ) : null}
      </AgencyHead>
      <PurseCard
        title={t('creatorHub.agencyOwner.agencyWallet')}
        beans={agencyWallet?.usdWithdrawable}
        label={t('creatorHub.agencyOwner.withdrawable')}
      >
        <PayoutButton payer="agency_owner" amount={agencyWallet?.usdWithdrawable} />
      </PurseCard>
      {/* There may be dozens, and people come for the purse. */}
      <OpenRequests />
      <Figures
        columns={2}
        cells={[
          {
            icon: 'mic-outline',
            value: stats?.totalBroadcasters ?? 0,
            label: t('creatorHub.agencyOwner.broadcasters'),
          },
          { icon: 'people-outline', value: stats?.totalAssistants ?? 0, label: t('creatorHub.agencyOwner.assistants') },
          {
            icon: 'cash-outline',
            value: formatBeans(stats?.totalCommissionEarned),
            label: t('creatorHub.agencyOwner.commission'),
          },
          {
            icon: 'swap-horizontal-outline',
            value: stats?.totalCommissionTransactions ?? 0,
            label: t('creatorHub.agencyOwner.transactions'),
          },
        ]}
      />
      <RecentCommissions commissions={recordsIn(recentCommissions)} onAll={onCommissions} />
    </RefreshableScroll>
  )
}

const styles = StyleSheet.create({ code: { ...typography.sm, color: colors.textMuted } })
