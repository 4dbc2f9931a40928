import type { DealerDashboard } from '@protocol/dealer'
import { StyleSheet, Switch, Text } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { queryClient } from '@/core/queryClient'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Section } from '@/ui/Section'
import { dialog } from '@/ui/sheets/dialog'
import { Figures } from '@/ui/text/Figures'
import { colors, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { updateDealerVisibility } from '../dealerApi'
import { dashboardQuery, reloadDealer } from '../dealerQueries'

/** What the dealer has, and whether the market shows them. */
export function DealerWallet({ dashboard: { wallet, isPubliclyListed } }: { dashboard: DealerDashboard }) {
  const t = useText('screens')
  // Whoever sells for the dealer changes them at any moment.
  const { yuvoCoins, diamonds } = useWallet()
  return (
    <Section
      title={t('creatorHub.coinDealer.myWallet')}
      action={<ListingSwitch isListed={isPubliclyListed === true} />}
    >
      <Figures
        columns={2}
        cells={[
          {
            mark: <CoinIcon size={18} />,
            value: formatNumber(yuvoCoins),
            label: t('creatorHub.coinDealer.yuvoCoins'),
          },
          { mark: '💎', value: formatNumber(diamonds), label: t('creatorHub.coinDealer.diamonds') },
          {
            icon: 'wallet-outline',
            value: <BeanAmount value={wallet?.usdWithdrawable} />,
            label: t('creatorHub.coinDealer.usdWithdrawable'),
          },
          {
            icon: 'trending-up-outline',
            value: <BeanAmount value={wallet?.conversionRate?.diamondToUSD} decimals={5} />,
            label: t('creatorHub.coinDealer.ratePerDiamond'),
          },
        ]}
      />
    </Section>
  )
}

function ListingSwitch({ isListed }: { isListed: boolean }) {
  const t = useText('screens')
  const { run, busy } = useAction({
    send: updateDealerVisibility,
    refresh: () => reloadDealer('dashboard'),
    done: (_answer, isPubliclyListed) =>
      queryClient.setQueryData(dashboardQuery.queryKey, (old) => old && { ...old, isPubliclyListed }),
    failed: (error) => dialog.fail(error, { fallback: t('creatorHub.coinDealer.visibilityUpdateFailed') }),
  })
  const label = t(isListed ? 'creatorHub.coinDealer.listed' : 'creatorHub.coinDealer.hidden')
  return (
    <>
      <Text style={styles.listing}>{label}</Text>
      <Switch
        accessibilityLabel={label}
        value={isListed}
        disabled={busy}
        onValueChange={(isOn) => void run(isOn)}
        trackColor={{ false: colors.surfaceHigh, true: colors.successFade }}
        thumbColor={isListed ? colors.success : colors.textSecondary}
        {...inBrowsers}
        style={styles.switch}
      />
    </>
  )
}

/** There a switch that is on has a colour of its own. */
const inBrowsers = { activeThumbColor: colors.success }

const styles = StyleSheet.create({
  listing: { ...typography.sm, color: colors.text },
  switch: { alignSelf: 'flex-end' },
})
