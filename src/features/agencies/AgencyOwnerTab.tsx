import type { CommissionRange, MemberKind } from '@protocol/agencies'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useReloadOn } from '@/core/useReloadOn'
import { useText } from '@/i18n/useText'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { AgencyCommissions, type CommissionView } from './AgencyCommissions'
import { AgencyInvitations } from './AgencyInvitations'
import { AgencyMembers } from './AgencyMembers'
import { ownerQuery, reloadAgency } from './agencyQueries'
import type { InvitationFilter } from './invitationStates'
import { OwnerPage } from './OwnerPage'

const pages = [
  { key: 'dashboard', icon: 'stats-chart-outline', text: 'creatorHub.agencyOwner.dashboard' },
  { key: 'members', icon: 'people-outline', text: 'creatorHub.agencyOwner.members' },
  { key: 'invitations', icon: 'mail-outline', text: 'creatorHub.agencyOwner.invitations' },
  { key: 'commissions', icon: 'cash-outline', text: 'creatorHub.agencyOwner.commissions' },
] as const

/** Who brings in what, and who belongs to the agency. */
export function AgencyOwnerTab() {
  const t = useText('screens')
  const [page, setPage] = useState<(typeof pages)[number]['key']>('dashboard')
  // What was chosen on a page is there again when people come back to it.
  const [kind, setKind] = useState<MemberKind>('broadcaster')
  const [filter, setFilter] = useState<InvitationFilter>('all')
  const [view, setView] = useState<CommissionView>('summary')
  // Reports cover what was last chosen among the commissions, also when they are opened from the members.
  const [range, setRange] = useState<CommissionRange>('7d')
  const query = useQuery(ownerQuery)
  useReloadOn(['wallet_updated'], query.refetch)
  useReloadOn(['roles_updated'], reloadAgency)
  const choose = (next: typeof page) => {
    setPage(next)
    // The others ask as they appear.
    if (next === 'dashboard') query.refetch()
  }

  if (!query.data) return <StateView query={query} failed={t('creatorHub.agencyOwner.failedLoadDashboard')} />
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
        <OwnerPage dashboard={query.data} query={query} onCommissions={() => setPage('commissions')} />
      )}
      {page === 'members' && <AgencyMembers range={range} kind={kind} onKind={setKind} />}
      {page === 'invitations' && <AgencyInvitations filter={filter} onFilter={setFilter} />}
      {page === 'commissions' && <AgencyCommissions view={view} onView={setView} range={range} onRange={setRange} />}
    </>
  )
}
