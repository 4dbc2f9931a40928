import type { EconomyWallet } from '@protocol/wallet'
import { useQuery } from '@tanstack/react-query'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { PayoutButton } from '@/features/wallet/payout/PayoutButton'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Section } from '@/ui/Section'
import { StateView } from '@/ui/StateView'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { walletQuery, withdrawalsQuery } from './broadcasterQueries'
import { Withdrawals } from './Withdrawals'

export function WalletPage() {
  const t = useText('screens')
  const query = useQuery(walletQuery)
  const withdrawals = useQuery(withdrawalsQuery)
  const wallet = query.data
  if (!wallet) return <StateView query={query} failed={t('creatorHub.broadcaster.failedLoadWallet')} />
  return (
    <RefreshableScroll
      query={query.error ? query : withdrawals}
      onRefresh={() => Promise.all([query.refetch(), withdrawals.refetch()])}
    >
      <Diamonds wallet={wallet} />
      <Balances wallet={wallet} />
      <PayoutButton payer="broadcaster" amount={wallet.usdWithdrawable} />
      <Withdrawals query={withdrawals} />
    </RefreshableScroll>
  )
}

function Diamonds({ wallet: { diamonds, conversionRate } }: { wallet: EconomyWallet }) {
  const t = useText('screens')
  return (
    <View style={styles.diamonds}>
      <Text style={styles.gem}>💎</Text>
      <Text style={styles.count}>{formatNumber(diamonds)}</Text>
      <Text style={styles.label}>{t('creatorHub.broadcaster.diamondsAvailable')}</Text>
      <FittingText minScale={0.7} style={styles.rate}>
        <Text>≈ </Text>
        <BeanAmount value={conversionRate?.diamondsValueUSD} size={12} />
        <Text> · </Text>
        <BeanAmount value={conversionRate?.diamondToUSD} decimals={5} size={12} />
        <Text> / 💎</Text>
      </FittingText>
      <Text style={styles.note}>{t('creatorHub.broadcaster.diamondNote')}</Text>
    </View>
  )
}

function Balances({ wallet }: { wallet: EconomyWallet }) {
  const t = useText('screens')
  return (
    <Section title={t('creatorHub.broadcaster.balances')}>
      <Balance
        mark={<Icon name="wallet-outline" size={20} color={colors.success} />}
        name={t('creatorHub.broadcaster.withdrawableUSD')}
        hint={t('creatorHub.broadcaster.availableWithdraw')}
        value={<BeanAmount value={wallet.usdWithdrawable} size={18} />}
      />
      <Balance
        mark={<CoinIcon size={20} />}
        name={t('creatorHub.broadcaster.yuvoCoins')}
        hint={t('creatorHub.broadcaster.inAppCurrency')}
        value={formatNumber(wallet.yuvoCoins)}
      />
      <Balance
        mark={<Icon name="trending-up-outline" size={20} color={colors.primary} />}
        name={t('creatorHub.broadcaster.totalDiamondsEarned')}
        hint={t('creatorHub.broadcaster.allTimeReceivedGifts')}
        value={`${formatNumber(wallet.totalDiamondsEarned)} 💎`}
      />
      <Balance
        mark={<Icon name="swap-horizontal-outline" size={20} color={colors.primary} />}
        name={t('creatorHub.broadcaster.totalConverted')}
        hint={t('creatorHub.broadcaster.diamondsConvertedUSD')}
        value={`${formatNumber(wallet.totalDiamondsConverted)} 💎`}
      />
    </Section>
  )
}

type BalanceProps = { mark: ReactNode; name: string; hint: string; value: ReactNode }

const Balance = ({ mark, name, hint, value }: BalanceProps) => (
  <View style={styles.balance}>
    <Text style={styles.mark}>{mark}</Text>
    <View style={styles.words}>
      <Text style={styles.name}>{name}</Text>
      <Text style={styles.label}>{hint}</Text>
    </View>
    <Text style={styles.value}>{value}</Text>
  </View>
)

const styles = StyleSheet.create({
  diamonds: {
    alignItems: 'center',
    gap: 2,
    padding: spacing.lg,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    borderRadius: radius.xl,
    backgroundColor: palette.cyan.soft,
  },
  gem: { fontSize: 32 },
  count: { ...typography.display1, color: colors.white },
  label: { ...typography.sm, color: colors.textSecondary },
  rate: { ...typography.body, width: '100%', textAlign: 'center', color: colors.text },
  note: { ...typography.sm, marginTop: spacing.xs, textAlign: 'center', color: colors.textMuted },
  balance: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.xs },
  mark: { width: 26, fontSize: 20, textAlign: 'center' },
  words: { flex: 1, alignItems: 'flex-start' },
  name: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  value: { ...typography.h3, color: colors.text },
})
