/*
 * Shows the assistant's commissions as a list that loads page by page. The loader turns each
 * answer into rows and the number of the page after it, and PagedList draws one CommissionRow for
 * each row. No onPress is handed over, so these rows cannot be pressed.
 */
import type { Commission } from '@protocol/agencies'
import { StyleSheet } from 'react-native'
import { keptAWhile } from '@/core/queryClient'
import { recordsIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { nextPage } from '@/ui/lists/pagedRows'
import { usePagedList } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { getAssistantCommissions } from './agenciesApi'
import { CommissionRow } from './CommissionRow'

export function AssistantCommissions() {
  const t = useText('screens')
  const list = usePagedList<Commission>({
    ...keptAWhile,
    key: ['agency', 'assistantCommissions'],
    // A call without a page number asks for page 1.
    load: async (page = 1) => {
      const { transactions, pagination } = await getAssistantCommissions(page)
      // nextPage works from the page just asked for, so the default above has to be settled before
      // this line.
      return { rows: recordsIn(transactions), next: nextPage(page, pagination) }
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
