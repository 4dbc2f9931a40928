import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useReloadOn } from '@/core/useReloadOn'
import { useText } from '@/i18n/useText'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { AssistantCommissions } from './AssistantCommissions'
import { AssistantPage } from './AssistantPage'
import { assistantQuery, reloadAgency } from './agencyQueries'
import { BroadcasterList } from './BroadcasterList'

const pages = [
  { key: 'dashboard', icon: 'stats-chart-outline', text: 'creatorHub.agencyAssistant.tabDashboard' },
  { key: 'my_broadcasters', icon: 'mic-outline', text: 'creatorHub.agencyAssistant.tabMyRecruits' },
  { key: 'all_broadcasters', icon: 'people-outline', text: 'creatorHub.agencyAssistant.tabAllMembers' },
  { key: 'commissions', icon: 'cash-outline', text: 'creatorHub.agencyAssistant.tabCommissions' },
] as const

/** Whom an assistant has brought in, and their share of what comes of it. */
export function AgencyAssistantTab() {
  const t = useText('screens')
  const [page, setPage] = useState<(typeof pages)[number]['key']>('dashboard')
  const query = useQuery(assistantQuery)
  useReloadOn(['wallet_updated'], query.refetch)
  useReloadOn(['roles_updated'], reloadAgency)
  const choose = (next: typeof page) => {
    setPage(next)
    // The others ask as they appear.
    if (next === 'dashboard') query.refetch()
  }

  if (!query.data) return <StateView query={query} failed={t('creatorHub.agencyAssistant.failedToLoadDashboard')} />
  return (
    <>
      <Tabs
        isInset
        look="chips"
        items={pages.map(({ text, ...item }) => ({ ...item, label: t(text) }))}
        value={page}
        onChange={choose}
      />
      {page === 'dashboard' && (
        <AssistantPage dashboard={query.data} query={query} onCommissions={() => setPage('commissions')} />
      )}
      {page === 'my_broadcasters' && <BroadcasterList key={page} isOwn />}
      {page === 'all_broadcasters' && <BroadcasterList key={page} />}
      {page === 'commissions' && <AssistantCommissions />}
    </>
  )
}
