import type { CoinBundle, CustomCoinRate } from '@protocol/dealer'
import { bundlePrice, customPrice, mostCoins } from '@protocol/rules/dealerMoney'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { CoinPicture } from '@/features/wallet/CoinPicture'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { RadioRow } from '@/ui/forms/RadioRow'
import { StepHead } from '@/ui/forms/StepHead'
import { RowButton } from '@/ui/lists/RequestRow'
import { type LoadState, StateView } from '@/ui/StateView'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { coinStep } from './coinStep'
import { type Choice, customProblem, type Purses } from './restock'

type BundleStepProps = {
  query: LoadState & { data: readonly CoinBundle[] | undefined; isFetched: boolean }
  rate: CustomCoinRate | undefined
  purses: Purses
  value: Choice | null
  onChange: (choice: Choice | null) => void
  onNext: () => void
}

export function BundleStep({ query, rate, purses, value, onChange, onNext }: BundleStepProps) {
  const t = useText('screens')
  // What was typed is there again after a look at the bundles.
  const [typed, setTyped] = useState(value && 'coins' in value ? String(value.coins) : '')
  const isCustom = value !== null && 'coins' in value
  const coins = Number(typed) || 0
  const problem = isCustom && rate ? customProblem(coins, rate, purses) : undefined
  const type = (text: string) => {
    const digits = text.replace(/\D/g, '')
    setTyped(digits)
    if (rate) onChange({ coins: Number(digits) || 0, rate })
  }
  return (
    <View style={styles.step}>
      <StepHead
        title={t('creatorHub.coinDealer.bundleTopup.step1Heading')}
        text={t('creatorHub.coinDealer.bundleTopup.step1Sub')}
      />
      {!query.data && <StateView query={query} failed={t('creatorHub.coinDealer.bundleTopup.errorLoadingBundles')} />}
      {query.data?.length === 0 && (
        <StateView icon="cube-outline" title={t('creatorHub.coinDealer.bundleTopup.noBundlesAvailable')} />
      )}
      <View role="radiogroup" style={styles.rows}>
        {query.data?.map((bundle) => (
          <RadioRow
            key={bundle._id}
            lead={<CoinPicture step={coinStep(bundle.coins)} size={44} />}
            label={bundle.name ?? ''}
            text={t('creatorHub.coinDealer.coinCount', { count: bundle.coins, coins: formatNumber(bundle.coins) })}
            right={<BundlePrice bundle={bundle} />}
            isChosen={value !== null && 'bundle' in value && value.bundle._id === bundle._id}
            onPress={() => onChange({ bundle })}
          />
        ))}
        {/* Also without bundles, and while those are asked for once more. */}
        {rate && query.isFetched && (
          <RadioRow
            label={t('creatorHub.coinDealer.bundleTopup.customName')}
            text={t('creatorHub.coinDealer.bundleTopup.customSub', { pct: rate.discountPercent ?? 0 })}
            isChosen={isCustom}
            onPress={() => onChange({ coins, rate })}
          />
        )}
      </View>
      {isCustom && rate && (
        <CustomCoins rate={rate} purses={purses} typed={typed} coins={coins} problem={problem} onType={type} />
      )}
      <Button
        label={`${t('creatorHub.coinDealer.bundleTopup.continueBtn')} →`}
        disabled={!value || problem !== undefined}
        onPress={onNext}
      />
    </View>
  )
}

function BundlePrice({ bundle }: { bundle: CoinBundle }) {
  const { discountPercent, priceUSD } = bundle
  return (
    <View style={styles.price}>
      {numberOf(discountPercent) ? (
        <Text style={styles.old}>
          <Text style={styles.discount}>-{discountPercent}% </Text>
          <Text style={styles.struck}>
            <BeanAmount sell value={priceUSD} size={10} />
          </Text>
        </Text>
      ) : null}
      <Text style={styles.sum}>
        <BeanAmount sell value={bundlePrice(bundle)} size={15} />
      </Text>
    </View>
  )
}

type CustomCoinsProps = {
  rate: CustomCoinRate
  purses: Purses
  typed: string
  coins: number
  problem: ReturnType<typeof customProblem>
  onType: (text: string) => void
}

function CustomCoins({ rate, purses, typed, coins, problem, onType }: CustomCoinsProps) {
  const t = useText('screens')
  const { formatBeans } = useCurrency()
  const { minCoins = 1, maxCoins } = rate
  const most = mostCoins(Math.max(purses.own, purses.agency ?? 0), rate)
  const limits = { min: formatNumber(minCoins), max: formatNumber(maxCoins) }
  return (
    <View style={styles.custom}>
      <FormField
        autoFocus
        kind="digits"
        label={t('creatorHub.coinDealer.bundleTopup.customName')}
        placeholder={formatNumber(minCoins)}
        value={typed}
        error={typed && problem ? t(`creatorHub.coinDealer.bundleTopup.${problem}`, limits) : undefined}
        onChange={onType}
        right={
          <RowButton
            label={t('creatorHub.coinDealer.bundleTopup.customAll')}
            disabled={most < minCoins}
            onPress={() => onType(String(most))}
          />
        }
      />
      <Text style={styles.text}>
        {t('creatorHub.coinDealer.coinCount', { count: coins, coins: formatNumber(coins) })} ·{' '}
        <BeanAmount sell value={customPrice(coins, rate)} size={13} />
      </Text>
      <Text style={styles.text}>
        {t('creatorHub.coinDealer.bundleTopup.yourBalance', { balance: formatBeans(purses.own), status: '' })}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  step: { gap: spacing.lg, paddingTop: spacing.lg },
  rows: { gap: spacing.sm },
  price: { alignItems: 'flex-end' },
  old: { ...typography.xs, color: colors.textMuted },
  struck: { textDecorationLine: 'line-through' },
  discount: { fontWeight: typography.weight.bold, color: palette.magenta.light },
  sum: { ...typography.h3, color: colors.goldLight },
  custom: { gap: spacing.sm },
  text: { ...typography.body, color: colors.textSecondary },
})
