import { StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { numberOf } from '@/core/records'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { colors, spacing, typography } from '@/ui/theme'
import type { Payer } from './payout'

type PayoutButtonProps = { payer: Payer; amount: unknown }

/** To the page that pays beans out, with the exact balance. Some servers send it as a text. */
export function PayoutButton({ payer: role, amount }: PayoutButtonProps) {
  const t = useText('screens')
  const withdrawableAmount = numberOf(amount)
  const isEmpty = withdrawableAmount <= 0
  return (
    <View style={styles.box}>
      <Button
        icon="arrow-up-circle-outline"
        label={t('creatorHub.broadcaster.withdrawFunds')}
        disabled={isEmpty}
        onPress={() => go('WithdrawScreen', { role, withdrawableAmount })}
      />
      {isEmpty && <Text style={styles.note}>{t('creatorHub.broadcaster.noWithdrawableBalance')}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { gap: spacing.xs },
  note: { ...typography.sm, textAlign: 'center', color: colors.textMuted },
})
