import { coinsFor } from '@protocol/rules/beans'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormPage } from '@/ui/forms/FormPage'
import { NoteBox } from '@/ui/NoteBox'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { loadCoinsToSelf } from '../economyApi'
import { useCurrency } from '../useCurrency'
import { useSpend } from '../useSpend'
import { BeanEntry, useBeanEntry } from './BeanEntry'
import { beansChanged, payers, tooFewBeans } from './payout'
import type { PayoutFormProps } from './TransferForm'

type Load = { amount: number; coins: number }

/** Beans into coins of one's own, at once. */
export function LoadCoinsForm({ payer, balance, onPaid }: PayoutFormProps) {
  const t = useText('screens')
  const { coinToUSD, formatBeans } = useCurrency()
  const entry = useBeanEntry(balance)
  const { color, gradient, source } = payers[payer]
  const preview = coinsFor(entry.amount, coinToUSD)

  const { run, busy } = useSpend({
    what: ({ amount }) => `${amount} of ${source} into coins`,
    short: tooFewBeans(formatBeans),
    ask: ({ amount, coins }: Load) => ({
      title: t('withdraw.loadCoinsTitle'),
      message: t('withdraw.confirmLoadDesc', { coins: grouped(coins), amount: formatBeans(amount) }),
      icon: 'server-outline',
      iconColor: color,
      yes: t('withdraw.loadCoinsCta'),
      no: t('withdraw.cancel'),
    }),
    send: ({ amount }) => loadCoinsToSelf(amount, source),
    refresh: beansChanged,
    done: (answer, { coins }) => {
      dialog.tell({
        title: t('withdraw.loadSuccess'),
        message: t('withdraw.loadSuccessDesc', { coins: grouped(answer?.coinsAdded ?? coins) }),
        tone: 'success',
      })
      onPaid()
    },
    failed: (error) => dialog.fail(error, { title: t('withdraw.error'), fallback: t('withdraw.loadFailed') }),
  })
  const submit = () => {
    const amount = entry.check()
    if (amount === null) return
    const coins = coinsFor(amount, coinToUSD)
    if (coins > 0) run({ amount, coins })
    else
      dialog.tell({
        title: t('withdraw.invalidAmount'),
        message: t('withdraw.loadTooSmall'),
        icon: 'alert-circle-outline',
      })
  }

  return (
    <FormPage
      foot={
        <Button
          icon="server-outline"
          label={t('withdraw.loadCoinsCta')}
          colors={gradient}
          busy={busy}
          disabled={preview <= 0}
          onPress={submit}
        />
      }
    >
      <BeanEntry entry={entry} />
      <View style={styles.coins}>
        <Text style={styles.caption}>{t('withdraw.youWillReceive')}</Text>
        <Text style={styles.count}>
          <CoinIcon size={20} /> {grouped(Math.max(0, preview))}
        </Text>
        <Text style={styles.caption}>{t('withdraw.coinRateHint', { price: formatBeans(coinToUSD, 7) })}</Text>
      </View>
      <NoteBox icon="flash-outline" text={t('withdraw.loadInstantMsg')} />
    </FormPage>
  )
}

const styles = StyleSheet.create({
  coins: {
    alignItems: 'center',
    gap: spacing.xs,
    padding: spacing.lg,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  caption: { ...typography.sm, color: colors.textSecondary },
  count: { ...typography.h1, color: colors.text },
})
