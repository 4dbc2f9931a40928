import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { tooFewBeans } from '@/features/wallet/payout/payout'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { StepHead } from '@/ui/forms/StepHead'
import { NoteBox } from '@/ui/NoteBox'
import { dialog } from '@/ui/sheets/dialog'
import { colors, gradients, spacing } from '@/ui/theme'
import { useRest } from '@/ui/useRest'
import { payCustomWithBeans, payWithUsdBalance } from './dealerApi'
import { reloadDealer } from './dealerQueries'
import { OrderCard } from './OrderCard'
import { balanceOf, type Choice, coinsIn, type PayMethod, type Purses, priceOf, sourceOf } from './restock'

type ConfirmStepProps = { choice: Choice; method: PayMethod; purses: Purses; onDone: () => void }

/** Beans into coins, at once. */
export function ConfirmStep({ choice, method, purses, onDone }: ConfirmStepProps) {
  const t = useText('screens')
  const { formatBeans } = useCurrency()
  const source = sourceOf(method)
  const price = priceOf(choice)
  const [paidFrom, setPaidFrom] = useState<number>()
  const failed = {
    title: t('creatorHub.coinDealer.bundleTopup.paymentFailed'),
    fallback: t('common:messages.tryAgain'),
  }
  const order = useSpend({
    what: 'bundle' in choice ? `bundle ${choice.bundle._id} from ${source}` : `${choice.coins} coins from ${source}`,
    short: tooFewBeans(formatBeans),
    send: (_balance: number): Promise<unknown> =>
      'bundle' in choice ? payWithUsdBalance(choice.bundle._id, source) : payCustomWithBeans(choice.coins, source),
    refresh: () => reloadDealer('dashboard', 'rate'),
    done: (_answer, balance) => {
      setPaidFrom(balance)
      dialog.tell({
        title: t('creatorHub.coinDealer.bundleTopup.paymentSuccess'),
        message: t('creatorHub.coinDealer.bundleTopup.paymentSuccessMessage', { count: coinsIn(choice) }),
        tone: 'success',
      })
      onDone()
    },
    failed: (error) => dialog.fail(error, failed),
  })
  // What there was when they ordered: from then on, the price may have gone from it already.
  const balance = order.arg ?? paidFrom ?? balanceOf(method, purses)
  return (
    <View collapsable={false} style={[styles.step, useRest()]}>
      <StepHead
        title={t('creatorHub.coinDealer.bundleTopup.step3USDHeading')}
        text={t('creatorHub.coinDealer.bundleTopup.step3USUSub')}
      />
      <OrderCard
        title={t('creatorHub.coinDealer.bundleTopup.orderSummary')}
        choice={choice}
        rows={[
          { label: t('common:labels.amount'), value: <BeanAmount sell value={price} size={14} /> },
          {
            label: t('creatorHub.coinDealer.bundleTopup.payFrom'),
            value: (
              <Text>
                {method === 'agency'
                  ? t('creatorHub.coinDealer.bundleTopup.agencyBalance')
                  : t('creatorHub.coinDealer.beansBalance')}{' '}
                (<BeanAmount value={balance} size={13} />)
              </Text>
            ),
          },
          {
            label: t('creatorHub.coinDealer.bundleTopup.balanceAfter'),
            value: <BeanAmount value={balance - price} size={14} />,
            color: balance < price ? colors.error : colors.success,
          },
        ]}
      />
      <NoteBox icon="flash-outline" text={t('creatorHub.coinDealer.bundleTopup.usdInfo')} />
      <Button
        label={`${t('creatorHub.coinDealer.bundleTopup.confirmPayBtn')} 💵`}
        colors={gradients.success}
        busy={order.busy}
        onPress={() => order.run(balance)}
      />
    </View>
  )
}

const styles = StyleSheet.create({ step: { gap: spacing.lg, paddingTop: spacing.lg } })
