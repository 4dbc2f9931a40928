import type { BroadcasterDashboard } from '@protocol/creator'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { formatDuration } from '@/core/times'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Section } from '@/ui/Section'
import { type LoadState, StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { Figures } from '@/ui/text/Figures'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { EarningsCard } from './EarningsCard'

const tools = [
  { page: 'agency', icon: 'business-outline', text: 'creatorHub.broadcaster.myAgency' },
  { page: 'live_records', icon: 'mic-outline', text: 'creatorHub.broadcaster.liveRecords' },
  { page: 'wallet', icon: 'diamond-outline', text: 'creatorHub.broadcaster.myWallet' },
  { page: 'supporters', icon: 'heart-outline', text: 'creatorHub.broadcaster.supporters' },
] as const

type DashboardPageProps = {
  query: LoadState & { data: BroadcasterDashboard | undefined }
  onOpen: (page: (typeof tools)[number]['page']) => void
  onDetails: () => void
}

export function DashboardPage({ query, onOpen, onDetails }: DashboardPageProps) {
  const { data } = query
  const t = useText('screens')
  if (!data) return <StateView query={query} failed={t('creatorHub.broadcaster.failedLoadDashboard')} />
  return (
    <RefreshableScroll query={query}>
      <EarningsCard dashboard={data} onDetails={onDetails} />
      {data.wallet && <WalletCard wallet={data.wallet} />}
      <LiveOverview {...data} />
      <Tools onOpen={onOpen} />
    </RefreshableScroll>
  )
}

function WalletCard({ wallet }: { wallet: NonNullable<BroadcasterDashboard['wallet']> }) {
  const t = useText('screens')
  const { diamonds, usdWithdrawable, yuvoCoins, totalDiamondsEarned, totalDiamondsConverted } = wallet
  return (
    <View style={styles.wallet}>
      <Figures
        cells={[
          { mark: '💎', value: formatNumber(diamonds), label: t('creatorHub.broadcaster.diamonds') },
          {
            icon: 'wallet-outline',
            value: <BeanAmount value={usdWithdrawable} size={12} />,
            color: colors.success,
            label: t('creatorHub.broadcaster.withdrawable'),
          },
          {
            mark: <CoinIcon size={18} />,
            value: formatNumber(yuvoCoins),
            label: t('creatorHub.broadcaster.yuvoCoins'),
          },
        ]}
      />
      <Figures
        columns={2}
        cells={[
          {
            icon: 'trending-up-outline',
            value: formatNumber(totalDiamondsEarned),
            label: `${t('creatorHub.broadcaster.totalEarned')} 💎`,
          },
          {
            icon: 'swap-horizontal-outline',
            value: formatNumber(totalDiamondsConverted),
            label: `${t('creatorHub.broadcaster.converted')} 💎`,
          },
        ]}
      />
    </View>
  )
}

function LiveOverview({ liveOverview, level }: BroadcasterDashboard) {
  const t = useText('screens')
  const next = level?.nextLevel
  return (
    <Section title={t('creatorHub.broadcaster.liveOverview')}>
      <Figures
        cells={[
          { value: formatNumber(liveOverview?.liveDays), label: t('creatorHub.broadcaster.liveDays') },
          { value: formatDuration(liveOverview?.liveDurationMinutes), label: t('creatorHub.broadcaster.duration') },
          { value: formatNumber(liveOverview?.totalSessions), label: t('creatorHub.broadcaster.sessions') },
        ]}
      />
      <View style={styles.level}>
        <Icon name="diamond-outline" size={20} color={colors.primary} />
        <View style={styles.unconverted}>
          <Text style={styles.small}>{t('creatorHub.broadcaster.unconvertedDiamonds')}</Text>
          <Text style={styles.number}>{formatNumber(level?.unconvertedDiamonds)}</Text>
        </View>
        {next ? (
          <StatusPill
            isOutlined
            tone="primary"
            label={t('creatorHub.broadcaster.needDiamonds', {
              diamonds: formatNumber(level.diamondsToNextLevel),
              level: next.name ?? '',
            })}
          />
        ) : (
          <StatusPill isOutlined tone="warning" icon="trophy-outline" label={t('creatorHub.broadcaster.maxLevel')} />
        )}
      </View>
    </Section>
  )
}

function Tools({ onOpen }: Pick<DashboardPageProps, 'onOpen'>) {
  const t = useText('screens')
  return (
    <Section title={t('creatorHub.broadcaster.myTools')}>
      <View style={styles.tools}>
        {tools.map(({ page, icon, text }) => (
          <Pressable
            key={page}
            role="button"
            onPress={() => onOpen(page)}
            style={({ pressed }) => [styles.tool, pressed && styles.pressed]}
          >
            <Icon name={icon} size={20} color={colors.primary} />
            <Text style={styles.toolName}>{t(text)}</Text>
          </Pressable>
        ))}
      </View>
    </Section>
  )
}

const styles = StyleSheet.create({
  wallet: { gap: spacing.sm },
  level: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  // Two words below each other, rather than a level that is cut off.
  unconverted: { flexGrow: 1, flexShrink: 1, flexBasis: 84 },
  small: { ...typography.sm, color: colors.textSecondary },
  number: { ...typography.h3, color: colors.text },
  tools: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  tool: {
    flexBasis: '45%',
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 56,
    paddingHorizontal: spacing.md,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.7 },
  toolName: { ...typography.body, flex: 1, fontWeight: typography.weight.semibold, color: colors.text },
})
