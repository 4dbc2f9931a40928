import type { WithdrawalRequest } from '@protocol/creator'
import { StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { Section } from '@/ui/Section'
import { type LoadState, StateView } from '@/ui/StateView'
import { type PillTone, StatusPill } from '@/ui/StatusPill'
import { colors, paragraph, spacing, typography } from '@/ui/theme'

type WithdrawalsProps = { query: LoadState & { data: readonly WithdrawalRequest[] | undefined } }

/** What has left, or is on its way: nothing is called paid before it is. */
export function Withdrawals({ query }: WithdrawalsProps) {
  const t = useText('screens')
  const { data } = query
  return (
    <Section title={t('creatorHub.broadcaster.withdrawalHistory')}>
      {!data && <StateView query={query} />}
      {data?.length === 0 && (
        <StateView icon="receipt-outline" title={t('creatorHub.broadcaster.noWithdrawalRequests')} />
      )}
      {data?.map((request) => (
        <WithdrawalRow key={request._id} {...request} />
      ))}
    </Section>
  )
}

const states = {
  pending: 'primary',
  approved: 'primary',
  paid: 'success',
  rejected: 'error',
  cancelled: 'muted',
} as const satisfies Record<string, PillTone>

function WithdrawalRow({ amount, method, coindealerInfo, createdAt, rejectionReason, status = '' }: WithdrawalRequest) {
  const t = useText('common')
  const known = Object.hasOwn(states, status) ? (status as keyof typeof states) : undefined
  const dealer = coindealerInfo?.coindealerUsername
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text style={styles.amount}>
          <BeanAmount value={amount} size={16} />
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {t(`screens:creatorHub.broadcaster.${method === 'coindealer_transfer' ? 'viaDealer' : 'viaBank'}`)}
          {dealer && ` · ${isolate(dealer)}`}
        </Text>
        <Text style={styles.text}>{dateText(createdAt, 'MMM d, yyyy')}</Text>
        {rejectionReason ? <Text style={styles.reason}>↳ {rejectionReason}</Text> : null}
      </View>
      <StatusPill isOutlined label={known ? t(`status.${known}`) : status} tone={known ? states[known] : 'muted'} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: spacing.sm,
    paddingVertical: spacing.sm,
    borderTopWidth: 1,
    borderTopColor: colors.borderLight,
  },
  words: { flex: 1, gap: 2 },
  amount: { ...typography.h3, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  reason: { ...typography.sm, ...paragraph, color: colors.error },
})
