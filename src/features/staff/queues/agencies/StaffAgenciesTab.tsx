import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { useDecisions } from '../../useDecisions'
import { refreshQueues, StaffQueue } from '../StaffQueue'
import { AgencyList } from './AgencyList'
import { invitations, transfers } from './agencyQueues'

/** Who wants to join an agency, or another one, and who works where. */
export function StaffAgenciesTab() {
  const desk = useDecisions(refreshQueues)
  return (
    <RefreshableScroll onRefresh={refreshQueues}>
      <StaffQueue look="section" queue={invitations} desk={desk} />
      <StaffQueue look="section" queue={transfers} desk={desk} />
      <AgencyList />
    </RefreshableScroll>
  )
}
