/*
 * Draws the choice of how to pay for a coin order, with the coins and price in the heading and one
 * radio row for each method that payWays returns. The chosen method is kept by the caller:
 * pressing a row goes out through onChange and comes back as value, which marks that row and
 * unlocks the button to the next step. The restock helpers work out the price, the balance and
 * whether it is enough, so the component only turns their answers into rows.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { RadioRow } from '@/ui/forms/RadioRow'
import { StepHead } from '@/ui/forms/StepHead'
import { Icon } from '@/ui/Icon'
import { StatusPill } from '@/ui/StatusPill'
import { colors, spacing, typography } from '@/ui/theme'
import { balanceOf, type Choice, coinsIn, type PayMethod, type Purses, payWays, priceOf } from './restock'

type PayStepProps = {
  choice: Choice
  purses: Purses
  agency: string | undefined
  /**
   * Undefined means that nothing is chosen yet, and the continue button stays disabled until that
   * changes.
   */
  value: PayMethod | undefined
  onChange: (method: PayMethod) => void
  onNext: () => void
}

/**
 * Looked up by the method that payWays returns, so a new PayMethod needs an entry here. Because of
 * "as const" the names stay literal types, and the text keys built from them can be checked: for
 * usd, title becomes creatorHub.coinDealer.bundleTopup.paymentUSDTitle.
 */
const looks = {
  usd: { icon: 'wallet-outline', title: 'paymentUSDTitle', text: 'paymentUSDDesc', badge: 'instant' },
  agency: { icon: 'business-outline', title: 'paymentAgencyTitle', text: 'paymentAgencyDesc', badge: 'instant' },
  manual: { icon: 'card-outline', title: 'paymentManualTitle', text: 'paymentManualDesc', badge: 'adminReview' },
} as const

export function PayStep({ choice, purses, agency = '', value, onChange, onNext }: PayStepProps) {
  const t = useText('screens')
  const { formatBeans, formatBeansSell } = useCurrency()
  return (
    <View style={styles.step}>
      <StepHead
        title={t('creatorHub.coinDealer.bundleTopup.step2Heading')}
        text={t('creatorHub.coinDealer.bundleTopup.step2Sub', {
          coins: formatNumber(coinsIn(choice)),
          price: formatBeansSell(priceOf(choice)),
        })}
      />
      <View role="radiogroup" style={styles.rows}>
        {payWays(choice, purses).map(({ method, isEnough }) => {
          // The manual method gets no balance line. For the others isEnough settles three things
          // together: the colour of the balance, the added word for insufficient, and whether the
          // row can be pressed. That word is handed over as a function, so that the translator
          // passed to it can look up the nested text.
          const { icon, title, text, badge } = looks[method]
          return (
            <RadioRow
              key={method}
              lead={<Icon name={icon} size={24} color={colors.primary} />}
              label={t(`creatorHub.coinDealer.bundleTopup.${title}`)}
              text={t(`creatorHub.coinDealer.bundleTopup.${text}`, { agency })}
              foot={
                <View style={styles.foot}>
                  <StatusPill isOutlined tone="primary" label={t(`common:labels.${badge}`)} />
                  {method !== 'manual' && (
                    <Text style={[styles.balance, { color: isEnough ? colors.success : colors.error }]}>
                      {t('creatorHub.coinDealer.bundleTopup.yourBalance', {
                        balance: formatBeans(balanceOf(method, purses)),
                        status: isEnough ? '' : (say) => ` (${say('common:labels.insufficient')})`,
                      })}
                    </Text>
                  )}
                </View>
              }
              isChosen={method === value}
              disabled={!isEnough}
              onPress={() => onChange(method)}
            />
          )
        })}
      </View>
      <Button label={`${t('creatorHub.coinDealer.bundleTopup.continueBtn')}  →`} disabled={!value} onPress={onNext} />
    </View>
  )
}

/**
 * The balance style carries no colour, because the row adds one that depends on isEnough.
 */
const styles = StyleSheet.create({
  step: { gap: spacing.lg, paddingTop: spacing.lg },
  rows: { gap: spacing.sm },
  foot: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.sm, paddingVertical: 2 },
  balance: typography.sm,
})
