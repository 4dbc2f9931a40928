import { StyleSheet, Text } from 'react-native'
import { go } from '@/core/pages/navigation'
import { knownNumber } from '@/core/records'
import { ListedRow } from '@/features/people/lists/ListedRow'
import { keepTotal, useListTotal } from '@/features/people/lists/listTotals'
import { getProfileVisitors } from '@/features/people/usersApi'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { usePagedList } from '@/ui/lists/usePagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { colors, typography } from '@/ui/theme'
import { byDay, dayOf, idOfVisit, type ListedVisit, timeOf, toListedVisits } from './visits'

const PAGE_SIZE = 20

/** Who has looked at the own profile, day by day. */
export function VisitorsScreen() {
  const t = useText('screens')
  const total = useListTotal('visitors')
  const list = usePagedList<ListedVisit>({ key: ['visitors'], load: loadVisits, idOf: idOfVisit })

  return (
    <Screen title={t('visitors.title')} subtitle={total ? t('visitors.totalAllTime', { count: total }) : undefined}>
      <PagedList
        list={{ ...list, rows: byDay(list.rows) }}
        sections={dayOf}
        stickyHeadings
        renderItem={drawVisit}
        drawing={drawing}
        contentStyle={styles.content}
        texts={{ loading: t('visitors.loading'), failed: t('visitors.loadFailed') }}
        empty={<StateView icon="eye-outline" title={t('visitors.noVisitors')} text={t('visitors.emptyMessage')} />}
      />
    </Screen>
  )
}

const drawing = { windowSize: 7, onEndReachedThreshold: 0.15 }

const drawVisit = (visit: ListedVisit) => (
  <ListedRow
    person={visit.person}
    right={<Text style={styles.time}>{timeOf(visit)}</Text>}
    onPress={() => go('UserProfile', { userId: visit.person.id })}
  />
)

async function loadVisits(page = 1) {
  const { visitors, totalVisitors, pagination } = await getProfileVisitors(page, PAGE_SIZE)
  const total = knownNumber(totalVisitors)
  if (total !== undefined) keepTotal('visitors', total)
  return { rows: toListedVisits(visitors), next: pagination?.hasMore ? page + 1 : undefined }
}

const styles = StyleSheet.create({
  content: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  time: { ...typography.sm, color: colors.textMuted },
})
