import type { Commission, CommissionRange } from '@protocol/agencies'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { keptAWhile } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { getOwnerCommissions } from './agenciesApi'
import { incomeQuery } from './agencyQueries'
import { CommissionRow, decimalsOf, giftCounts } from './CommissionRow'
import { openReport } from './openReport'

export type CommissionView = 'summary' | 'list'

type SummaryProps = { range: CommissionRange; onRange: (range: CommissionRange) => void }

type AgencyCommissionsProps = SummaryProps & { view: CommissionView; onView: (view: CommissionView) => void }

/** What the agency gets: by who brought it, or each movement. */
export function AgencyCommissions({ view, onView, ...summary }: AgencyCommissionsProps) {
  const t = useText('screens')
  return (
    <>
      <Tabs
        isEven
        items={[
          { key: 'summary', label: t('creatorHub.agencyOwner.byBroadcaster') },
          { key: 'list', label: t('creatorHub.agencyOwner.allMovements') },
        ]}
        value={view}
        onChange={onView}
      />
      {view === 'summary' ? <Summary {...summary} /> : <Movements />}
    </>
  )
}

const ranges = ['today', '7d', '30d', 'all'] as const

function Summary({ range, onRange }: SummaryProps) {
  const t = useText('screens')
  const query = useQuery(incomeQuery(range))
  const rows = query.data && recordsIn(query.data.broadcasters)
  const totals = query.data?.totals
  return (
    <>
      <Tabs
        isInset
        look="chips"
        items={ranges.map((key) => ({ key, label: t(`creatorHub.agencyOwner.range_${key}`) }))}
        value={range}
        onChange={onRange}
      />
      <PagedList
        key={range}
        list={wholeList(rows, query, ({ broadcasterId }) => broadcasterId)}
        header={
          totals && (
            <View style={styles.total}>
              <Text style={styles.text}>{t('creatorHub.agencyOwner.periodTotal')}</Text>
              <FittingText minScale={0.5} style={styles.sum}>
                <BeanAmount value={totals.total} decimals={decimalsOf(totals.total)} size={22} />
              </FittingText>
              <Text style={styles.text}>{giftCounts(totals)}</Text>
            </View>
          )
        }
        renderItem={(row) => (
          <CommissionRow
            title={row.username || t('creatorHub.agencyOwner.commissionDefault')}
            text={giftCounts(row)}
            beans={row.total}
            onPress={row.broadcasterId ? () => openReport(row.broadcasterId, row.username, range) : undefined}
          />
        )}
        texts={{ failed: t('creatorHub.agencyOwner.failedLoadCommissions') }}
        empty={<Nothing />}
        contentStyle={styles.list}
      />
    </>
  )
}

const PAGE_SIZE = 20

function Movements() {
  const t = useText('screens')
  const list = usePagedList<Commission>({
    ...keptAWhile,
    key: ['agency', 'movements'],
    load: async (page = 1) => {
      const rows = await getOwnerCommissions(page, PAGE_SIZE)
      return { rows, next: rows.length === PAGE_SIZE ? page + 1 : undefined }
    },
  })
  return (
    <PagedList
      list={list}
      renderItem={({ source, createdAt, amount }) => (
        <CommissionRow title={source ?? t('creatorHub.agencyOwner.commissionDefault')} at={createdAt} beans={amount} />
      )}
      texts={{ failed: t('creatorHub.agencyOwner.failedLoadCommissions') }}
      empty={<Nothing />}
      contentStyle={styles.list}
    />
  )
}

function Nothing() {
  const t = useText('screens')
  return <StateView icon="cash-outline" title={t('creatorHub.agencyOwner.noCommissionsYet')} />
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: spacing.lg },
  total: {
    alignItems: 'center',
    marginVertical: spacing.sm,
    padding: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  text: { ...typography.sm, color: colors.textSecondary },
  sum: { ...typography.h1, width: '100%', textAlign: 'center', color: colors.text },
})
