import type { IncomingBeans } from '@protocol/dealer'
import { StyleSheet, Text } from 'react-native'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { colors, palette, typography } from '@/ui/theme'
import { fmtDateTime } from '../coinTexts'
import { CoinSum } from './CoinSum'
import { Partner } from './Partner'

export const senderOf = ({ from }: IncomingBeans) => ({
  name: from?.username,
  playerId: from?.playerId,
  picture: from?.avatar,
})

type IncomingRowProps = {
  transfer: IncomingBeans
  /** With the sender's ID. */
  isLong?: boolean
}

/** Beans from somebody, and the coins they became. */
export function IncomingRow({ transfer, isLong = false }: IncomingRowProps) {
  const { from, amount, coins, createdAt } = transfer
  return (
    <Partner
      partner={senderOf(transfer)}
      size={42}
      lines={
        <Text style={styles.line}>
          {isLong && from?.playerId ? `ID: ${from.playerId}\n` : ''}
          {fmtDateTime(createdAt)}
        </Text>
      }
      right={
        <>
          <Text style={styles.beans}>
            +<BeanAmount value={amount} size={14} />
          </Text>
          {coins ? (
            <Text style={styles.coins}>
              → <CoinSum coins={coins} size={12} />
            </Text>
          ) : null}
        </>
      }
    />
  )
}

const styles = StyleSheet.create({
  line: { ...typography.sm, color: colors.textSecondary },
  beans: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.success },
  coins: { ...typography.sm, color: palette.gold.base },
})
