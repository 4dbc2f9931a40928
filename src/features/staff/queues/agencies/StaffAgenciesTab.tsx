import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { useDecisions } from '../../useDecisions'
import { refreshQueues, StaffQueue } from '../StaffQueue'
import { AGENCIES, AgencyList } from './AgencyList'
import { invitations, transfers } from './agencyQueues'

/** Who wants to join an agency, or another one, and who works where. */
export function StaffAgenciesTab() {
  const desk = useDecisions(refresh)
  return (
    <RefreshableScroll onRefresh={refresh}>
      <StaffQueue look="section" queue={invitations} desk={desk} />
      <StaffQueue look="section" queue={transfers} desk={desk} />
      <AgencyList />
    </RefreshableScroll>
  )
}

const refresh = () => refreshQueues(invitations.key, transfers.key, AGENCIES)
