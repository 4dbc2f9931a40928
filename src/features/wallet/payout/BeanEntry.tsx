import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { RowButton } from '@/ui/lists/RequestRow'
import { dialog } from '@/ui/sheets/dialog'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { BeanAmount } from '../BeanAmount'
import { useCurrency } from '../useCurrency'
import { allTyped, beansTyped, payable } from './beanEntry'

/** An amount of beans, typed in the currency that people have chosen. */
export function useBeanEntry(balance: number) {
  const t = useText('screens')
  const { buyRate, formatBeans } = useCurrency()
  const [{ typed, isAll }, setEntry] = useState({ typed: '', isAll: false })
  // The balance may change below it.
  const text = isAll ? allTyped(balance, buyRate) : typed
  const amount = isAll ? balance : beansTyped(text, buyRate)
  return {
    balance,
    text,
    setText: (next: string) => setEntry({ typed: next, isAll: false }),
    all: () => setEntry({ typed: '', isAll: true }),
    /** In beans, as it stands there. */
    amount,
    /** What would be paid now. Null after saying why nothing is. */
    check(): number | null {
      const pays = payable(amount, balance)
      if (typeof pays === 'number') return pays
      const isTooMuch = pays === 'too much'
      dialog.tell({
        title: t(isTooMuch ? 'withdraw.insufficientBalance' : 'withdraw.invalidAmount'),
        message: isTooMuch ? `${t('withdraw.max')}: ${formatBeans(balance)}` : t('withdraw.enterValidAmount'),
        icon: isTooMuch ? 'wallet-outline' : 'alert-circle-outline',
      })
      return null
    },
  }
}

/** The balance, and the field for a part of it. */
export function BeanEntry({ entry: { balance, text, setText, all } }: { entry: ReturnType<typeof useBeanEntry> }) {
  const t = useText('screens')
  const { isUSD, beansLabel, unitFlag } = useCurrency()
  return (
    <>
      <View style={styles.balance}>
        <Text style={styles.caption}>{t('withdraw.yourBalance')}</Text>
        <FittingText minScale={0.5} style={styles.sum}>
          <BeanAmount value={balance} size={30} />
        </FittingText>
      </View>
      <View style={styles.entry}>
        <FormField
          kind="decimal"
          label={t('withdraw.amountLabelCur', { cur: `${beansLabel} ${unitFlag}` })}
          placeholder={isUSD ? '0.00' : '0'}
          value={text}
          onChange={setText}
          right={<RowButton label={t('withdraw.all')} onPress={all} />}
        />
        <Text style={styles.caption}>
          {t('withdraw.max')}: <BeanAmount value={balance} size={11} />
        </Text>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  balance: {
    alignItems: 'center',
    gap: spacing.xs,
    padding: spacing.lg,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  caption: { ...typography.sm, color: colors.textSecondary },
  sum: { ...typography.display1, width: '100%', textAlign: 'center', color: colors.text },
  entry: { gap: spacing.xs },
})
