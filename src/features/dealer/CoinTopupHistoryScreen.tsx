import type { TopupRequest } from '@protocol/dealer'
import { bundlePrice } from '@protocol/rules/dealerMoney'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { fieldsOf, numberOf, recordsIn } from '@/core/records'
import { dateText } from '@/core/times'
import { useReloadOn } from '@/core/useReloadOn'
import { someUser } from '@/features/people/unnamed'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { Tabs } from '@/ui/Tabs'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { topupState } from './coinStates'
import { getCoinTopupHistory } from './dealerApi'

const PAGE_SIZE = 20

const filters = {
  all: 'coinTopupHistory.filterAll',
  pending: 'coinTopupHistory.filterPending',
  approved: 'coinTopupHistory.filterApproved',
  rejected: 'coinTopupHistory.filterRejected',
} as const
type Filter = keyof typeof filters

/** Coins the dealer has bought or asked for, and what became of it. */
export function CoinTopupHistoryScreen() {
  const t = useText('screens')
  const [filter, setFilter] = useState<Filter>('all')
  const list = usePagedList<TopupRequest>({
    key: ['dealer', 'topups', filter],
    load: async (page = 1) => {
      const answer = await getCoinTopupHistory(page, PAGE_SIZE, filter === 'all' ? undefined : filter)
      const { requests, pagination } = answer
      return { rows: recordsIn(requests), next: page < (pagination?.pages ?? 1) ? page + 1 : undefined }
    },
  })
  useReloadOn(['requests_updated'], list.query.refetch)
  return (
    <Screen title={t('coinTopupHistory.title')}>
      <Tabs
        isInset
        look="chips"
        items={Object.entries(filters).map(([key, text]) => ({ key: key as Filter, label: t(text) }))}
        value={filter}
        onChange={setFilter}
      />
      <PagedList
        key={filter}
        list={list}
        renderItem={drawTopup}
        contentStyle={styles.list}
        empty={<StateView icon="receipt-outline" title={t('coinTopupHistory.noRequests')} />}
      />
    </Screen>
  )
}

const drawTopup = (topup: TopupRequest) => <TopupCard topup={topup} />

function TopupCard({ topup }: { topup: TopupRequest }) {
  const t = useText('screens')
  const { status, paymentReference, dealerNotes, adminNotes, rejectionReason, reviewedBy, reviewedAt } = topup
  const { name, coins, priceUSD, discountPercent } = topup.bundleSnapshot ?? {}
  const reviewer = fieldsOf(reviewedBy).username
  const count = numberOf(coins ?? topup.coins)
  const bought = t('creatorHub.coinDealer.coinCount', { count, coins: grouped(count) })
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.price}>
          {priceUSD !== undefined && <BeanAmount sell value={bundlePrice({ priceUSD, discountPercent })} />}
          {numberOf(discountPercent) ? (
            <>
              {'  '}
              <Text style={styles.listPrice}>
                <BeanAmount sell value={priceUSD} size={12} />
              </Text>
            </>
          ) : null}
        </Text>
        <StatusPill isOutlined {...topupState(status)} />
      </View>
      {numberOf(discountPercent) ? (
        <Text style={styles.discount}>{t('coinTopupHistory.discount', { percent: discountPercent })}</Text>
      ) : null}
      <Fact icon="cube-outline" text={[name, bought].filter(Boolean).join(' · ')} />
      {paymentReference && (
        <Fact icon="document-text-outline" text={`${t('coinTopupHistory.ref')}: ${paymentReference}`} />
      )}
      {dealerNotes && <Fact icon="chatbubble-outline" text={dealerNotes} />}
      {adminNotes && <Fact icon="shield-checkmark-outline" text={adminNotes} color={colors.success} />}
      {rejectionReason && <Fact icon="close-circle-outline" text={rejectionReason} color={colors.error} />}
      {reviewedBy && reviewedAt && (
        <Fact
          icon="person-circle-outline"
          text={t('coinTopupHistory.reviewed', {
            name: reviewer ? String(reviewer) : someUser,
            date: dateText(reviewedAt, 'MMM d, yyyy'),
          })}
        />
      )}
      <Text style={styles.date}>{t('creator.submittedOn', { date: dateText(topup.createdAt, 'MMM d, yyyy') })}</Text>
    </View>
  )
}

const Fact = ({ icon, text, color }: { icon: IconName; text: string; color?: string }) => (
  <View style={styles.fact}>
    <Icon name={icon} size={15} color={color ?? colors.textSecondary} />
    <Text style={[styles.text, color ? { color } : null]}>{text}</Text>
  </View>
)

const styles = StyleSheet.create({
  list: { width: '100%', maxWidth: 600, alignSelf: 'center', padding: spacing.lg },
  card: {
    gap: spacing.s6,
    marginBottom: spacing.md,
    padding: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.sm },
  price: { ...typography.h2, color: colors.text },
  listPrice: { ...typography.sm, textDecorationLine: 'line-through', color: colors.textMuted },
  discount: { ...typography.sm, color: colors.accent },
  fact: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  text: { ...typography.body, flex: 1, color: colors.textSecondary },
  date: { ...typography.xs, color: colors.textMuted },
})
