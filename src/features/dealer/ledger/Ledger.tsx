import type { LedgerFilters } from '@protocol/dealer'
import { type ReactElement, type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { useSettled } from '@/core/useSettled'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { Icon, type IconName } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { askOnSheet } from '@/ui/sheets/askOnSheet'
import { colors, spacing, typography } from '@/ui/theme'
import type { EntryDetails } from './EntrySheet'
import { rangeParams } from './ledgerRange'
import { type Period, RangeBar } from './RangeBar'

const PAGE_SIZE = 20
const TYPING_PAUSE_MS = 450

/** Of all entries that fit the filter, not only of those that are loaded. */
export type Totals = { pagination?: { pages?: number; total?: number }; totalAmount?: number; totalCoins?: number }

type LedgerProps<Row> = {
  /** Keeps its entries apart from those of other ledgers. */
  name: string
  title: string
  load: (page: number, limit: number, filters: LedgerFilters) => Promise<Totals & { transfers?: Row[] | null }>
  empty: { icon: IconName; title: string }
  /** What all of it adds up to. */
  summary: (totals: Totals) => ReactNode
  row: (row: Row) => ReactElement
  details: (row: Row) => EntryDetails
}

const everything: Period = { range: 'all', days: {} }

/** Transfers to look through: by name, by day, and one by one. */
export function Ledger<Row>({ name, title, load, empty, summary, row, details }: LedgerProps<Row>) {
  const t = useText('screens')
  const [text, setText] = useState('')
  const [period, setPeriod] = useState(everything)
  const search = useSettled(text, TYPING_PAUSE_MS).trim()
  const { range, days } = period
  const isFiltered = text.trim() !== '' || range !== 'all'
  const key = ['dealer', 'ledger', name, search, range, ...(range === 'custom' ? [days.from, days.to] : [])]

  const list = usePagedList<Row, number, Totals>({
    key,
    load: async (page = 1) => {
      // "Today" is the day of this very request.
      const { transfers, ...totals } = await load(page, PAGE_SIZE, { ...rangeParams(range, days, Date.now()), search })
      const pages = totals.pagination?.pages ?? 1
      return { rows: recordsIn(transfers) as Row[], next: page < pages ? page + 1 : undefined, whole: totals }
    },
  })
  const { whole } = list

  const clearFilters = () => {
    setText('')
    setPeriod(everything)
  }
  const renderRow = (entry: Row) => (
    <Pressable role="button" onPress={() => showEntry(details(entry))} style={styles.entry}>
      {row(entry)}
      <Icon name="chevron-forward" size={16} color={colors.textMuted} />
    </Pressable>
  )

  return (
    <Screen
      title={title}
      right={
        isFiltered && (
          <IconButton isPlain icon="close-circle-outline" label={t('liveRoom:chat.clear')} onPress={clearFilters} />
        )
      }
    >
      <View style={styles.page}>
        <View style={styles.search}>
          <FormField
            kind="search"
            placeholder={t('incomingTransfers.searchPlaceholder')}
            value={text}
            onChange={setText}
          />
        </View>
        <RangeBar value={period} onChange={setPeriod} />
        <View style={styles.summary}>
          {whole && (
            <>
              <Text style={styles.count}>
                {t('incomingTransfers.countLabel')}: {whole.pagination?.total ?? 0}
              </Text>
              <Text style={styles.count}>
                {/* Two sums and an arrow stay in their order in Arabic too. */}
                {t('incomingTransfers.totalLabel')}: {'\u2066'}
                {summary(whole)}
                {'\u2069'}
              </Text>
            </>
          )}
        </View>
        <PagedList
          // Another filter begins at the top.
          key={key.join()}
          list={list}
          renderItem={renderRow}
          contentStyle={styles.list}
          empty={<StateView {...empty} title={isFiltered ? t('incomingTransfers.emptyFiltered') : empty.title} />}
        />
      </View>
    </Screen>
  )
}

const showEntry = (details: EntryDetails) =>
  askOnSheet<EntryDetails, true>(async () => (await import('./EntrySheet')).EntrySheet, details)

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center' },
  search: { paddingHorizontal: spacing.lg, paddingBottom: spacing.s6 },
  summary: {
    minHeight: 36,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s6,
  },
  count: { ...typography.body, color: colors.textSecondary },
  list: { paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  entry: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
})
