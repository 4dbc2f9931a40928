/*
 * Lays out the home page of an agency assistant from a dashboard that somebody else has loaded.
 * The agency and the assistant's share come first, then the purse with its payout button, then
 * four figures about recruits and earnings, and last the recent commissions. It fetches nothing
 * itself: the query goes to RefreshableScroll, while what is shown comes from the dashboard.
 */
import type { AssistantDashboard } from '@protocol/agencies'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { recordsIn } from '@/core/records'
import { PayoutButton } from '@/features/wallet/payout/PayoutButton'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useText } from '@/i18n/useText'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import type { LoadState } from '@/ui/StateView'
import { Figures } from '@/ui/text/Figures'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { AgencyHead } from './AgencyHead'
import { PurseCard } from './PurseCard'
import { RecentCommissions } from './RecentCommissions'

type AssistantPageProps = {
  /**
   * It has to be there before this page is drawn, as it is taken apart without a check. Its parts
   * may still be missing.
   */
  dashboard: AssistantDashboard
  /**
   * Its data stay unknown because nothing here reads them; the figures are read from dashboard.
   */
  query: LoadState & { data: unknown }
  /**
   * Runs when somebody wants all commissions; where that leads is up to the caller.
   */
  onCommissions: () => void
}

export function AssistantPage({ dashboard, query, onCommissions }: AssistantPageProps) {
  const t = useText('screens')
  const { formatBeans } = useCurrency()
  // Each of the first four may be absent, so the reads below go through ?. and none of them can
  // throw. A missing share shows as 0% and a missing count as 0. Missing wallet amounts go on as
  // undefined to whatever formats them. The purse and the payout button take the same
  // usdWithdrawable, so the amount on the card is the one that the payout starts from.
  const { agency, wallet, myRole, stats, recentCommissions } = dashboard
  return (
    <RefreshableScroll query={query}>
      <AgencyHead
        name={agency?.name ?? ''}
        logo={agency?.logo}
        role={t('creatorHub.agencyAssistant.agencyAssistant')}
        right={
          <View style={styles.share}>
            <Text style={styles.small}>{t('creatorHub.agencyAssistant.myShare')}</Text>
            <Text style={styles.percent}>{myRole?.commissionShare ?? 0}%</Text>
          </View>
        }
      />
      <PurseCard
        title={t('creatorHub.agencyAssistant.myWallet')}
        beans={wallet?.usdWithdrawable}
        label={t('creatorHub.agencyAssistant.withdrawable')}
      >
        <Figures
          columns={2}
          cells={[
            {
              mark: <CoinIcon size={18} />,
              value: formatNumber(wallet?.yuvoCoins),
              label: t('creatorHub.agencyAssistant.yuvoCoins'),
            },
            { mark: '💎', value: formatNumber(wallet?.diamonds), label: t('creatorHub.agencyAssistant.diamonds') },
          ]}
        />
        <PayoutButton payer="agency_assistant" amount={wallet?.usdWithdrawable} />
      </PurseCard>
      <Figures
        columns={2}
        cells={[
          { value: stats?.myRecruitedBroadcasters ?? 0, label: t('creatorHub.agencyAssistant.statMyRecruits') },
          { value: stats?.totalAgencyBroadcasters ?? 0, label: t('creatorHub.agencyAssistant.statAgencyTotal') },
          { value: stats?.totalAgencyAssistants ?? 0, label: t('creatorHub.agencyAssistant.statAssistants') },
          {
            value: formatBeans(stats?.myTotalCommissionEarned),
            label: t('creatorHub.agencyAssistant.statTotalEarned'),
          },
        ]}
      />
      <RecentCommissions commissions={recordsIn(recentCommissions)} onAll={onCommissions} />
    </RefreshableScroll>
  )
}

const styles = StyleSheet.create({
  share: { alignItems: 'center', padding: spacing.sm, borderRadius: radius.md, backgroundColor: colors.primaryFade },
  small: { ...typography.xs, color: colors.textSecondary },
  percent: { ...typography.h2, color: colors.primary },
})
