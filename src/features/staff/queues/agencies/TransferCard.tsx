import type { StaffTransfer } from '@protocol/staffQueues'
import { StyleSheet, Text } from 'react-native'
import { isolate } from '@/i18n/isolate'
import { StatusPill } from '@/ui/StatusPill'
import { colors, paragraph, typography } from '@/ui/theme'
import { nameOf } from '../../staffText'
import { CardLines } from '../CardLines'

/** Without the word of the owner who loses them. */
export const isAbnormal = ({ transferType }: StaffTransfer): boolean => transferType === 'abnormal'

export const routeOf = ({ currentAgency, newAgency }: StaffTransfer): string =>
  `${isolate(currentAgency?.name || '—')} → ${isolate(newAgency?.name || '—')}`

/** A broadcaster on the way from one agency to another. */
export function TransferCard({ transfer }: { transfer: StaffTransfer }) {
  const { broadcaster, reason, createdAt } = transfer
  const isOdd = isAbnormal(transfer)
  return (
    <>
      <CardLines
        title={nameOf(broadcaster)}
        mark={<StatusPill isOutlined tone={isOdd ? 'error' : 'muted'} label={isOdd ? '⚠︎ ANORMAL' : 'Normal'} />}
        time={createdAt}
        text={routeOf(transfer)}
      />
      {reason ? (
        <Text numberOfLines={2} style={styles.reason}>
          “{reason}”
        </Text>
      ) : null}
      {isOdd && <Text style={styles.warning}>Ajans sahibinin onayı alınmadı — doğrudan sana geldi.</Text>}
    </>
  )
}

const styles = StyleSheet.create({
  reason: { ...typography.bodySm, ...paragraph, fontStyle: 'italic', color: colors.textSecondary },
  warning: { ...typography.sm, color: colors.error },
})
