import type { CommissionRange } from '@protocol/agencies'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useReloadOn } from '@/core/useReloadOn'
import { useText } from '@/i18n/useText'
import { Outdated } from '@/ui/PagedList'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { AgencyCommissions } from './AgencyCommissions'
import { AgencyInvitations } from './AgencyInvitations'
import { AgencyMembers } from './AgencyMembers'
import { ownerQuery, reloadAgency } from './agencyQueries'
import { OwnerPage } from './OwnerPage'

const pages = [
  { key: 'dashboard', emoji: '📊', text: 'creatorHub.agencyOwner.dashboard' },
  { key: 'members', emoji: '👥', text: 'creatorHub.agencyOwner.members' },
  { key: 'invitations', emoji: '📨', text: 'creatorHub.agencyOwner.invitations' },
  { key: 'commissions', emoji: '💰', text: 'creatorHub.agencyOwner.commissions' },
] as const

/** Who brings in what, and who belongs to the agency. */
export function AgencyOwnerTab() {
  const t = useText('screens')
  const [page, setPage] = useState<(typeof pages)[number]['key']>('dashboard')
  // Reports cover what was last chosen among the commissions, also when they are opened from the members.
  const [range, setRange] = useState<CommissionRange>('7d')
  const query = useQuery(ownerQuery)
  useReloadOn(['wallet_updated'], () => reloadAgency('owner'))

  if (!query.data) return <StateView query={query} failed={t('creatorHub.agencyOwner.failedLoadDashboard')} />
  return (
    <>
      <Tabs
        look="chips"
        items={pages.map(({ text, ...item }) => ({ ...item, label: t(text) }))}
        value={page}
        onChange={setPage}
      />
      {page === 'dashboard' && (
        <>
          <Outdated query={query} />
          <OwnerPage dashboard={query.data} onRefresh={query.refetch} onCommissions={() => setPage('commissions')} />
        </>
      )}
      {page === 'members' && <AgencyMembers range={range} />}
      {page === 'invitations' && <AgencyInvitations />}
      {page === 'commissions' && <AgencyCommissions range={range} onRange={setRange} />}
    </>
  )
}
