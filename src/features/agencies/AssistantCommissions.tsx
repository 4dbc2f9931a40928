import type { Commission } from '@protocol/agencies'
import { StyleSheet } from 'react-native'
import { recordsIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/PagedList'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { usePagedList } from '@/ui/usePagedList'
import { getAssistantCommissions } from './agenciesApi'
import { kept } from './agencyQueries'
import { CommissionRow } from './CommissionRow'

export function AssistantCommissions() {
  const t = useText('screens')
  const list = usePagedList<Commission>({
    ...kept,
    key: ['agency', 'assistantCommissions'],
    load: async (page = 1) => {
      const { transactions, pagination } = await getAssistantCommissions(page)
      const hasMore = (pagination?.page ?? 0) < (pagination?.pages ?? 0)
      return { rows: recordsIn(transactions) as Commission[], next: hasMore ? page + 1 : undefined }
    },
  })
  return (
    <PagedList
      list={list}
      renderItem={({ source, createdAt, amount }) => (
        <CommissionRow title={source || t('creatorHub.agencyAssistant.commission')} at={createdAt} beans={amount} />
      )}
      texts={{ failed: t('creatorHub.agencyAssistant.failedToLoadCommissions') }}
      empty={<StateView icon="cash-outline" title={t('creatorHub.agencyAssistant.noCommissionsYet')} />}
      contentStyle={styles.list}
    />
  )
}

const styles = StyleSheet.create({ list: { paddingHorizontal: spacing.lg } })
