import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { useDecisions } from '../../useDecisions'
import { refreshQueues, StaffQueue } from '../StaffQueue'
import { flaggedRooms, MODERATION_QUEUES } from './moderationQueues'

/** What people complain about and ask for. */
export function StaffModerationTab() {
  const desk = useDecisions(refresh)
  return (
    <RefreshableScroll onRefresh={refresh}>
      {MODERATION_QUEUES.map((queue) => (
        <StaffQueue key={queue.key} look="section" queue={queue} desk={desk} />
      ))}
      <StaffQueue look="section" queue={flaggedRooms} desk={desk} />
    </RefreshableScroll>
  )
}

const refresh = () => refreshQueues(...MODERATION_QUEUES.map(({ key }) => key))
