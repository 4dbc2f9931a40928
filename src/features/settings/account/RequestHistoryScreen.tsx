import type { AccountRequest, AccountRequestType } from '@protocol/accountRequests'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { recordsIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { nextPage } from '@/ui/lists/pagedRows'
import { usePagedList } from '@/ui/lists/usePagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { spacing } from '@/ui/theme'
import { RequestCard } from './RequestCard'
import { getRequestHistory } from './requestsApi'

const PAGE_SIZE = 10

/** Everything that somebody has asked the staff to do with their account, and what came of it. */
export function RequestHistoryScreen() {
  const t = useText('screens')
  const [tab, setTab] = useState<AccountRequestType>('account_delete')
  const [wantsExports, setWantsExports] = useState(false)
  const lists = {
    account_delete: useHistory('account_delete', true),
    data_export: useHistory('data_export', wantsExports),
  }

  const tabs = [
    { key: 'account_delete', label: t('requests.deletions'), icon: 'trash-outline' },
    { key: 'data_export', label: t('requests.dataExports'), icon: 'download-outline' },
  ] as const
  const empty = t(tab === 'account_delete' ? 'requests.noDeletions' : 'requests.noExports')

  const choose = (next: AccountRequestType) => {
    setTab(next)
    if (next === 'data_export') setWantsExports(true)
  }

  return (
    <Screen title={t('requests.history')}>
      <Tabs isEven items={tabs} value={tab} onChange={choose} />
      <PagedList
        key={tab}
        list={lists[tab]}
        renderItem={(request) => <RequestCard request={request} />}
        empty={<StateView icon="document-text-outline" title={t('requests.none')} text={empty} />}
        contentStyle={styles.list}
      />
    </Screen>
  )
}

/** The rows of both tabs are kept while the page is open. */
const useHistory = (type: AccountRequestType, enabled: boolean) =>
  usePagedList<AccountRequest>({
    key: ['requestHistory', type],
    enabled,
    async load(page = 1) {
      const { requests, pagination } = (await getRequestHistory(type, page, PAGE_SIZE)) ?? {}
      return { rows: recordsIn(requests), next: nextPage(page, pagination) }
    },
  })

const styles = StyleSheet.create({
  // The list's own header is empty, and has its gap all the same.
  list: { gap: spacing.md, padding: spacing.lg, paddingTop: spacing.xs },
})
