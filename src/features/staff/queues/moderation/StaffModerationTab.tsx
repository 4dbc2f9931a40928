import { RefreshableScroll } from '@/ui/RefreshableScroll'
import { useDecisions } from '../../useDecisions'
import { refreshQueues, StaffQueue } from '../StaffQueue'
import { emojiRequests, flaggedRooms, reports, roleRequests, themeRequests, userRequests } from './moderationQueues'

/** What people complain about and ask for. */
export function StaffModerationTab() {
  const desk = useDecisions(refreshQueues)
  return (
    <RefreshableScroll onRefresh={refreshQueues}>
      <StaffQueue look="section" queue={reports} desk={desk} />
      <StaffQueue look="section" queue={roleRequests} desk={desk} />
      <StaffQueue look="section" queue={userRequests} desk={desk} />
      <StaffQueue look="section" queue={themeRequests} desk={desk} />
      <StaffQueue look="section" queue={emojiRequests} desk={desk} />
      <StaffQueue look="section" queue={flaggedRooms} desk={desk} />
    </RefreshableScroll>
  )
}
