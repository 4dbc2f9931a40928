import { isCreditTx } from '@protocol/rules/creditRule'
import type { WalletTransaction } from '@protocol/wallet'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { useSessionUser } from '@/core/session'
import { Avatar } from '@/features/people/Avatar'
import { toPerson } from '@/features/people/toPerson'
import type { TextKey, Translate } from '@/i18n/textTypes'
import { useLanguage, useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { BeanAmount } from './BeanAmount'
import { CoinAmount } from './CoinAmount'
import { SignedPill } from './SignedPill'
import { formatDate, getTypeConfig, labelOf, sizeOf, statusKeyOf, unitOf } from './transactions'
import { useCurrency } from './useCurrency'

/** A line of the history. There may be thousands, so it has few parts. */
export function TransactionRow({ transaction, isFirst }: { transaction: WalletTransaction; isFirst: boolean }) {
  const t = useText('screens')
  const language = useLanguage()
  const { type, notes, from, to, createdAt } = transaction
  const { icon, color, background } = getTypeConfig(type)
  const statusKey = statusKeyOf(transaction)
  const isCredit = useSessionUser((user) => isCreditTx(transaction, user))

  return (
    <View style={styles.row}>
      <View style={[styles.tile, { backgroundColor: background }]}>
        <Icon name={icon} size={20} color={color} />
      </View>
      <View style={[styles.line, !isFirst && styles.edge]}>
        <View style={styles.body}>
          <View style={styles.heading}>
            <Text style={styles.label}>{labelOf(transaction, t)}</Text>
            {statusKey && (
              <Text style={[styles.status, statusKey === 'transactionHistory.statusPending' && styles.pending]}>
                {t(statusKey)}
              </Text>
            )}
          </View>
          {notes ? (
            <Text numberOfLines={2} style={styles.notes}>
              {notes}
            </Text>
          ) : null}
          {from && to && (
            <View style={styles.sides}>
              <UserPill user={from} labelKey="transactionHistory.from" t={t} />
              <Icon name="arrow-forward" size={12} color={colors.textMuted} />
              <UserPill user={to} labelKey="transactionHistory.to" t={t} />
            </View>
          )}
          <Text style={styles.time}>{formatDate(createdAt, language)}</Text>
        </View>
        <SignedPill sign={isCredit ? 1 : -1}>
          <Amount transaction={transaction} />
        </SignedPill>
      </View>
    </View>
  )
}

function Amount({ transaction }: { transaction: WalletTransaction }) {
  const unit = unitOf(transaction)
  const size = sizeOf(transaction)
  if (unit === 'beans') return <Beans value={size} />
  if (unit === 'coins') return <CoinAmount value={size} size={13} />
  return `${unit} ${grouped(size)}`
}

/** Small commissions show their digits: what would read "0.00" isn't nothing. */
function Beans({ value }: { value: number }) {
  const { beansNumber } = useCurrency()
  const isSmall = value > 0 && !/[1-9]/.test(beansNumber(value))
  return <BeanAmount value={value} decimals={isSmall ? 4 : undefined} size={13} />
}

type UserPillProps = {
  user: NonNullable<WalletTransaction['from']>
  labelKey: TextKey<'screens'>
  t: Translate<'screens'>
}

/** One side of a transfer. */
function UserPill({ user, labelKey, t }: UserPillProps) {
  const { name, avatar } = toPerson(user)
  return (
    <View style={styles.side}>
      <Avatar uri={avatar} name={name} size={22} />
      <View style={styles.names}>
        <Text style={styles.role}>{t(labelKey)}</Text>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.md, paddingLeft: spacing.lg },
  tile: {
    width: 40,
    height: 40,
    marginTop: spacing.md,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
  },
  line: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingVertical: spacing.md,
    paddingRight: spacing.lg,
  },
  edge: { borderTopWidth: 1, borderTopColor: colors.borderLight },
  body: { flex: 1, gap: spacing.s2 },
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.s6, rowGap: spacing.s2 },
  label: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  status: {
    ...typography.xs,
    fontWeight: typography.weight.semibold,
    paddingHorizontal: spacing.s6,
    paddingVertical: 1,
    borderRadius: radius.pill,
    overflow: 'hidden',
    color: colors.error,
    backgroundColor: colors.errorFade,
  },
  pending: { color: colors.gold, backgroundColor: withAlpha(colors.gold, 0.12) },
  notes: { ...typography.sm, ...paragraph, color: colors.textSecondary },
  sides: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6, paddingVertical: spacing.s2 },
  side: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  names: { flexShrink: 1 },
  role: { ...typography.xs, color: colors.textMuted },
  name: { ...typography.sm, color: colors.text },
  time: { ...typography.xs, color: colors.textMuted },
})
