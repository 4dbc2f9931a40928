import type { Dealer } from '@protocol/dealer'
import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormPage } from '@/ui/forms/FormPage'
import { RowButton } from '@/ui/lists/RequestRow'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'
import { transferToCoindealer } from '../economyApi'
import { useCurrency } from '../useCurrency'
import { useSpend } from '../useSpend'
import { BeanEntry, useBeanEntry } from './BeanEntry'
import { beansChanged, type Payer, payers, tooFewBeans } from './payout'

export type PayoutFormProps = { payer: Payer; balance: number; onPaid: () => void }

type TransferFormProps = PayoutFormProps & { dealer: Dealer; onChange: () => void }

/** Beans for the dealer on the page, as many as the question names. */
export function TransferForm({ payer, balance, dealer, onPaid, onChange }: TransferFormProps) {
  const t = useText('screens')
  const { formatBeans } = useCurrency()
  const entry = useBeanEntry(balance)
  const { color, gradient, source } = payers[payer]
  const { _id, username = '', profilePicture } = dealer

  const { run, busy } = useSpend({
    what: (amount) => `${amount} of ${source} to ${_id}`,
    short: tooFewBeans(formatBeans),
    ask: (amount: number) => ({
      title: t('withdraw.confirmTransfer'),
      message: t('withdraw.confirmTransferDesc2', {
        amount: formatBeans(amount),
        username: username || ((say) => say('dealerProfile.thisDealer')),
      }),
      icon: 'swap-horizontal-outline',
      iconColor: color,
      yes: t('withdraw.send'),
      no: t('withdraw.cancel'),
    }),
    send: (amount) => transferToCoindealer(_id, amount, source),
    refresh: beansChanged,
    done: ({ pending, title, message }, amount) => {
      // Held is not sent.
      if (pending)
        dialog.tell({ title: title || t('withdraw.confirmTransfer'), message, icon: 'time-outline', iconColor: color })
      else {
        dialog.tell({
          title: t('withdraw.transferSuccess'),
          message: t('withdraw.transferSuccessDesc2', { amount: formatBeans(amount), username }),
          tone: 'success',
        })
      }
      onPaid()
    },
    failed: (error) =>
      dialog.fail(error, { title: t('withdraw.transferFailed'), fallback: t('withdraw.failedTransfer') }),
  })
  const submit = () => {
    const amount = entry.check()
    if (amount !== null) run(amount)
  }

  return (
    <FormPage
      foot={<Button icon="swap-horizontal" label={t('withdraw.send')} colors={gradient} busy={busy} onPress={submit} />}
    >
      <View style={styles.dealer}>
        <Avatar uri={profilePicture} name={username || t('common:user')} size={46} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {username || t('common:user')}
          </Text>
          <Text numberOfLines={1} style={styles.handle}>
            {isolate(`@${username}`)}
          </Text>
        </View>
        <RowButton tone="ghost" label={t('common:actions.change')} disabled={busy} onPress={onChange} />
      </View>
      <BeanEntry entry={entry} />
    </FormPage>
  )
}

const styles = StyleSheet.create({
  dealer: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  words: { flex: 1 },
  name: { ...typography.h3, color: colors.text },
  handle: { ...typography.sm, color: colors.textSecondary },
})
