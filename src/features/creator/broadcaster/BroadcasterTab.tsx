import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useInFront } from '@/core/pages/useInFront'
import { useReloadOn } from '@/core/useReloadOn'
import { reloadBroadcaster } from '@/features/agencies/reloadBroadcaster'
import { useText } from '@/i18n/useText'
import { Tabs } from '@/ui/Tabs'
import { AgencyPage } from './AgencyPage'
import { dashboardQuery } from './broadcasterQueries'
import { DashboardPage } from './DashboardPage'
import { LiveRecordsPage, latestRecords } from './LiveRecordsPage'
import { PayslipModal } from './PayslipModal'
import { SupportersPage } from './SupportersPage'
import { WalletPage } from './WalletPage'

const pages = [
  { key: 'dashboard', icon: 'stats-chart-outline', text: 'creatorHub.broadcaster.dashboard' },
  { key: 'live_records', icon: 'mic-outline', text: 'creatorHub.broadcaster.live' },
  { key: 'wallet', icon: 'diamond-outline', text: 'creatorHub.broadcaster.wallet' },
  { key: 'agency', icon: 'business-outline', text: 'creatorHub.broadcaster.agency' },
  { key: 'supporters', icon: 'heart-outline', text: 'creatorHub.broadcaster.supporters' },
] as const

/** What somebody earns who talks and sings, and from whom. */
export function BroadcasterTab() {
  const t = useText('screens')
  const [page, setPage] = useState<(typeof pages)[number]['key']>('dashboard')
  // What was chosen on a page is there again when people come back to it.
  const [records, setRecords] = useState(latestRecords)
  const [supportersOf, setSupportersOf] = useState('')
  const [showsPayslip, setShowsPayslip] = useState(false)
  const isSeen = useInFront()
  const dashboard = useQuery(dashboardQuery)
  useReloadOn(['wallet_updated', 'roles_updated'], () => reloadBroadcaster('dashboard', 'wallet', 'withdrawals'))
  useReloadOn(['roles_updated'], () => reloadBroadcaster('agency', 'move'))

  return (
    <>
      <Tabs
        isInset
        look="chips"
        items={pages.map(({ text, ...item }) => ({ ...item, label: t(text) }))}
        value={page}
        onChange={setPage}
      />
      {page === 'dashboard' && (
        <DashboardPage query={dashboard} onOpen={setPage} onDetails={() => setShowsPayslip(true)} />
      )}
      {page === 'live_records' && <LiveRecordsPage choice={records} onChoose={setRecords} />}
      {page === 'wallet' && <WalletPage />}
      {page === 'agency' && <AgencyPage dashboard={dashboard} />}
      {page === 'supporters' && <SupportersPage month={supportersOf} onMonth={setSupportersOf} />}
      <PayslipModal visible={showsPayslip && isSeen} onClose={() => setShowsPayslip(false)} />
    </>
  )
}
